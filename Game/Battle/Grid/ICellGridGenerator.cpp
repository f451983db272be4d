/*
 * Turns spots into cells in the scene and checks templates for the generators built on it. Those
 * test their template first, since MakeCells copies it without asking. The cells come back in the
 * order of the spots.
 */
#include "Game/Battle/Grid/ICellGridGenerator.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/UIPlace.h"
#include "Game/Battle/Grid/SceneCell.h"
#include "Packages/Logging/LoggingConfiguration.h"

ENGINE_TYPE(Vardun::ICellGridGenerator);

namespace Vardun
{

bool ICellGridGenerator::IsHexagon(const SceneCell* prefab)
{
    // Whatever is not a Square counts as a hexagon; null fails.
    const bool isSo = prefab && !dynamic_cast<const Square*>(prefab);
    if (!isSo)
        Orlamet::LogOf<ICellGridGenerator>().Error("Invalid hexagon prefab provided");
    return isSo;
}

bool ICellGridGenerator::IsSquare(const SceneCell* prefab)
{
    const bool isSo = dynamic_cast<const Square*>(prefab) != nullptr;
    if (!isSo)
        Orlamet::LogOf<ICellGridGenerator>().Error("Invalid square cell prefab provided");
    return isSo;
}

std::vector<Cell*> ICellGridGenerator::MakeCells(SceneCell& prefab, const std::vector<CellSpot>& spots,
                                                 Vardun::SpaceType space)
{
    std::vector<Cell*> cells;
    for (const CellSpot& spot : spots)
    {
        SceneCell& cell = Engine::MakeCopy(prefab, CellsParent ? CellsParent.Get() : &Owner());
        Engine::Place& place = cell.Owner().GetPlace();
        // The second number of a spot becomes depth on the ground but height on a canvas. There
        // the copy must have a UIPlace, or the cast throws std::bad_cast.
        if (space == SpaceType::ThreeDimensional)
            place.SetPosition({spot.Position.x, 0.0f, spot.Position.y});
        else
            dynamic_cast<Engine::UIPlace&>(place).SetAnchoredPosition(spot.Position);
        cell.SetCoord(spot.Coord, spot.Type);
        cell.Owner().Name = "Cell " + cell.ToString();
        cell.MovementCost = 1;
        cells.push_back(&cell);
    }
    return cells;
}

}
