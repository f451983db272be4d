/*
 * Finds the rewards of an arena by a linear search for its exact rank.
 */
#include "Game/Progress/League/ArenaLeadearboardRewardsConfig.h"

#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(ArenaRankLeaderboardRewards);
ENGINE_TYPE(ArenaLeadearboardRewardsConfig);

const RangeBasedRewards& ArenaLeadearboardRewardsConfig::GetRewards(int arenaRank) const
{
    const auto own = std::ranges::find(RankRewardRanges, arenaRank, &ArenaRankLeaderboardRewards::Rank);
    // With an empty table the index wraps around, and `at` throws std::out_of_range.
    const auto& entry = own != RankRewardRanges.end() ? *own : RankRewardRanges.at(RankRewardRanges.size() - 1);
    return *entry.LeaderboardRankRewards;
}

}
