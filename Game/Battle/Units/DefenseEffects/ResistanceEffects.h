/*
 * Declares two kinds of resistance, each built in steps. A definition makes an Add effect, and
 * that effect hands the real resistance to the unit's defence in OnUnitEnteredBattle. The damage
 * kind is made only at that moment because it needs the battle's context, while the spell kind is
 * made at once and passed along. Both refer back to data in their definition, which therefore has
 * to outlive them.
 */
#pragma once

#include "Game/Battle/Units/DefenseEffects/UnitAbilityDefenseEffectBase.h"

namespace Vardun
{

class HeroSpell;

/// By its chance, the unit takes less from some sources: a value of 0.25 is a quarter less.
class DamageResistanceEffectDefinition final : public UnitAbilityDefenseEffectDefinition
{
public:
    std::vector<DamageSource> Sources;

    DefenseEffects GetEffects(const UnitAbilityStats& stats) const override;

private:
    BOOST_DESCRIBE_CLASS(DamageResistanceEffectDefinition, (UnitAbilityDefenseEffectDefinition), (Sources), (), ())
};

class DamageResistanceDefenseEffect final : public IDamageResistance, public UnitAbilityEffect
{
public:
    DamageResistanceDefenseEffect(BattleContext& context, const UnitAbilityStats& stats,
                                  const DamageResistanceEffectDefinition& definition)
        : UnitAbilityEffect(stats, definition.abilityPrefabs), m_Context(context), m_Definition(definition)
    {
    }

    const std::vector<DamageSource>& Sources() const override { return m_Definition.Sources; }
    float AdjustDamageModificator(float modificator, IUnit& target, bool preview) override;

private:
    // Kept because AdjustDamageModificator is not given a context but needs one for ChangesBlow.
    // The resistance must not be used after its battle is gone.
    BattleContext& m_Context;
    const DamageResistanceEffectDefinition& m_Definition;
};

/// Gives its unit the resistance when the battle begins.
class AddDamageResistanceEffect final : public IUnitDefenseEffect
{
public:
    AddDamageResistanceEffect(const UnitAbilityStats& stats, const DamageResistanceEffectDefinition& definition)
        : m_Stats(stats), m_Definition(definition)
    {
    }

    Engine::Task<> OnUnitEnteredBattle(BattleContext& context, IUnit& unit) override;

private:
    // A copy, since the stats are needed only when the unit enters, long after the constructor has
    // returned.
    UnitAbilityStats m_Stats;
    const DamageResistanceEffectDefinition& m_Definition;
};

/// The unit always resists some spells, by as many percent as the ability's chance says.
class SpellResistanceEffectDefinition final : public UnitAbilityDefenseEffectDefinition
{
public:
    std::vector<const HeroSpell*> Spells;

    DefenseEffects GetEffects(const UnitAbilityStats& stats) const override;

private:
    BOOST_DESCRIBE_CLASS(SpellResistanceEffectDefinition, (UnitAbilityDefenseEffectDefinition), (Spells), (), ())
};

// Needs no context of its own, as ShowResistance is given one, so it can exist before the battle
// does.
class SpellResistanceDefenseEffect final : public ISpellResistance
{
public:
    SpellResistanceDefenseEffect(const UnitAbilityStats& stats, const std::vector<const HeroSpell*>& spells)
        : m_Stats(stats), m_Spells(spells)
    {
    }

    float GetResistance(const ISpell& spell) const override;
    void ShowResistance(BattleContext& context, IUnit& unit) const override;

private:
    UnitAbilityStats m_Stats;
    // Refers to the list inside the definition. A temporary list passed to the constructor would
    // leave this dangling.
    const std::vector<const HeroSpell*>& m_Spells;
};

/// Gives its unit the resistance when the battle begins.
class AddSpellResistanceEffect final : public IUnitDefenseEffect
{
public:
    explicit AddSpellResistanceEffect(std::shared_ptr<ISpellResistance> resistance)
        : m_Resistance(std::move(resistance))
    {
    }

    Engine::Task<> OnUnitEnteredBattle(BattleContext& context, IUnit& unit) override;

private:
    // The same object goes into the unit's defence, which then shares its ownership.
    std::shared_ptr<ISpellResistance> m_Resistance;
};

}
