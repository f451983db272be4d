/*
 * Applies ENGINE_TYPE to ShopCardOffersDefinition, which makes the type known to the engine.
 */
#include "Game/Shop/ShopCardOffersDefinition.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::ShopCardOffersDefinition);
