#pragma once

#include <optional>

#include "Engine/Objects/Component.h"
#include "Game/Battle/Grid/Cell.h"

namespace Vardun
{

class SceneCell;

/// Where cells are laid out.
enum class SpaceType
{
    TwoDimesional,   // on a canvas: x right, y up
    ThreeDimensional // on the ground of the world: x and z
};

BOOST_DESCRIBE_ENUM(SpaceType, TwoDimesional, ThreeDimensional)

/// Where a cell goes and how it is called.
struct CellSpot
{
    glm::ivec2 Coord;
    std::optional<HexGridType> Type; // none: a square
    glm::vec2 Position;
};

/// Lays out the cells of a battlefield, as copies of one template.
class ICellGridGenerator : public Engine::Component
{
public:
    /// New cells, beside those that are there.
    virtual std::vector<Cell*> GenerateGrid() = 0;

protected:
    /// Whether the template is a cell of that shape; if not, the log says so.
    static bool IsHexagon(const SceneCell* prefab);
    static bool IsSquare(const SceneCell* prefab);
    std::vector<Cell*> MakeCells(SceneCell& prefab, const std::vector<CellSpot>& spots, Vardun::SpaceType space);

private:
    Engine::Ref<Engine::SceneObject> CellsParent; // none: its own object

    BOOST_DESCRIBE_CLASS(ICellGridGenerator, (Engine::Component), (), (), (CellsParent))
};

}
