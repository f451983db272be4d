#pragma once

#include <optional>

#include "Engine/Tasks/TaskScope.h"
#include "Engine/Tasks/TaskSource.h"
#include "Game/Economy/Shop/Store/IPurchaser.h"
#include "Packages/Services/IGameContext.h"

namespace Vardun
{

class IDeliveryService;
class IFirebaseDBService;
class ISavePoint;

/// What all purchasers share. A purchase that the store reports is checked, handed over, remembered, saved and kept as
/// a delivery, and only then confirmed: wherever the game is killed, the store reports it again or the player has it.
/// When the loaded game lacks it, it is handed over again.
class StoreClient : public IPurchaser, Engine::StoreListener
{
public:
    ~StoreClient() override { CloseStore(); }

    bool Debug = false; // logs all that the store reports

    const ShopProduct* GetProduct(std::string_view productId) const override;
    void InitializePurchasing() override;
    bool IsInitialized() const override { return m_Catalogue.has_value(); }
    const Engine::StoreProduct* GetProductInfo(std::string_view productId) const override;
    bool IsPurchaseInProgress() const override { return m_Order.has_value(); }
    void BuyProduct(const ShopProduct& product) override { ProcessBuyRequest(product, {}); }
    void BuyProductID(std::string_view productId) override;
    Engine::Task<bool> BuyProductAsync(const ShopProduct& product) override;

protected:
    /// Whoever awaits `BuyProductAsync`.
    using Caller = Engine::TaskSource<bool>;

    /// Until this has been called, purchases are left with the store.
    void Join(Orlamet::IGameContext& context);
    void CloseStore();

    virtual Engine::ProductDefinition DefinitionOf(const ShopProduct& product) const;
    /// Hands a genuine, new purchase over, and says so at once: what it throws after that takes nothing back. The
    /// caller is none when nobody waits for it.
    virtual void ProcessBuy(const Engine::StorePurchase& purchase, Caller* caller, bool& isHandedOver) = 0;
    virtual void RefuseNotInitialised() = 0;
    virtual void RefuseNotAvailable(const ShopProduct& product) = 0;
    virtual void OnPurchaseProcessingFail(const ShopProduct& product, const std::string& reason);

    std::shared_ptr<Engine::Store> m_Store; // none before the first try to open it

private:
    struct Order
    {
        std::string ProductId;
        std::weak_ptr<Caller> Waiting;
    };

    /// False when the store was not asked.
    bool ProcessBuyRequest(const ShopProduct& product, std::weak_ptr<Caller> caller);
    /// Ends the order if it is for this product, and gives whoever still waits for it.
    std::shared_ptr<Caller> EndOrder(const std::string& productId);
    bool Grant(const Engine::StorePurchase& purchase);
    Engine::Task<> HandOverMissing();

    void OnInitialized(std::vector<Engine::StoreProduct> catalogue) override;
    void OnInitializeFailed(Engine::InitializationFailureReason reason, const std::string& message) override;
    Engine::PurchaseProcessingResult ProcessPurchase(const Engine::StorePurchase& purchase) override;
    void OnPurchaseFailed(const std::string& productId, Engine::PurchaseFailureReason reason) override;

    std::optional<std::vector<Engine::StoreProduct>> m_Catalogue;
    bool m_IsOpening = false;
    std::optional<Order> m_Order;
    ISavePoint* m_SavePoint = nullptr;
    IDeliveryService* m_Deliveries = nullptr;
    IFirebaseDBService* m_Cloud = nullptr;
    Engine::TaskScope m_Errands;
};

}
