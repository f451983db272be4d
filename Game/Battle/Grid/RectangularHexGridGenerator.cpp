#include "Game/Battle/Grid/RectangularHexGridGenerator.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/UIPlace.h"
#include "Game/Battle/Grid/SquashedHexagon.h"
#include "Packages/Logging/LoggingConfiguration.h"

ENGINE_TYPE(Vardun::GridGenerationSettings);
ENGINE_TYPE(Vardun::RectangularHexGridGenerator);

namespace Vardun
{

std::vector<CellSpot> RectangularHexGridGenerator::Spots(int width, int height, const glm::vec2& cellSize)
{
    const HexGridType type = width % 2 == 0 ? HexGridType::even_r : HexGridType::odd_r;
    std::vector<CellSpot> spots;
    for (int row = 0; row < height; row++)
        for (int column = 0; column < width; column++)
        {
            const float x = static_cast<float>(column) - (row % 2 == 0 ? 0.5f : 0.0f);
            const float y = static_cast<float>(row) * 0.75f;
            spots.push_back({{column, height - 1 - row}, type, glm::vec2(x, y) * cellSize});
        }
    return spots;
}

std::vector<Cell*> RectangularHexGridGenerator::GenerateGrid()
{
    std::vector<Cell*> cells;
    if (!HexagonPrefab || !Settings)
    {
        Orlamet::LogOf<RectangularHexGridGenerator>().Error("Invalid hexagon prefab provided");
        return cells;
    }
    if (Settings->Width % 2 != Settings->Height % 2)
        Orlamet::LogOf<RectangularHexGridGenerator>().Warn("A grid of ", Settings->Width, " x ", Settings->Height,
                                                           " looks shifted: make both numbers even or both odd");
    Engine::SceneObject* parent = CellsParent ? CellsParent.Get() : &Owner();
    for (const CellSpot& spot : Spots(Settings->Width, Settings->Height, HexagonPrefab->GetCellDimensions()))
    {
        SquashedHexagon& cell = Engine::MakeCopy(*HexagonPrefab, parent);
        static_cast<Engine::UIPlace&>(cell.Owner().GetPlace()).SetAnchoredPosition(spot.Position + GridOffset);
        cell.SetCoord(spot.Coord, spot.Type);
        cell.Owner().Name = "Cell " + cell.ToString();
        cell.MovementCost = 1;
        cells.push_back(&cell);
    }
    return cells;
}

}
