/*
 * Finds ways for units of one or more cells. GetGraphEdges turns the grid into a weighted graph as
 * the unit sees it, which FindPath searches for one destination and CachePaths for all. Both shift
 * a destination where a large unit cannot stand, and must keep to the same rule. The graph and the
 * pathfinders are global, so no two searches may overlap.
 */
#include "Game/Battle/Units/Movement/UnitMovementType.h"

#include "Engine/Types/Clone.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Grid/Pathfinding.h"
#include "Game/Battle/Units/UnitsHelper.h"
#include "Game/Cards/Units/IUnitTemplate.h"

ENGINE_TYPE(Vardun::UnitMovementType);

namespace Vardun
{

namespace
{

// One search at a time: all units share the memory.
CellGraph g_Edges;
std::vector<char> g_IsTraversable; // by cell
DijkstraPathfinding g_Pathfinder;
AStarPathfinding g_FallbackPathfinder;

}

std::unique_ptr<IUnitMovement> UnitMovementType::Create() const
{
    auto copy = Engine::CloneAsset(*this);
    // Copies start enabled, even when the one copied from was switched off.
    copy->m_Enabled = true;
    return copy;
}

bool UnitMovementType::CanMoveToCell(const CellList& cells, const IUnit& unit, Cell& cell)
{
    const int size = unit.Template().UnitSize();
    // A size of 0 still checks one cell.
    for (int i = 0; i < std::max(size, 1); i++)
    {
        const Cell* covered = UnitsHelper::GetOccupiedCell(cells, cell, size, unit.Orientation(), i);
        if (!covered || (covered->IsTaken && !UnitsHelper::IsOn(unit, *covered)))
            return false;
    }
    return true;
}

Cell* UnitMovementType::AdjustDestination(const CellList& cells, const IUnit& unit, const Cell& cell)
{
    return cell.GetByOffset(cells, glm::ivec2(static_cast<int>(unit.Orientation()), 0));
}

const CellGraph& UnitMovementType::GetGraphEdges(const BattleContext& context, const IUnit& unit) const
{
    const CellList& cells = context.Grid.Cells();
    g_IsTraversable.resize(static_cast<std::size_t>(cells.Count()));
    // Asked once for each cell and kept, since the loop below needs the answer again for every
    // neighbour.
    for (Cell* cell : cells)
        g_IsTraversable[static_cast<std::size_t>(cell->Index())] = IsCellTraversable(context, unit, *cell);
    const auto isTraversable = [](const Cell* cell) {
        return g_IsTraversable[static_cast<std::size_t>(cell->Index())] != 0;
    };

    g_Edges.Reset(cells.Count());
    for (const Cell* cell : cells)
    {
        // The unit's own cells are nodes even when taken, or the search would have no start. Edges
        // into them still need IsCellTraversable.
        if (!isTraversable(cell) && !UnitsHelper::IsOn(unit, *cell))
            continue;
        g_Edges.AddNode(*cell);
        // An edge costs what its target costs to enter, so the two directions between cells may
        // differ.
        for (Cell* neighbour : cell->GetNeighbours(cells))
            if (isTraversable(neighbour))
                g_Edges.AddEdge(*neighbour, neighbour->MovementCost);
    }
    return g_Edges;
}

CellPath UnitMovementType::FindPath(const BattleContext& context, Cell& destination, const IUnit& unit)
{
    const CellList& cells = context.Grid.Cells();
    Cell* end = &destination;
    // Without an adjusted cell the search keeps the original destination.
    if (unit.Template().UnitSize() > 1 && !CanMoveToCell(cells, unit, destination))
        if (Cell* adjusted = AdjustDestination(cells, unit, destination))
            end = adjusted;
    return g_FallbackPathfinder.FindPath(GetGraphEdges(context, unit), *unit.FrontCell(), *end);
}

void UnitMovementType::CachePaths(const BattleContext& context, const IUnit& unit, CellPaths& paths)
{
    g_Pathfinder.FindAllPaths(GetGraphEdges(context, unit), *unit.FrontCell(), paths);
    if (unit.Template().UnitSize() < 2)
        return;
    const CellList& cells = context.Grid.Cells();
    for (Cell* destination : paths.Destinations())
        if (!CanMoveToCell(cells, unit, *destination))
            if (Cell* adjusted = AdjustDestination(cells, unit, *destination))
                paths.Redirect(*destination, *adjusted);
}

}
