#pragma once

#include "Engine/Numbers/Decimal.h"
#include "Packages/Analytics/IapReceipt.h"

namespace Engine
{
struct StoreProduct;
}

namespace Orlamet
{

/// A purchase for money, as the backends get it. It holds the proof of the purchase: never print or store it.
struct AnalyticsProduct
{
    explicit AnalyticsProduct(const Engine::StoreProduct& sold);

    std::string ProductId;
    std::string StoreSpecificId;
    Engine::Decimal LocalizedPrice;
    std::string IsoCurrencyCode;
    std::string TransactionId;
    Orlamet::IapReceipt IapReceipt;
    // What the store that has sold it would want for a check.
    std::string Json;
    std::string Signature;
};

}
