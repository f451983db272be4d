/*
 * Picks the rank for a chest: the highest arena reached, or else the current map's rank.
 */
#include "Game/Map/Objects/RankRewardSource.h"

#include "Game/Map/State/IMapService.h"
#include "Game/Progress/Arena/IBattleProgressService.h"

namespace Vardun
{

int RewardRankOf(RankRewardSource source, const IMapService& maps, IBattleProgressService& progress)
{
    return source == RankRewardSource::ArenaRank ? progress.MaxArenaReached() : maps.CurrentMap()->MapRank;
}

}
