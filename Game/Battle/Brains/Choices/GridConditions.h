#pragma once

#include <functional>
#include <memory>
#include <vector>

#include <boost/describe/class.hpp>

#include "Game/Core/Conditions/ConditionType.h"

namespace Vardun
{

class BattleContext;
class ISpellSelector;
class IUnit;

using UnitFilter = std::function<bool(const IUnit&)>;

/// A question about the battle, as the unit that plays now sees it.
class IGridCondition
{
public:
    virtual ~IGridCondition() = default;
    virtual bool Evaluate(BattleContext& context) const = 0;

private:
    BOOST_DESCRIBE_CLASS(IGridCondition, (), (), (), ())
};

/// Asks in order, and no further than it must.
class CompositeGridCondition final : public IGridCondition
{
public:
    CompositeGridCondition(ConditionType type, std::vector<std::shared_ptr<IGridCondition>> conditions)
        : m_ConditionType(type), m_Conditions(std::move(conditions))
    {
    }
    bool Evaluate(BattleContext& context) const override;

private:
    ConditionType m_ConditionType;
    std::vector<std::shared_ptr<IGridCondition>> m_Conditions;
};

class EnemyExistsGridCondition final : public IGridCondition
{
public:
    explicit EnemyExistsGridCondition(UnitFilter unitFilter) : m_UnitFilter(std::move(unitFilter)) {}
    bool Evaluate(BattleContext& context) const override;

private:
    UnitFilter m_UnitFilter;
};

class HaveCastableSpell final : public IGridCondition
{
public:
    explicit HaveCastableSpell(std::shared_ptr<ISpellSelector> selector) : m_SpellSelector(std::move(selector)) {}
    bool Evaluate(BattleContext& context) const override;

private:
    std::shared_ptr<ISpellSelector> m_SpellSelector;
};

/// Up to and in this turn.
class MaxTurnGridCondition final : public IGridCondition
{
public:
    explicit MaxTurnGridCondition(int maxTurn) : m_MaxTurn(maxTurn) {}
    bool Evaluate(BattleContext& context) const override;

private:
    int m_MaxTurn;
};

/// By chance, when the hero can.
class ShouldCastCondition final : public IGridCondition
{
public:
    explicit ShouldCastCondition(float castChance) : m_CastChance(castChance) {}
    bool Evaluate(BattleContext& context) const override;

private:
    float m_CastChance;
};

/// By chance, when the unit can.
class ShouldWaitCondition final : public IGridCondition
{
public:
    explicit ShouldWaitCondition(float waitChance) : m_WaitChance(waitChance) {}
    bool Evaluate(BattleContext& context) const override;

private:
    float m_WaitChance;
};

/// An enemy can be attacked from where the unit stands.
class UnitHaveNearbyTargets : public IGridCondition
{
public:
    bool Evaluate(BattleContext& context) const override { return Evaluate(context, {}); }
    static bool Evaluate(BattleContext& context, const UnitFilter& targetFilter);

private:
    BOOST_DESCRIBE_CLASS(UnitHaveNearbyTargets, (IGridCondition), (), (), ())
};

class UnitHaveRangedTargetNearby final : public UnitHaveNearbyTargets
{
public:
    bool Evaluate(BattleContext& context) const override;

private:
    BOOST_DESCRIBE_CLASS(UnitHaveRangedTargetNearby, (UnitHaveNearbyTargets), (), (), ())
};

/// The same from any cell that it can reach in this play.
class UnitHaveTargetInRange : public IGridCondition
{
public:
    bool Evaluate(BattleContext& context) const override { return Evaluate(context, {}); }
    static bool Evaluate(BattleContext& context, const UnitFilter& targetFilter);

private:
    BOOST_DESCRIBE_CLASS(UnitHaveTargetInRange, (IGridCondition), (), (), ())
};

class UnitHaveRangedTargetInRange final : public UnitHaveTargetInRange
{
public:
    bool Evaluate(BattleContext& context) const override;

private:
    BOOST_DESCRIBE_CLASS(UnitHaveRangedTargetInRange, (UnitHaveTargetInRange), (), (), ())
};

/// An enemy who does not shoot could strike the unit on some cell that it can reach.
class WillMovePutMeInRangeCondition final : public IGridCondition
{
public:
    bool Evaluate(BattleContext& context) const override;
};

}
