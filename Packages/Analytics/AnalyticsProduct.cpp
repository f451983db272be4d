/*
 * Copies a sold product into the form that backends receive, parsing its receipt on the way.
 */
#include "Packages/Analytics/AnalyticsProduct.h"

#include "Engine/Platform/Store.h"

namespace Orlamet
{

AnalyticsProduct::AnalyticsProduct(const Engine::StoreProduct& sold)
    : ProductId(sold.Id), StoreSpecificId(sold.StoreSpecificId), LocalizedPrice(sold.Price),
      IsoCurrencyCode(sold.Currency), TransactionId(sold.TransactionId), IapReceipt(sold.Receipt)
{
    // Only Google Play receipts have details; other stores except Apple's leave both texts empty.
    if (IapReceipt.Details)
    {
        Json = IapReceipt.Details->Json;
        Signature = IapReceipt.Details->Signature;
    }
    else if (IapReceipt.StoreType == StoreType::AppleAppStore)
        Json = sold.Receipt;
}

}
