/*
 * Applies ENGINE_TYPE to GameCurrency, which makes the type known to the engine.
 */
#include "Game/Shop/GameCurrency.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::GameCurrency);
