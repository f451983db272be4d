/*
 * Finds rows of the rank tables by linear search, by rank number or by army power. The two table
 * classes differ in their answer to an unknown rank: one falls back on its last row, the other
 * throws. Results point into the table, so they hold only while it stays unchanged.
 */
#include "Game/Progress/Arena/ArenaRankConfiguration.h"

#include "Engine/Types/Describe.h"
#include "Game/Progress/Opponents/OpponentArmyPower.h"
#include "Packages/Utilities/Collections/Ranks.h"

ENGINE_TYPE(Vardun::RankProgressDefinition);
ENGINE_TYPE(Vardun::ArenaRankConfiguration);
ENGINE_TYPE(Vardun::ArenaProggresConfiguration);
ENGINE_TYPE(Vardun::ArenaRankRange);

namespace Vardun
{

const RankProgressDefinition& ArenaRankConfiguration::GetRange(int rank) const
{
    const auto row = std::ranges::find(RanksDefinition, rank, &RankProgressDefinition::Rank);
    // With rows 1 to 10, rank 11 gives row 10. An empty table makes at() throw std::out_of_range.
    return row == RanksDefinition.end() ? LastArena() : *row;
}

const RankProgressDefinition* ArenaRankConfiguration::GetRankFromArmyPower(float armyPower) const
{
    // Row order decides where ranges overlap: with 0 to 100 ahead of 80 to 200, a power of 90
    // gives the first.
    for (const RankProgressDefinition& row : RanksDefinition)
        if (Orlamet::InRange(row.OponentRange, armyPower))
            return &row;
    return nullptr;
}

const RankProgressDefinition& ArenaProggresConfiguration::GetRankDefinition(int rank) const
{
    const auto row = std::ranges::find(RanksDefinition, rank, &RankProgressDefinition::Rank);
    if (row == RanksDefinition.end())
        throw std::invalid_argument("Trying to obtain rank definition of non deifend rank " + std::to_string(rank));
    return *row;
}

}
