/*
 * Takes a receipt apart in layers, since its payload is text that holds JSON again, and for Google
 * Play so do the parts within. Every layer goes through Decode, so a broken one leaves its fields
 * empty and the rest is still read.
 */
#include "Packages/Analytics/IapReceipt.h"

#include <algorithm>

#include <boost/describe/enumerators.hpp>
#include <boost/mp11/algorithm.hpp>

#include "Engine/Text/Unicode.h"
#include "Engine/Types/Json.h"

namespace Orlamet
{

namespace
{

/// Nothing for a text that is broken, too deep or too large; and not a word of it in the log.
Engine::JsonValue Decode(const std::string& json)
{
    try
    {
        return Engine::Json::Parse(json);
    }
    catch (const Engine::JsonError&)
    {
        return {};
    }
}

// Compares with every described enumerator, so "googleplay" finds GooglePlay and an unknown name
// stays NotSpecified.
StoreType StoreNamed(std::string_view name)
{
    StoreType found = StoreType::NotSpecified;
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<StoreType>>([&](auto store) {
        if (Engine::EqualIgnoringCase(store.name, name))
            found = store.value;
    });
    return found;
}

Engine::DateTime DateOfMilliseconds(std::int64_t milliseconds)
{
    constexpr std::int64_t TicksEach = Engine::TimeSpan::TicksPerSecond / 1000;
    const std::int64_t epoch = Engine::DateTime::FromUnixSeconds(0.0).Ticks();
    // The largest count that still fits before LastTick. Clamping to it before multiplying
    // prevents overflow, and a negative time becomes the epoch.
    const std::int64_t most = (Engine::DateTime::LastTick - epoch) / TicksEach;
    return Engine::DateTime(epoch + std::clamp<std::int64_t>(milliseconds, 0, most) * TicksEach);
}

PurchaseState StateNumbered(std::int64_t number)
{
    // Checked before the cast, in 64 bits: 2 is Refunded, while -1 and 4 become NotAvaliable. Cast
    // first, a huge number could pass for a valid state.
    const bool isKnown = number >= 0 && number <= static_cast<int>(PurchaseState::NotAvaliable);
    return isKnown ? static_cast<PurchaseState>(number) : PurchaseState::NotAvaliable;
}

}

GoogleReceiptDetail::GoogleReceiptDetail(const std::string& payload)
{
    const Engine::JsonValue whole = Decode(payload);
    // Kept exactly as received, because the signature belongs to this text; writing it anew from
    // parsed values could change it.
    Json = whole["json"].Text();
    Signature = whole["signature"].Text();

    const Engine::JsonValue order = Decode(Json);
    OrderId = order["orderId"].Text();
    PackageName = order["packageName"].Text();
    ProductId = order["productId"].Text();
    PurchaseToken = order["purchaseToken"].Text();
    OrderDate = DateOfMilliseconds(order["purchaseTime"].Whole());
    PurchaseState = StateNumbered(order["purchaseState"].Whole());

    const Engine::JsonValue product = Decode(whole["skuDetails"].Text());
    PriceAmountMicros = product["price_amount_micros"].Whole();
    PriceCurrencyCode = product["price_currency_code"].Text();
}

IapReceipt::IapReceipt(std::string receipt) : RawData(std::move(receipt))
{
    const Engine::JsonValue whole = Decode(RawData);
    StoreType = StoreNamed(whole["Store"].Text());
    TransactionId = whole["TransactionID"].Text();
    Payload = whole["Payload"].Text();
    if (StoreType == Orlamet::StoreType::GooglePlay)
        Details.emplace(Payload);
}

}
