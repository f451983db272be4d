#pragma once

#include "Game/Battle/Grid/ICellGridGenerator.h"

namespace Vardun
{

// Battlefields of other shapes. They lie on the ground of the world, the hexagons in columns.

class RectangularSquareGridGenerator final : public ICellGridGenerator
{
public:
    Engine::Ref<SceneCell> SquarePrefab;
    int Width = 0;
    int Height = 0;

    std::vector<Cell*> GenerateGrid() override;

private:
    BOOST_DESCRIBE_CLASS(RectangularSquareGridGenerator, (ICellGridGenerator), (SquarePrefab, Width, Height), (), ())
};

/// A parallelogram.
class EquilateralHexGridGenerator final : public ICellGridGenerator
{
public:
    Engine::Ref<SceneCell> HexagonPrefab;
    int Side_a = 0; // columns
    int Side_b = 0; // cells in each

    std::vector<Cell*> GenerateGrid() override;

private:
    BOOST_DESCRIBE_CLASS(EquilateralHexGridGenerator, (ICellGridGenerator), (HexagonPrefab, Side_a, Side_b), (), ())
};

class HexagonalHexGridGenerator final : public ICellGridGenerator
{
public:
    Engine::Ref<SceneCell> HexagonPrefab;
    int Radius = 0; // with the cell in the middle

    std::vector<Cell*> GenerateGrid() override;

private:
    BOOST_DESCRIBE_CLASS(HexagonalHexGridGenerator, (ICellGridGenerator), (HexagonPrefab, Radius), (), ())
};

class TriangularHexGridGenerator final : public ICellGridGenerator
{
public:
    Engine::Ref<SceneCell> HexagonPrefab;
    int Side = 0;

    std::vector<Cell*> GenerateGrid() override;

private:
    BOOST_DESCRIBE_CLASS(TriangularHexGridGenerator, (ICellGridGenerator), (HexagonPrefab, Side), (), ())
};

}
