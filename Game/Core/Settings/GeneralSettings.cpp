/*
 * Holds the ENGINE_TYPE entry for GeneralSettings and no other code.
 */
#include "Game/Core/Settings/GeneralSettings.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::GeneralSettings);
