#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Events/Event.h"
#include "Engine/Tasks/Task.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

class ShopProduct;

/// What the store says of something that can be bought now.
struct StoreProduct
{
    std::string Id;
    std::string Title;
    std::string Price; // as the player reads it
};

/// Buys from the store of the device.
class IPurchaser : public virtual Orlamet::IService
{
public:
    Engine::Event<> OnStoreInitialised;

    /// Opens the store, unless it is open.
    virtual void InitializePurchasing() = 0;
    virtual bool IsInitialized() const = 0;
    /// None when it cannot be bought.
    virtual const StoreProduct* GetProductInfo(std::string_view productId) const = 0;
    /// Whether the store has sold it. Nothing is handed over: that is for the caller.
    virtual Engine::Task<bool> BuyProductAsync(const ShopProduct& product) = 0;
};

/// The device has no store yet, so it never opens.
class StandardPurchaser final : public IPurchaser
{
public:
    void InitializePurchasing() override {}
    bool IsInitialized() const override { return m_Catalogue.has_value(); }
    const StoreProduct* GetProductInfo(std::string_view productId) const override;
    Engine::Task<bool> BuyProductAsync(const ShopProduct&) override { co_return false; }

    // For the store: it is open, or cannot be reached.
    void OnInitialized(std::vector<StoreProduct> catalogue);
    void OnInitializeFailed() { m_Catalogue.reset(); }

private:
    std::optional<std::vector<StoreProduct>> m_Catalogue;
};

}
