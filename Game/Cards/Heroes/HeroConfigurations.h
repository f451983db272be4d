#pragma once

#include "Game/Cards/CardUpgrades.h"

namespace Vardun
{

class AbilityTier;
class IPlayerHero;

struct RankHeroSlostsCount
{
    int Rank = 0; // of the arena
    int UnitSlots = 0;
    int SpellSlots = 0;

    BOOST_DESCRIBE_CLASS(RankHeroSlostsCount, (), (Rank, UnitSlots, SpellSlots), (), ())
};

/// How far a hero's rank goes, and what it takes to leave it.
struct HeroCardUpgradeDetails
{
    int CardsNeededForNextLevel = 0;
    int MaxLevel = 0;
    std::vector<CurrencyChange> Resources;

    BOOST_DESCRIBE_CLASS(HeroCardUpgradeDetails, (), (CardsNeededForNextLevel, MaxLevel, Resources), (), ())
};

struct HeroRankSettings
{
    int Rank = 0;
    HeroCardUpgradeDetails UpgradeDetails;

    BOOST_DESCRIBE_CLASS(HeroRankSettings, (), (Rank, UpgradeDetails), (), ())
};

struct HeroRaritySetting
{
    const GameCardRarity* Rarity = nullptr;
    std::vector<HeroRankSettings> Ranks;

    BOOST_DESCRIBE_CLASS(HeroRaritySetting, (), (Rarity, Ranks), (), ())
};

struct HeroAbilityLevelSettings
{
    int Level = 0; // the one reached
    std::vector<CurrencyChange> UpgradeCost;

    BOOST_DESCRIBE_CLASS(HeroAbilityLevelSettings, (), (Level, UpgradeCost), (), ())
};

struct HeroAbilityTierLevelSetup
{
    const AbilityTier* Tier = nullptr;
    std::vector<HeroAbilityLevelSettings> Levels;

    BOOST_DESCRIBE_CLASS(HeroAbilityTierLevelSetup, (), (Tier, Levels), (), ())
};

/// The tables of heroes. A rarity, rank, tier or level without its row throws std::out_of_range.
class HeroConfigurations : public Engine::Asset
{
public:
    std::vector<RankHeroSlostsCount> RankSlotConfiguration;
    std::vector<HeroRaritySetting> RarityRankConfiguration;
    std::vector<HeroAbilityTierLevelSetup> AbilityUpgradeConfiguration;

    /// The first row serves below arena 1, the last one for every other arena without a row.
    int GetUnitSlotCount(int arenaRank) const { return SlotsAt(arenaRank).UnitSlots; }
    int GetSpelltSlotCount(int arenaRank) const { return SlotsAt(arenaRank).SpellSlots; }
    /// The arena that opens a slot, counted from 0.
    int GetUnitSlotUnlockRank(int index) const { return RankThatOpens(&RankHeroSlostsCount::UnitSlots, index); }
    int GetSpelltSlotUnlockRank(int index) const { return RankThatOpens(&RankHeroSlostsCount::SpellSlots, index); }

    int GetManaFillTime(const IPlayerHero& hero) const;
    int GetManaFillCost(const IPlayerHero&) const { return 1; }

    /// The step from the hero's rank to the next.
    VardunCardUpgrade GetHeroUpgradeDetails(const IPlayerHero& hero) const;
    VardunCardUpgrade GetSettings(const GameCardRarity* rarity, int rank) const;
    const std::vector<HeroRankSettings>& GetHeroRaritySetup(const GameCardRarity* rarity) const;
    int GetHeroMaxRank(const GameCardRarity* rarity) const;

    /// The step to a level; level 1 is read as 2.
    const HeroAbilityLevelSettings& GetAbilitySettings(const AbilityTier* tier, int level) const;

private:
    const RankHeroSlostsCount& SlotsAt(int arenaRank) const;
    int RankThatOpens(int RankHeroSlostsCount::* slots, int index) const;

    BOOST_DESCRIBE_CLASS(HeroConfigurations, (Engine::Asset),
                         (RankSlotConfiguration, RarityRankConfiguration, AbilityUpgradeConfiguration), (), ())
};

}
