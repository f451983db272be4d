/*
 * Looks up chests and picks the one a won battle gives. CheckFields must run first: the lookups
 * rely on it for usable entries, a cycle that is not empty and an arena chest for each type in it.
 * Before the first arena the pick follows the number of wins, afterwards a repeating cycle of
 * types.
 */
#include "Game/Economy/Rewards/Chests/ChestDefinitions.h"

#include "Engine/Types/Describe.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Utilities/Collections/Searches.h"

namespace Vardun
{

ENGINE_TYPE(ChestDefinitions);

namespace
{

const VardunRewardChest* FirstOfType(const std::vector<const VardunRewardChest*>& chests, const RewardChestType* type)
{
    const auto found =
        std::ranges::find(chests, type, [](const VardunRewardChest* chest) { return chest->Chest->Type; });
    return found == chests.end() ? nullptr : *found;
}

}

void ChestDefinitions::CheckFields()
{
    // Goes before the checks below, so that a list with just unusable entries counts as empty.
    for (auto* chests : {&Chests, &TutorialChests, &ArenaChests})
        std::erase_if(*chests, [](const VardunRewardChest* chest) { return !chest || !chest->Chest; });
    if (TutorialChests.empty() || ChestCycle.empty())
        throw std::invalid_argument("Battles need chests, before the first arena and after");
    for (const RewardChestType* type : ChestCycle)
        if (!FirstOfType(ArenaChests, type))
            throw std::invalid_argument("A type of the cycle has no arena chest");
}

const VardunRewardChest* ChestDefinitions::GetVardunChest(int chestId) const
{
    // Chests is searched first, so its entry wins when both lists hold the id.
    for (const auto* chests : {&Chests, &TutorialChests})
        if (const auto found = std::ranges::find(*chests, chestId, &VardunRewardChest::Id); found != chests->end())
            return *found;
    return nullptr;
}

const VardunRewardChest* ChestDefinitions::GetByType(const RewardChestType* chestType) const
{
    return FirstOfType(Chests, chestType);
}

bool ChestDefinitions::DoubleRewardsAvailable(const RewardChestType* chestType) const
{
    return Orlamet::Contains(DoubleRewardsTypes, chestType);
}

bool ChestDefinitions::IsSLotChest(const VardunRewardChest& chest) const
{
    // Compares addresses, so a copy with the same id is no slot chest.
    return Orlamet::Contains(ArenaChests, &chest) || Orlamet::Contains(TutorialChests, &chest);
}

const VardunRewardChest& ChestDefinitions::GetBattleChest(IBattleProgressService& battleProgress) const
{
    const BattleProgressState& progress = battleProgress.Progress();
    // With three tutorial chests, wins 1, 2, 3 and 4 give places 0, 1, 2 and 2. No chest is logged
    // on this path.
    if (battleProgress.ArenaRank() < 1)
        return *TutorialChests[std::clamp(progress.BattlesWon - 1, 0, static_cast<int>(TutorialChests.size()) - 1)];

    // Raised to 0 first, as the unsigned remainder would misread a negative progress. With a cycle
    // of 4, a progress of 6 gives place 2. Taken before LogChest, because progress is a reference
    // and may change there.
    const std::size_t position = std::max(progress.ChestProgress.ChestProgress, 0) % ChestCycle.size();
    battleProgress.LogChest();
    return *FirstOfType(ArenaChests, ChestCycle[position]);
}

}
