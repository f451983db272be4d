#pragma once

#include "Engine/Content/Asset.h"
#include "Engine/Objects/Component.h"
#include "Game/Battle/Grid/Cell.h"

namespace Vardun
{

class SquashedHexagon;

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

/// Where a cell goes and how it is called.
struct CellSpot
{
    glm::ivec2 Coord;
    HexGridType Type;
    glm::vec2 Position;
};

/// Lays out the cells of a battlefield, as copies of one template.
class RectangularHexGridGenerator : public Engine::Component
{
public:
    /// New cells, beside those that are there.
    std::vector<Cell*> GenerateGrid();

    /// Row by row from the lowest one up, each from the left. Offsets count from the upper left.
    static std::vector<CellSpot> Spots(int width, int height, const glm::vec2& cellSize);

private:
    Engine::Ref<Engine::SceneObject> CellsParent; // none: its own object
    Engine::Ref<SquashedHexagon> HexagonPrefab;
    const GridGenerationSettings* Settings = nullptr;
    glm::vec2 GridOffset{0.0f};

    BOOST_DESCRIBE_CLASS(RectangularHexGridGenerator, (Engine::Component), (), (),
                         (CellsParent, HexagonPrefab, Settings, GridOffset))
};

}
