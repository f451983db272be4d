/*
 * Lists the tile cells that belong to a box or to a circle around a point.
 */
#include "Game/Map/World/InteractablesHelper.h"

#include "Engine/Tiles/CellBox.h"

namespace Vardun
{

std::vector<glm::ivec2> InteractablesHelper::GetCellsInBox(const glm::vec2& centre, const glm::vec2& size)
{
    const glm::ivec2 low = Engine::CellAt(centre - size * 0.5f);
    std::vector<glm::ivec2> cells;
    // The size is rounded up, so a width of 2.5 puts the upper corner 3 cells past the lower one.
    for (const glm::ivec2 cell : Engine::CellBox{low, low + glm::ivec2(glm::ceil(size))})
        cells.push_back(cell);
    return cells;
}

std::vector<glm::ivec2> InteractablesHelper::GetCellsInCircle(const glm::vec2& centre, int radius)
{
    const glm::ivec2 middle = Engine::CellAt(centre);
    std::vector<glm::ivec2> cells;
    // Comparing squares avoids a root: for radius 2, the offset (1, 1) gives 2 and stays, while
    // (2, 1) gives 5, more than 4, and is dropped.
    for (const glm::ivec2 way : Engine::CellBox::Of({0, 0}).Grown(radius))
        if (way.x * way.x + way.y * way.y <= radius * radius)
            cells.push_back(middle + way);
    return cells;
}

}
