#pragma once

#include <cstddef>

#include <glm/common.hpp>
#include <glm/vec2.hpp>

namespace Engine
{

/// A cell is one world unit: (x, y) reaches to (x + 1, y + 1).
inline glm::ivec2 CellAt(const glm::vec2& world)
{
    return glm::floor(world);
}

inline glm::vec2 CentreOf(const glm::ivec2& cell)
{
    return glm::vec2(cell) + 0.5f;
}

/// A rectangle of cells. A loop walks it row by row from the lower left, the order in which arrays hold it.
struct CellBox
{
    glm::ivec2 Low{0};
    glm::ivec2 High{0}; // the first that is not in it

    bool operator==(const CellBox&) const = default;

    glm::ivec2 Size() const { return {High.x - Low.x, High.y - Low.y}; }
    bool IsEmpty() const { return High.x <= Low.x || High.y <= Low.y; }
    std::size_t Count() const { return IsEmpty() ? 0 : static_cast<std::size_t>(High.x - Low.x) * (High.y - Low.y); }
    bool Holds(const glm::ivec2& cell) const
    {
        return cell.x >= Low.x && cell.y >= Low.y && cell.x < High.x && cell.y < High.y;
    }
    /// False for what is no number.
    bool HoldsPoint(const glm::vec2& point) const
    {
        const glm::vec2 low = Low;
        const glm::vec2 high = High;
        return point.x >= low.x && point.y >= low.y && point.x < high.x && point.y < high.y;
    }
    std::size_t IndexOf(const glm::ivec2& cell) const
    {
        return static_cast<std::size_t>(cell.y - Low.y) * (High.x - Low.x) + (cell.x - Low.x);
    }
    glm::ivec2 CellOf(std::size_t index) const
    {
        const int width = High.x - Low.x;
        return {Low.x + static_cast<int>(index) % width, Low.y + static_cast<int>(index) / width};
    }
    /// The nearest cell that it holds.
    glm::ivec2 Clamp(const glm::ivec2& cell) const { return Holds(cell) ? cell : glm::clamp(cell, Low, High - 1); }

    CellBox Grown(int cells) const { return {Low - cells, High + cells}; }
    CellBox CutTo(const CellBox& other) const { return {glm::max(Low, other.Low), glm::min(High, other.High)}; }
    /// The least that holds both.
    CellBox With(const CellBox& other) const
    {
        if (IsEmpty() || other.IsEmpty())
            return IsEmpty() ? other : *this;
        return {glm::min(Low, other.Low), glm::max(High, other.High)};
    }

    static CellBox Of(const glm::ivec2& cell) { return {cell, cell + 1}; }
    /// All that a rectangle of the world touches.
    static CellBox Covering(const glm::vec2& low, const glm::vec2& high) { return {CellAt(low), CellAt(high) + 1}; }

    struct Cursor
    {
        glm::ivec2 Cell;
        int Left;
        int Right;

        glm::ivec2 operator*() const { return Cell; }
        void operator++()
        {
            if (++Cell.x == Right)
                Cell = {Left, Cell.y + 1};
        }
        bool operator!=(int endRow) const { return Cell.y < endRow; }
    };
    Cursor begin() const { return {Low, Low.x, High.x}; }
    int end() const { return IsEmpty() ? Low.y : High.y; }
};

inline constexpr glm::ivec2 Sides[] = {{1, 0}, {0, 1}, {-1, 0}, {0, -1}};
inline constexpr glm::ivec2 SidesAndCorners[] = {{1, 0}, {0, 1}, {-1, 0}, {0, -1}, {1, 1}, {-1, 1}, {-1, -1}, {1, -1}};

}
