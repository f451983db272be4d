/*
 * Plays a store with nothing but a JSON file in the data folder, which holds the signing key, the
 * sales and the purse. Every step reads these books afresh and writes them back whole, so no copy
 * is kept between steps. `Open` and `Buy` run coroutines in `m_Errands`: a sale is first booked,
 * then told to the listener through `Report`, and marked as confirmed once the listener answers
 * `Complete`. What is still unconfirmed is reported again by the next `Opening`. `Open` must come
 * before `Buy`, since the errands use the listener without checking it.
 */
#include "Engine/Platform/Local/LocalStore.h"

#include <algorithm>

#include "Engine/Debug/Logger.h"
#include "Engine/Platform/OnlineServices.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Random/Random.h"
#include "Engine/Storage/Digest.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/Packing.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Culture.h"
#include "Engine/Types/Describe.h"
#include "Engine/Types/Json.h"

namespace Engine
{

namespace
{

constexpr std::string_view BooksFile = "Store/Books.json";
constexpr std::int64_t CentsPerWeek = 300;
// The time in which one cent comes in: 7 days / 300 = 2016 seconds, a little over half an hour.
constexpr std::int64_t TicksPerCent = 7 * TimeSpan::TicksPerDay / CentsPerWeek;

// The member names become part of the receipt's text. `IsGenuine` compares whole texts, so
// renaming one makes receipts that were handed out earlier fail.
struct LocalReceipt
{
    std::string Store = "Local";
    std::string TransactionID;
    std::string Payload; // the signature

    BOOST_DESCRIBE_CLASS(LocalReceipt, (), (Store, TransactionID, Payload), (), ())
};

// The signature covers id and token as a JSON array, which keeps them apart: "ab" with "c" signs
// another text than "a" with "bc". The same three arguments must give the same text again, because
// `IsGenuine` checks by making the receipt anew.
std::string ReceiptFor(const std::string& productId, const std::string& token, const std::string& key)
{
    const std::string signedText = Json::Write(std::vector{productId, token});
    return Json::Write(LocalReceipt{.TransactionID = token, .Payload = ToHex(Sign(BytesOf(signedText), BytesOf(key)))});
}

bool WriteBooks(const LocalStore::Books& books)
{
    return DataFolder().Write(BooksFile, Json::Write(books));
}

// Zero when the purse was never counted, and also when the clock now stands before the last count,
// so a clock set back takes no money away.
TimeSpan SinceCounted(const LocalStore::Books& books)
{
    return books.CountedAt == DateTime() ? TimeSpan() : std::max(DateTime::UtcNow() - books.CountedAt, TimeSpan());
}

// The purse as counted plus the whole cents since then; the division drops a cent that is still on
// its way. With 1 dollar counted three and a half days ago, 150 cents have come in and the result
// is 2.50.
Decimal MoneyIn(const LocalStore::Books& books)
{
    return books.Purse + Decimal(SinceCounted(books).Ticks() / TicksPerCent) / Decimal(100);
}

// Amount and time belong together: a new amount with the old time would add the same weeks twice.
void PutMoney(LocalStore::Books& books, const Decimal& money)
{
    books.Purse = money;
    books.CountedAt = DateTime::UtcNow();
}

/// None when it cannot be paid, or not be written down.
std::optional<LocalStore::Sale> BookSale(const StoreProduct& product)
{
    LocalStore::Books books = LocalStore::ReadBooks();
    const Decimal money = MoneyIn(books);
    if (money < product.Price)
        return {};
    // From here on only the local copy changes. If `WriteBooks` fails, the file still has the old
    // purse and no sale, and the buyer is told that payment was declined.
    PutMoney(books, money - product.Price);
    if (books.SigningKey.empty())
        books.SigningKey = ToHex(Random::SecretBytes(32));
    books.Sales.push_back({product.Id, Random::NewUuid()});
    return WriteBooks(books) ? std::optional(books.Sales.back()) : std::nullopt;
}

std::string InDollars(const Decimal& money)
{
    return "$" + money.Text("F2", Culture::Invariant());
}

// A product without a list price above zero is listed but not available, and `Sell` turns it down.
StoreProduct Listed(const ProductDefinition& product)
{
    return {.Id = product.Id,
            .StoreSpecificId = product.Id,
            .Type = product.Type,
            .Title = product.Title,
            .PriceText = InDollars(product.ListPrice),
            .Price = product.ListPrice,
            .Currency = "USD",
            .IsAvailable = product.ListPrice > Decimal()};
}

}

// Books that cannot be parsed are replaced by new ones with a purse of 1, no sales and no key.
// Receipts from before are then no longer genuine.
LocalStore::Books LocalStore::ReadBooks()
{
    try
    {
        return Json::Read<Books>(DataFolder().ReadText(BooksFile).value_or("")).value_or(Books());
    }
    catch (const JsonError&)
    {
        Logger::For("LocalStore").Warn("The books of the store cannot be read; it begins new ones");
        return {};
    }
}

Decimal LocalStore::Purse()
{
    return MoneyIn(ReadBooks());
}

void LocalStore::FillPurse(const Decimal& money)
{
    Books books = ReadBooks();
    PutMoney(books, money);
    WriteBooks(books);
}

// Counts from the last count, not from now, and takes off what has passed. For 4 dollars with 1 in
// the purse, counted a day ago: 300 cents take 7 days, so 6 remain. Zero when the money is there
// already.
TimeSpan LocalStore::TimeUntil(const Decimal& money)
{
    const Books books = ReadBooks();
    const std::int64_t cents = ((money - books.Purse) * Decimal(100)).ToWhole();
    return std::max(TimeSpan(cents * TicksPerCent) - SinceCounted(books), TimeSpan());
}

StorePurchase LocalStore::PurchaseOf(const Sale& sale)
{
    return {sale.ProductId, sale.Token, ReceiptFor(sale.ProductId, sale.Token, ReadBooks().SigningKey)};
}

// Without a key nothing was ever sold from these books, so no receipt can be right.
bool LocalStore::IsGenuine(const StorePurchase& purchase)
{
    const std::string key = ReadBooks().SigningKey;
    return !key.empty() && purchase.Receipt == ReceiptFor(purchase.ProductId, purchase.Token, key);
}

void LocalStore::Open(std::vector<ProductDefinition> products, StoreListener& listener)
{
    // The listener is kept as a bare pointer and must live until `Close`.
    m_Listener = &listener;
    m_Catalogue.clear();
    std::ranges::transform(products, std::back_inserter(m_Catalogue), Listed);
    m_Errands.Run(Opening());
}

void LocalStore::Close()
{
    // The errands go first: `Opening` and `Sell` call the listener without asking whether it is
    // still there.
    m_Errands.Drop();
    m_Listener = nullptr;
}

Task<> LocalStore::Opening()
{
    // Waiting a turn keeps the promise that a listener is not called from inside `Open`.
    co_await NextTurn();
    if (Mood == StoreMood::Closed || !Platform::Current().OnlineServices->IsReachable())
        co_return m_Listener->OnInitializeFailed(InitializationFailureReason::PurchasingUnavailable,
                                                 "The store cannot be reached.");
    // It fills from the first visit on, and again after a day on which the clock ran ahead.
    const Books books = ReadBooks();
    if (books.CountedAt == DateTime() || books.CountedAt > DateTime::UtcNow())
        FillPurse(books.Purse);
    // The catalogue is told before the old purchases, so the game knows the products when these
    // arrive. The loop walks its own copy of the books, which `Report` may rewrite in the file
    // meanwhile.
    m_Listener->OnInitialized(m_Catalogue);
    for (const Sale& sale : books.Sales)
        if (!sale.IsConfirmed)
            Report(PurchaseOf(sale));
}

// The pointer leads into the catalogue and holds until `Open` fills that anew.
const StoreProduct* LocalStore::Find(const std::string& productId) const
{
    const auto found = std::ranges::find(m_Catalogue, productId, &StoreProduct::Id);
    return found == m_Catalogue.end() ? nullptr : &*found;
}

// Takes the id by value, since the coroutine runs on after the string given to `Buy` may be gone.
Task<> LocalStore::Sell(std::string productId)
{
    co_await NextTurn();
    const StoreProduct* product = Find(productId);
    if (!product || !product->IsAvailable)
        co_return m_Listener->OnPurchaseFailed(productId, PurchaseFailureReason::ProductUnavailable);
    if (Sheet && !co_await Sheet(*product, InDollars(Purse())))
        co_return m_Listener->OnPurchaseFailed(productId, PurchaseFailureReason::UserCancelled);

    // The purse is checked after the player has agreed, with the books as they are then, since the
    // sheet may have been open for long.
    const std::optional<Sale> sale = Mood == StoreMood::Declines ? std::nullopt : BookSale(*product);
    if (!sale)
        co_return m_Listener->OnPurchaseFailed(productId, PurchaseFailureReason::PaymentDeclined);
    if (OnSold)
        OnSold(*product);
    // The sale is in the books by now. If the game ends during this wait, the next `Opening`
    // delivers it.
    co_await NextFrame();
    co_await WaitReal(Delay);
    Report(PurchaseOf(*sale));
    if (Mood != StoreMood::DeliversTwice)
        co_return;
    // The same token comes a second time even if the first report was confirmed, so the game has
    // to notice the repetition.
    co_await NextFrame();
    Report(PurchaseOf(*sale));
}

void LocalStore::Report(const StorePurchase& purchase)
{
    if (!m_Listener || m_Listener->ProcessPurchase(purchase) == PurchaseProcessingResult::Pending)
        return;
    // Read after the listener has answered, so that changes it made to the books are not
    // overwritten by an older copy. A token that is not in them changes nothing, and one already
    // confirmed causes no second write.
    Books books = ReadBooks();
    const auto sale = std::ranges::find(books.Sales, purchase.Token, &Sale::Token);
    if (sale != books.Sales.end() && !std::exchange(sale->IsConfirmed, true))
        WriteBooks(books);
}

// Hands back confirmed sales too, but no consumables and nothing that the catalogue does not list.
// The caller's task may outlast `Close`, hence the check in `Report` and the answer here.
Task<bool> LocalStore::Restore()
{
    co_await NextTurn();
    for (const Sale& sale : ReadBooks().Sales)
        if (const StoreProduct* product = Find(sale.ProductId); product && product->Type != ProductType::Consumable)
            Report(PurchaseOf(sale));
    co_return m_Listener != nullptr;
}

}

ENGINE_TYPE(Engine::LocalStore::Sale);
ENGINE_TYPE(Engine::LocalStore::Books);
ENGINE_TYPE(Engine::LocalReceipt);
