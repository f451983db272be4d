/*
 * Runs purchases from a component of which a single instance stays alive across scenes. The first
 * instance created registers itself and opens the store at its first frame; a later one destroys
 * its own object. Initialize joins the game context and asks for the store again when the
 * connection changes. Each payment the store reports goes through ProcessBuy, which runs the
 * product's own purchase step and logs the outcome.
 */
#include "Game/Economy/Shop/Store/Purchaser.h"

#include "Engine/Objects/Scenes.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Types/Describe.h"
#include "Game/Economy/Shop/Products/ShopProduct.h"
#include "Game/Economy/Shop/Store/InitializableParts.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Services/Guard.h"
#include "Packages/Services/Require.h"
#include "Packages/Web/IInternetCheckService.h"

namespace Vardun
{

ENGINE_TYPE(PurchaserBase);
ENGINE_TYPE(Purchaser);

const std::vector<const ShopProduct*>& PurchaserBase::Products() const
{
    Orlamet::Guard::ThrowIfNull(ProductConfig);
    return ProductConfig->Products;
}

void PurchaserBase::ProcessBuy(const Engine::StorePurchase& purchase, Caller*, bool& isHandedOver)
{
    const ShopProduct* product = GetProduct(purchase.ProductId);
    // For an unknown id isHandedOver stays as the caller set it, and the payment is only logged.
    if (!product)
        return LogPaymentWithoutBuy(purchase.ProductId);
    // Logged before the handover, so that the payment is on record even if the next step throws.
    LogPayment(*product, purchase.Token);
    isHandedOver = product->ProcessPurchase();
    isHandedOver ? LogPurchaseSucesfull(*product) : LogPurchaseFail(*product);
}

void PurchaserBase::RefuseNotInitialised()
{
    Engine::Logger::Plain().Error("Purchasing is not initialized");
    LogPurchaseFailedShopNotInitialised();
}

void Purchaser::Created()
{
    if (s_Instance)
        return Engine::Destroy(&Owner());
    s_Instance = this;
    Engine::Scenes::SurviveScenes(Owner());
}

void Purchaser::FirstFrame()
{
    // Keeps a duplicate, which Created has told to go, from opening the store as well.
    if (s_Instance.Get() == this)
        InitializePurchasing();
}

void Purchaser::Initialize(IVardunGameContext& context)
{
    Join(context);
    Require(context.ServiceLocator(), m_InternetCheck);
    // The handler does not look at the new state, so losing the connection calls it too; an open
    // store is left as it is.
    m_InternetCheck->OnConnectionStatusChanged.Add(this, &Purchaser::InitializePurchasing);
    // No extra actions are passed: the products' own buy actions are collected from the products.
    for (IInitializableContext* part : InitializableParts(Products(), {}))
        part->Initialize(context);
}

void Purchaser::DeInitialize()
{
    m_InternetCheck->OnConnectionStatusChanged.Remove(this, &Purchaser::InitializePurchasing);
    for (IInitializableContext* part : InitializableParts(Products(), {}))
        part->DeInitialize();
}

Engine::Task<> Purchaser::Restore()
{
    const Engine::Logger& log = Orlamet::LogOf<Purchaser>();
    if (!IsInitialized())
        co_return log.Debug("RestorePurchases FAIL. Not initialized.");
    // A share of its own keeps the store alive during the wait below, even if the purchaser lets
    // go of it meanwhile.
    const std::shared_ptr<Engine::Store> store = m_Store;
    if (!store->CanRestore())
        co_return log.Debug("RestorePurchases FAIL. Not supported on this platform. Current = ",
                            Engine::Platform::Current().Device->PlatformName);
    log.Debug("RestorePurchases started ...");
    const bool result = co_await store->Restore();
    log.Debug("RestorePurchases continuing: ", result, ". If no further messages, no purchases available to restore.");
}

}
