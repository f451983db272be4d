#pragma once

#include "Game/Battle/Screens/BattleStatistics.h"
#include "Game/Battle/Setup/BattleSourceData.h"
#include "Game/Economy/Rewards/Battle/RewardsSetupCollection.h"

namespace Vardun
{

/// A battle that is over: how it went, where it came from, and what it brings.
class BattleResult
{
public:
    BattleResult() = default;
    BattleResult(BattleStatistics statistics, const std::vector<std::shared_ptr<IRewardSetup>>& rewards)
        : BattleStats(std::move(statistics))
    {
        for (const std::shared_ptr<IRewardSetup>& reward : rewards)
            RewardsObtained.AddRewards(*reward);
    }

    BattleStatistics BattleStats;
    std::shared_ptr<BattleSourceData> Source;
    RewardsSetupCollection RewardsObtained;

    bool Won() const { return BattleStats.PlayerOneResult.Win; }
};

}
