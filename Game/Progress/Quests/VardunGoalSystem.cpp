/*
 * Runs a chain of quests and pays for them through the reward service. Initialize finds the
 * services and prepares the goals, and EachFrame then looks at the active goal about once per
 * second of game time. Previews and payment both use the highest arena reached.
 */
#include "Game/Progress/Quests/VardunGoalSystem.h"

#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/ChannelId.h"
#include "Game/Economy/Rewards/IVardunRewardService.h"
#include "Game/Economy/Rewards/RewardMessages.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(VardunGoalSystem);

void VardunGoalSystem::Initialize(IVardunGameContext& context)
{
    m_Context = &context;
    Orlamet::Require(context.ServiceLocator(), m_PlayerProgress, m_RewardService);
    RegisterToManagerOf(context);
    // Empty entries in the list are skipped.
    for (const VardunGoal* goal : Goals)
        if (goal)
            goal->Initialize(context);
}

void VardunGoalSystem::EachFrame()
{
    if (!Active || Engine::Time::Game() < nextUpdate)
        return;
    // Truncating and adding one gives the next whole second: a check at 3.7 sets 4, so the next
    // runs in the first frame at or after 4.0.
    nextUpdate = static_cast<int>(Engine::Time::Game()) + 1;
    GetActiveGoal();
}

RewardPreviews VardunGoalSystem::GetGoalPossibleRewards(const VardunGoal& goal) const
{
    return m_RewardService->GetRewardTypeCount(goal.RewardsAt(m_PlayerProgress->MaxArenaReached()));
}

void VardunGoalSystem::ProcessGoalRewards(Quest& goal)
{
    RewardAmounts rewards = m_RewardService->GetRewards(goal.Goal->RewardsAt(m_PlayerProgress->MaxArenaReached()));
    Orlamet::Messages::Publish(
        ChannelId::REWARDS_ACQUIRED,
        RewardsAcquiredArgs::Create(std::move(rewards), RewardSource::Quest, goal.Id(), goal.Goal->AssetName()));
}

}
