/*
 * Declares the popup for battles in intervals. It follows two intervals: the one that runs and the
 * one that the player looks at, and the second returns to the first whenever a new one begins. The
 * strip chooses the interval, and the detail panel shows its opponents.
 */
#pragma once

#include "Game/Progress/Events/Screens/VardunEventVisualPrefab.h"

namespace Engine
{
class Image;
}

namespace Vardun
{

class BattleIntervalPanel;
class IntervalBattleGameMode;
class UnlockableGeneratedOpponentPanel;

/// The strip of intervals, and the opponents of the one that the player has chosen.
class IntervalBattleGameModePrefab final : public VardunEventVisualPrefab
{
public:
    // Called once for each new copy, before Setup; the mode is kept by address and must outlive
    // the popup.
    void Initialize(IVardunGameContext& context, IntervalBattleGameMode& mode);
    void Setup(ITimedEvent& timedEvent) override;

    /// For developers.
    void AdvanceInterval();

private:
    void EachFrame() override;

    void ShowPrizes();
    void ShowIntervals();
    void ShowInterval(int interval);
    void Fight(int battle);
    // Waits for the mode, and draws the row again only if the popup still exists.
    Engine::Task<> Unlock(int battle);

    Engine::Ref<BattleIntervalPanel> IntervalPanel;
    Engine::Ref<UnlockableGeneratedOpponentPanel> IntervalDetailPanel;
    Engine::Ref<Engine::Label> IntervalRemaining;
    Engine::Ref<Engine::Label> IntervalCompleted;
    Engine::Ref<Engine::Image> GrandPrize;

    IntervalBattleGameMode* m_Mode = nullptr;
    // Lags behind the mode until ShowIntervals runs; EachFrame finds a new interval by that
    // difference.
    int m_CurrentInterval = -1; // as it is shown
    // Fight and Unlock take their interval from here, as a tap brings only the number of the
    // battle.
    int m_SelectedInterval = -1;
    Countdown m_Countdown;

    BOOST_DESCRIBE_CLASS(IntervalBattleGameModePrefab, (VardunEventVisualPrefab), (AdvanceInterval), (),
                         (IntervalPanel, IntervalDetailPanel, IntervalRemaining, IntervalCompleted, GrandPrize))
};

using IntervalBattleGamePrefabVisual = TimedEventPrefabVisualBase<IntervalBattleGameModePrefab, IntervalBattleGameMode>;

}
