/*
 * Runs the play of one unit as a coroutine beside the frame ticks. Entering sets flags, and the
 * first Tick starts PlayCurrent, which calls the hooks and then the player's Play. The token asks
 * a play to stop, while m_Run tells whether it is still the valid one. A pending brain swap
 * cancels the play and starts it again with the new brain.
 */
#include "Game/Battle/Turns/PlayingUnitPlayCombatState.h"

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/BattleLog.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Units/IUnit.h"

namespace Vardun
{

namespace
{

/// Counts a play as long as it lives.
struct GoingOn
{
    int& Count;

    explicit GoingOn(int& count) : Count(count) { Count++; }
    GoingOn(const GoingOn&) = delete;
    ~GoingOn() { Count--; }
};

}

// A granted pass uses up the request; a refused one stays set until the state is left.
bool PlayingUnitPlayCombatState::Passing()
{
    const BattleContext& context = Context();
    if (!context.Action.Pass || !context.CurrentPlayingUnit->CanPass() || !context.Turn.CanPass())
        return false;
    Context().Action.Pass = false;
    return true;
}

bool PlayingUnitPlayCombatState::Skipping()
{
    return std::exchange(Context().Action.Skip, false);
}

void PlayingUnitPlayCombatState::OnStateEnter()
{
    m_Playing = m_Start = true;
}

void PlayingUnitPlayCombatState::OnStateExit()
{
    // Raised before the cancel, so that a play that resumes through it finds itself outdated:
    // started as run 1, it now meets 2 and leaves the flags alone.
    m_Run++;
    m_Playing = false;
    m_cancellactionTokenSource.Cancel();
    if (m_BrainSwapPending)
        DoPendingBrainSwap();
    Context().Action.Pass = Context().Action.Skip = false;
}

void PlayingUnitPlayCombatState::Tick()
{
    if (std::exchange(m_Start, false))
        StartPlay(false);
    if (!Context().CurrentPlayingUnit)
        return;
    if (m_BrainSwapPending && m_Playing && Context().CurrentPlayingPlayer->PlayerBrain().CanBeStopped())
        SwapPlayingBrain();
    Context().CurrentPlayingPlayer->OnUpdate();
    if (!Context().GameFinished())
        return;
    m_cancellactionTokenSource.Cancel();
    if (HasEnded())
        m_Playing = false;
}

void PlayingUnitPlayCombatState::StartPlay(bool isRestart)
{
    if (!Context().CurrentPlayingUnit || !Context().CurrentPlayingUnit->Alive())
    {
        m_Playing = false;
        return;
    }
    m_IsBrainPlaying = false;
    m_cancellactionTokenSource = {};
    Context().Tasks.Run(PlayCurrent(Context(), m_cancellactionTokenSource.Token(), ++m_Run, isRestart));
}

Engine::Task<> PlayingUnitPlayCombatState::PlayCurrent(BattleContext& context, Engine::CancelToken token, int run,
                                                       bool isRestart)
{
    IVardunPlayer& player = *context.CurrentPlayingPlayer;
    IUnit& unit = *context.CurrentPlayingUnit;
    const GoingOn goingOn(m_PlaysGoingOn);
    // Hooks belong to the first start; a restart after a brain swap must not repeat them for the
    // same unit.
    if (!isRestart)
    {
        co_await Safely([&] { return player.OnBeforeUnitPlayAsync(context, unit, token); });
        co_await Safely([&] { return unit.OnUnitStartedPlay(token); });
    }
    // Whoever loses the play to a hook does not begin it.
    const bool isSkipped = unit.Alive() && context.Action.Skip;
    if (unit.Alive() && !token.IsCancelled() && !isSkipped)
    {
        BattleLog::Of<PlayingUnitPlayCombatState>().Debug("Unit Starting ", unit);
        m_IsBrainPlaying = true;
        unit.OnUnitSelected();
        co_await Safely([&] { return player.Play(context, token); });
    }
    if (run != m_Run)
        co_return;
    m_IsBrainPlaying = false;
    if (!isSkipped)
        PlayEnded(token.IsCancelled());
}

void PlayingUnitPlayCombatState::PlayEnded(bool wasCancelled)
{
    m_Playing = false;
    // A cancelled play begins again only if a swap is pending; otherwise it is over.
    if (!wasCancelled || !m_BrainSwapPending)
        return;
    DoPendingBrainSwap();
    m_Playing = true;
    StartPlay(true);
}

void PlayingUnitPlayCombatState::SwapPlayingBrain()
{
    if (m_IsBrainPlaying)
        m_cancellactionTokenSource.Cancel(); // the new one takes over when the play has come to its end
    else
        DoPendingBrainSwap();
}

void PlayingUnitPlayCombatState::DoPendingBrainSwap()
{
    // The pending brain is cleared before the swap, so it is handed over once.
    Context().CurrentPlayingPlayer->SwapBrain(Context(), std::exchange(m_BrainSwapPending, nullptr));
}

}
