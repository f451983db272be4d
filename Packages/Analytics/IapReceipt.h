#pragma once

#include <optional>
#include <string>

#include <boost/describe/enum.hpp>

#include "Engine/Time/DateTime.h"

namespace Orlamet
{

enum class StoreType
{
    NotSpecified,
    GooglePlay,
    AmazonAppStore,
    CloudMoolah,
    SamsungApps,
    XiaomiMiPay,
    MacAppStore,
    AppleAppStore,
    WinRT,
    TizenStore,
    FacebookStore
};
BOOST_DESCRIBE_ENUM(StoreType, NotSpecified, GooglePlay, AmazonAppStore, CloudMoolah, SamsungApps, XiaomiMiPay,
                    MacAppStore, AppleAppStore, WinRT, TizenStore, FacebookStore)

enum class PurchaseState
{
    Purchased,
    Canceled,
    Refunded,
    NotAvaliable
};

/// What the payload of a `GooglePlay` receipt says.
struct GoogleReceiptDetail
{
    explicit GoogleReceiptDetail(const std::string& payload);

    std::string Json; // the text that is signed
    std::string Signature;
    std::string OrderId;
    std::string PackageName;
    std::string ProductId;
    std::string PurchaseToken;
    std::int64_t PriceAmountMicros = 0; // millionths of the currency
    std::string PriceCurrencyCode;
    Engine::DateTime OrderDate; // universal
    Orlamet::PurchaseState PurchaseState = Orlamet::PurchaseState::Purchased;
};

/// A store's receipt, taken apart. Any text will do: what cannot be read of it stays empty.
struct IapReceipt
{
    explicit IapReceipt(std::string receipt);

    std::string RawData;
    Orlamet::StoreType StoreType = Orlamet::StoreType::NotSpecified;
    std::string TransactionId;
    std::string Payload;
    std::optional<GoogleReceiptDetail> Details; // the other stores tell nothing more
};

}
