#pragma once

#include <vector>

#include "Game/Cards/ScriptableGameCard.h"
#include "Game/Core/Currencies/CurrencyChange.h"

namespace Vardun
{

/// What a card's next level takes; for a hero, the next rank.
struct VardunCardUpgrade
{
    int CardsNeededForNextLevel = 0; // they are asked for, never taken
    int UpgradeCost = 0;             // the gold among the resources
    int MaxLevel = 0;
    std::vector<CurrencyChange> Resources; // the whole price
    int PromotionRequiredFromLevel = 0;    // the first level that a unit reaches only in its promoted form
};

/// What came, or would come, of the player's wish to upgrade something.
enum class UpgradeResult
{
    Success,
    NotOwned,
    FullyUpgraded,
    NotEnoughCards,
    NeedsPromotion,
    NotTheNextLevel,
    RankTooLow,
    NotEnoughCurrency
};

/// A table of what levels take.
class IGameCardCalculations
{
public:
    virtual ~IGameCardCalculations() = default;

    virtual int GetCardsNeededForLevel(const IGameCard& card, int cardLevel) const = 0;
    virtual int GetCardUpgradeCost(const IGameCard& card, int cardLevel) const = 0;
    virtual VardunCardUpgrade GetNextLevelUpgradeDetails(const IGameCard& card, int currentLevel) const = 0;
    virtual int GetCardMaxLevel(const IGameCard& card) const = 0;
};

}
