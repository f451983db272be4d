/*
 * Raises a basic attack's damage against one unit type by a percentage taken from its ability.
 */
#include "Game/Battle/Units/Attacks/UnitClassDamageBonus.h"

#include "Engine/Numbers/Rounding.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/UnitAbilityEffect.h"
#include "Game/Cards/Units/IUnitTemplate.h"

ENGINE_TYPE(Vardun::UnitClassDamageBonus);

namespace Vardun
{

void UnitClassDamageBonus::SetAsAbility(const UnitAbilityStats* abilityValues)
{
    BasicAttack::SetAsAbility(abilityValues);
    Bonus = abilityValues ? Engine::Truncate(abilityValues->Value) : 0;
}

float UnitClassDamageBonus::GetDamageModifier(BattleContext& context, IUnit& myself, IUnit& target, bool preview) const
{
    // With no Type set, no target qualifies.
    if (!Type || target.UnitType() != Type)
        return 1.0f;
    // Previews get the same factor but show nothing.
    if (!preview)
        ShowAbility(context, myself, m_Ability);
    // Bonus 25 gives 1.25.
    return 1.0f + static_cast<float>(Bonus) / 100.0f;
}

}
