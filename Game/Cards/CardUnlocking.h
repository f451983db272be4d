#pragma once

#include <string_view>
#include <vector>

#include "Game/Cards/CardInstance.h"

namespace Vardun
{

class Hero;
class SpellCard;
class UnitCard;

/// The cards that come with an arena.
struct ArenaRankCards
{
    int Rank = 0;
    std::vector<const UnitCard*> UnitCards;
    std::vector<const SpellCard*> SpellCards;
    std::vector<const Hero*> HeroCards;

    BOOST_DESCRIBE_CLASS(ArenaRankCards, (), (Rank, UnitCards, SpellCards, HeroCards), (), ())
};

/// The cards that each rank makes available. Of several rows that name a card, the first one counts.
class CardUnlocking : public Engine::Asset
{
public:
    std::vector<ArenaRankCards> RankUnlockCards;

    std::vector<const ArenaRankCards*> GetUnlockedCardsToRank(int rank) const;
    /// None when nothing comes with exactly this rank.
    const ArenaRankCards* GetRankUnlocks(int rank) const;

    /// 1 for a card that no row names.
    int GetUnlockUnitRank(int cardId) const;
    int GetUnlockSpellRank(int cardId) const;
    UnOwnedVardunCard ConstructUnOwned(const UnitCard& card, int arenaRankReached) const;

    std::vector<const Hero*> GetUnlockedVardun(int rankReached) const;
    /// By the name of the hero's asset; 0 for one that no row names.
    int GetUnlockHerolRank(std::string_view heroName) const;
    bool IsHeroUnlocked(const Hero& card, int rankReached) const;

private:
    BOOST_DESCRIBE_CLASS(CardUnlocking, (Engine::Asset), (RankUnlockCards), (), ())
};

}
