/*
 * Opens the store with the purchaser's products, keeps its catalogue and takes one order at a
 * time. A buy request is checked, recorded in m_Order and passed to the store, which answers
 * through ProcessPurchase or OnPurchaseFailed; both end a matching order and answer whoever awaits
 * it. A reported purchase goes through receipt check, Grant, Remember, SaveNow and Keep in that
 * order, and Complete is returned only when the last has succeeded. Join has to come before a buy
 * request, because that reads m_Cloud.
 */
#include "Game/Economy/Shop/Store/StoreClient.h"

#include "Engine/Platform/Platform.h"
#include "Engine/Storage/Digest.h"
#include "Engine/Storage/Packing.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/ValueType.h"
#include "Game/Core/Saving/ISavePoint.h"
#include "Game/Economy/Shop/Products/ShopProduct.h"
#include "Game/Online/Cloud/DeliveryService.h"
#include "Game/Online/Cloud/IFirebaseDBService.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

namespace
{

const Engine::Logger& StoreLog()
{
    return Orlamet::LogOf<StoreClient>();
}

// All reasons but the two named share the last text, so SignatureInvalid and Unknown both give
// "Product_Purchase_Fail".
std::string FailureText(Engine::PurchaseFailureReason reason)
{
    if (reason == Engine::PurchaseFailureReason::ProductUnavailable)
        return "Product_Unavaliable";
    return reason == Engine::PurchaseFailureReason::UserCancelled ? "User_Canceled" : "Product_Purchase_Fail";
}

}

void StoreClient::Join(Orlamet::IGameContext& context)
{
    Require(context.ServiceLocator(), m_SavePoint, m_Deliveries, m_Cloud);
    // The errand uses m_Deliveries, so it starts after Require. It runs in m_Errands, which
    // CloseStore drops.
    m_Errands.Run(HandOverMissing());
}

/// The loaded game may be older than a purchase, or another one than it was made in.
Engine::Task<> StoreClient::HandOverMissing()
{
    co_await Engine::NextFrame(); // all services have their records by then
    // The try stands inside the loop, so that one delivery that throws does not keep the others
    // from the player.
    for (const Delivery& delivery : m_Deliveries->Missing())
        try
        {
            // Only a delivery whose product accepted it is remembered; one of an unknown product,
            // or one refused, is not.
            if (const ShopProduct* product = GetProduct(delivery.Product); product && product->ProcessPurchase())
                m_Deliveries->Remember(delivery.Id);
        }
        catch (const std::exception& error)
        {
            StoreLog().Error("A missing purchase cannot be handed over: ", error.what());
        }
}

const ShopProduct* StoreClient::GetProduct(std::string_view productId) const
{
    const auto found = std::ranges::find(Products(), productId, &ShopProduct::ProductId);
    return found == Products().end() ? nullptr : *found;
}

// The pointer leads into m_Catalogue, so it must not be kept beyond CloseStore or the next
// OnInitialized. It is null before the store has opened.
const Engine::StoreProduct* StoreClient::GetProductInfo(std::string_view productId) const
{
    if (!m_Catalogue)
        return nullptr;
    const auto found = std::ranges::find(*m_Catalogue, productId, &Engine::StoreProduct::Id);
    return found == m_Catalogue->end() ? nullptr : &*found;
}

Engine::ProductDefinition StoreClient::DefinitionOf(const ShopProduct& product) const
{
    return product.Definition();
}

void StoreClient::InitializePurchasing()
{
    // The flag is set only if the store is not open yet. A second call while it is opening finds
    // the flag true and returns; a failure clears it, so that opening can be tried again.
    if (IsInitialized() || std::exchange(m_IsOpening, true))
        return;
    std::vector<Engine::ProductDefinition> definitions;
    for (const ShopProduct* product : Products())
        definitions.push_back(DefinitionOf(*product));
    // Set before Open, because ProcessPurchase, which the store calls on this listener, reads
    // m_Store.
    m_Store = Engine::Platform::Current().Store;
    m_Store->Open(std::move(definitions), *this);
}

void StoreClient::CloseStore()
{
    // The pointer is taken out first, so a repeated call finds null and closes nothing.
    if (const auto store = std::exchange(m_Store, nullptr))
        store->Close();
    m_Errands.Drop();
    m_Catalogue.reset();
    m_IsOpening = false;
    m_Order.reset();
}

void StoreClient::OnInitialized(std::vector<Engine::StoreProduct> catalogue)
{
    Engine::Logger::Plain().Info("OnInitialized: PASS");
    m_IsOpening = false;
    // Filled before OnStoreInitialised is called, so IsInitialized is already true there. An empty
    // catalogue counts as initialised too.
    m_Catalogue = std::move(catalogue);
    OnStoreInitialised();
}

void StoreClient::OnInitializeFailed(Engine::InitializationFailureReason reason, const std::string& message)
{
    m_IsOpening = false;
    if (message.empty())
        StoreLog().Error("Shop initialization failed InitializationFailureReason:", Engine::EnumName(reason));
    else
        StoreLog().Debug("OnInitializeFailed InitializationFailureReason:", Engine::EnumName(reason), " ", message);
    for (const ShopProduct* product : Products())
        product->SetNotAvaliable();
}

void StoreClient::BuyProductID(std::string_view productId)
{
    if (const ShopProduct* product = GetProduct(productId))
        return BuyProduct(*product);
    StoreLog().Error("Trying to buy product not found or is not available for purchase!");
}

Engine::Task<bool> StoreClient::BuyProductAsync(const ShopProduct& product)
{
    const auto caller = std::make_shared<Caller>(); // it goes when this function is dropped
    // The order holds the caller only weakly, so this function keeps it alive while it waits. If
    // the store is not open or the request is refused, the result is false without waiting.
    co_return IsInitialized() && ProcessBuyRequest(product, caller) && co_await *caller;
}

bool StoreClient::ProcessBuyRequest(const ShopProduct& product, std::weak_ptr<Caller> caller)
{
    // Without a catalogue this is null, so it may be looked up before the check for
    // initialisation.
    const Engine::StoreProduct* offered = GetProductInfo(product.ProductId());
    if (!IsInitialized())
        RefuseNotInitialised();
    else if (m_Order)
        Engine::Logger::Plain().Info("Please wait, purchase in progress");
    else if (!offered || !offered->IsAvailable)
        RefuseNotAvailable(product);
    else if (m_Cloud->HasOtherGame()) // this one may soon be gone
    {
        // The player is asked to choose a game instead, and the product hears of a cancelled
        // purchase; no order is made.
        OnPurchaseProcessingFail(product, FailureText(Engine::PurchaseFailureReason::UserCancelled));
        m_Cloud->ChooseGame().Forget();
    }
    else
    {
        StoreLog().Debug("Purchasing product asychronously: '", offered->Id, "'");
        // Recorded before Buy, so that an answer which comes during that call already finds its
        // order.
        m_Order = {offered->Id, std::move(caller)};
        m_Store->Buy(offered->Id);
        return true;
    }
    return false;
}

std::shared_ptr<StoreClient::Caller> StoreClient::EndOrder(const std::string& productId)
{
    // A report for another product leaves the order alone: with "gems" on order, one for "gold"
    // gives null and "gems" stays on order.
    if (!m_Order || m_Order->ProductId != productId)
        return nullptr;
    // Null also when nobody waits or the waiting function has been dropped, but then the order is
    // ended all the same.
    return std::exchange(m_Order, {})->Waiting.lock();
}

Engine::PurchaseProcessingResult StoreClient::ProcessPurchase(const Engine::StorePurchase& purchase)
{
    using enum Engine::PurchaseProcessingResult;
    if (Debug)
        StoreLog().Info("The store reports a purchase of ", purchase.ProductId);
    if (!m_SavePoint)
        return Pending;
    if (!m_Store->IsGenuine(purchase))
    {
        StoreLog().Warn("A purchase was reported whose receipt is not the store's");
        // The buyer is told only if this product is on order; any other such report is just
        // logged.
        if (m_Order && m_Order->ProductId == purchase.ProductId)
            OnPurchaseFailed(purchase.ProductId, Engine::PurchaseFailureReason::SignatureInvalid);
        return Pending;
    }

    // The same token always gives the same id, by which a repeated report is recognised.
    const std::string transaction = Engine::ToHex(Engine::Sha256(Engine::BytesOf(purchase.Token)));
    // If the purchase was granted but SaveNow failed, the store got Pending. When it reports the
    // purchase again, Grant is skipped and only saving and keeping are tried once more.
    if (!m_Deliveries->WasHandedOver(transaction))
    {
        if (!Grant(purchase))
            return Pending;
        m_Deliveries->Remember(transaction);
    }
    // The delivery is kept only after the game has been saved; a failed save leaves the second
    // call out.
    const bool isKept =
        m_SavePoint->SaveNow() && m_Deliveries->Keep({.Id = transaction, .Product = purchase.ProductId});
    return isKept ? Complete : Pending;
}

bool StoreClient::Grant(const Engine::StorePurchase& purchase)
{
    // Ended before anything is handed over, so the order is over even if a later step throws.
    const std::shared_ptr<Caller> caller = EndOrder(purchase.ProductId);
    const ShopProduct* product = GetProduct(purchase.ProductId);
    bool isHandedOver = false;
    try
    {
        // One of an earlier run may come before the player has seen the product.
        if (product && !product->Available())
            product->Init(*this);

        const Engine::StoreProduct* offered = GetProductInfo(purchase.ProductId);
        // A copy, so that token and receipt do not get into the catalogue. A product the catalogue
        // lacks is reported with its id alone.
        Engine::StoreProduct sold = offered ? *offered : Engine::StoreProduct{.Id = purchase.ProductId};
        sold.TransactionId = purchase.Token;
        sold.Receipt = purchase.Receipt;
        OnPurchaseCompleted.CallStrictly(sold, purchase.Token);
        ProcessBuy(purchase, caller.get(), isHandedOver);
    }
    catch (const std::exception& error)
    {
        StoreLog().Error("Purchase failed with exception ", error.what());
        // If ProcessBuy throws after setting isHandedOver, the product counts as delivered: no
        // failure is reported and Grant returns true.
        if (product && !isHandedOver)
            OnPurchaseProcessingFail(*product, FailureText(Engine::PurchaseFailureReason::Unknown));
    }
    if (caller)
        caller->Complete(isHandedOver);
    return isHandedOver;
}

void StoreClient::OnPurchaseFailed(const std::string& productId, Engine::PurchaseFailureReason reason)
{
    // Ended first, so that IsPurchaseInProgress is already false when the product hears of the
    // failure.
    const std::shared_ptr<Caller> caller = EndOrder(productId);
    const Engine::StoreProduct* offered = GetProductInfo(productId);
    const std::string line = Engine::Format("OnPurchaseFailed: FAIL. Product: '{0}', PurchaseFailureReason: {1}",
                                            offered ? offered->StoreSpecificId : productId, Engine::EnumName(reason));
    Debug ? StoreLog().Info(line) : StoreLog().Debug(line);
    if (const ShopProduct* product = GetProduct(productId))
        OnPurchaseProcessingFail(*product, FailureText(reason));
    if (caller)
        caller->Complete(false);
}

void StoreClient::OnPurchaseProcessingFail(const ShopProduct& product, const std::string& reason)
{
    product.PurchaseFailed(reason);
}

}
