#pragma once

#include <boost/describe/enum.hpp>

namespace Vardun
{

class IBattleProgressService;
class IMapService;

/// For which rank a chest of a map is filled.
enum class RankRewardSource
{
    MapRank,
    ArenaRank // the highest that the player has reached
};
BOOST_DESCRIBE_ENUM(RankRewardSource, MapRank, ArenaRank)

int RewardRankOf(RankRewardSource source, const IMapService& maps, IBattleProgressService& progress);

}
