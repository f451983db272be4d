#pragma once

#include "Game/Battle/Units/DefenseEffects/UnitAbilityDefenseEffectBase.h"

namespace Vardun
{

/// Hurts an attacker within its unit's reach. Neither defence nor resistance helps against that, and it is not
/// answered.
class StrikeBackEffect : public UnitAbilityDefenseEffectBase
{
public:
    /// By count, its value is a share of the stack's average damage.
    StrikeBackEffect(const UnitAbilityStats& stats, const CombatEffectPrefabService* abilityPrefabs,
                     bool unitCountBased)
        : UnitAbilityDefenseEffectBase(stats, abilityPrefabs), m_UnitCountBased(unitCountBased)
    {
    }

protected:
    /// By its chance, as hard as so many units do.
    Engine::Task<> StrikeBack(BattleContext& context, IUnit& myself, IUnit& attacker, int count,
                              Engine::CancelToken token) const;

private:
    bool m_UnitCountBased;
};

/// At every hit that its unit survives, but never at another strike back.
class DamageOnHitDefenseEffect final : public StrikeBackEffect
{
public:
    using StrikeBackEffect::StrikeBackEffect;

    Engine::Task<> GetHit(BattleContext& context, IUnit& myself, IUnit* attacker, AttackResult& result,
                          Engine::CancelToken token) override;
};

/// When its stack falls, with the strength that it had at the beginning.
class DamageOnDieDefenseEffect final : public StrikeBackEffect
{
public:
    using StrikeBackEffect::StrikeBackEffect;

    Engine::Task<> Die(BattleContext& context, IUnit& myself, IUnit* attacker, AttackResult& result,
                       Engine::CancelToken token) override;
};

class DamageOnHitDefenseEffectDefinition final : public UnitAbilityDefenseEffectDefinition
{
public:
    bool UnitCountBased = false;

    DefenseEffects GetEffects(const UnitAbilityStats& stats) const override;

private:
    BOOST_DESCRIBE_CLASS(DamageOnHitDefenseEffectDefinition, (UnitAbilityDefenseEffectDefinition), (UnitCountBased), (),
                         ())
};

class DamageOnDieDefenseEffectDefinition final : public UnitAbilityDefenseEffectDefinition
{
public:
    bool UnitCountBased = false;

    DefenseEffects GetEffects(const UnitAbilityStats& stats) const override;

private:
    BOOST_DESCRIBE_CLASS(DamageOnDieDefenseEffectDefinition, (UnitAbilityDefenseEffectDefinition), (UnitCountBased), (),
                         ())
};

}
