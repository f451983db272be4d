/*
 * Hands the card types to the engine through ENGINE_TYPE, from rarity and level attributes to unit
 * cards and their abilities. It has no functions of its own, only one entry for each type.
 */
#include "Engine/Art/Sprite.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/Effects/UnitEffectPrefab.h"
#include "Game/Battle/Units/IUnitView.h"
#include "Game/Battle/Units/Movement/UnitMovementType.h"
#include "Game/Cards/CardInstance.h"
#include "Game/Cards/Fraction.h"
#include "Game/Cards/Units/UnitCard.h"

ENGINE_TYPE(Vardun::GameCardRarity);
ENGINE_TYPE(Vardun::GameCardType);
ENGINE_TYPE(Vardun::ScriptableGameCard);
ENGINE_TYPE(Vardun::GameCardLevelAtributes);
ENGINE_TYPE(Vardun::GameCardDynamicStats);
ENGINE_TYPE(Vardun::UnitCardAbilityType);
ENGINE_TYPE(Vardun::UnitCardAbility);
ENGINE_TYPE(Vardun::UnitAbilityStats);
ENGINE_TYPE(Vardun::UnitCard);
ENGINE_TYPE(Vardun::UnitDefinition);
