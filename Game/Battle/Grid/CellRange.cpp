/*
 * Picks out the cells of a grid that lie in a rectangle; parts of it beyond the grid yield
 * nothing.
 */
#include "Game/Battle/Grid/CellRange.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/Grid/CellList.h"

ENGINE_TYPE(Vardun::CellRange);

namespace Vardun
{

std::vector<Cell*> CellRange::GetCellsInRange(const CellList& cells) const
{
    std::vector<Cell*> found;
    std::ranges::copy_if(cells, std::back_inserter(found),
                         [this](const Cell* cell) { return Contains(cell->OffsetCoord()); });
    return found;
}

std::vector<Cell*> CellRange::GetCellsInRange(const CellList& cells, const Cell& origin) const
{
    // From (-1, 0) to (1, 2), seen from an origin at (4, 3), covers (3, 3) to (5, 5).
    return CellRange{StartCell + origin.OffsetCoord(), EndCell + origin.OffsetCoord()}.GetCellsInRange(cells);
}

}
