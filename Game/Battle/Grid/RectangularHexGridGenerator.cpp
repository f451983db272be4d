/*
 * Lays out rows of hexagons from a settings asset. Spots works out coordinates and positions from
 * plain numbers, without a scene; GenerateGrid shifts the positions by GridOffset and has
 * MakeCells build the cells.
 */
#include "Game/Battle/Grid/RectangularHexGridGenerator.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/Grid/SceneCell.h"
#include "Packages/Logging/LoggingConfiguration.h"

ENGINE_TYPE(Vardun::GridGenerationSettings);
ENGINE_TYPE(Vardun::RectangularHexGridGenerator);

namespace Vardun
{

glm::vec2 RectangularHexGridGenerator::HexPosition(int column, int row, const glm::vec2& size, Vardun::SpaceType space)
{
    if (space == Vardun::SpaceType::ThreeDimensional)
        return glm::vec2(column * 0.75f, row + (column % 2 == 0 ? 0.0f : 0.5f)) * size;
    // Even rows sit half a cell to the left: column 0 lies at (-0.5, 0) in row 0 and at (0, 0.75)
    // in row 1, in cell sizes.
    return glm::vec2(column - (row % 2 == 0 ? 0.5f : 0.0f), row * 0.75f) * size;
}

std::vector<CellSpot> RectangularHexGridGenerator::Spots(int width, int height, const glm::vec2& cellSize,
                                                         Vardun::SpaceType space)
{
    const HexGridType type = width % 2 == 0 ? HexGridType::even_r : HexGridType::odd_r;
    std::vector<CellSpot> spots;
    for (int row = 0; row < height; row++)
        for (int column = 0; column < width; column++)
            spots.push_back({{column, height - 1 - row}, type, HexPosition(column, row, cellSize, space)});
    return spots;
}

std::vector<Cell*> RectangularHexGridGenerator::GenerateGrid()
{
    // Missing settings give an empty grid without a log entry.
    if (!IsHexagon(HexagonPrefab.Get()) || !Settings)
        return {};
    // Spots turns the row numbers round, so Height decides whether the rows pushed left get odd or
    // even ones, while the grid type follows Width. With height 4, rows 0 and 2 become 3 and 1;
    // with height 5, 4 and 2.
    if (Settings->Width % 2 != Settings->Height % 2)
        Orlamet::LogOf<RectangularHexGridGenerator>().Warn("A grid of ", Settings->Width, " x ", Settings->Height,
                                                           " looks shifted: make both numbers even or both odd");
    std::vector<CellSpot> spots =
        Spots(Settings->Width, Settings->Height, HexagonPrefab->GetCellDimensions(), SpaceType);
    for (CellSpot& spot : spots)
        spot.Position += GridOffset;
    return MakeCells(*HexagonPrefab, spots, SpaceType);
}

}
