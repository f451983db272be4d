/*
 * Answers what a card's next level takes from three lists kept card by card. The first query joins
 * them into a map by card id, which later ones reuse. The needed copies and the cost of a level
 * both go through GetNextLevelUpgradeDetails, so they share its treatment of the highest level.
 * The map points into the lists, so these must not change after the first query.
 */
#include "Game/Cards/Upgrades/VardunCardUpgradeDetails.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/Currencies/GameCurrency.h"

ENGINE_TYPE(Vardun::CardCount);
ENGINE_TYPE(Vardun::CardLevelCount);
ENGINE_TYPE(Vardun::CurrencyChangeCollection);
ENGINE_TYPE(Vardun::LevelPrices);
ENGINE_TYPE(Vardun::CardLevelCost);
ENGINE_TYPE(Vardun::VardunCardUpgradeDetails);

namespace Vardun
{

namespace
{

constexpr int GoldId = 2;
constexpr int FirstPromotedTier = 16; // a card's tier is its level and its rarity, less 1

// The first gold entry counts, and a price without gold gives 0.
int GoldAmong(const std::vector<CurrencyChange>& price)
{
    for (const CurrencyChange& part : price)
        if (part.Currency && part.Currency->Id() == GoldId)
            return part.Value;
    return 0;
}

template <class Row>
const Row* RowOfCard(const std::vector<Row>& rows, int cardId)
{
    const auto row = std::ranges::find(rows, cardId, [](const Row& other) { return other.Card->Id(); });
    return row == rows.end() ? nullptr : &*row;
}

}

int VardunCardUpgradeDetails::GetCardsNeededForLevel(const IGameCard& card, int cardLevel) const
{
    // The step to level 5 is the one that starts from level 4.
    return GetNextLevelUpgradeDetails(card, cardLevel - 1).CardsNeededForNextLevel;
}

int VardunCardUpgradeDetails::GetCardUpgradeCost(const IGameCard& card, int cardLevel) const
{
    return GetNextLevelUpgradeDetails(card, cardLevel - 1).UpgradeCost;
}

VardunCardUpgrade VardunCardUpgradeDetails::GetNextLevelUpgradeDetails(const IGameCard& card, int currentLevel) const
{
    const CardAggregate& levels = Find(card);
    // Rarity 3 gives 16 + 1 - 3 = 14, and level 14 has indeed the tier 14 + 3 - 1 = 16.
    VardunCardUpgrade upgrade{.MaxLevel = levels.MaxLevel,
                              .PromotionRequiredFromLevel = FirstPromotedTier + 1 - card.Rarity()->Value};
    // Returns before the lists are read, as they need no step beyond the highest level.
    if (currentLevel >= levels.MaxLevel)
        return upgrade;
    // Level 1 reads index 0, the step to level 2. Level 0 wraps round to a huge index, for which
    // at() throws.
    const auto step = static_cast<std::size_t>(currentLevel - 1);
    upgrade.CardsNeededForNextLevel = levels.Counts->LevelCount.at(step);
    upgrade.Resources = levels.Costs->Prices.at(step).Canges;
    // Resources holds the whole price; UpgradeCost repeats just its gold.
    upgrade.UpgradeCost = GoldAmong(upgrade.Resources);
    return upgrade;
}

const VardunCardUpgradeDetails::CardAggregate& VardunCardUpgradeDetails::Find(const IGameCard& card) const
{
    // Filled inside a const method, so the first query must not run alongside another one.
    if (m_cashe.empty())
        m_cashe = JoinLists();
    const auto found = m_cashe.find(card.Id());
    if (found == m_cashe.end())
        throw std::out_of_range(card.Name() + " is not in all lists of " + Name());
    return found->second;
}

std::unordered_map<int, VardunCardUpgradeDetails::CardAggregate> VardunCardUpgradeDetails::JoinLists() const
{
    std::unordered_map<int, CardAggregate> joined;
    for (const CardCount& highest : CardMaxLevel)
    {
        const int id = highest.Card->Id();
        const CardLevelCount* counts = RowOfCard(CardLevelCounts, id);
        const CardLevelCost* costs = RowOfCard(CardLevelCosts, id);
        // A card that lacks a row in either list is skipped here, and Find throws once it is asked
        // for. try_emplace fails only for a card already joined, which is how a double entry is
        // noticed.
        if (counts && costs && !joined.try_emplace(id, CardAggregate{highest.Count, counts, costs->Costs}).second)
            throw std::invalid_argument(Name() + " has " + highest.Card->Name() + " twice");
    }
    return joined;
}

}
