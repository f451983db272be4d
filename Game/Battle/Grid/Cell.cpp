/*
 * Places a hexagon in two coordinate systems and finds others from there. SetCoord turns column
 * and row into cube coordinates; GetByOffset adds a cube offset, turns the sum back and looks it
 * up in the CellList. GetNeighbours and GetByPattern build on that lookup, and neighbours once
 * found are kept by range until SetCoord is called again.
 */
#include "Game/Battle/Grid/Cell.h"

#include "Game/Battle/Grid/CellList.h"

namespace Vardun
{

namespace
{

bool StandsInColumns(HexGridType type)
{
    return type == HexGridType::even_q || type == HexGridType::odd_q;
}

/// How far a row, or a column, has moved from the cube's own axis. Halves never occur: the parity makes the sum even.
int ShiftOf(int line, HexGridType type)
{
    // abs keeps the parity of a negative line at 1. For odd_r, row 3 gives (3 - 1) / 2 = 1 and row
    // -3 gives (-3 - 1) / 2 = -2; for even_r, row 3 gives 2.
    const int parity = std::abs(line) % 2;
    return (type == HexGridType::even_r || type == HexGridType::odd_q ? line + parity : line - parity) / 2;
}

}

void Cell::SetCoord(const glm::ivec2& offset, std::optional<HexGridType> type)
{
    m_OffsetCoord = offset;
    m_Neighbours.clear();
    if (!type)
    {
        m_CubeCoord = {offset * 2, 0}; // distances are half the sum of the three ways
        return;
    }
    m_HexGridType = *type;
    // With odd_r, (3, 5) has a shift of 2 and becomes the cube (1, -6, 5).
    const int x = StandsInColumns(*type) ? offset.x : offset.x - ShiftOf(offset.y, *type);
    const int z = StandsInColumns(*type) ? offset.y - ShiftOf(offset.x, *type) : offset.y;
    m_CubeCoord = {x, -x - z, z};
}

glm::ivec2 Cell::CubeToOffsetCoords(const glm::ivec3& cube) const
{
    if (StandsInColumns(m_HexGridType))
        return {cube.x, cube.z + ShiftOf(cube.x, m_HexGridType)};
    return {cube.x + ShiftOf(cube.z, m_HexGridType), cube.z};
}

const std::vector<Cell*>& Cell::GetNeighbours(const CellList& cells, int range) const
{
    static const std::vector<Cell*> none;
    if (range < 0)
        return none;
    const auto index = static_cast<std::size_t>(range);
    if (index >= m_Neighbours.size())
        m_Neighbours.resize(index + 1);
    // Growing a deque at its end leaves its elements in place, so lists handed out earlier stay
    // valid. The key is the range alone, so calls must keep passing the same grid.
    std::vector<Cell*>& found = m_Neighbours[index];
    // The limits on y keep z within the range too: a range of 1 gives 2 + 3 + 2 = 7 cells away
    // from the border.
    if (found.empty())
        for (int x = -range; x <= range; x++)
            for (int y = std::max(-range, -x - range); y <= std::min(range, -x + range); y++)
                if (Cell* cell = GetByOffset(cells, glm::ivec3(x, y, -x - y)))
                    found.push_back(cell);
    return found;
}

Cell* Cell::GetByOffset(const CellList& cells, const glm::ivec3& offset) const
{
    return cells.Find(CubeToOffsetCoords(m_CubeCoord + offset));
}

std::vector<Cell*> Cell::GetByPattern(const CellList& cells, const std::vector<glm::ivec3>& offsets,
                                      bool isMirrored) const
{
    std::vector<Cell*> found;
    // Offsets beyond the grid are left out, so the result can be shorter than the pattern.
    // Swapping x and y turns (1, -1, 0), east, into (-1, 1, 0), west.
    for (const glm::ivec3& offset : offsets)
        if (Cell* cell = GetByOffset(cells, isMirrored ? glm::ivec3(offset.y, offset.x, offset.z) : offset))
            found.push_back(cell);
    return found;
}

glm::vec3 Cell::Position() const
{
    // Column 2 of row 1 lies at (2.5, -0.75) with odd_r and at (2, -0.75) with even_r.
    const bool isShoved = (std::abs(m_OffsetCoord.y) % 2 == 1) == (m_HexGridType == HexGridType::odd_r);
    return {static_cast<float>(m_OffsetCoord.x) + (isShoved ? 0.5f : 0.0f),
            -0.75f * static_cast<float>(m_OffsetCoord.y), 0.0f};
}

std::int32_t Cell::GetHashCode() const
{
    // Unsigned, so that large values wrap around instead of overflowing.
    const auto x = static_cast<std::uint32_t>(m_OffsetCoord.x);
    const auto y = static_cast<std::uint32_t>(m_OffsetCoord.y);
    return static_cast<std::int32_t>((23u * 37u + x) * 37u + y);
}

std::string Cell::ToString() const
{
    return "[" + std::to_string(m_OffsetCoord.x) + ", " + std::to_string(m_OffsetCoord.y) + "]";
}

}
