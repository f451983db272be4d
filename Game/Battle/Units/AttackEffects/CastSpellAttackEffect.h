#pragma once

#include "Game/Battle/Spells/HeroSpell.h"
#include "Game/Battle/Units/AttackEffects/UnitAbilityAttackEffectBase.h"

namespace Vardun
{

/// A hit casts a spell on its target or on the attacker, for no mana. The ability's value is the level of the spell.
class CastSpellAttackEffectDefinition final : public UnitAbilityCombatEffectDefinition
{
public:
    const HeroSpell* Spell = nullptr; // one that is cast on a unit
    bool TargetSelf = false;
    /// The spell has `SpellLevel` instead, and its value is the ability's times the average damage of the stack.
    bool PowerBasedOnUnitStack = false;
    int SpellLevel = 1;

    AttackEffects GetEffects(const UnitAbilityStats& stats) const override;

private:
    BOOST_DESCRIBE_CLASS(CastSpellAttackEffectDefinition, (UnitAbilityCombatEffectDefinition),
                         (Spell, TargetSelf, PowerBasedOnUnitStack, SpellLevel), (), ())
};

class CastSpellAttackEffect final : public UnitAbilityAttackEffectBase
{
public:
    CastSpellAttackEffect(const UnitAbilityStats& stats, const CastSpellAttackEffectDefinition& definition);

    Engine::Task<> AfterAttackHit(BattleContext& context, IUnit& myself, IUnit& target, AttackResult& result,
                                  IUnitAttack& attack, Engine::CancelToken token) override;

private:
    SpellCardStats SpellStats(const IUnit& myself) const;

    const CastSpellAttackEffectDefinition& m_Definition;
};

}
