#pragma once

#include "Game/Cards/CardUpgrades.h"

namespace Vardun
{

struct LevelUpgradeDetails
{
    int Count = 0;
    int Cost = 0;

    BOOST_DESCRIBE_CLASS(LevelUpgradeDetails, (), (Count, Cost), (), ())
};

struct RarityUpgradeDetails
{
    const GameCardRarity* Rarity = nullptr;
    int MaxLevel = 0;
    std::vector<LevelUpgradeDetails> LevelDetails; // the first one leads to level 2

    /// The step to a level, or the nearest there is.
    const LevelUpgradeDetails& GetLevelDetails(int level) const;
    /// What designers call the step at an index.
    static std::string GetLabel(int index) { return "Level " + std::to_string(index + 2); }

    BOOST_DESCRIBE_CLASS(RarityUpgradeDetails, (), (Rarity, MaxLevel, LevelDetails), (), ())
};

/// Levels by rarity, as the first versions had them: their records are read with this table. A card of a rarity without
/// a row throws std::out_of_range.
class CardsUgradeDetails final : public Engine::Asset, public IGameCardCalculations
{
public:
    std::vector<RarityUpgradeDetails> RarityUpgrades;

    int GetCardsNeededForLevel(const IGameCard& card, int cardLevel) const override;
    int GetCardUpgradeCost(const IGameCard& card, int cardLevel) const override;
    VardunCardUpgrade GetNextLevelUpgradeDetails(const IGameCard& card, int currentLevel) const override;
    int GetCardMaxLevel(const IGameCard& card) const override { return RowOf(card).MaxLevel; }

private:
    const RarityUpgradeDetails& RowOf(const IGameCard& card) const;

    BOOST_DESCRIBE_CLASS(CardsUgradeDetails, (Engine::Asset), (RarityUpgrades), (), ())
};

/// A table by rarity, but that a spell has as many levels as its card describes.
class SpellCardOwerrideCalcluation final : public IGameCardCalculations
{
public:
    explicit SpellCardOwerrideCalcluation(const CardsUgradeDetails& spellUpgradeDetails) : m_Table(spellUpgradeDetails)
    {
    }

    int GetCardsNeededForLevel(const IGameCard& card, int cardLevel) const override
    {
        return m_Table.GetCardsNeededForLevel(card, cardLevel);
    }
    int GetCardUpgradeCost(const IGameCard& card, int cardLevel) const override
    {
        return m_Table.GetCardUpgradeCost(card, cardLevel);
    }
    VardunCardUpgrade GetNextLevelUpgradeDetails(const IGameCard& card, int currentLevel) const override;
    int GetCardMaxLevel(const IGameCard& card) const override;

private:
    const CardsUgradeDetails& m_Table;
};

}
