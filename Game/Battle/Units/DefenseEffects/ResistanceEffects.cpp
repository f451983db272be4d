/*
 * Puts resistances into a unit's defence when it enters battle, and answers for them later. Damage
 * resistance scales a modificator, while spell resistance reports its chance as a number and
 * leaves the roll to the caller.
 */
#include "Game/Battle/Units/DefenseEffects/ResistanceEffects.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/Spells/HeroSpell.h"
#include "Game/Battle/Units/IUnit.h"

ENGINE_TYPE(Vardun::DamageResistanceEffectDefinition);
ENGINE_TYPE(Vardun::SpellResistanceEffectDefinition);

namespace Vardun
{

DefenseEffects DamageResistanceEffectDefinition::GetEffects(const UnitAbilityStats& stats) const
{
    return {std::make_shared<AddDamageResistanceEffect>(stats, *this)};
}

float DamageResistanceDefenseEffect::AdjustDamageModificator(float modificator, IUnit& target, bool preview)
{
    // With a value of 0.25, a modificator of 1.2 becomes 0.9. If ChangesBlow says no, it stays as
    // it was.
    return ChangesBlow(m_Context, target, preview) ? (1.0f - m_AbilityStats.Value) * modificator : modificator;
}

Engine::Task<> AddDamageResistanceEffect::OnUnitEnteredBattle(BattleContext& context, IUnit& unit)
{
    // A defence that cannot hold such effects makes the cast null, and the unit goes without.
    if (auto* defense = dynamic_cast<IHaveDefenseEffects*>(&unit.Defense()))
        defense->DamageResistance().push_back(
            std::make_shared<DamageResistanceDefenseEffect>(context, m_Stats, m_Definition));
    return {};
}

DefenseEffects SpellResistanceEffectDefinition::GetEffects(const UnitAbilityStats& stats) const
{
    return {std::make_shared<AddSpellResistanceEffect>(std::make_shared<SpellResistanceDefenseEffect>(stats, Spells))};
}

float SpellResistanceDefenseEffect::GetResistance(const ISpell& spell) const
{
    // Compared by id, as the spell arrives as an ISpell. A spell listed twice does not resist
    // more.
    return std::ranges::count(m_Spells, spell.Id(), &HeroSpell::Id) > 0 ? m_Stats.Chance : 0.0f;
}

void SpellResistanceDefenseEffect::ShowResistance(BattleContext& context, IUnit& unit) const
{
    ShowAbility(context, unit, m_Stats.Ability);
}

Engine::Task<> AddSpellResistanceEffect::OnUnitEnteredBattle(BattleContext&, IUnit& unit)
{
    if (auto* defense = dynamic_cast<IHaveDefenseEffects*>(&unit.Defense()))
        defense->SpellResistance().push_back(m_Resistance);
    return {};
}

}
