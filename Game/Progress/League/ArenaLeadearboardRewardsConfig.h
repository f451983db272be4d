#pragma once

#include "Engine/Content/Asset.h"
#include "Game/Economy/Rewards/RangeBasedRewards.h"

namespace Vardun
{

struct ArenaRankLeaderboardRewards
{
    int Rank = 0; // of the arena
    const RangeBasedRewards* LeaderboardRankRewards = nullptr;
};

BOOST_DESCRIBE_STRUCT(ArenaRankLeaderboardRewards, (), (Rank, LeaderboardRankRewards))

/// What the places of a league bring, by its arena. All arenas have the same ranges of places.
class ArenaLeadearboardRewardsConfig : public Engine::Asset
{
public:
    std::vector<ArenaRankLeaderboardRewards> RankRewardRanges;

    /// The last entry serves every arena without one.
    const RangeBasedRewards& GetRewards(int arenaRank) const;

private:
    BOOST_DESCRIBE_CLASS(ArenaLeadearboardRewardsConfig, (Engine::Asset), (RankRewardRanges), (), ())
};

}
