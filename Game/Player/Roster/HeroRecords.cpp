/*
 * Converts heroes between the live object and their two saved forms, and lifts the first version's
 * record to the present one. Loading recruits a fresh hero from his definition and lays the saved
 * values over him, most of them brought within the tables, so a record that no longer fits them
 * still gives a hero. Migrate only builds records; their stats and units are checked when
 * ConvertDataDetailsToHero reads them. Heroes, tables and levels are held by reference and must
 * outlive the object.
 */
#include "Game/Player/Roster/HeroRecords.h"

#include "Engine/Text/Unicode.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Heroes/HeroConfigurations.h"
#include "Game/Cards/Heroes/LevelConfiguartion.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Vardun
{

namespace
{

/// The points of his levels that he has not spent follow from the stats.
void RestoreStats(CardsPlayerHero& hero, const HeroStats& saved)
{
    const Hero& definition = *hero.Hero();
    // The saved StatsToDistribute is not read. With 2 points per level, a hero of level 4 has
    // earned 2 * 3 = 6; if his stats lie 3 and 1 above the definition's, 2 are left.
    int points = CardsPlayerHero::StatPointsPerLevel * (hero.Level() - 1);
    for (const auto stat : HeroStats::All)
    {
        hero.Stats().*stat = std::clamp(saved.*stat, 0, definition.MaxsStats.*stat);
        // A stat below the definition's gives no points back, and a total below zero ends as 0.
        points -= std::max(hero.Stats().*stat - definition.Stats.*stat, 0);
    }
    hero.StatsToDistribute = std::max(points, 0);
}

void RestoreAbilities(CardsPlayerHero& hero, const std::vector<AbilityData>& saved)
{
    // Goes through the hero's own abilities, so saved ones he no longer has are dropped, and those
    // without a record keep the level they were recruited with.
    for (HeroAbility& ability : hero.Abilities)
    {
        const auto own = std::ranges::find(saved, ability.Settings->HeroAbilityId, &AbilityData::AbilityId);
        if (own != saved.end())
            ability.AbilityLevel = std::max(std::min(own->AbilityLevel, ability.Settings->MaxLevel()), 1);
    }
}

/// "Ald'ren Vale" is the asset "AldrenVale".
std::string AsAssetName(std::string_view name)
{
    std::u32string letters = Engine::ToLetters(name);
    std::erase_if(letters, [](char32_t letter) {
        return Engine::IsSpace(letter) || std::u32string_view(U"'`\u00B4").find(letter) != std::u32string_view::npos;
    });
    return Engine::FromLetters(letters);
}

}

HeroCardDetails HeroRecords::ConvertHeroToDataDetails(const CardsPlayerHero& hero)
{
    HeroCardDetails details{.Id = hero.Id(),
                            .Count = hero.Count,
                            .Rank = hero.Rank(),
                            .Level = hero.Level(),
                            .Experience = hero.Experience,
                            .Stats = hero.Stats().Clone(),
                            .StatsToDistribute = hero.StatsToDistribute,
                            .CurrentMana = hero.CurrentMana};
    // Every stack of the army must have a position, or at() throws.
    for (const std::shared_ptr<CardUnitStack>& stack : hero.GetArmy())
    {
        const int id = stack->CardTemplate().Id();
        details.Units.push_back({id, hero.StackPositions().at(id)});
    }
    for (const HeroAbility& ability : hero.Abilities)
        details.Abilites.push_back({ability.Settings->HeroAbilityId, ability.AbilityLevel});
    return details;
}

HeroDetails HeroRecords::ConvertHeroToData(const CardsPlayerHero& hero)
{
    const HeroCardDetails now = ConvertHeroToDataDetails(hero);
    return {hero.Hero()->AssetName(), now.Level,       now.Experience, now.Stats,
            now.StatsToDistribute,    now.CurrentMana, now.Units};
}

std::shared_ptr<CardsPlayerHero> HeroRecords::ConvertDataDetailsToHero(const HeroCardDetails& saved,
                                                                       const UnitCardArmy& army) const
{
    const auto definition = std::ranges::find(m_Heroes, saved.Id, &Hero::Id);
    if (definition == m_Heroes.end())
        return nullptr;
    const std::shared_ptr<CardsPlayerHero> hero = CardsPlayerHero::Recruit(**definition, m_Tables);
    hero->Count = saved.Count;
    hero->CurrentMana = saved.CurrentMana;
    // Must come before RestoreStats, which counts the earned points from the level set here.
    RestoreProgress(*hero, saved);
    RestoreStats(*hero, saved.Stats);
    RestoreAbilities(*hero, saved.Abilites);
    RestoreUnits(*hero, saved, army);
    return hero;
}

int HeroRecords::HighestLevel(const Hero& hero) const
{
    // The limit of the highest rank his rarity can reach, not of the rank he has now.
    return m_Tables.GetSettings(hero.Rarity(), m_Tables.GetHeroMaxRank(hero.Rarity())).MaxLevel;
}

void HeroRecords::RestoreProgress(CardsPlayerHero& hero, const HeroCardDetails& saved) const
{
    const int highestLevel = HighestLevel(*hero.Hero());
    hero.TakeRank(std::clamp(saved.Rank, hero.Hero()->StartingRank, m_Tables.GetHeroMaxRank(hero.Rarity())), m_Tables);
    hero.SetLevel(std::clamp(saved.Level, 1, highestLevel));
    // Below the highest level, experience cannot be less than the level requires: if level 3 needs
    // 500, a saved 420 becomes 500.
    const std::int64_t least = hero.IsMaxLevel() ? 0 : m_Levels.GetLevelExperience(hero.Level());
    hero.Experience = std::clamp(saved.Experience, least, m_Levels.GetNextLevelExperience(highestLevel));
}

void HeroRecords::RestoreUnits(CardsPlayerHero& hero, const HeroCardDetails& saved, const UnitCardArmy& army) const
{
    // Taken from the last row of the table, which must not be empty, and not from the hero's own
    // rank. With 5 slots the valid indexes are 0 to 4.
    const int mostSlots = m_Tables.RankSlotConfiguration.back().UnitSlots;
    for (const CardPosition& position : saved.Units)
    {
        const std::shared_ptr<CardUnitStack> stack = army.Find(position.CardId);
        const bool isSlotFree = position.Index >= 0 && position.Index < mostSlots && !hero.IsSlotTaken(position.Index);
        // The first entry wins: a card saved in slots 1 and 3 stays in 1, and the second entry is
        // only logged. The same goes for two cards in one slot.
        if (stack && isSlotFree && !hero.StackPositions().contains(position.CardId))
            hero.Lead(stack, position.Index);
        else
            Orlamet::LogOf<HeroRecords>().Warn("Hero ", saved.Id, " cannot have card ", position.CardId, " in slot ",
                                               position.Index);
    }
}

HeroCardsData HeroRecords::Migrate(const PlayerDetailsDataV1& old, const std::vector<const Hero*>& defaultHeroes) const
{
    HeroCardsData data;
    const Hero* selected = FindByOldName(old.HeroName);
    // The first default hero stands in when the old choice is not found; without any default
    // heroes at() then throws.
    data.SelectedHero = (selected ? selected : defaultHeroes.at(0))->Id();
    for (const HeroDetails& oldHero : old.Vardun)
        if (const Hero* hero = FindByOldName(oldHero.HeroName))
            data.Vardun.push_back(MigrateHero(*hero, oldHero));
    // Runs after the old heroes are in, so a default hero who was carried over is not added a
    // second time.
    for (const Hero* hero : defaultHeroes)
        if (std::ranges::count(data.Vardun, hero->Id(), &HeroCardDetails::Id) == 0)
            data.Vardun.push_back(ConvertHeroToDataDetails(*CardsPlayerHero::Recruit(*hero, m_Tables)));
    return data;
}

const Hero* HeroRecords::FindByOldName(std::string_view name) const
{
    const std::string assetName = AsAssetName(name);
    const auto found = std::ranges::find_if(
        m_Heroes, [&](const Hero* hero) { return Engine::EqualIgnoringCase(hero->AssetName(), assetName); });
    return found == m_Heroes.end() ? nullptr : *found;
}

HeroCardDetails HeroRecords::MigrateHero(const Hero& hero, const HeroDetails& old) const
{
    const int level = std::clamp(old.Level, 1, HighestLevel(hero));
    const auto [rank, count] = MigrateHeroCount(hero, level);
    // Experience starts at what the level requires, and the old amount is not carried over.
    // Abilities stay empty, so loading leaves them at their recruited levels.
    return {.Id = hero.Id(),
            .Count = count,
            .Rank = std::max(rank, hero.StartingRank),
            .Level = level,
            .Experience = m_Levels.GetLevelExperience(level),
            .Stats = old.Stats,
            .StatsToDistribute = old.StatsToDistribute,
            .CurrentMana = old.CurrentMana,
            .Units = old.Units};
}

std::pair<int, int> HeroRecords::MigrateHeroCount(const Hero& hero, int level) const
{
    // A copy, so that sorting leaves the table as it is.
    std::vector<HeroRankSettings> ranks = m_Tables.GetHeroRaritySetup(hero.Rarity());
    std::ranges::sort(ranks, {}, &HeroRankSettings::Rank);
    int startCount = 1;
    int previous = 1;
    for (const HeroRankSettings& row : ranks)
    {
        // The first rank whose highest level lies above the given one, with the cards that the
        // rank before it asks for. If ranks 1 and 2 end at levels 10 and 20 and rank 1 asks for 4
        // cards, level 10 gives rank 2 with 4 cards, and level 9 gives rank 1 with 1.
        if (level < row.UpgradeDetails.MaxLevel)
            return {row.Rank, previous};
        previous = row.UpgradeDetails.CardsNeededForNextLevel;
        if (row.Rank == hero.StartingRank - 1)
            startCount = previous;
    }
    return {hero.StartingRank, startCount};
}

}
