/*
 * Takes the first living unit off the turn queue and makes it and its player current. When nobody
 * living is left, the current unit becomes null and the current player stays as it was.
 */
#include "Game/Battle/Turns/SelectPlayingUnitCombatState.h"

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/BattleLog.h"
#include "Game/Battle/States/CombatStateMachine.h"
#include "Game/Battle/Units/IUnit.h"

namespace Vardun
{

void SelectPlayingUnitCombatState::OnStateEnter()
{
    BattleContext& context = Context();
    std::vector<IUnit*>& queue = context.Turn.TurnQueue;
    const auto next = std::ranges::find_if(queue, &IUnit::Alive);
    context.CurrentPlayingUnit = next == queue.end() ? nullptr : *next;
    // The dead before it go too: of dead A, living B and C, only C stays.
    queue.erase(queue.begin(), next == queue.end() ? next : next + 1);
    if (!context.CurrentPlayingUnit)
        return;
    BattleLog::Of<SelectPlayingUnitCombatState>().Debug("Unit Selected ", *context.CurrentPlayingUnit);
    m_StateMachine.UnitChanged(*context.CurrentPlayingUnit);
    context.CurrentPlayingPlayer = &context.Player(context.CurrentPlayingUnit->PlayerNumber());
}

}
