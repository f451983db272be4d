/*
 * Shows one period's quests and keeps the rows current. Initialize must come first, because
 * GetGoals reads the quest system it stores. Finish and reset events only mark the rows stale, and
 * the next OnUpdate refills them, so several events cost one refresh. A successful claim refreshes
 * at once.
 */
#include "Game/Progress/Quests/Screens/QuestSystemPanel.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/ScrollArea.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(QuestSystemPanel);

void QuestSystemPanel::Initialize(IVardunGameContext& context, IVardunQuestSystem& questSystem)
{
    GoalsPanel::Initialize(context);
    Orlamet::Require(context.ServiceLocator(), m_Quests);
    m_QuestSystem = &questSystem;
    questSystem.OnGoalFinished.Add(this, &QuestSystemPanel::MarkStale);
    questSystem.OnGoalsReset.Add(this, &QuestSystemPanel::MarkStale);
}

void QuestSystemPanel::OnStart()
{
    // An empty list leaves m_started false, so a later call can still start the panel. The flag is
    // set before the base call because that call refreshes, and Refresh returns early without it.
    if (!GetGoals().empty() && !std::exchange(m_started, true))
        GoalsPanel::OnStart();
}

void QuestSystemPanel::CreateGoals()
{
    AddRow(*MainGoal);
    for (std::size_t index = 1; index < GetGoals().size(); index++)
        CreateGoal(*GetGoals()[index], *Panel);
}

void QuestSystemPanel::ClaimGoal(Quest& goal)
{
    if (!m_Quests->ClaimQuest(goal))
        return;
    GoalsPanel::ClaimGoal(goal);
    Refresh();
}

void QuestSystemPanel::Refresh()
{
    if (!m_started)
        return;
    GoalsPanel::Refresh();
    SortRows();
    Timer->SetActive(!m_QuestSystem->Active());
    m_IsStale = false;
}

void QuestSystemPanel::SortRows()
{
    // A copy is sorted because Goals must stay in quest order for the index matching in
    // GoalsPanel::Refresh. MainGoal at index 0 is left out and keeps its place.
    std::vector<Engine::Ref<DailyGoalPrefab>> rows(Goals.begin() + 1, Goals.end());
    std::ranges::stable_sort(rows, {}, [](const Engine::Ref<DailyGoalPrefab>& row) {
        const Orlamet::GoalDynamicValue& progress = row->GetGoal()->Value;
        // False sorts before true: claimable gives (false, false), open (false, true) and claimed
        // (true, ...). The stable sort keeps quest order within each group.
        return std::pair(progress.IsClaimed, !progress.IsFinished);
    });
    for (int index = 0; index < std::ssize(rows); index++)
        rows[index]->Owner().SetIndex(index);
}

void QuestSystemPanel::ScrollToTop()
{
    m_List->StopMoving();
    m_List->SetNormalisedPosition({0.0f, 1.0f});
}

void QuestSystemPanel::OnUpdate()
{
    if (m_IsStale)
        Refresh();
    if (!m_QuestSystem->Active())
        UpdateRemainingTime(m_QuestSystem->TimeToRefresh());
}

void QuestSystemPanel::UpdateRemainingTime(Engine::TimeSpan span)
{
    m_Countdown.Show(*RemainingTime, span);
}

}
