#pragma once

#include <unordered_map>

#include "Game/Cards/CardUpgrades.h"

namespace Vardun
{

struct CardCount
{
    const ScriptableGameCard* Card = nullptr;
    int Count = 0; // its highest level

    BOOST_DESCRIBE_CLASS(CardCount, (), (Card, Count), (), ())
};

struct CardLevelCount
{
    const ScriptableGameCard* Card = nullptr;
    std::vector<int> LevelCount; // the copies for level 2, 3, …

    BOOST_DESCRIBE_CLASS(CardLevelCount, (), (Card, LevelCount), (), ())
};

struct CurrencyChangeCollection
{
    std::vector<CurrencyChange> Canges;

    BOOST_DESCRIBE_CLASS(CurrencyChangeCollection, (), (Canges), (), ())
};

/// The prices of level 2, 3, …, which many cards share.
class LevelPrices final : public Engine::Asset
{
public:
    std::vector<CurrencyChangeCollection> Prices;

private:
    BOOST_DESCRIBE_CLASS(LevelPrices, (Engine::Asset), (Prices), (), ())
};

struct CardLevelCost
{
    const ScriptableGameCard* Card = nullptr;
    const LevelPrices* Costs = nullptr;

    BOOST_DESCRIBE_CLASS(CardLevelCost, (), (Card, Costs), (), ())
};

/// Levels card by card. Beyond a card's highest level nothing is needed and nothing costs. A card that is not in all
/// three lists, or a step that they lack, throws std::out_of_range.
class VardunCardUpgradeDetails final : public Engine::Asset, public IGameCardCalculations
{
public:
    std::vector<CardCount> CardMaxLevel;
    std::vector<CardLevelCount> CardLevelCounts;
    std::vector<CardLevelCost> CardLevelCosts;

    int GetCardsNeededForLevel(const IGameCard& card, int cardLevel) const override;
    int GetCardUpgradeCost(const IGameCard& card, int cardLevel) const override;
    VardunCardUpgrade GetNextLevelUpgradeDetails(const IGameCard& card, int currentLevel) const override;
    int GetCardMaxLevel(const IGameCard& card) const override { return Find(card).MaxLevel; }

private:
    struct CardAggregate
    {
        int MaxLevel;
        const CardLevelCount* Counts;
        const LevelPrices* Costs;
    };

    const CardAggregate& Find(const IGameCard& card) const;
    std::unordered_map<int, CardAggregate> JoinLists() const;

    mutable std::unordered_map<int, CardAggregate> m_cashe; // by card id

    BOOST_DESCRIBE_CLASS(VardunCardUpgradeDetails, (Engine::Asset), (CardMaxLevel, CardLevelCounts, CardLevelCosts), (),
                         ())
};

}
