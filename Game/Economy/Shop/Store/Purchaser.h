#pragma once

#include "Engine/Objects/Component.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Economy/Shop/Store/StoreClient.h"

namespace Orlamet
{
class IInternetCheckService;
}

namespace Vardun
{

class PurchaserProducts;

/// A purchaser that lies in a scene. It hands every product over by its buy action, also for `BuyProductAsync`.
class PurchaserBase : public Engine::Component, public StoreClient
{
public:
    const PurchaserProducts* ProductConfig = nullptr;

    const std::vector<const ShopProduct*>& Products() const override;
    virtual void RestorePurchases() = 0;

protected:
    // For one that keeps statistics.
    virtual void LogProductNotFoundOrUnavaliable(const ShopProduct& product) {}
    virtual void LogPurchaseFailedShopNotInitialised() {}
    virtual void LogPayment(const ShopProduct& product, const std::string& purchaseToken) {}
    virtual void LogPurchaseSucesfull(const ShopProduct& product) {}
    virtual void LogPurchaseFail(const ShopProduct& product) {}
    virtual void LogPaymentWithoutBuy(const std::string& productId) {}

private:
    void ProcessBuy(const Engine::StorePurchase& purchase, Caller* caller, bool& isHandedOver) override;
    void RefuseNotInitialised() override;
    void RefuseNotAvailable(const ShopProduct& product) override { LogProductNotFoundOrUnavaliable(product); }

    BOOST_DESCRIBE_CLASS(PurchaserBase, (Engine::Component), (ProductConfig), (), ())
};

/// There is one at most, and it outlives its scene. It takes the place of the shop installer's: never have both.
class Purchaser final : public PurchaserBase, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;
    void RestorePurchases() override { Restore().Forget(); }

private:
    void Created() override;
    void FirstFrame() override;
    void Destroyed() override { CloseStore(); }
    Engine::Task<> Restore();

    static inline Engine::Ref<Purchaser> s_Instance;

    Orlamet::IInternetCheckService* m_InternetCheck = nullptr;

    BOOST_DESCRIBE_CLASS(Purchaser, (PurchaserBase), (), (), ())
};

}
