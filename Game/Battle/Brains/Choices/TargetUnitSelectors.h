#pragma once

#include <memory>
#include <vector>

#include <boost/describe/class.hpp>

namespace Vardun
{

class BattleContext;
class IUnit;
class UnitType;

/// Says whom the unit that plays now may go for, and picks one of them.
class ITargetUnitSelector
{
public:
    using Units = std::vector<IUnit*>;

    virtual ~ITargetUnitSelector() = default;
    virtual Units GetTargets(BattleContext& context) const = 0;
    /// None from none.
    virtual IUnit* SelectTarget(const Units& targets, BattleContext& context) const = 0;

private:
    BOOST_DESCRIBE_CLASS(ITargetUnitSelector, (), (), (), ())
};

class RandomEnemyTargetUnitSelector : public ITargetUnitSelector
{
public:
    Units GetTargets(BattleContext& context) const override;
    IUnit* SelectTarget(const Units& targets, BattleContext& context) const override;

private:
    BOOST_DESCRIBE_CLASS(RandomEnemyTargetUnitSelector, (ITargetUnitSelector), (), (), ())
};

class ClosestEnemyTargetSelector : public RandomEnemyTargetUnitSelector
{
public:
    IUnit* SelectTarget(const Units& targets, BattleContext& context) const override;

private:
    BOOST_DESCRIBE_CLASS(ClosestEnemyTargetSelector, (RandomEnemyTargetUnitSelector), (), (), ())
};

class RandomRangedEnemyTargetSelector final : public RandomEnemyTargetUnitSelector
{
public:
    Units GetTargets(BattleContext& context) const override;

private:
    BOOST_DESCRIBE_CLASS(RandomRangedEnemyTargetSelector, (RandomEnemyTargetUnitSelector), (), (), ())
};

/// The stack with most power.
class StrongestEnemyTargetSelector final : public RandomEnemyTargetUnitSelector
{
public:
    IUnit* SelectTarget(const Units& targets, BattleContext& context) const override;

private:
    BOOST_DESCRIBE_CLASS(StrongestEnemyTargetSelector, (RandomEnemyTargetUnitSelector), (), (), ())
};

/// Enemies of some types; another selector picks among them.
class TargetEnemyUnitTypeSelector final : public ITargetUnitSelector
{
public:
    std::vector<const UnitType*> Types;
    std::shared_ptr<ITargetUnitSelector> DafaultSelector = std::make_shared<RandomEnemyTargetUnitSelector>();

    Units GetTargets(BattleContext& context) const override;
    IUnit* SelectTarget(const Units& targets, BattleContext& context) const override;

private:
    BOOST_DESCRIBE_CLASS(TargetEnemyUnitTypeSelector, (ITargetUnitSelector), (Types, DafaultSelector), (), ())
};

/// The nearest enemy in reach who keeps one of the side's archers from shooting.
class BlockingMyRangedUnitSelector final : public ClosestEnemyTargetSelector
{
public:
    Units GetTargets(BattleContext& context) const override;

private:
    BOOST_DESCRIBE_CLASS(BlockingMyRangedUnitSelector, (ClosestEnemyTargetSelector), (), (), ())
};

class UnitAttackEvaluator
{
public:
    /// The power that a blow of the unit that plays now would destroy.
    static float Evaluate(BattleContext& context, IUnit& target);
};

/// Where a blow destroys most.
class MostDamagedPowerUnitSelector : public RandomEnemyTargetUnitSelector
{
public:
    /// It picks among so many of the best.
    explicit MostDamagedPowerUnitSelector(int variability = 1) : m_Variability(variability) {}

    IUnit* SelectTarget(const Units& targets, BattleContext& context) const override;

private:
    int m_Variability;

    BOOST_DESCRIBE_CLASS(MostDamagedPowerUnitSelector, (RandomEnemyTargetUnitSelector), (), (), ())
};

class MostDamagedPowerNonRangedTargetSelector final : public MostDamagedPowerUnitSelector
{
public:
    Units GetTargets(BattleContext& context) const override;

private:
    BOOST_DESCRIBE_CLASS(MostDamagedPowerNonRangedTargetSelector, (MostDamagedPowerUnitSelector), (), (), ())
};

}
