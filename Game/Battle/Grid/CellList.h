#pragma once

#include <cstdint>
#include <vector>

#include "Game/Battle/Grid/Cell.h"

namespace Vardun
{

/// The cells of a grid in its order. The one at a column and row is found at once.
class CellList
{
public:
    CellList() = default;
    explicit CellList(std::vector<Cell*> cells);

    /// None beside the grid.
    Cell* Find(const glm::ivec2& coord) const
    {
        const auto column = static_cast<unsigned>(coord.x - m_First.x);
        const auto row = static_cast<unsigned>(coord.y - m_First.y);
        return column < m_Columns && row < m_Rows ? m_ByCoord[row * m_Columns + column] : nullptr;
    }

    int Count() const { return static_cast<int>(m_Cells.size()); }
    bool IsEmpty() const { return m_Cells.empty(); }
    Cell* operator[](int index) const { return m_Cells[static_cast<std::size_t>(index)]; }
    auto begin() const { return m_Cells.begin(); }
    auto end() const { return m_Cells.end(); }
    const std::vector<Cell*>& All() const { return m_Cells; }

private:
    std::vector<Cell*> m_Cells;
    std::vector<Cell*> m_ByCoord; // row by row
    glm::ivec2 m_First{0};
    unsigned m_Columns = 0;
    unsigned m_Rows = 0;
};

inline Cell* Cell::GetByOffset(const CellList& cells, const glm::ivec2& offset) const
{
    return cells.Find(m_OffsetCoord + offset);
}

/// Some cells of a grid in the order of their coming, each once. Asking whether it holds one costs a look at a bit.
/// Keep and refill it instead of making new ones.
class CellSet
{
public:
    /// False when it was there.
    bool Add(Cell& cell);
    bool Contains(const Cell* cell) const
    {
        const auto index = static_cast<std::size_t>(cell ? cell->Index() : -1);
        return index / 64 < m_Bits.size() && (m_Bits[index / 64] >> index % 64 & 1) != 0;
    }
    void Clear();

    int Count() const { return static_cast<int>(m_Cells.size()); }
    bool IsEmpty() const { return m_Cells.empty(); }
    auto begin() const { return m_Cells.begin(); }
    auto end() const { return m_Cells.end(); }
    const std::vector<Cell*>& All() const { return m_Cells; }

private:
    std::vector<Cell*> m_Cells;
    std::vector<std::uint64_t> m_Bits;
};

}
