/*
 * Ends a battle in two stages. Tick first waits until the context's tasks are at rest or Patience
 * has run out, and then starts Work by entering the base class. Work marks the winners, takes
 * leave of units and players, reports the finish to the state machine and announces the end after
 * a delay.
 */
#include "Game/Battle/States/GameOverCombatState.h"

#include <algorithm>

#include "Engine/Time/Time.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/BattleLog.h"
#include "Game/Battle/CombatTimingSettings.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/States/CombatStateMachine.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/IUnitView.h"

namespace Vardun
{

/// So long, in real seconds, a blow or an effect may take to end before the battle ends without it. Time in the
/// background does not count.
static constexpr double Patience = 10.0;

void GameOverCombatState::OnStateEnter()
{
    // The base class is not entered here: Tick does that later, so Finished stays false during the
    // wait.
    m_HasBegun = false;
    m_Waited = 0.0;
}

void GameOverCombatState::Tick()
{
    if (m_HasBegun)
        return;
    const bool isAtRest = Context().Tasks.IsAtRest();
    m_Waited += Engine::Time::FrameReal();
    if (!isAtRest && m_Waited < Patience)
        return;
    if (!isAtRest)
    {
        BattleLog::Of<GameOverCombatState>().Error("Something of the battle does not come to an end");
        Context().Tasks.Drop();
    }
    m_HasBegun = true;
    WorkingCombatState::OnStateEnter();
}

Engine::Task<> GameOverCombatState::Work(BattleContext& context, Engine::CancelToken left)
{
    // Nobody wins a battle that was left, is undecided or has no units; the emptiness test also
    // guards Units[0]. Otherwise the side of the first unit wins: if that unit has number 1,
    // player 1 gets Win and the others do not.
    const bool isDecided = !m_StateMachine.WasLeft() && !context.Units.IsEmpty() && context.GameFinished();
    for (PlayerResult& result : context.Result.Result)
        result.Win = isDecided && result.Player->PlayerNumber == context.Units[0]->PlayerNumber();
    co_await ForAll(context.Units, [&](IUnit& unit) {
        unit.BattleFinished(context);
        unit.View().Animator().SetCheering(isDecided);
        return Engine::Task<>();
    });
    context.Action.Suppressed = false;
    co_await ForAll(context.Players, [&](IVardunPlayer& player) { return player.OnEndCombat(context, {}); });
    m_StateMachine.OnCombatFinished();
    co_await context.Delay(TimingSettings().GameEndDelay, left);
    if (left.IsCancelled())
        co_return;
    m_StateMachine.AnnounceEnd();
    if (TimingSettings().Farewell > 0.0f)
        co_await context.Delay(TimingSettings().Farewell, left);
}

}
