#pragma once

#include <string>
#include <vector>

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include "Engine/Events/Event.h"

namespace Vardun
{

class CellList;

/// How the rows or columns of hexagons are shifted. Battles are fought on rows (`even_r`, `odd_r`: these rows are
/// shoved right by half a cell); columns have no distances and neighbours.
enum class HexGridType
{
    even_q,
    odd_q,
    even_r,
    odd_r
};

/// A place on the battlefield. The grid owns its cells; they outlive every battle, so plain pointers to them are safe.
/// What is asked of a cell costs a few nanoseconds and allocates nothing.
class Cell
{
public:
    virtual ~Cell() = default;

    /// Column and row, counted from the upper left.
    const glm::ivec2& OffsetCoord() const { return m_OffsetCoord; }
    virtual void SetOffsetCoord(const glm::ivec2& coord) { m_OffsetCoord = coord; }
    /// Its place in the grid's list: for tables by cell.
    int Index() const { return m_Index; }

    /// A unit or a blocking obstacle stands here.
    bool IsTaken = false;
    /// What it costs to enter.
    int MovementCost = 1;

    Engine::Event<Cell&> CellClicked;
    Engine::Event<Cell&> CellHighlighted;
    Engine::Event<Cell&> CellDehighlighted;
    void ForceClick() { CellClicked(*this); }

    /// In cells; 0 to none and to a cell of another shape.
    virtual int GetDistance(const Cell* other) const = 0;
    /// The cells no further away than the range, itself among them. Found once, then kept.
    virtual const std::vector<Cell*>& GetNeighbours(const CellList& cells, int range) const = 0;
    /// The way in hexagons from this cell: x columns to the east for (x, 0, 0). None beside the grid.
    virtual Cell* GetByOffset(const CellList& cells, const glm::ivec3& offset) const = 0;
    /// By columns and rows.
    Cell* GetByOffset(const CellList& cells, const glm::ivec2& offset) const;
    /// From the other cell to this one, in hexagons.
    virtual glm::ivec3 GetOffset(const Cell& other) const = 0;

    /// Where it lies in the world; without a screen, in cells (x right, y up).
    virtual glm::vec3 Position() const = 0;
    /// As it is drawn, for whoever lays out a grid.
    virtual glm::vec3 GetCellDimensions() const { return glm::vec3(1.0f); }

    // What the player sees; nothing without a screen.
    virtual void MarkAsReachable() {}
    virtual void MarkAsPath() {}
    virtual void MarkAsHighlighted() {}
    virtual void MarkAsDestination() {}
    virtual void MarkAsTarget() {}
    virtual void MarkAsTargetArea() {}
    /// A place from which to strike at the target.
    virtual void MarkAsAttackingPosition(const Cell& target) { MarkAsHighlighted(); }
    virtual void UnMark() {}

    /// Cells are the same when their coordinates are.
    friend bool operator==(const Cell& a, const Cell& b) { return a.m_OffsetCoord == b.m_OffsetCoord; }
    std::int32_t GetHashCode() const;
    /// "[3, 5]"
    virtual std::string ToString() const;

protected:
    friend class CellList;

    glm::ivec2 m_OffsetCoord{0};
    int m_Index = -1;
};

}
