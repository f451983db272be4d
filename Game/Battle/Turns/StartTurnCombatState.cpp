/*
 * Starts a turn: it resets the count of units played, raises the turn number and builds the queues
 * for this turn and the next. Then the units, the state machine and the players hear of it, in
 * this order, so the queues are already there when they do.
 */
#include "Game/Battle/Turns/StartTurnCombatState.h"

#include <algorithm>

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/CombatTimingSettings.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/States/CombatStateMachine.h"
#include "Game/Battle/Units/IUnit.h"

namespace Vardun
{

Engine::Task<> StartTurnCombatState::Work(BattleContext& context, Engine::CancelToken left)
{
    context.Turn.UnitsAlreadyPlayed = 0;
    const int number = ++context.Turn.Number;
    context.Turn.TurnQueue = GetTurnOrder(context, GetFirstPlayer(context, number));
    context.Turn.NextTurnQueue = GetTurnOrder(context, GetFirstPlayer(context, number + 1));
    // Walks a copy, so a unit that changes the queue in its hook does not break the loop.
    for (IUnit* unit : std::vector(context.Turn.TurnQueue))
        unit->OnTurnStart(false);
    m_StateMachine.TurnStarted();
    co_await ForAll(context.Players, [&](IVardunPlayer& player) { return player.OnTurnStart(context, {}); });
    co_await context.Delay(TimingSettings().StartTurnDelay, left);
}

int StartTurnCombatState::GetFirstPlayer(const BattleContext& context, int turnNumber)
{
    // With two players, turn 1 gives (1 + 1) % 2 = 0 and turn 2 gives 1.
    return (turnNumber + 1) % static_cast<int>(context.Players.size());
}

std::vector<IUnit*> StartTurnCombatState::GetTurnOrder(const BattleContext& context, int priorityPlayer)
{
    std::vector<IUnit*> waiting = context.Units.All();
    std::ranges::stable_sort(waiting, std::greater(), &IUnit::Initiative);

    const int players = static_cast<int>(context.Players.size());
    std::vector<IUnit*> order;
    order.reserve(waiting.size());
    while (!waiting.empty())
    {
        const float initiative = waiting.front()->Initiative();
        const auto next = std::ranges::find_if(waiting, [&](const IUnit* unit) {
            return unit->Initiative() != initiative || unit->PlayerNumber() == priorityPlayer;
        });
        // If the search stopped at a slower unit or at the end, the side has nobody left at this
        // speed and only loses its go. With A1, A2 and B1 equally fast and A leading, the order is
        // A1, B1, A2. Each player number must lie below the number of players, or the loop never
        // ends.
        if (next != waiting.end() && (*next)->Initiative() == initiative)
        {
            order.push_back(*next);
            waiting.erase(next);
        }
        priorityPlayer = (priorityPlayer + 1) % players;
    }
    return order;
}

}
