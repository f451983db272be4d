#pragma once

#include <deque>
#include <optional>
#include <string>
#include <vector>

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include "Engine/Events/Event.h"

namespace Engine
{
class SceneObject;
}

namespace Vardun
{

class CellList;

/// Which columns are shoved up by half a cell, or which rows to the right.
enum class HexGridType
{
    even_q,
    odd_q,
    even_r,
    odd_r
};

/// A hexagon of the battlefield. On its own it is complete without a screen; SquashedHexagon shows it. The grid owns
/// its cells; they outlive every battle, so plain pointers to them are safe. What is asked of a cell takes a few
/// nanoseconds and allocates nothing.
class Cell
{
public:
    Cell() = default;
    Cell(const Cell&) = delete;
    Cell& operator=(const Cell&) = delete;
    virtual ~Cell() = default;

    /// Column and row, counted from the upper left.
    const glm::ivec2& OffsetCoord() const { return m_OffsetCoord; }
    /// Three axes that always add up to 0: x grows to the east, z downwards.
    const glm::ivec3& CubeCoord() const { return m_CubeCoord; }
    HexGridType GridType() const { return m_HexGridType; }
    /// For whoever makes a grid. Without a type it is a square.
    void SetCoord(const glm::ivec2& offset, std::optional<HexGridType> type);
    /// Its place in the grid's list: for tables by cell.
    int Index() const { return m_Index; }

    /// A unit or a blocking obstacle stands here.
    bool IsTaken = false;
    /// What it costs to enter.
    int MovementCost = 1;

    Engine::Event<Cell&> CellClicked;
    void ForceClick() { CellClicked(*this); }

    /// In cells; 0 to none.
    int GetDistance(const Cell* other) const
    {
        if (!other)
            return 0;
        const glm::ivec3 way = m_CubeCoord - other->m_CubeCoord;
        return (std::abs(way.x) + std::abs(way.y) + std::abs(way.z)) / 2;
    }
    /// The cells no further away than the range, itself among them: by columns, the western ones first. Found once,
    /// then kept.
    virtual const std::vector<Cell*>& GetNeighbours(const CellList& cells, int range = 1) const;
    /// The cell at so many hexagons from here: (x, 0, 0) is x columns to the east. None beside the grid.
    Cell* GetByOffset(const CellList& cells, const glm::ivec3& offset) const;
    /// The same by columns and rows.
    Cell* GetByOffset(const CellList& cells, const glm::ivec2& offset) const;
    /// The cells at several offsets in hexagons, as far as the grid has them. Mirrored, east and west change places.
    std::vector<Cell*> GetByPattern(const CellList& cells, const std::vector<glm::ivec3>& offsets,
                                    bool isMirrored) const;
    /// From the other cell to this one, in hexagons.
    glm::ivec3 GetOffset(const Cell& other) const { return m_CubeCoord - other.m_CubeCoord; }
    /// In this cell's grid.
    glm::ivec2 CubeToOffsetCoords(const glm::ivec3& cube) const;

    /// Where it lies in the world; without a screen, in cells (x right, y up).
    virtual glm::vec3 Position() const;

    // What the player sees; nothing without a screen.
    virtual Engine::SceneObject* GraphicRoot() const { return nullptr; }
    virtual void MarkAsReachable() {}
    virtual void MarkAsPath() {}
    virtual void MarkAsHighlighted() {}
    virtual void MarkAsDestination() {}
    virtual void MarkAsTarget() {}
    virtual void MarkAsTargetArea() {}
    /// A place from which to strike at the target.
    virtual void MarkAsAttackingPosition(const Cell& target) {}
    virtual void UnMark() {}

    /// Cells are the same when their coordinates are.
    friend bool operator==(const Cell& a, const Cell& b) { return a.m_OffsetCoord == b.m_OffsetCoord; }
    std::int32_t GetHashCode() const;
    /// "[3, 5]"
    std::string ToString() const;

private:
    friend class CellList;

    glm::ivec2 m_OffsetCoord{0};
    glm::ivec3 m_CubeCoord{0};
    int m_Index = -1;
    HexGridType m_HexGridType = HexGridType::even_r;
    mutable std::deque<std::vector<Cell*>> m_Neighbours; // by range
};

}
