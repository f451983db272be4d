/*
 * Checks and changes balances, for one currency or for a price in several. TryToPay first has
 * FindShortfall check the whole price and only then takes the parts, so a refusal leaves the
 * balances as they were.
 */
#include "Game/Core/Currencies/GameCurrency.h"

#include "Engine/Numbers/Saturation.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/Currencies/CurrencyEvents.h"
#include "Packages/Services/Guard.h"

ENGINE_TYPE(Vardun::GameCurrency);
ENGINE_TYPE(Vardun::CurrencyType);
ENGINE_TYPE(Vardun::VardunCurrency);
ENGINE_TYPE(Vardun::CurrencyChange);
ENGINE_TYPE(Vardun::GameCurrencyRewards);
ENGINE_TYPE(Vardun::CurrencyValueChangedEvent);
ENGINE_TYPE(Vardun::InsufficientCurrencyEvent);

namespace Vardun
{

bool GameCurrency::HasEnought(int transactionValue, std::string_view checkSource) const
{
    if (Value() >= transactionValue)
        return true;
    OnInsuficientCurency(*this, {{this, transactionValue}, std::string(checkSource)});
    return false;
}

void GameCurrency::Add(int amount) const
{
    SetValue(Engine::SaturatedAdd(Value(), amount));
}

bool GameCurrency::TryToSpend(int price, std::string_view source) const
{
    // A negative price is refused before the balance is checked, so without the event; subtracting
    // it would add to the balance.
    if (price < 0 || !HasEnought(price, source))
        return false;
    SetValue(Value() - price);
    return true;
}

const GameCurrency* FindShortfall(std::span<const CurrencyChange> price, std::string_view source)
{
    for (const CurrencyChange& part : price)
    {
        Orlamet::Guard::ThrowIfNull(part.Currency);
        // Parts of 30 and 40 in one currency need 70: with a balance of 50 each would pass alone,
        // but their total does not.
        int total = 0; // a price may name a currency twice
        for (const CurrencyChange& other : price)
            if (other.Currency == part.Currency)
                total = Engine::SaturatedAdd(total, other.Value);
        if (part.Value < 0 || !part.Currency->HasEnought(total, source))
            return part.Currency;
    }
    // An empty price also ends here, so TryToPay accepts it.
    return nullptr;
}

bool TryToPay(std::span<const CurrencyChange> price, std::string_view source)
{
    if (FindShortfall(price, source))
        return false;
    // The negation cannot overflow, since FindShortfall has refused negative parts.
    for (const CurrencyChange& part : price)
        part.Currency->Add(-part.Value);
    return true;
}

}
