#pragma once

#include "Game/Battle/Spells/HeroSpell.h"
#include "Game/Battle/Units/DefenseEffects/UnitAbilityDefenseEffectBase.h"

namespace Vardun
{

/// The unit casts spells when it begins to play, aimed as a computer player would. That costs its hero neither mana nor
/// the spell of this turn.
class CastSpellDefenseEffect final : public UnitAbilityDefenseTriggerEffectBase
{
public:
    struct Spell
    {
        const HeroSpell* Definition;
        SpellCardStats Stats;
    };

    using UnitAbilityDefenseTriggerEffectBase::UnitAbilityDefenseTriggerEffectBase;

    std::vector<Spell> Spells;
    bool AllSpells = false;    // one after the other; else one of them, by chance
    bool BasedOnStack = false; // their values times the average damage of the stack

private:
    Engine::Task<> Apply(BattleContext& context, IUnit& myself, Engine::CancelToken token) const override;
    Engine::Task<> CastSpell(const Spell& spell, BattleContext& context, IUnit& myself,
                             Engine::CancelToken token) const;
    SpellCardStats GetStats(const Spell& spell, const IUnit& myself) const;
};

/// One spell. The ability's value is its level, or its strength as a share of the stack's average damage.
class CastSpellDefenseEffectDefinition final : public UnitAbilityDefenseEffectDefinition
{
public:
    const HeroSpell* spell = nullptr;
    bool PowerBasedOnUnitStack = false;
    bool TriggerEveryTurn = false;

    DefenseEffects GetEffects(const UnitAbilityStats& stats) const override;

private:
    BOOST_DESCRIBE_CLASS(CastSpellDefenseEffectDefinition, (UnitAbilityDefenseEffectDefinition),
                         (spell, PowerBasedOnUnitStack, TriggerEveryTurn), (), ())
};

/// One of several spells. The ability's value is their level.
class CastRandomSpellDefenseEffectDefinition : public UnitAbilityDefenseEffectDefinition
{
public:
    std::vector<const HeroSpell*> spells;
    bool TriggerEveryTurn = false;

    DefenseEffects GetEffects(const UnitAbilityStats& stats) const final;

protected:
    virtual bool CastsAll() const { return false; }

private:
    BOOST_DESCRIBE_CLASS(CastRandomSpellDefenseEffectDefinition, (UnitAbilityDefenseEffectDefinition),
                         (spells, TriggerEveryTurn), (), ())
};

/// All of them.
class CastMultipleSpellsDefenseEffectDefinition final : public CastRandomSpellDefenseEffectDefinition
{
    bool CastsAll() const override { return true; }

    BOOST_DESCRIBE_CLASS(CastMultipleSpellsDefenseEffectDefinition, (CastRandomSpellDefenseEffectDefinition), (), (),
                         ())
};

}
