/*
 * Lets the player choose a reachable cell and walks the unit there. The first tap shows the path
 * and the cells the unit will cover; a second on the same cell starts `Move`, and one on another
 * reachable cell changes the destination. A cell out of range asks for a cancel, and the tap is
 * kept for the next state.
 */
#include "Game/Battle/Input/UnitMovementInputState.h"

#include "Engine/Sound/Sounds.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Hooks.h"
#include "Game/Battle/Units/IUnit.h"

namespace Vardun
{

void UnitMovementInputState::OnStateExit()
{
    m_Attack = false;
    ClearDestination();
}

void UnitMovementInputState::CellClicked(Cell& cell)
{
    if (!m_TurnContext.PathsInRange.Contains(&cell))
    {
        m_InputContext.CancelAction = true;
        return;
    }
    m_InputContext.ClickedCell = nullptr;
    if (&cell == m_destination)
    {
        m_BattleContext.Tasks.Run(Move());
        return;
    }
    ClearDestination();
    ShowDestination(cell);
}

void UnitMovementInputState::ShowDestination(Cell& cell)
{
    Engine::Sounds::Play("Tap");
    m_destination = &cell;
    m_MarkedPath = PlayingUnit().FindPath(cell);
    for (Cell* step : m_MarkedPath)
        step->MarkAsPath();
    // The front of the path is taken as its end: for a path {C, B, A} the cells to occupy are
    // worked out from C. With an empty path the tapped cell itself is used.
    Cell& last = m_MarkedPath.empty() ? cell : *m_MarkedPath.front();
    for (Cell* occupied : PlayingUnit().GetCellsToOccupy(m_BattleContext.Grid.Cells(), last))
        if (occupied)
            occupied->MarkAsDestination();
}

void UnitMovementInputState::ClearDestination()
{
    if (!m_destination)
        return;
    const auto restore = [this](Cell* cell) {
        if (cell)
            cell->UnMark();
        if (m_TurnContext.PathsInRange.Contains(cell))
            cell->MarkAsReachable();
    };
    // Has to arrive at the same cells as `ShowDestination`, so it reads the path before that is
    // emptied.
    Cell& last = m_MarkedPath.empty() ? *m_destination : *m_MarkedPath.front();
    for (Cell* occupied : PlayingUnit().GetCellsToOccupy(m_BattleContext.Grid.Cells(), last))
        restore(occupied);
    for (Cell* step : m_MarkedPath)
        restore(step);
    m_destination = nullptr;
    m_MarkedPath.clear();
}

Engine::Task<> UnitMovementInputState::Move()
{
    m_TurnContext.WaitForAction = m_TurnContext.InputFinished = true;
    // The path is copied, because leaving the state empties `m_MarkedPath` while the unit may
    // still be walking.
    co_await Safely([this, path = m_MarkedPath] {
        return PlayingUnit().Move(*m_destination, path, m_TurnContext.CancellationToken);
    });
    m_TurnContext.WaitForAction = false;
    m_TurnContext.TurnFinished = true;
}

}
