/*
 * Makes the asset of battle pauses known to the engine's types.
 */
#include "Game/Battle/CombatTimingSettings.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::CombatTimingSettings);
