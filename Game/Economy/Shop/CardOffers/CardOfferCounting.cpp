/*
 * Decides how many copies of a card a shop offer holds, in one of two ways. The configurable count
 * looks up a row by the player's arena and then an entry by the card's rarity, ignoring how many
 * cards the upgrade needs. The basic count uses that need and a random draw instead.
 */
#include "Game/Economy/Shop/CardOffers/CardOfferCounting.h"

#include "Engine/Numbers/Rounding.h"
#include "Engine/Random/Random.h"
#include "Engine/Types/Describe.h"
#include "Game/Cards/CardInstance.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(ShopCardOfferCountingStrategy);
ENGINE_TYPE(RarityCount);
ENGINE_TYPE(RankRarityCount);
ENGINE_TYPE(ShopOfferRarityCounts);
ENGINE_TYPE(RankAndRarityBasedCardCountingStrategy);
ENGINE_TYPE(BasicShopCardOfferCounting);

std::unique_ptr<IShopCardOfferCountingStrategy> RankAndRarityBasedCardCountingStrategy::GetStrategy() const
{
    // The new strategy has no battle progress yet: Initialize must run before GetCount.
    return std::make_unique<ConfigurableShopCardOfferCounting>(CardRarityRewards);
}

void ConfigurableShopCardOfferCounting::Initialize(IVardunGameContext& context)
{
    Require(context.ServiceLocator(), m_BattleProgress);
}

const ShopOfferRarityCounts& ConfigurableShopCardOfferCounting::RowOf(int rank) const
{
    if (m_Rows.empty())
        throw std::invalid_argument("Card offers have no table of counts");
    const auto row = std::ranges::find(m_Rows, rank, &ShopOfferRarityCounts::Rank);
    if (row != m_Rows.end())
        return *row;
    // Without a row for the exact rank, ranks from 5 up use the last row and lower ones the first,
    // so the order of the rows matters.
    return rank >= 5 ? m_Rows.back() : m_Rows.front();
}

int ConfigurableShopCardOfferCounting::GetCount(int, const IConcreteCard& card) const
{
    const std::vector<RarityCount>& counts = RowOf(m_BattleProgress->ArenaRank()).Counts;
    if (counts.empty())
        throw std::invalid_argument("A row of the card offers' counts is empty");
    const auto count = std::ranges::find(counts, card.Rarity(), &RarityCount::Key);
    if (count != counts.end())
        return Engine::Truncate(count->Value);
    // A rarity missing from the row is logged, and the row's last entry is used in its place.
    Orlamet::LogOf<ConfigurableShopCardOfferCounting>().Error("Missing rarity ", card.Rarity()->Name(),
                                                              " definition for card ", card.Name());
    return Engine::Truncate(counts.back().Value);
}

int BasicShopCardOfferCounting::GetCount(int cardsToUpgrade, const IConcreteCard& card) const
{
    // Returns before the draw, so these cards take no random number.
    if (card.Rarity()->Value > 5)
        return 1;
    const float chance = Engine::Random::Shared().Value();
    if (cardsToUpgrade <= 5)
        return chance > 0.5f ? 5 : 2;
    if (cardsToUpgrade < 10)
        return chance > 0.65f ? 10 : 5;
    // A need of 17 gives 10 or 20, and 25 gives 20 or, with 30 capped, 25. From 30 on, both
    // outcomes are capped to 25.
    const int tens = std::min(cardsToUpgrade / 10, 3) + (chance > 0.6f ? 1 : 0);
    return std::min(tens * 10, 25);
}

}
