/*
 * Gives a unit its own enabled copy of an attack asset, and lets that copy wear an ability's name,
 * text and icon.
 */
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
    // Set after OnCreate, so a copy starts enabled whatever the asset or OnCreate left here.
    copy->m_Enabled = true;
    return copy;
}

void UnitAttack::SetAsAbility(const UnitAbilityStats* abilityValues)
{
    m_Ability = abilityValues ? abilityValues->Ability : nullptr;
    _name = m_Ability ? m_Ability->Name() : Orlamet::TextReference();
    description = m_Ability ? m_Ability->Description() : Orlamet::TextReference();
    Icon = m_Ability ? m_Ability->Icon : nullptr;
}

}
