/*
 * Applies ENGINE_TYPE to CurrencySettings, which makes the type known to the engine.
 */
#include "Game/Shop/CurrencySettings.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::CurrencySettings);
