#pragma once

#include "Game/Economy/Rewards/RewardAmount.h"

namespace Vardun
{

/// The steps of a run, counted from 1. Each needs so many points and holds one reward.
class IChallengeRewards
{
public:
    virtual ~IChallengeRewards() = default;

    virtual int RewardSteps() const = 0;
    /// Step 0 needs none.
    virtual int GetRewardStepPointsNeeded(int rewardStep) const = 0;
    virtual bool RewardStepReached(int rewardStep) const = 0;
    virtual bool RewardStepClaimed(int rewardStep) const = 0;
    virtual std::shared_ptr<IRewardAmount> GetRewards(int rewardStep) const = 0;

    // Unclaimed is what has been reached and not claimed.

    virtual bool HaveUnclaimedRewards() const = 0;
    virtual int GetUnclaimedRewardsCount() const = 0;
    virtual RewardAmounts GetUnclaimedRewards() const = 0;

    /// Gives the player the reward. False, and nothing happens, unless the step is unclaimed and the run not over.
    virtual bool ClaimReward(int step) = 0;
    virtual bool IsAllRewardsClaimed() const = 0;
    /// Gives him all that is unclaimed, as one set.
    virtual void ClaimAllRewards() = 0;
    /// Marks the same as claimed, and leaves it to the caller to give it.
    virtual RewardAmounts TakeUnclaimedRewards() = 0;
};

class IChallengeRewardsClaimedListener
{
public:
    virtual ~IChallengeRewardsClaimedListener() = default;

    /// Their steps have been marked.
    virtual void OnRewardClaimed(const RewardAmounts& rewards) = 0;
};

}
