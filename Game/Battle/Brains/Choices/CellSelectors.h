#pragma once

#include <memory>
#include <vector>

#include <boost/describe/class.hpp>

#include "Game/Battle/Brains/Choices/TargetUnitSelectors.h"

namespace Vardun
{

class Cell;

/// Picks a cell for the unit that plays now.
class ICellSelector
{
public:
    virtual ~ICellSelector() = default;
    /// None where there is nothing to pick.
    virtual Cell* SelectTarget(const std::vector<Cell*>& cells, BattleContext& context) const = 0;

private:
    BOOST_DESCRIBE_CLASS(ICellSelector, (), (), (), ())
};

class RandomCellSelector final : public ICellSelector
{
public:
    Cell* SelectTarget(const std::vector<Cell*>& cells, BattleContext& context) const override;

private:
    BOOST_DESCRIBE_CLASS(RandomCellSelector, (ICellSelector), (), (), ())
};

/// Of equally near ones, the last.
class ClosestCellSelector final : public ICellSelector
{
public:
    Cell* SelectTarget(const std::vector<Cell*>& cells, BattleContext& context) const override;

private:
    BOOST_DESCRIBE_CLASS(ClosestCellSelector, (ICellSelector), (), (), ())
};

/// As far as it can go, and of those cells as far ahead.
class FurthersDistanceRandomSelector final : public ICellSelector
{
public:
    Cell* SelectTarget(const std::vector<Cell*>& cells, BattleContext& context) const override;

private:
    BOOST_DESCRIBE_CLASS(FurthersDistanceRandomSelector, (ICellSelector), (), (), ())
};

/// Keeps the cells that suit it best, and leaves the choice among them to another selector, or to chance.
class NarrowingCellSelector : public ICellSelector
{
public:
    explicit NarrowingCellSelector(std::shared_ptr<ICellSelector> defaultSelector = nullptr)
        : m_DefaultSelector(std::move(defaultSelector))
    {
    }
    Cell* SelectTarget(const std::vector<Cell*>& cells, BattleContext& context) const final;

protected:
    virtual std::vector<Cell*> Narrow(const std::vector<Cell*>& cells, BattleContext& context) const = 0;

private:
    std::shared_ptr<ICellSelector> m_DefaultSelector;

    BOOST_DESCRIBE_CLASS(NarrowingCellSelector, (ICellSelector), (), (), (m_DefaultSelector))
};

/// Where the fewest enemies could strike the unit, archers aside.
class FewestPossibleThreatsCellSelector final : public NarrowingCellSelector
{
public:
    using NarrowingCellSelector::NarrowingCellSelector;

private:
    std::vector<Cell*> Narrow(const std::vector<Cell*>& cells, BattleContext& context) const override;

    BOOST_DESCRIBE_CLASS(FewestPossibleThreatsCellSelector, (NarrowingCellSelector), (), (), ())
};

/// Beside the most archers of the enemy.
class BlockingNearbyArcherAttackCellSelector final : public NarrowingCellSelector
{
public:
    using NarrowingCellSelector::NarrowingCellSelector;

private:
    std::vector<Cell*> Narrow(const std::vector<Cell*>& cells, BattleContext& context) const override;

    BOOST_DESCRIBE_CLASS(BlockingNearbyArcherAttackCellSelector, (NarrowingCellSelector), (), (), ())
};

/// As far as the unit gets on its way to the nearest of those whom another selector offers.
class ClosestToTargetCellSelector final : public ICellSelector
{
public:
    explicit ClosestToTargetCellSelector(
        std::shared_ptr<ITargetUnitSelector> unitSelector = std::make_shared<RandomEnemyTargetUnitSelector>())
        : m_UnitSelector(std::move(unitSelector))
    {
    }
    Cell* SelectTarget(const std::vector<Cell*>& cells, BattleContext& context) const override;

private:
    std::shared_ptr<ITargetUnitSelector> m_UnitSelector;

    BOOST_DESCRIBE_CLASS(ClosestToTargetCellSelector, (ICellSelector), (), (), (m_UnitSelector))
};

}
