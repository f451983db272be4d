#include "Engine/Art/Sprite.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/Effects/UnitEffectPrefab.h"
#include "Game/Cards/UnitCard.h"
#include "Game/Units/Fraction.h"
#include "Game/Units/IUnitView.h"
#include "Game/Units/Movement/UnitMovementType.h"

ENGINE_TYPE(Vardun::GameCardRarity);
ENGINE_TYPE(Vardun::GameCardType);
ENGINE_TYPE(Vardun::ScriptableGameCard);
ENGINE_TYPE(Vardun::GameCardLevelAtributes);
ENGINE_TYPE(Vardun::UnitCardAbilityType);
ENGINE_TYPE(Vardun::UnitCardAbility);
ENGINE_TYPE(Vardun::UnitAbilityStats);
ENGINE_TYPE(Vardun::UnitCard);
ENGINE_TYPE(Vardun::UnitDefinition);
