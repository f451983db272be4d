#pragma once

#include <map>
#include <string>
#include <vector>

#include <boost/describe/enum.hpp>

#include "Engine/Numbers/Decimal.h"
#include "Engine/Tasks/Task.h"

namespace Engine
{

enum class ProductType
{
    Consumable,
    NonConsumable,
    Subscription
};
BOOST_DESCRIBE_ENUM(ProductType, Consumable, NonConsumable, Subscription)

/// Something that the game wants the store to sell.
struct ProductDefinition
{
    std::string Id;
    ProductType Type = ProductType::Consumable;
    std::map<std::string, std::string> StoreIds; // by the name of a store; the others know it by its id
    // For a store without a catalogue of its own.
    std::string Title;
    Decimal ListPrice; // in dollars
};

/// What the store says of a product.
struct StoreProduct
{
    std::string Id;
    std::string StoreSpecificId;
    ProductType Type = ProductType::Consumable;
    std::string Title;
    std::string Description;
    std::string PriceText; // as the player reads it
    Decimal Price;
    std::string Currency; // "USD"
    bool IsAvailable = false;
    // Of a purchase, when one is being told. Neither belongs in a log.
    std::string TransactionId;
    std::string Receipt;
};

/// Something that the player has paid for, if the receipt is genuine.
struct StorePurchase
{
    std::string ProductId;
    std::string Token; // the same whenever this purchase is reported
    std::string Receipt;
};

enum class InitializationFailureReason
{
    PurchasingUnavailable,
    NoProductsAvailable,
    AppNotKnown
};
BOOST_DESCRIBE_ENUM(InitializationFailureReason, PurchasingUnavailable, NoProductsAvailable, AppNotKnown)

enum class PurchaseFailureReason
{
    PurchasingUnavailable,
    ExistingPurchasePending,
    ProductUnavailable,
    SignatureInvalid,
    UserCancelled,
    PaymentDeclined,
    DuplicateTransaction,
    Unknown
};
BOOST_DESCRIBE_ENUM(PurchaseFailureReason, PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable,
                    SignatureInvalid, UserCancelled, PaymentDeclined, DuplicateTransaction, Unknown)

enum class PurchaseProcessingResult
{
    Complete, // the store may forget it
    Pending   // it is reported again, at the latest when the store is next opened
};

/// Hears the store, on the main thread and never inside a call to it.
class StoreListener
{
public:
    virtual ~StoreListener() = default;

    virtual void OnInitialized(std::vector<StoreProduct> catalogue) = 0;
    /// The message may be empty.
    virtual void OnInitializeFailed(InitializationFailureReason reason, const std::string& message) = 0;
    /// Also for purchases of earlier runs, and perhaps more than once for one.
    virtual PurchaseProcessingResult ProcessPurchase(const StorePurchase& purchase) = 0;
    virtual void OnPurchaseFailed(const std::string& productId, PurchaseFailureReason reason) = 0;
};

/// Where the player pays with money.
class Store
{
public:
    virtual ~Store() = default;

    /// The listener hears everything from now until `Close`. After a failure it may be opened again.
    virtual void Open(std::vector<ProductDefinition> products, StoreListener& listener) = 0;
    virtual void Close() = 0;

    /// Asks the player. A purchase or a failure is reported.
    virtual void Buy(const std::string& productId) = 0;
    /// Whether the store itself has signed for just this purchase of just this product.
    virtual bool IsGenuine(const StorePurchase& purchase) = 0;

    /// Some stores hand back what lasts for ever only when they are asked.
    virtual bool CanRestore() const = 0;
    virtual Task<bool> Restore() = 0;
};

}
