/*
 * Turns money into an amount of a currency, and finds the rate that applies to it.
 */
#include "Game/Core/Currencies/CurrencySettings.h"

#include "Engine/Numbers/Rounding.h"
#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::CurrencyExchangeRate);
ENGINE_TYPE(Vardun::CurrencySettings);

namespace Vardun
{

int CurrencyExchangeRate::CalculateCurrencyAmount(float monetaryValue) const
{
    // At a rate of 0.5, 1.25 gives 2.5 and so 2, while 1.75 gives 3.5 and so 4.
    return Engine::Truncate(Engine::RoundEven(monetaryValue / ExchangeRate));
}

CurrencyExchangeRate CurrencySettings::GetExchangeRate(const GameCurrency& currency) const
{
    const auto own = std::ranges::find(ExchangeRates, &currency, &CurrencyExchangeRate::Currency);
    // If a currency is listed twice, its first entry counts.
    return own == ExchangeRates.end() ? CurrencyExchangeRate{&currency, DefaultCurrencyExchangeRate} : *own;
}

}
