/*
 * Clones a configured defence for a unit and lets the derived type prepare the clone before
 * handing over ownership.
 */
#include "Game/Battle/Units/Defenses/UnitDefense.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Types/Clone.h"
#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::UnitDefense);

namespace Vardun
{

std::unique_ptr<UnitDefense> UnitDefense::Create() const
{
    auto copy = Engine::CloneAsset(*this);
    copy->OnCreate();
    return copy;
}

void UnitDefense::SetAsAbility(const UnitAbilityStats* abilityValues)
{
    // Null values, or values without an ability, blank the name, description and icon instead of
    // keeping the old ones.
    const UnitCardAbility* ability = abilityValues ? abilityValues->Ability : nullptr;
    Name = ability ? ability->Name() : Orlamet::TextReference();
    Description = ability ? ability->Description() : Orlamet::TextReference();
    Icon = ability ? ability->Icon : nullptr;
}

}
