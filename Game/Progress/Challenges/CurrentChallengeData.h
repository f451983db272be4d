#pragma once

#include <vector>

#include "Engine/Types/Type.h"

namespace Vardun
{

/// Steps are counted from 1.
struct ChallengeRewardsData
{
    int RewardsSeed = 0;              // the rewards themselves are made anew from it at every start
    std::vector<int> RewardsAchieved; // rising
    std::vector<int> RewardsClaimed;  // in the order of the claims
    std::vector<int> PaidInGold;      // those of them whose reward was of no use

    BOOST_DESCRIBE_CLASS(ChallengeRewardsData, (), (RewardsSeed, RewardsAchieved, RewardsClaimed, PaidInGold), (), ())
};

/// What is saved of a run. It has no date: one that was never finished goes on in its next window.
struct CurrentChallengeData
{
    static constexpr int NoRank = -1;

    int CurrentPoints = 0;
    int ArenaRank = NoRank; // the player's when the run first started; steps and rewards stay those of that arena
    ChallengeRewardsData RewardsData;

    BOOST_DESCRIBE_CLASS(CurrentChallengeData, (), (CurrentPoints, ArenaRank, RewardsData), (), ())
};

}
