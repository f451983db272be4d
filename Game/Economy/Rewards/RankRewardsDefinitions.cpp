/*
 * Picks the row of a chest's table for an arena rank. The row is returned by reference, so it is
 * valid only while the table stays unchanged.
 */
#include "Game/Economy/Rewards/RankRewardsDefinitions.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/ScriptableGameCard.h"
#include "Game/Core/Currencies/GameCurrency.h"

namespace Vardun
{

ENGINE_TYPE(ConditionalReward);
ENGINE_TYPE(CardRarityReward);
ENGINE_TYPE(CurrencyRewardRange);
ENGINE_TYPE(RankRewardsDefinition);
ENGINE_TYPE(RankRewardsDefinitions);

const RankRewardsDefinition& RankRewardsDefinitions::GetRankRewards(int rank) const
{
    constexpr int firstHighRank = 5;
    // Without a row, front() and back() below would be undefined.
    if (Definitions.empty())
        throw std::invalid_argument(Name() + " has no rewards");
    const auto row = std::ranges::find(Definitions, rank, &RankRewardsDefinition::Rank);
    if (row != Definitions.end())
        return *row;
    // With rows for 1, 2 and 9, rank 3 gets row 1 and rank 7 gets row 9.
    return rank < firstHighRank ? Definitions.front() : Definitions.back();
}

}
