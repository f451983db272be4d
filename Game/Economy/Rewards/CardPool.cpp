/*
 * Builds the list of cards a reward may be drawn from: it gathers what the ranks up to the given
 * one unlock, drops duplicates, then narrows the rest to one rarity.
 */
#include "Game/Economy/Rewards/CardPool.h"

#include "Game/Cards/CardUnlocking.h"
#include "Game/Cards/Heroes/Hero.h"
#include "Game/Cards/Spells/SpellCard.h"
#include "Game/Cards/Units/UnitCard.h"

namespace Vardun
{

namespace
{

using PoolCards = std::vector<const ScriptableGameCard*>;

// A card without a rarity counts as grade 0.
int GradeOf(const ScriptableGameCard* card)
{
    return card->Rarity() ? card->Rarity()->Value : 0;
}

PoolCards UnlockedCards(const CardUnlocking& unlocking, CardRewardType kind, int rank)
{
    PoolCards cards;
    const auto add = [&](const auto& more) { cards.insert(cards.end(), more.begin(), more.end()); };
    for (const ArenaRankCards& row : unlocking.RankUnlockCards)
    {
        if (row.Rank > rank)
            continue;
        if (kind == CardRewardType::Unit)
            add(row.UnitCards);
        else if (kind == CardRewardType::Spell)
            add(row.SpellCards);
        else
            add(row.HeroCards);
    }
    // Nulls must go before the sort reads ids, and the sort must come before unique, which drops
    // just neighbouring duplicates.
    std::erase(cards, nullptr);
    std::ranges::stable_sort(cards, {}, &ScriptableGameCard::Id);
    cards.erase(std::ranges::unique(cards, {}, &ScriptableGameCard::Id).begin(), cards.end());
    return cards;
}

}

PoolCards CardPool(const CardUnlocking& unlocking, CardRewardType kind, const GameCardRarity* rarity, int rank)
{
    PoolCards cards = UnlockedCards(unlocking, kind, std::max(rank, 1));
    if (!rarity || cards.empty())
        return cards;
    const auto distance = [&](const ScriptableGameCard* card) {
        // False sorts before true, so grades at or below the wanted one win. Wanting 3 from grades
        // 1, 2 and 4 gives (false, 2), (false, 1) and (true, 1), and 2 is chosen.
        return std::pair(GradeOf(card) > rarity->Value, std::abs(GradeOf(card) - rarity->Value));
    };
    const int nearest = GradeOf(std::ranges::min(cards, {}, distance));
    std::erase_if(cards, [&](const ScriptableGameCard* card) { return GradeOf(card) != nearest; });
    return cards;
}

}
