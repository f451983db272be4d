/*
 * Runs the popup of an event whose battles come in intervals. Initialize ties the panels to the
 * mode, Setup shows the totals and prizes, and EachFrame keeps the countdown and notices a new
 * interval. ShowIntervals fills the strip and passes the chosen interval to ShowInterval, which
 * fills the row of opponents; a tap on the strip leads there directly. A tap on an opponent sets
 * up the game and reports the click, and a paid unlocking draws the row again.
 */
#include "Game/Progress/Events/Screens/IntervalBattleGameModePrefab.h"

#include "Engine/Text/Format.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Progress/Events/EventTerms.h"
#include "Game/Progress/Events/Modes/IntervalBattleGameMode.h"
#include "Game/Progress/Events/Screens/BattleIntervalPanel.h"
#include "Game/Progress/Events/Screens/EventPrizes.h"
#include "Game/Progress/Events/Screens/GeneratedOpponentViews.h"

namespace Vardun
{

ENGINE_TYPE(IntervalBattleGameModePrefab);

void IntervalBattleGameModePrefab::Initialize(IVardunGameContext& context, IntervalBattleGameMode& mode)
{
    // Set first, as Setup and the handlers below use it without a test.
    m_Mode = &mode;
    VardunEventVisualPrefab::Initialize(context);
    ShowRules(mode.Environment());

    // The listeners and the price must be in place before the panels are filled, because they are
    // passed on to each view as it is made.
    IntervalPanel->Clicked.Add(this, &IntervalBattleGameModePrefab::ShowInterval);
    IntervalDetailPanel->UnlockCost = mode.Definition.ModeSetup->IntervalUnlockCost;
    IntervalDetailPanel->OnClick.Add(this, &IntervalBattleGameModePrefab::Fight);
    IntervalDetailPanel->OnUnlockClick.Add(this, &IntervalBattleGameModePrefab::Unlock);
}

void IntervalBattleGameModePrefab::Setup(ITimedEvent& timedEvent)
{
    VardunEventVisualPrefab::Setup(timedEvent);
    IntervalCompleted->SetText(Engine::Format("{0}/{1}", m_Mode->CompletedIntervalCount(), m_Mode->IntervalCount()));
    ShowPrizes();
    // A finished event keeps its totals and prizes, but has no battles left to choose.
    if (timedEvent.Finished())
    {
        IntervalPanel->Clear();
        IntervalDetailPanel->Clear();
    }
    else
        ShowIntervals();
}

void IntervalBattleGameModePrefab::EachFrame()
{
    // There is no event before the first Setup. After the end nothing may fill the panels again
    // that Setup has cleared.
    if (!m_Event || m_Event->Finished())
        return;
    m_Countdown.Show(*IntervalRemaining, m_Mode->IntervalRemaining);
    if (m_CurrentInterval != m_Mode->CurrentInterval())
        ShowIntervals();
}

void IntervalBattleGameModePrefab::ShowPrizes()
{
    const RankReachedRewards* earned = m_Mode->GetFinalReward();
    // Nothing earned yet gives null, and the grand prize is hidden.
    GrandPrize->Owner().SetActive(earned != nullptr);
    if (earned)
        GrandPrize->SetPicture(earned->Chest->Chest->Type->Icon);

    std::vector<EventPrize> prizes;
    // Won is decided by address, not by rank: only the very entry that GetFinalReward points to is
    // marked, and none when it is null.
    for (const RankReachedRewards& reward : m_Mode->Setup().Rewards)
        prizes.push_back(
            {reward.Chest, Engine::Format("{0}/{1}", reward.Rank, m_Mode->IntervalCount()), &reward == earned});
    Prizes->Create(prizes);
}

/// The player's choice stays until a new interval begins.
void IntervalBattleGameModePrefab::ShowIntervals()
{
    std::vector<BattleInterval> intervals;
    for (int i = 0; i < m_Mode->IntervalCount(); i++)
        intervals.push_back({i, m_Mode->GetIntervalBattleResults(i), m_Mode->Opponents(i)});
    IntervalPanel->Create(intervals);

    // Both start at -1, so the first call selects the current interval. If the player looks at
    // interval 0 while 2 runs, a redraw keeps 0; once 3 begins, the selection jumps to 3.
    if (m_CurrentInterval != m_Mode->CurrentInterval())
        m_SelectedInterval = m_CurrentInterval = m_Mode->CurrentInterval();
    IntervalPanel->SetCurrentInterval(m_CurrentInterval);
    // Comes after Create, since the marker's width depends on the number of views in the strip.
    ShowInterval(m_SelectedInterval);
}

void IntervalBattleGameModePrefab::ShowInterval(int interval)
{
    m_SelectedInterval = interval;
    IntervalPanel->SelectInterval(interval);
    IntervalDetailPanel->Create(m_Mode->Opponents(interval));

    const std::vector<bool> won = m_Mode->GetIntervalBattleResults(interval);
    const auto& chests = m_Mode->Setup().IntervalsSetup[static_cast<std::size_t>(interval)].IntervalRewards;
    // Say one of three battles is won, the middle one. Wins starts at 1, so the first view shows
    // the chest for 2 wins, the middle one none, and the last the chest for 3.
    int wins = m_Mode->GetBattlesCompletedInInterval(interval); // chests go by their number, whichever battles they are
    for (const Engine::Ref<UnlockableGeneratedOpponentView>& view : IntervalDetailPanel->Instances())
    {
        const bool isWon = won[static_cast<std::size_t>(view->Index())];
        view->Owner().Name = Engine::Format("Battle{0}", view->Index() + 1);
        view->SetCompleted(isWon);
        view->SetLocked(!m_Mode->IsIntervalBattleUnlocked(interval, view->Index()));
        // Only in intervals gone by: with 2 running, the battles of 0 and 1 offer the button,
        // those of 2 and later do not.
        view->SetUnlockable(interval < m_Mode->CurrentInterval());
        // The count goes up only for battles not yet won, as the other branch does not evaluate
        // it.
        view->SetReward(isWon ? nullptr : ChestForRank(chests, ++wins));
    }
}

void IntervalBattleGameModePrefab::Fight(int battle)
{
    // Must come before the click is reported, since its listeners get no word of which battle was
    // chosen.
    m_Mode->SetupGame(m_SelectedInterval, battle);
    TriggerClick();
}

Engine::Task<> IntervalBattleGameModePrefab::Unlock(int battle)
{
    // The popup may be gone by the time the unlocking ends, so the reference is tested before a
    // member is touched again.
    const Engine::Ref<IntervalBattleGameModePrefab> self = this;
    co_await m_Mode->UnlockBattle(m_SelectedInterval, battle);
    if (self)
        ShowInterval(m_SelectedInterval);
}

void IntervalBattleGameModePrefab::AdvanceInterval()
{
    if (m_Mode)
        SkipInterval(*m_Mode);
}

}
