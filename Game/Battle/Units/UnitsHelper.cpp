/*
 * Works out which cells a unit covers, whether two groups of cells touch, and what a path costs to
 * walk.
 */
#include "Game/Battle/Units/UnitsHelper.h"

#include <algorithm>
#include <numeric>

#include "Game/Cards/Units/IUnitTemplate.h"

namespace Vardun
{

std::vector<Cell*> UnitsHelper::GetOccupiedCells(const CellList& cells, Cell& front, const IUnitTemplate& unitTemplate,
                                                 UnitOrientation orientation)
{
    const int size = std::max(unitTemplate.UnitSize(), 1);
    std::vector<Cell*> occupied(static_cast<std::size_t>(size));
    // Behind the front the cells come from the rear forwards: a unit of three with orientation 1
    // and its front in column 5 gets columns 5, 3 and 4.
    for (int i = 0; i < size; i++)
        occupied[static_cast<std::size_t>(i)] = GetOccupiedCell(cells, front, size, orientation, i);
    return occupied;
}

bool UnitsHelper::AreAdjacent(const std::vector<Cell*>& some, const std::vector<Cell*>& others)
{
    return std::ranges::any_of(some, [&](const Cell* cell) {
        // Below 2 takes in a shared cell as well as a neighbour.
        return cell &&
               std::ranges::any_of(others, [cell](const Cell* other) { return other && cell->GetDistance(other) < 2; });
    });
}

int UnitsHelper::GetCost(const CellPath& path)
{
    return std::accumulate(path.begin(), path.end(), 0,
                           [](int sum, const Cell* cell) { return sum + cell->MovementCost; });
}

}
