/*
 * Supplies the cells of a battlefield, with or without a screen. CellGrid collects them on first
 * use from its object's children, or asks a generator if it finds none, and keeps the list.
 * HeadlessCellGrid makes and owns its cells from the start.
 */
#include "Game/Battle/Grid/CellGrid.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/Grid/RectangularHexGridGenerator.h"
#include "Packages/Logging/LoggingConfiguration.h"

ENGINE_TYPE(Vardun::CellGrid);

namespace Vardun
{

const CellList& CellGrid::Cells() const
{
    if (!m_Cells.IsEmpty())
        return m_Cells;
    std::vector<Cell*> cells;
    for (const Engine::SceneObject* child : Owner().Children())
        if (Cell* cell = child->Get<Cell>())
            cells.push_back(cell);
        else
            Orlamet::LogOf<CellGrid>().Warn("Invalid object in cells parent game object");
    if (cells.empty())
        if (auto* generator = Owner().Get<ICellGridGenerator>())
            cells = generator->GenerateGrid();
    // An empty result does not count as kept: the next call looks again.
    return m_Cells = CellList(std::move(cells));
}

HeadlessCellGrid::HeadlessCellGrid(int width, int height)
{
    std::vector<Cell*> cells;
    for (const CellSpot& spot : RectangularHexGridGenerator::Spots(width, height, glm::vec2(1.0f)))
    {
        m_Owned.emplace_back().SetCoord(spot.Coord, spot.Type);
        // A deque does not move its elements as it grows at the end, so these pointers stay valid.
        cells.push_back(&m_Owned.back());
    }
    m_Cells = CellList(std::move(cells));
}

}
