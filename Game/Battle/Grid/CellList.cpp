/*
 * Builds the table for lookups by column and row, and the set that marks cells by index. CellList
 * numbers its cells as it is made; CellSet turns those numbers into bits, so a cell must belong to
 * a list before it is added to a set.
 */
#include "Game/Battle/Grid/CellList.h"

#include <glm/common.hpp>

namespace Vardun
{

CellList::CellList(std::vector<Cell*> cells) : m_Cells(std::move(cells))
{
    if (m_Cells.empty())
        return;
    glm::ivec2 last = m_First = m_Cells.front()->OffsetCoord();
    for (const Cell* cell : m_Cells)
    {
        m_First = glm::min(m_First, cell->OffsetCoord());
        last = glm::max(last, cell->OffsetCoord());
    }
    m_Columns = static_cast<unsigned>(last.x - m_First.x + 1);
    m_Rows = static_cast<unsigned>(last.y - m_First.y + 1);
    m_ByCoord.resize(m_Columns * m_Rows);
    int index = 0;
    for (Cell* cell : m_Cells)
    {
        cell->m_Index = index++;
        const glm::ivec2 at = cell->OffsetCoord() - m_First;
        // With 8 columns, a cell 2 columns and 3 rows from the first corner lands at 3 * 8 + 2 =
        // 26. Of two cells with the same coordinates, the earlier one is found.
        Cell*& place = m_ByCoord[static_cast<unsigned>(at.y) * m_Columns + static_cast<unsigned>(at.x)];
        if (!place)
            place = cell;
    }
}

bool CellSet::Add(Cell& cell)
{
    if (Contains(&cell))
        return false;
    const auto index = static_cast<std::size_t>(cell.Index());
    if (index / 64 >= m_Bits.size())
        m_Bits.resize(index / 64 + 1);
    // Index 70 is bit 6 of word 1.
    m_Bits[index / 64] |= std::uint64_t(1) << index % 64;
    m_Cells.push_back(&cell);
    return true;
}

void CellSet::Clear()
{
    m_Cells.clear();
    std::ranges::fill(m_Bits, 0);
}

}
