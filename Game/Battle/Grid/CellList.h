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
        const glm::ivec2 at = coord - m_First;
        return at.x < 0 || at.y < 0 || at.x >= m_Size.x || at.y >= m_Size.y
                   ? nullptr
                   : m_ByCoord[static_cast<std::size_t>(at.y * m_Size.x + at.x)];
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
    glm::ivec2 m_Size{0};
};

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
