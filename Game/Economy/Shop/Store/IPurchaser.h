#pragma once

#include <string_view>

#include "Engine/Events/Event.h"
#include "Engine/Platform/Store.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

class ShopProduct;

/// Buys from the store of the device, one product at a time. Whatever was paid for is handed over exactly once, if need
/// be at a later start.
class IPurchaser : public virtual Orlamet::IService
{
public:
    Engine::Event<> OnStoreInitialised;
    /// With the token of the purchase, before it is handed over. A listener that throws puts that off.
    Engine::Event<const Engine::StoreProduct&, const std::string&> OnPurchaseCompleted;

    virtual const std::vector<const ShopProduct*>& Products() const = 0;
    /// None for an id that it does not sell.
    virtual const ShopProduct* GetProduct(std::string_view productId) const = 0;

    /// Opens the store, unless it is open.
    virtual void InitializePurchasing() = 0;
    virtual bool IsInitialized() const = 0;
    /// None while the store is closed, and for what it does not know.
    virtual const Engine::StoreProduct* GetProductInfo(std::string_view productId) const = 0;

    /// The store has been asked and has not answered. Other purchases are refused meanwhile, without any event.
    virtual bool IsPurchaseInProgress() const = 0;
    /// The product's buy action hands it over; its events tell what came of it.
    virtual void BuyProduct(const ShopProduct& product) = 0;
    virtual void BuyProductID(std::string_view productId) = 0;
    /// Whether the store has sold it. Then the caller hands it over, before its next wait: no buy action runs, and
    /// it raises `OnProductBought` itself (`FireProductBoughtAction`). Only when the caller is gone by then, both
    /// happen.
    virtual Engine::Task<bool> BuyProductAsync(const ShopProduct& product) = 0;
};

}
