/*
 * Keeps the record of earned but not yet granted rewards in memory and writes it out as soon as it
 * changes. Each Owe adds to the record or replaces a part of it, each Strike takes at most one
 * entry out, and both save only when something has changed. OnLoadSuccessful replaces the whole
 * record, so nothing may be owed before the load at the start.
 */
#include "Game/Economy/Rewards/OwedRewardsService.h"

#include "Engine/Types/Describe.h"
#include "Packages/Utilities/Collections/Searches.h"

namespace Vardun
{

ENGINE_TYPE(AppUpdate);
ENGINE_TYPE(PlayerMovedArenaArgs);
ENGINE_TYPE(LeaderboardFinishedArgs);
ENGINE_TYPE(OwedChest);
ENGINE_TYPE(OwedAmount);
ENGINE_TYPE(OwedBattle);
ENGINE_TYPE(OwedRewards);

void OwedRewardsService::OnLoadSuccessful(OwedRewards owed)
{
    m_Owed = std::move(owed);
    // Owe refuses a second entry for an arena, but a loaded record has not passed through it, so
    // the same rule is applied here.
    m_Owed.NewArenas = Orlamet::DistinctBy(m_Owed.NewArenas, &PlayerMovedArenaArgs::MovedTo);
}

bool OwedRewardsService::Owe(const PlayerMovedArenaArgs& newArena)
{
    if (std::ranges::count(m_Owed.NewArenas, newArena.MovedTo, &PlayerMovedArenaArgs::MovedTo) > 0)
        return false;
    m_Owed.NewArenas.push_back(newArena);
    Save();
    return true;
}

void OwedRewardsService::Owe(const LeaderboardFinishedArgs& league)
{
    m_Owed.Leagues.push_back(league);
    Save();
}

void OwedRewardsService::Owe(const AppUpdate& update)
{
    m_Owed.Updates.push_back(update);
    Save();
}

void OwedRewardsService::Owe(const OwedBattle& battle)
{
    // There is room for one battle only, so an earlier one that was not struck is lost here.
    m_Owed.EventBattle = battle;
    Save();
}

template <class T, class Condition>
void OwedRewardsService::StrikeFirst(std::vector<T>& list, Condition isMeant)
{
    const auto found = std::ranges::find_if(list, isMeant);
    if (found == list.end())
        return;
    // Only the first match goes: of two equal leagues owed, one strike leaves the other.
    list.erase(found);
    Save();
}

void OwedRewardsService::Strike(const PlayerMovedArenaArgs& newArena)
{
    StrikeFirst(m_Owed.NewArenas, [&](const PlayerMovedArenaArgs& owed) { return owed.MovedTo == newArena.MovedTo; });
}

void OwedRewardsService::Strike(const LeaderboardFinishedArgs& league)
{
    StrikeFirst(m_Owed.Leagues, [&](const LeaderboardFinishedArgs& owed) {
        return owed.PlayerRank == league.PlayerRank && owed.LeaderboardRank == league.LeaderboardRank;
    });
}

void OwedRewardsService::Strike(const AppUpdate& update)
{
    StrikeFirst(m_Owed.Updates, [&](const AppUpdate& owed) { return owed == update; });
}

void OwedRewardsService::StrikeBattle()
{
    // The exchange empties the slot and tells whether it was filled, so striking nothing does not
    // save.
    if (std::exchange(m_Owed.EventBattle, std::nullopt))
        Save();
}

}
