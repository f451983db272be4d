/*
 * Draws the rewards for a challenge's steps and tracks which steps are reached and claimed.
 * Initialize finds the services, OnStart binds the run's data and makes step points and rewards,
 * and ProcessRewards marks steps as points come in. ClaimReward and ClaimAllRewards note the claim
 * and pass the rewards to the listener. Steps count from 1, while the vectors behind them start at
 * 0.
 */
#include "Game/Progress/Challenges/ChallengeRewardsModule.h"

#include "Game/Economy/Rewards/IVardunRewardService.h"
#include "Packages/Services/Guard.h"
#include "Packages/Services/Require.h"
#include "Packages/Utilities/Collections/Searches.h"
#include "Packages/Utilities/Random/SeedRandom.h"

namespace Vardun
{

ChallengeRewardsModule::ChallengeRewardsModule(ChallengeStepPointsSettingsId stepSettings,
                                               std::vector<SerializedReward> rewardsSetup,
                                               const ISerializedRewardFilter& filter)
    : m_StepSettings(std::move(stepSettings)), m_RewardsSetup(std::move(rewardsSetup)), m_RewardsFilter(filter)
{
}

void ChallengeRewardsModule::Initialize(IVardunGameContext& context, IChallengeRewardsClaimedListener& claimListener)
{
    m_ClaimListener = &claimListener;
    Orlamet::Require(context.ServiceLocator(), m_RewardsFactory, m_RewardService);
}

void ChallengeRewardsModule::OnStart(CurrentChallengeData& data)
{
    m_CurrentData = &data.RewardsData;
    m_CurrentData->RewardsAchieved = ExistingSteps(m_CurrentData->RewardsAchieved);
    // With five steps, a saved 1, 2, 2, 7 becomes 1, 2. IsAllRewardsClaimed goes by the length of
    // this list, so a doubled or vanished step would count as one more claim.
    m_CurrentData->RewardsClaimed = ExistingSteps(m_CurrentData->RewardsClaimed);

    const ChallengeStepPointsSettings* steps = m_StepSettings.GetSettings();
    Orlamet::Guard::ThrowIfNull(steps);
    m_StepPoints = steps->GetStepPoints(data.ArenaRank, RewardSteps());
    m_Rewards = GenerateChallengeRewards(m_CurrentData->RewardsSeed, data.ArenaRank);
}

/// Each once. An update may have taken steps away.
std::vector<int> ChallengeRewardsModule::ExistingSteps(const std::vector<int>& saved) const
{
    std::vector<int> steps;
    for (const int step : saved)
        if (step >= 1 && step <= RewardSteps())
            Orlamet::AddUnique(steps, step);
    return steps;
}

/// Saved runs rely on the order and number of these draws, the first one included.
RewardAmounts ChallengeRewardsModule::GenerateChallengeRewards(int seed, int arena) const
{
    Orlamet::SeedRandom random(seed);
    random.Value();
    RewardAmounts rewards;
    for (const SerializedReward& setup : m_RewardsSetup)
        rewards.push_back(m_RewardsFactory->Create(setup, random, arena, &m_RewardsFilter, "GenerateChallengeRewards"));
    return rewards;
}

bool ChallengeRewardsModule::ProcessRewards(int currentPoints)
{
    // Worked out anew from all steps. With steps at 10, 20 and 30 and step 1 noted, 25 points give
    // 1, 2 and true; 29 points then give the same two and false. A shorter list never replaces the
    // noted one, so dearer steps after an update do not shrink it.
    std::vector<int> reached;
    for (int step = 1; step <= RewardSteps(); step++)
        if (GetRewardStepPointsNeeded(step) <= currentPoints)
            reached.push_back(step);
    if (reached.size() <= m_CurrentData->RewardsAchieved.size())
        return false;
    m_CurrentData->RewardsAchieved = std::move(reached);
    return true;
}

int ChallengeRewardsModule::GetRewardStepPointsNeeded(int rewardStep) const
{
    // Step 0 is the start of the run and needs no points; a step past the last one throws.
    return rewardStep == 0 ? 0 : m_StepPoints.at(rewardStep - 1);
}

bool ChallengeRewardsModule::RewardStepReached(int rewardStep) const
{
    return Orlamet::Contains(m_CurrentData->RewardsAchieved, rewardStep);
}

bool ChallengeRewardsModule::RewardStepClaimed(int rewardStep) const
{
    return Orlamet::Contains(m_CurrentData->RewardsClaimed, rewardStep);
}

std::shared_ptr<IRewardAmount> ChallengeRewardsModule::GetRewards(int rewardStep) const
{
    const std::shared_ptr<IRewardAmount>& reward = m_Rewards.at(rewardStep - 1);
    // A reward handed over as drawn stays as drawn; one that is unclaimed, or was claimed in
    // another form, goes through Fit at each call.
    const bool wasGiven = RewardStepClaimed(rewardStep) && !Orlamet::Contains(m_CurrentData->PaidInGold, rewardStep);
    return wasGiven ? reward : m_RewardService->Fit(reward);
}

int ChallengeRewardsModule::GetUnclaimedRewardsCount() const
{
    const auto isUnclaimed = [this](int step) { return !RewardStepClaimed(step); };
    return static_cast<int>(std::ranges::count_if(m_CurrentData->RewardsAchieved, isUnclaimed));
}

RewardAmounts ChallengeRewardsModule::GetUnclaimedRewards() const
{
    RewardAmounts rewards;
    for (const int step : m_CurrentData->RewardsAchieved)
        if (!RewardStepClaimed(step))
            rewards.push_back(GetRewards(step));
    return rewards;
}

bool ChallengeRewardsModule::ClaimReward(int step)
{
    if (!m_ClaimListener || !RewardStepReached(step) || RewardStepClaimed(step))
        return false;
    // Take notes the claim before the listener is called, so the data it saves already holds the
    // claim.
    m_ClaimListener->OnRewardClaimed({Take(step)});
    return true;
}

void ChallengeRewardsModule::ClaimAllRewards()
{
    if (m_ClaimListener)
        m_ClaimListener->OnRewardClaimed(TakeUnclaimedRewards());
}

// Tells no listener, unlike ClaimAllRewards: saving and handing over are left to the caller.
RewardAmounts ChallengeRewardsModule::TakeUnclaimedRewards()
{
    RewardAmounts rewards;
    for (const int step : m_CurrentData->RewardsAchieved)
        if (!RewardStepClaimed(step))
            rewards.push_back(Take(step));
    return rewards;
}

std::shared_ptr<IRewardAmount> ChallengeRewardsModule::Take(int step)
{
    // Has to come before the step is noted as claimed, or GetRewards would return the drawn reward
    // without Fit.
    std::shared_ptr<IRewardAmount> reward = GetRewards(step);
    // Compares pointers: another object means that Fit has replaced the drawn reward, and the note
    // makes GetRewards ask Fit for this step later too.
    if (reward != m_Rewards.at(step - 1))
        m_CurrentData->PaidInGold.push_back(step);
    m_CurrentData->RewardsClaimed.push_back(step);
    return reward;
}

}
