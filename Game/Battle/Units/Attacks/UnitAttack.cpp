#include "Game/Battle/Units/Attacks/UnitAttack.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Types/Clone.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/Units/Attacks/UnitsCalculations.h"

ENGINE_TYPE(Vardun::UnitAttack);

namespace Vardun
{

std::unique_ptr<UnitAttack> UnitAttack::Create() const
{
    auto copy = Engine::CloneAsset(*this);
    copy->OnCreate();
    copy->m_Enabled = true;
    return copy;
}

void UnitAttack::SetAsAbility(const UnitAbilityStats* abilityValues)
{
    const UnitCardAbility* ability = abilityValues ? abilityValues->Ability : nullptr;
    _name = ability ? ability->Name() : Orlamet::TextReference();
    description = ability ? ability->Description() : Orlamet::TextReference();
    Icon = ability ? ability->Icon : nullptr;
}

}
