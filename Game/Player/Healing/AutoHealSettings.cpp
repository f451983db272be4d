/*
 * Makes the late-delivery action and the settings known to the engine.
 */
#include "Game/Player/Healing/AutoHealSettings.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::AutoHealBuyAction);
ENGINE_TYPE(Vardun::AutoHealSettings);
