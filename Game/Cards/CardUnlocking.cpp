/*
 * Answers from one table of rows which cards a rank makes available and which rank a card needs.
 * Queries by rank gather every row up to it; queries by card scan the rows in stored order and
 * stop at the first that names it. Nothing is cached, so a change to the table shows in the next
 * answer.
 */
#include "Game/Cards/CardUnlocking.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Heroes/Hero.h"
#include "Game/Cards/Spells/SpellCard.h"
#include "Game/Cards/Units/UnitCard.h"

ENGINE_TYPE(Vardun::ArenaRankCards);
ENGINE_TYPE(Vardun::CardUnlocking);

namespace Vardun
{

namespace
{

template <class TCard>
int RankThatUnlocks(const std::vector<ArenaRankCards>& rows, std::vector<const TCard*> ArenaRankCards::* cards, int id)
{
    // Row order decides, not the lower rank: a card named first in a row of rank 5 and later in
    // one of rank 3 gives 5.
    for (const ArenaRankCards& row : rows)
        if (std::ranges::count(row.*cards, id, &TCard::Id) > 0)
            return row.Rank;
    return 1;
}

}

std::vector<const ArenaRankCards*> CardUnlocking::GetUnlockedCardsToRank(int rank) const
{
    // These point into RankUnlockCards itself, so they go stale once that vector grows or is
    // replaced.
    std::vector<const ArenaRankCards*> rows;
    for (const ArenaRankCards& row : RankUnlockCards)
        if (row.Rank <= rank)
            rows.push_back(&row);
    return rows;
}

const ArenaRankCards* CardUnlocking::GetRankUnlocks(int rank) const
{
    const auto row = std::ranges::find(RankUnlockCards, rank, &ArenaRankCards::Rank);
    return row == RankUnlockCards.end() ? nullptr : &*row;
}

int CardUnlocking::GetUnlockUnitRank(int cardId) const
{
    return RankThatUnlocks(RankUnlockCards, &ArenaRankCards::UnitCards, cardId);
}

int CardUnlocking::GetUnlockSpellRank(int cardId) const
{
    return RankThatUnlocks(RankUnlockCards, &ArenaRankCards::SpellCards, cardId);
}

UnOwnedVardunCard CardUnlocking::ConstructUnOwned(const UnitCard& card, int arenaRankReached) const
{
    return UnOwnedVardunCard::Of(card, GetUnlockUnitRank(card.Id()), arenaRankReached);
}

std::vector<const Hero*> CardUnlocking::GetUnlockedVardun(int rankReached) const
{
    std::vector<const Hero*> heroes;
    // A hero named by two of the reached rows is listed twice.
    for (const ArenaRankCards* row : GetUnlockedCardsToRank(rankReached))
        heroes.insert(heroes.end(), row->HeroCards.begin(), row->HeroCards.end());
    return heroes;
}

int CardUnlocking::GetUnlockHerolRank(std::string_view heroName) const
{
    for (const ArenaRankCards& row : RankUnlockCards)
        if (std::ranges::count(row.HeroCards, heroName, &Hero::AssetName) > 0)
            return row.Rank;
    return 0;
}

bool CardUnlocking::IsHeroUnlocked(const Hero& card, int rankReached) const
{
    // Names are compared, not addresses. A hero that no row names is locked at every rank,
    // although GetUnlockHerolRank gives 0 for him.
    return std::ranges::count(GetUnlockedVardun(rankReached), card.AssetName(), &Hero::AssetName) > 0;
}

}
