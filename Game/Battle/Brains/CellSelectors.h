#pragma once

#include <memory>
#include <vector>

namespace Vardun
{

class BattleContext;
class Cell;

/// Picks a cell for the unit that plays now.
class ICellSelector
{
public:
    virtual ~ICellSelector() = default;
    /// None where there is nothing to pick.
    virtual Cell* SelectTarget(const std::vector<Cell*>& cells, BattleContext& context) const = 0;
};

class RandomCellSelector final : public ICellSelector
{
public:
    Cell* SelectTarget(const std::vector<Cell*>& cells, BattleContext& context) const override;
};

/// Where the fewest enemies could strike the unit, archers aside; another selector decides among equally safe cells.
class FewestPossibleThreatsCellSelector final : public ICellSelector
{
public:
    explicit FewestPossibleThreatsCellSelector(std::unique_ptr<ICellSelector> defaultSelector)
        : m_DefaultSelector(std::move(defaultSelector))
    {
    }
    Cell* SelectTarget(const std::vector<Cell*>& cells, BattleContext& context) const override;

private:
    std::unique_ptr<ICellSelector> m_DefaultSelector;
};

}
