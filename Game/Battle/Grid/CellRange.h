#pragma once

#include <vector>

#include <boost/describe/class.hpp>
#include <glm/vec2.hpp>

namespace Vardun
{

class Cell;
class CellList;

/// A rectangle of columns and rows, both ends included.
struct CellRange
{
    glm::ivec2 StartCell{0};
    glm::ivec2 EndCell{0};

    bool Contains(const glm::ivec2& coord) const
    {
        return coord.x >= StartCell.x && coord.x <= EndCell.x && coord.y >= StartCell.y && coord.y <= EndCell.y;
    }
    /// In the grid's order.
    std::vector<Cell*> GetCellsInRange(const CellList& cells) const;
    /// The rectangle counts from the origin.
    std::vector<Cell*> GetCellsInRange(const CellList& cells, const Cell& origin) const;
};

BOOST_DESCRIBE_STRUCT(CellRange, (), (StartCell, EndCell))

}
