/*
 * Makes the two described settings types known to the engine.
 */
#include "Game/Startup/Updates/UpdateVersionSettings.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::VersionUpdate);
ENGINE_TYPE(Vardun::UpdateVersionSettings);
