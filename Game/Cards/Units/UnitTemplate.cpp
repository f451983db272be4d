/*
 * Derives the id of a unit kind without a card from its asset name.
 */
#include "Game/Cards/Units/UnitTemplate.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/Units/Attacks/UnitAttack.h"
#include "Game/Battle/Units/Defenses/UnitDefense.h"
#include "Game/Battle/Units/Movement/UnitMovementType.h"
#include "Packages/Messages/HashString.h"

ENGINE_TYPE(Vardun::UnitType);
ENGINE_TYPE(Vardun::UnitSkin);
ENGINE_TYPE(Vardun::UnitTemplate);
ENGINE_TYPE(Vardun::IUnitStack);
ENGINE_TYPE(Vardun::UnitStack);

namespace Vardun
{

int UnitTemplate::Id() const
{
    // Renaming the asset therefore changes its id, and two assets of one name share one.
    return Orlamet::GetDeterministicHashCode(Asset::Name());
}

}
