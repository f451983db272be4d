/*
 * Closes a turn by telling the state machine, then the units, then the players, and finally waits
 * for the end-of-turn delay.
 */
#include "Game/Battle/Turns/EndTurnCombatState.h"

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/CombatTimingSettings.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/States/CombatStateMachine.h"
#include "Game/Battle/Units/IUnit.h"

namespace Vardun
{

Engine::Task<> EndTurnCombatState::Work(BattleContext& context, Engine::CancelToken left)
{
    m_StateMachine.TurnEnded();
    // Walks a copy, so that OnTurnEnd may change the list of units.
    for (IUnit* unit : std::vector(context.Units.All()))
        unit->OnTurnEnd();
    co_await ForAll(context.Players, [&](IVardunPlayer& player) { return player.OnTurnEnd(context, {}); });
    co_await context.Delay(TimingSettings().EndTurnDelay, left);
}

}
