/*
 * Registers GeneralSettings as an engine type, apart from its header.
 */
#include "Game/Startup/Updates/GeneralSettings.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::GeneralSettings);
