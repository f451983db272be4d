/*
 * Applies ENGINE_TYPE to AutoHealSettings, which makes the type known to the engine.
 */
#include "Game/Shop/AutoHealSettings.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::AutoHealSettings);
