/*
 * Keeps a saved record of real purchases: how many, when the last one was made and what it was
 * worth in euros. Each product's OnProductBought updates count and time at once; the value follows
 * when the exchange rate has come, and then the record is saved.
 */
#include "Game/Economy/Shop/Store/VardunShopDataService.h"

#include "Engine/Numbers/Saturation.h"
#include "Engine/Types/Describe.h"
#include "Game/Economy/Shop/Products/ShopProduct.h"
#include "Game/Economy/Shop/Store/ExchangeRateSettings.h"

namespace Vardun
{

ENGINE_TYPE(ShopData);

Engine::Decimal InEuros(const Engine::Decimal& price, const Engine::Decimal& rate)
{
    constexpr int most = 10'000;
    // Compared as doubles before the decimals are multiplied: 20,000 at a rate of 0.9 would be
    // 18,000 and is recorded as 10,000.
    return std::abs(price.ToDouble() * rate.ToDouble()) > most ? Engine::Decimal(most) : price * rate;
}

void VardunShopDataService::OnStart()
{
    // Loading replaces the whole record, so it is asked for before purchases are counted.
    Load();
    for (const ShopProduct* product : m_InAppProducts.Products)
        product->OnProductBought.Add(this, &VardunShopDataService::HandleProductBought);
}

void VardunShopDataService::DeInitialize()
{
    for (const ShopProduct* product : m_InAppProducts.Products)
        product->OnProductBought.Remove(this, &VardunShopDataService::HandleProductBought);
    m_Requests.Drop();
}

Engine::Task<Engine::Decimal> VardunShopDataService::GetPriceRate(std::string currency)
{
    co_return m_Rates ? (co_await m_Rates->GetEuroRate(std::move(currency))).value_or(-1) : -1;
}

void VardunShopDataService::HandleProductBought(const GameProductEventArgs& bought)
{
    m_Data.Purchases = Engine::SaturatedAdd(m_Data.Purchases, 1);
    m_Data.LastPurchaseTime = Engine::DateTime::Now();
    m_Requests.Run(RecordValue(dynamic_cast<const ShopProduct&>(*bought.Product)));
}

Engine::Task<> VardunShopDataService::RecordValue(const ShopProduct& product)
{
    const Engine::Decimal rate = co_await GetPriceRate(product.Currency());
    // With no rate, which is -1, the price is recorded in its own currency.
    m_Data.LastPurchase = (rate > 0 ? InEuros(product.Price(), rate) : product.Price()).ToDouble();
    Save();
}

}
