/*
 * Grows a hero of a drawn kind: level and abilities come first, then mana, then the stat points
 * one at a time. A second class binds spells whose levels are settled into a book, leaving out
 * entries without a spell.
 */
#include "Game/Progress/Opponents/OpponentHeroGenerator.h"

#include <algorithm>

#include "Game/Battle/Spells/SpellBook.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Packages/Utilities/Collections/RandomPicks.h"

namespace Vardun
{

std::shared_ptr<CardsPlayerHero> OpponentHeroGenerator::GenerateHero(const std::vector<const Hero*>& heroes, int level,
                                                                     int rank, Orlamet::IRandom* random) const
{
    Orlamet::IRandom& chance = random ? *random : m_Random;
    const Hero& kind = *Orlamet::SelectRandom(heroes, &chance);
    const auto hero = CardsPlayerHero::Create(kind, std::clamp(rank, kind.StartingRank, kind.MaxRank));
    hero->SetLevel(level);
    hero->Count = 1;
    hero->SetUpgradeDetails({.MaxLevel = 100});
    for (const HeroAbilitySetup* ability : kind.GetAbilities(hero->Rank()))
        hero->Abilities.push_back({.Settings = ability, .AbilityLevel = DrawAbilityLevel(chance), .Unlocked = true});
    hero->RefillMana();
    // Level 1 has nothing to spend. The first point that finds no place ends the loop, and the
    // rest are dropped.
    for (int points = StatsGainedPerLevel * (level - 1); points > 0 && SpendPoint(*hero, chance);)
        points--;
    return hero;
}

int OpponentHeroGenerator::DrawAbilityLevel(Orlamet::IRandom& random)
{
    // Of fifteen lots, 1 and 7 have one each, 2 and 6 two, and 3, 4 and 5 three.
    static constexpr int Lots[] = {1, 2, 2, 3, 3, 3, 4, 4, 4, 5, 5, 5, 6, 6, 7};
    return Orlamet::SelectRandom(Lots, &random);
}

bool OpponentHeroGenerator::SpendPoint(CardsPlayerHero& hero, Orlamet::IRandom& random)
{
    // A full stat costs a draw and another is tried; the bound ends the search when all are full.
    constexpr int MostDraws = 51;
    for (int draws = 0; draws < MostDraws; draws++)
    {
        const int stat = random.Range(1, 6);
        if (const auto [value, highest] = hero.GetStat(stat); value < highest)
        {
            hero.SetStat(stat, value + 1);
            return true;
        }
    }
    return false;
}

SpellBook RandomLevelSpellBookGenerator::GenerateSpellBook(const std::vector<HeroSpellSetup>& spells) const
{
    SpellBook book;
    for (const HeroSpellSetup& setup : spells)
        if (setup.Spell)
            book.Add(DynamicHeroSpell(*setup.Spell, setup.Level));
    return book;
}

}
