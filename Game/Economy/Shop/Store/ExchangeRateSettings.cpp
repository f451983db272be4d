/*
 * Finds what one unit of a currency is worth in euros, from a server when an address is set and
 * otherwise from the table.
 */
#include "Game/Economy/Shop/Store/ExchangeRateSettings.h"

#include "Engine/Network/Web.h"
#include "Engine/Text/Unicode.h"
#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(RatesResponse);
ENGINE_TYPE(ExchangeRateSettings);

namespace
{

bool IsCurrencyCode(const std::string& text)
{
    return text.size() == 3 && std::ranges::all_of(text, [](char letter) { return letter >= 'A' && letter <= 'Z'; });
}

}

std::map<std::string, Engine::Decimal> RatesResponse::RatesDictionary() const
{
    std::map<std::string, Engine::Decimal> dictionary;
    for (const auto& [currency, rate] : rates)
        dictionary[currency] = Engine::Decimal(rate);
    return dictionary;
}

Engine::Task<std::optional<Engine::Decimal>> ExchangeRateSettings::GetEuroRate(std::string currency) const
{
    // The code goes into the query below unescaped, so nothing but three capital letters may pass.
    if (!IsCurrencyCode(currency))
        co_return std::nullopt;
    if (Address.empty())
        co_return FromTable(currency);

    const std::string question = Address + "/composer/vendor/exchange.php?base=" + currency + "&target=EUR";
    const Engine::WebAnswer answer = co_await Engine::Web::Get(question, {.Bytes = 1024});
    const auto rate = answer.IsGood() ? Engine::Decimal::Parse(Engine::Trim(answer.Body)) : std::nullopt;
    // An empty optional compares as less than any value, so a failed request, an unreadable number
    // and a rate of 0 or less all end as none.
    co_return rate > Engine::Decimal() ? rate : std::nullopt;
}

std::optional<Engine::Decimal> ExchangeRateSettings::FromTable(const std::string& currency) const
{
    std::map<std::string, Engine::Decimal> rates = Table.RatesDictionary();
    // The base is worth one of itself, whether or not the table lists it.
    rates[Table.Base] = 1;
    // Looking up a missing currency adds it with 0, so this also catches unknown ones and prevents
    // a division by zero.
    if (rates["EUR"] <= 0 || rates[currency] <= 0)
        return {};
    // With base USD, EUR at 0.9 and PLN at 4, one PLN is 0.9 / 4 = 0.225 euros.
    return rates["EUR"] / rates[currency];
}

}
