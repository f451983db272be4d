/*
 * Builds quest rows from a template and fills them with quests and their rewards. OnStart creates
 * the rows before the first refresh, and a click on a row's claim button leads to ClaimGoal. Rows
 * and quests are matched by index, so both lists must keep the same order.
 */
#include "Game/Progress/Quests/Screens/GoalsPanel.h"

#include "Engine/Types/Describe.h"
#include "Game/Economy/Rewards/IVardunRewardService.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(GoalsPanel);

void GoalsPanel::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_RewardService, m_PlayerProgress);
}

void GoalsPanel::OnStart()
{
    CreateGoals();
    Refresh();
}

void GoalsPanel::CreateGoals()
{
    for (const std::shared_ptr<Quest>& goal : GetGoals())
        CreateGoal(*goal, Owner());
}

void GoalsPanel::CreateGoal(const Quest& goal, Engine::SceneObject& parent)
{
    DailyGoalPrefab& row = Engine::MakeCopy(*GoalPrefab, &parent);
    row.Owner().Name = "Quest" + std::to_string(goal.Id());
    AddRow(row);
}

void GoalsPanel::AddRow(DailyGoalPrefab& row)
{
    row.OnClaimClick.Add(this, &GoalsPanel::ClaimGoal);
    Goals.push_back(&row);
}

void GoalsPanel::Refresh()
{
    // The rank is read anew on each refresh, so the rewards shown follow the player's arena
    // progress.
    const int rank = m_PlayerProgress->MaxArenaReached();
    for (std::size_t index = 0; index < Goals.size(); index++)
    {
        const std::shared_ptr<Quest>& goal = GetGoals()[index];
        Goals[index]->SetGoal(goal, m_RewardService->GetRewardTypeCount(goal->Goal->RewardsAt(rank)));
    }
}

}
