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
    for (int i = 0; i < size; i++)
        occupied[static_cast<std::size_t>(i)] = GetOccupiedCell(cells, front, size, orientation, i);
    return occupied;
}

int UnitsHelper::GetCost(const CellPath& path)
{
    return std::accumulate(path.begin(), path.end(), 0,
                           [](int sum, const Cell* cell) { return sum + cell->MovementCost; });
}

}
