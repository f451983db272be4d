/*
 * Looks up slots, upgrade steps and ability costs in the tables that designers fill. Rarity, rank,
 * tier and level go through HeroTableRow, which insists on an exact match, while arenas go through
 * SlotsAt, which falls back to the first or last row. Results returned by reference lead into the
 * tables and live as long as those stay unchanged.
 */
#include "Game/Cards/Heroes/HeroConfigurations.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/Heroes/IPlayerHero.h"
#include "Game/Cards/Heroes/Hero.h"
#include "Game/Core/Currencies/GameCurrency.h"

ENGINE_TYPE(Vardun::RankHeroSlostsCount);
ENGINE_TYPE(Vardun::HeroCardUpgradeDetails);
ENGINE_TYPE(Vardun::HeroRankSettings);
ENGINE_TYPE(Vardun::HeroRaritySetting);
ENGINE_TYPE(Vardun::HeroAbilityLevelSettings);
ENGINE_TYPE(Vardun::HeroAbilityTierLevelSetup);
ENGINE_TYPE(Vardun::HeroConfigurations);

namespace Vardun
{

namespace
{

// Returns the first row whose column equals the key, so a duplicate further down has no effect.
// The type_identity_t keeps the key out of deduction: its type comes from the column alone.
template <class Row, class Key>
const Row& HeroTableRow(const std::vector<Row>& rows, Key Row::* column, std::type_identity_t<Key> key,
                        const char* what)
{
    const auto row = std::ranges::find(rows, key, column);
    if (row == rows.end())
        throw std::out_of_range(std::string("The tables of heroes have no row for this ") + what);
    return *row;
}

}

const RankHeroSlostsCount& HeroConfigurations::SlotsAt(int arenaRank) const
{
    if (arenaRank < 1)
        return RankSlotConfiguration.at(0);
    const auto row = std::ranges::find(RankSlotConfiguration, arenaRank, &RankHeroSlostsCount::Rank);
    // With rows for arenas 1, 2 and 4, both arena 3 and arena 9 get the row of 4. In an empty
    // table size() - 1 wraps round, and at() throws.
    return row != RankSlotConfiguration.end() ? *row : RankSlotConfiguration.at(RankSlotConfiguration.size() - 1);
}

int HeroConfigurations::RankThatOpens(int RankHeroSlostsCount::* slots, int index) const
{
    // Takes the first row with more slots than the index, so rows must be in rising order. With 3,
    // 4 and 5 slots at arenas 1, 2 and 3, index 3 gives arena 2. An index that no row covers gets
    // the last row's arena.
    for (const RankHeroSlostsCount& row : RankSlotConfiguration)
        if (row.*slots > index)
            return row.Rank;
    return RankSlotConfiguration.at(RankSlotConfiguration.size() - 1).Rank;
}

int HeroConfigurations::GetManaFillTime(const IPlayerHero& hero) const
{
    // Falls by 2 a level between the bounds: level 7 gives 16, held at 15; level 8 gives 14; from
    // level 14 on it stays at 2.
    return std::clamp(30 - 2 * hero.Level(), 2, 15);
}

VardunCardUpgrade HeroConfigurations::GetHeroUpgradeDetails(const IPlayerHero& hero) const
{
    return GetSettings(hero.Hero()->Rarity(), hero.Rank());
}

VardunCardUpgrade HeroConfigurations::GetSettings(const GameCardRarity* rarity, int rank) const
{
    const HeroCardUpgradeDetails& step =
        HeroTableRow(GetHeroRaritySetup(rarity), &HeroRankSettings::Rank, rank, "rank").UpgradeDetails;
    return {.CardsNeededForNextLevel = step.CardsNeededForNextLevel,
            .MaxLevel = step.MaxLevel,
            .Resources = step.Resources};
}

const std::vector<HeroRankSettings>& HeroConfigurations::GetHeroRaritySetup(const GameCardRarity* rarity) const
{
    return HeroTableRow(RarityRankConfiguration, &HeroRaritySetting::Rarity, rarity, "rarity").Ranks;
}

int HeroConfigurations::GetHeroMaxRank(const GameCardRarity* rarity) const
{
    const std::vector<HeroRankSettings>& ranks = GetHeroRaritySetup(rarity);
    // max_element returns the end for an empty list, which must not be dereferenced. The ranks
    // themselves may be in any order.
    if (ranks.empty())
        throw std::out_of_range("Heroes of this rarity have no ranks");
    return std::ranges::max_element(ranks, {}, &HeroRankSettings::Rank)->Rank;
}

const HeroAbilityLevelSettings& HeroConfigurations::GetAbilitySettings(const AbilityTier* tier, int level) const
{
    const auto& levels =
        HeroTableRow(AbilityUpgradeConfiguration, &HeroAbilityTierLevelSetup::Tier, tier, "tier").Levels;
    // Only level 1 is redirected; level 0 or one past the table throws.
    return HeroTableRow(levels, &HeroAbilityLevelSettings::Level, level == 1 ? 2 : level, "level");
}

}
