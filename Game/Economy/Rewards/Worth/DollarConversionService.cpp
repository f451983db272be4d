/*
 * Converts a worth into a number of coins or cards. The worth is first scaled by the arena's
 * factor, then divided by a card's value or passed to the currency's exchange rate. Settings are
 * read on each call and nothing is cached.
 */
#include "Game/Economy/Rewards/Worth/DollarConversionService.h"

#include "Engine/Numbers/Rounding.h"
#include "Game/Cards/ScriptableGameCard.h"
#include "Game/Core/Currencies/CurrencySettings.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Economy/Rewards/RewardsSettings.h"
#include "Packages/Utilities/Collections/Ranks.h"

namespace Vardun
{

namespace
{

float WorthAt(float worth, int arenaRank)
{
    return worth * Orlamet::GetForRank(SettingsManager::Rewards().ArenaFactors, arenaRank, "ArenaFactors").Factor;
}

}

int DollarConversionService::GetCurrencyAmount(float worth, const GameCurrency& currency, int arenaRank) const
{
    const CurrencyExchangeRate rate = SettingsManager::CurrencySettings().GetExchangeRate(currency);
    return std::max(rate.CalculateCurrencyAmount(WorthAt(worth, arenaRank)), 1);
}

int DollarConversionService::GetCardCount(float worth, const GameCardRarity& rarity, int arenaRank) const
{
    const float value = SettingsManager::Rewards().GetCardValue(rarity);
    // A worth of 10 at factor 1.5 with a card value of 4 gives 3.75, so 4 cards; a result that
    // rounds to 0 still gives 1.
    return std::max(Engine::Truncate(Engine::RoundEven(WorthAt(worth, arenaRank) / value)), 1);
}

}
