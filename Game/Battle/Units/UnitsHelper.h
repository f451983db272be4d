#pragma once

#include "Game/Battle/Grid/CellList.h"
#include "Game/Battle/Units/IUnit.h"

namespace Vardun
{

/// Which cells a unit stands on, and what its ways cost.
class UnitsHelper
{
public:
    /// The one with this number (0 is the front) of the cells that a unit of so many stands on; none where the grid
    /// ends.
    static Cell* GetOccupiedCell(const CellList& cells, Cell& front, int unitSize, UnitOrientation orientation,
                                 int number)
    {
        return number == 0
                   ? &front
                   : front.GetByOffset(cells, glm::ivec2(static_cast<int>(orientation) * (number - unitSize), 0));
    }
    /// All of them, the front first; holds none where the grid ends.
    static std::vector<Cell*> GetOccupiedCells(const CellList& cells, Cell& front, const IUnitTemplate& unitTemplate,
                                               UnitOrientation orientation);
    /// What it takes to walk all of the path.
    static int GetCost(const CellPath& path);
    static bool IsOn(const IUnit& unit, const Cell& cell)
    {
        return std::ranges::find(unit.OccupiedCells(), &cell) != unit.OccupiedCells().end();
    }
    /// Any cell of the one beside any cell of the other.
    static bool AreAdjacent(const std::vector<Cell*>& some, const std::vector<Cell*>& others);
    static bool AreAdjacent(const IUnit& one, const IUnit& other)
    {
        return AreAdjacent(one.OccupiedCells(), other.OccupiedCells());
    }
    static bool IsOnAny(const IUnit& unit, const std::vector<Cell*>& cells)
    {
        return std::ranges::any_of(cells, [&unit](const Cell* cell) { return IsOn(unit, *cell); });
    }
};

}
