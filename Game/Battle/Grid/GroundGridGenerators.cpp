/*
 * Lays out battlefields on the ground: a rectangle of squares, or a parallelogram, hexagon or
 * triangle of hexagons. Each generator checks its template, gathers coordinates and positions as
 * spots and hands them to MakeCells. The hexagons take their positions from InColumn, and their
 * row numbers fall as the position grows. A size of 0 or less gives an empty grid.
 */
#include "Game/Battle/Grid/GroundGridGenerators.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/Grid/SceneCell.h"

ENGINE_TYPE(Vardun::RectangularSquareGridGenerator);
ENGINE_TYPE(Vardun::EquilateralHexGridGenerator);
ENGINE_TYPE(Vardun::HexagonalHexGridGenerator);
ENGINE_TYPE(Vardun::TriangularHexGridGenerator);

namespace Vardun
{

/// Each column begins half a cell further back than its neighbour towards column 0.
static glm::vec2 InColumn(int column, int cell, const SceneCell& prefab)
{
    // Columns stand three quarters of a width apart because hexagons interlock. The absolute value
    // mirrors both sides: column -2, cell 1 lies at (-1.5, 2) cell sizes.
    return glm::vec2(column * 0.75f, cell + std::abs(column) * 0.5f) * prefab.GetCellDimensions();
}

std::vector<Cell*> RectangularSquareGridGenerator::GenerateGrid()
{
    if (!IsSquare(SquarePrefab.Get()))
        return {};
    std::vector<CellSpot> spots;
    for (int column = 0; column < Width; column++)
        for (int row = 0; row < Height; row++)
            spots.push_back({{column, row}, std::nullopt, glm::vec2(column, row) * SquarePrefab->GetCellDimensions()});
    return MakeCells(*SquarePrefab, spots, SpaceType::ThreeDimensional);
}

std::vector<Cell*> EquilateralHexGridGenerator::GenerateGrid()
{
    if (!IsHexagon(HexagonPrefab.Get()))
        return {};
    // Columns are numbered backwards, so the first one laid out is Side_a - 1, and its parity
    // decides which columns are the pushed ones.
    const HexGridType type = Side_a % 2 == 0 ? HexGridType::even_q : HexGridType::odd_q;
    std::vector<CellSpot> spots;
    for (int i = 0; i < Side_a; i++)
        for (int j = 0; j < Side_b; j++)
            spots.push_back({{Side_a - 1 - i, Side_b - 1 - i / 2 - j}, type, InColumn(i, j, *HexagonPrefab)});
    return MakeCells(*HexagonPrefab, spots, SpaceType::ThreeDimensional);
}

std::vector<Cell*> HexagonalHexGridGenerator::GenerateGrid()
{
    if (!IsHexagon(HexagonPrefab.Get()))
        return {};
    std::vector<CellSpot> spots;
    for (int i = 0; i < Radius; i++)
        for (int j = 0; j < 2 * Radius - 1 - i; j++)
        {
            // i / 2 takes off the whole cells that InColumn adds. With Radius 3, column 2 starts
            // at row 1, level with the second cell of column 0.
            const int row = Radius - 1 - i / 2 - j;
            spots.push_back({{i, row}, HexGridType::odd_q, InColumn(i, j, *HexagonPrefab)});
            // Column 0 is its own mirror image and would get two cells on each spot.
            if (i != 0)
                spots.push_back({{-i, row}, HexGridType::odd_q, InColumn(-i, j, *HexagonPrefab)});
        }
    return MakeCells(*HexagonPrefab, spots, SpaceType::ThreeDimensional);
}

std::vector<Cell*> TriangularHexGridGenerator::GenerateGrid()
{
    if (!IsHexagon(HexagonPrefab.Get()))
        return {};
    std::vector<CellSpot> spots;
    for (int i = 0; i < Side; i++)
        for (int j = 0; j < Side - i; j++)
            spots.push_back({{i, Side - 1 - i / 2 - j}, HexGridType::odd_q, InColumn(i, j, *HexagonPrefab)});
    return MakeCells(*HexagonPrefab, spots, SpaceType::ThreeDimensional);
}

}
