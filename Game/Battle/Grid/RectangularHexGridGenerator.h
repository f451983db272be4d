#pragma once

#include "Engine/Content/Asset.h"
#include "Game/Battle/Grid/ICellGridGenerator.h"

namespace Vardun
{

/// Columns and rows of a battlefield. Both should be even or both odd: the picture follows the rows, the neighbours the
/// columns.
class GridGenerationSettings : public Engine::Asset
{
public:
    int Height = 0;
    int Width = 0;

private:
    BOOST_DESCRIBE_CLASS(GridGenerationSettings, (Engine::Asset), (Height, Width), (), ())
};

/// The battlefield of the game: rows of hexagons.
class RectangularHexGridGenerator : public ICellGridGenerator
{
public:
    std::vector<Cell*> GenerateGrid() override;

    /// Row by row from the lowest one up, each from the left. Offsets count from the upper left.
    static std::vector<CellSpot> Spots(int width, int height, const glm::vec2& cellSize,
                                       Vardun::SpaceType space = Vardun::SpaceType::TwoDimesional);

private:
    static glm::vec2 HexPosition(int column, int row, const glm::vec2& size, Vardun::SpaceType space);

    Engine::Ref<SceneCell> HexagonPrefab;
    const GridGenerationSettings* Settings = nullptr;
    glm::vec2 GridOffset{0.0f};
    Vardun::SpaceType SpaceType = Vardun::SpaceType::TwoDimesional;

    BOOST_DESCRIBE_CLASS(RectangularHexGridGenerator, (ICellGridGenerator), (), (),
                         (HexagonPrefab, Settings, GridOffset, SpaceType))
};

}
