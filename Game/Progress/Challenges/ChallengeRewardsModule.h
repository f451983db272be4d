#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Game/Economy/Rewards/Worth/SerializedRewardFactory.h"
#include "Game/Progress/Challenges/ChallengeStepPointsSettings.h"
#include "Game/Progress/Challenges/CurrentChallengeData.h"
#include "Game/Progress/Challenges/IChallengeRewards.h"

namespace Vardun
{

class IVardunRewardService;

/// Makes the steps of a run, and notes in the run's data which are reached and claimed.
class ChallengeRewardsModule final : public IChallengeRewards
{
public:
    ChallengeRewardsModule(ChallengeStepPointsSettingsId stepSettings, std::vector<SerializedReward> rewardsSetup,
                           const ISerializedRewardFilter& filter);

    void Initialize(IVardunGameContext& context, IChallengeRewardsClaimedListener& claimListener);
    /// Before anything is asked. The data must stay where it is. Throws when steps or rewards cannot be made.
    void OnStart(CurrentChallengeData& data);
    /// From now on nothing can be claimed.
    void OnFinish() { m_ClaimListener = nullptr; }

    /// True when these points reach a further step.
    bool ProcessRewards(int currentPoints);

    int RewardSteps() const override { return static_cast<int>(m_RewardsSetup.size()); }
    int GetRewardStepPointsNeeded(int rewardStep) const override;
    bool RewardStepReached(int rewardStep) const override;
    bool RewardStepClaimed(int rewardStep) const override;
    std::shared_ptr<IRewardAmount> GetRewards(int rewardStep) const override;
    bool HaveUnclaimedRewards() const override { return GetUnclaimedRewardsCount() > 0; }
    int GetUnclaimedRewardsCount() const override;
    RewardAmounts GetUnclaimedRewards() const override;
    bool ClaimReward(int step) override;
    bool IsAllRewardsClaimed() const override { return std::ssize(m_CurrentData->RewardsClaimed) >= RewardSteps(); }
    void ClaimAllRewards() override;
    RewardAmounts TakeUnclaimedRewards() override;

private:
    RewardAmounts GenerateChallengeRewards(int seed, int arena) const;
    std::vector<int> ExistingSteps(const std::vector<int>& saved) const;
    std::shared_ptr<IRewardAmount> Take(int step);

    ChallengeRewardsData* m_CurrentData = nullptr;
    IChallengeRewardsClaimedListener* m_ClaimListener = nullptr;
    ChallengeStepPointsSettingsId m_StepSettings;
    std::vector<SerializedReward> m_RewardsSetup;
    std::vector<int> m_StepPoints;
    RewardAmounts m_Rewards; // as they were drawn
    ISerializedRewardFactory* m_RewardsFactory = nullptr;
    const IVardunRewardService* m_RewardService = nullptr;
    const ISerializedRewardFilter& m_RewardsFilter;
};

}
