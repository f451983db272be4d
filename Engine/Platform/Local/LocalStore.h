#pragma once

#include <functional>

#include <boost/describe/class.hpp>

#include "Engine/Platform/Store.h"
#include "Engine/Tasks/TaskScope.h"
#include "Engine/Time/DateTime.h"

namespace Engine
{

enum class StoreMood
{
    Sells,
    Closed, // it does not open
    Declines,
    DeliversTwice
};

/// A store on this machine that takes no money. It sells at the list prices, signs its receipts, and keeps its books in
/// the data folder, so that a purchase comes again until the game has confirmed it. The player pays from a purse of
/// pretend money, into which a few dollars come each week; what he cannot pay is declined.
class LocalStore : public Store
{
public:
    struct Sale
    {
        std::string ProductId;
        std::string Token;
        bool IsConfirmed = false;

        BOOST_DESCRIBE_CLASS(Sale, (), (ProductId, Token, IsConfirmed), (), ())
    };
    struct Books
    {
        std::string SigningKey; // made with the first sale
        std::vector<Sale> Sales;
        Decimal Purse = 1; // when it was last counted
        DateTime CountedAt;

        BOOST_DESCRIBE_CLASS(Books, (), (SigningKey, Sales, Purse, CountedAt), (), ())
    };

    StoreMood Mood = StoreMood::Sells;
    float Delay = 0.0f; // real seconds between payment and delivery
    /// Shows the player what is in his purse, and asks whether to buy. Without one he does.
    std::function<Task<bool>(StoreProduct, std::string)> Sheet;
    /// For a service that observes the store.
    std::function<void(const StoreProduct&)> OnSold;

    static Books ReadBooks();
    static Decimal Purse();
    static void FillPurse(const Decimal& money);
    /// Until the purse holds so much.
    static TimeSpan TimeUntil(const Decimal& money);
    /// With its receipt.
    static StorePurchase PurchaseOf(const Sale& sale);
    /// Tells the game at once, true or not.
    void Report(const StorePurchase& purchase);

    void Open(std::vector<ProductDefinition> products, StoreListener& listener) override;
    void Close() override;
    void Buy(const std::string& productId) override { m_Errands.Run(Sell(productId)); }
    bool IsGenuine(const StorePurchase& purchase) override;
    bool CanRestore() const override { return true; }
    Task<bool> Restore() override;

private:
    Task<> Opening();
    Task<> Sell(std::string productId);
    const StoreProduct* Find(const std::string& productId) const;

    StoreListener* m_Listener = nullptr;
    std::vector<StoreProduct> m_Catalogue;
    TaskScope m_Errands;
};

}
