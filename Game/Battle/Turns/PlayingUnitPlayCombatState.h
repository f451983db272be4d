#pragma once

#include "Game/Battle/States/CombatStateBase.h"

namespace Vardun
{

class IPlayerBrain;
class IUnit;
class IVardunPlayer;

/// The side's brain plays the unit. The play can be interrupted: by the end of the battle, by another brain that takes
/// over, by a pass or a skip.
class PlayingUnitPlayCombatState final : public CombatStateBase
{
public:
    using CombatStateBase::CombatStateBase;

    /// A play that has ended is finished, whatever was wished meanwhile.
    bool Finished() const override { return !m_Playing; }
    /// Answers a request once.
    bool Passing();
    bool Skipping();
    /// Takes over as soon as the present brain can be stopped.
    void SwapCurrentPlayerBrain(std::shared_ptr<IPlayerBrain> brain) { m_BrainSwapPending = std::move(brain); }
    /// Nothing of any play goes on, not even of one that was interrupted.
    bool HasEnded() const { return m_PlaysGoingOn == 0; }

    void OnStateEnter() override;
    void OnStateExit() override;
    void Tick() override;

private:
    /// A restarted play does not repeat the hooks before it.
    void StartPlay(bool isRestart);
    Engine::Task<> PlayCurrent(BattleContext& context, Engine::CancelToken token, int run, bool isRestart);
    void PlayEnded(bool wasCancelled);
    void SwapPlayingBrain();
    void DoPendingBrainSwap();

    Engine::CancelSource m_cancellactionTokenSource; // of the latest play
    std::shared_ptr<IPlayerBrain> m_BrainSwapPending;
    int m_Run = 0; // counts the plays: what is left of an older one changes nothing
    int m_PlaysGoingOn = 0;
    bool m_Playing = false;
    bool m_Start = false;
    bool m_IsBrainPlaying = false;
};

}
