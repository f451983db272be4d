/*
 * Works out which cells an obstacle covers and how much it counts, from either a rectangle or a
 * list of single coordinates.
 */
#include "Game/Battle/Grid/ObstaclesSetup.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Game/Battle/Grid/CellList.h"

ENGINE_TYPE(Vardun::ObstaclePrefab);
ENGINE_TYPE(Vardun::Obstacle);
ENGINE_TYPE(Vardun::ObstacleWithGraphic);
ENGINE_TYPE(Vardun::ObstaclesSetup);

namespace Vardun
{

int Obstacle::CellSize() const
{
    if (!IsSizeRange)
        return static_cast<int>(ConcreteOcupiedCoordinates.size()) + 1;
    // From (0, 0) to (1, 2) this gives 1 + 2 + 1 = 4.
    const glm::ivec2 way = Size.EndCell - Size.StartCell;
    return way.x + way.y + 1;
}

std::vector<Cell*> Obstacle::GetOccupiedCells(const CellList& cells, Cell& origin) const
{
    if (IsSizeRange)
        return Size.GetCellsInRange(cells, origin);
    // The origin goes in by itself, which is why CellSize adds 1 to the length of the list.
    std::vector<Cell*> covered{&origin};
    for (const glm::ivec3& way : ConcreteOcupiedCoordinates)
        if (Cell* cell = origin.GetByOffset(cells, way))
            covered.push_back(cell);
    return covered;
}

}
