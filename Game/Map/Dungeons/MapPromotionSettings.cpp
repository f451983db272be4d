/*
 * Registers the promotion settings and their collection with the engine's type system.
 */
#include "Game/Map/Dungeons/MapPromotionSettings.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::MapPromotionSettings);
ENGINE_TYPE(Vardun::MapPromotionSettingsCollection);
