#pragma once

#include "Game/Battle/Units/Attacks/RangedAttack.h"

namespace Vardun
{

/// The ability to strike a second time now and then, at whoever is still standing.
class DoubleStrike
{
public:
    float Chance = 0.0f; // 0 to 1

    /// Some unit may do it now; it does.
    static Engine::Event<IUnit&, const UnitAbilityStats&>& OnUnitAbilityTriggerCheck();
    static Engine::Event<IUnit&, const UnitAbilityStats&>& OnUnitAbilityTriggered();

protected:
    void SetStats(const UnitAbilityStats* stats);
    /// Never for an answer. For everything else it draws a chance.
    bool Happens(BattleContext& context, IUnit& myself, const AttackResult& result) const;

private:
    UnitAbilityStats m_Stats;

    BOOST_DESCRIBE_CLASS(DoubleStrike, (), (Chance), (), ())
};

class DoubleMeleeAttack final : public BasicAttack, public DoubleStrike
{
public:
    void SetAsAbility(const UnitAbilityStats* abilityValues) override;

protected:
    Engine::Task<> AttackAsync(BattleContext& context, IUnit& myself, IUnit& target, AttackResult& result,
                               Engine::CancelToken token) override;

private:
    Engine::Task<> StrikeTwice(BattleContext& context, IUnit& myself, IUnit& target, AttackResult& result,
                               Engine::CancelToken token);

    BOOST_DESCRIBE_CLASS(DoubleMeleeAttack, (BasicAttack, DoubleStrike), (), (), ())
};

/// Only from afar: a blocked shooter strikes once.
class DoubleRangedAttack final : public RangedAttack, public DoubleStrike
{
public:
    void SetAsAbility(const UnitAbilityStats* abilityValues) override;

protected:
    Engine::Task<> AttackAsync(BattleContext& context, IUnit& myself, IUnit& target, AttackResult& result,
                               Engine::CancelToken token) override;

private:
    Engine::Task<> ShootTwice(BattleContext& context, IUnit& myself, IUnit& target, AttackResult& result,
                              Engine::CancelToken token);

    BOOST_DESCRIBE_CLASS(DoubleRangedAttack, (RangedAttack, DoubleStrike), (), (), ())
};

}
