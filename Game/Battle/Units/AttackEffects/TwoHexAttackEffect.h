#pragma once

#include "Game/Battle/Units/AttackEffects/SideBlows.h"
#include "Game/Battle/Units/AttackEffects/UnitAbilityAttackEffectBase.h"

namespace Vardun
{

class BasicAttack;

/// Every blow, an answer too, also hits whoever stands behind its target, friend or foe. The ability's `OnHitEffect` is
/// shown on the target, pointing the way of the blow.
class TwoHexAttackEffectDefinition final : public UnitAbilityCombatEffectDefinition
{
public:
    AttackEffects GetEffects(const UnitAbilityStats& stats) const override;

private:
    BOOST_DESCRIBE_CLASS(TwoHexAttackEffectDefinition, (UnitAbilityCombatEffectDefinition), (), (), ())
};

class TwoHexAttackEffect final : public IUnitAttackEffect
{
public:
    explicit TwoHexAttackEffect(const UnitCardAbility& ability) : m_Ability(ability) {}

    Engine::Task<> BeforeAttackHit(BattleContext& context, IUnit& myself, IUnit& target, AttackResult& result,
                                   IUnitAttack& attack, Engine::CancelToken token) override;
    Engine::Task<> AfterAttackHit(BattleContext& context, IUnit& myself, IUnit& target, AttackResult& result,
                                  IUnitAttack& attack, Engine::CancelToken token) override;

private:
    /// The end of a unit that looks at the other one.
    static const Cell& GetFrontCell(const IUnit& unit, const IUnit& other);
    /// A blow of its own, with all the other effects of the attack.
    Engine::Task<> HitTarget(BattleContext& context, IUnit& myself, IUnit& struck, BasicAttack& attack,
                             Engine::CancelToken token) const;

    const UnitCardAbility& m_Ability;
    SideBlows m_Blows;
};

}
