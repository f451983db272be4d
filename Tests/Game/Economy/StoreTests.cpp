/*
 * Puts the purchaser through what a store may do between payment and handover: decline, delay,
 * repeat, forge, or be out of reach. An order goes from BuyProductID to the PurchaseSheet, where
 * Pay taps Buy, then into the LocalStore's books, and is confirmed there once its goods are handed
 * over. The tests compare the gems gained since SetUp, the sales still unconfirmed and the events
 * raised. The books outlast a Kill, so an open sale comes back after the next Begin.
 */
#include "Engine/Platform/Local/LocalAdvertising.h"
#include "Engine/Platform/Local/LocalServices.h"
#include "Engine/Platform/Local/LocalStore.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Types/Json.h"
#include "Game/Core/Saving/ISavePoint.h"
#include "Game/Economy/Shop/Products/ShopProduct.h"
#include "Game/Economy/Shop/Store/IVardunShopDataService.h"
#include "Game/Economy/Shop/Store/PurchaseTierService.h"
#include "Game/Economy/Shop/Store/Purchaser.h"
#include "Game/Online/Cloud/DeliveryService.h"
#include "Game/Online/Cloud/IFirebaseDBService.h"
#include "Game/Player/Healing/ArmyAutoHealService.h"
#include "Packages/Web/IInternetCheckService.h"
#include "Tests/Engine/Fields.h"
#include "Tests/Game/Economy/RewardsTest.h"
#include "Tests/Game/ServiceContext.h"

namespace Vardun
{
namespace
{

using Engine::LocalStore;
using Playing::Service;

// Takes the store's reports and does nothing with them, so that a LocalStore can be opened without
// a purchaser behind it.
struct Deaf : Engine::StoreListener
{
    void OnInitialized(std::vector<Engine::StoreProduct>) override {}
    void OnInitializeFailed(Engine::InitializationFailureReason, const std::string&) override {}
    Engine::PurchaseProcessingResult ProcessPurchase(const Engine::StorePurchase&) override { return {}; }
    void OnPurchaseFailed(const std::string&, Engine::PurchaseFailureReason) override {}
};

/// What is paid for with money, and what the store may do meanwhile.
class StoreTest : public RewardsTest
{
protected:
    void SetUp() override
    {
        Begin();
        // Noted once for the whole test. KillAndBegin calls Begin and not SetUp, so GemsBought
        // goes on counting over a restart.
        m_GemsBefore = Gems().Value();
    }

    static LocalStore& Store() { return dynamic_cast<LocalStore&>(*Engine::Platform::Current().Store); }
    static IPurchaser& Purchases() { return Service<IPurchaser>(); }
    static const ShopProduct& Product(const char* id) { return *Purchases().GetProduct(id); }
    static int Unconfirmed()
    {
        // Read from the books and not from the purchaser, so it shows what the store still regards
        // as open.
        return static_cast<int>(
            std::ranges::count(LocalStore::ReadBooks().Sales, false, &LocalStore::Sale::IsConfirmed));
    }
    int GemsBought() const { return Gems().Value() - m_GemsBefore; }

    void Pay()
    {
        // The order must have been placed already. The four steps at the end leave time for the
        // store's report and the handover; a sale with a long Delay is still outstanding when this
        // returns.
        Game.WaitFor("PurchaseSheet/View");
        Game.Tap("Buttons/Buy");
        Game.WaitUntilGone("PurchaseSheet/View");
        Game.Step(4);
    }
    void Buy(const char* id)
    {
        Purchases().BuyProductID(id);
        Pay();
    }
    void KillAndBegin()
    {
        Game.Kill();
        Begin();
        // Gives sales left open by the previous run the chance to be reported again before the
        // test looks.
        Game.Step(2);
    }

private:
    int m_GemsBefore = 0;
};

TEST_F(StoreTest, ThePurseFillsSlowlyAndPaysOnlyWhatItHolds)
{
    // Leaves the sheet open, so whoever calls it must pay or cancel next.
    const auto look = [&](const std::string& purse) {
        Purchases().BuyProductID("gems_100");
        Game.WaitFor("PurchaseSheet/View");
        EXPECT_EQ(Game.Text("Bill/Purse"), purse);
    };
    const auto buy = [&](const std::string& purse) {
        look(purse);
        Pay();
        // The total since SetUp and not the gain of one purchase, hence 100, 200 and 300 below.
        return GemsBought();
    };
    // With the books deleted, a store without products is opened on the idle listener; the next
    // sheet must then show a purse of $1.00.
    Engine::DataFolder().Delete("Store/Books.json");
    Deaf listener;
    LocalStore visited;
    visited.Open({}, listener);
    Game.Step();

    EXPECT_EQ(buy("$1.00"), 100);
    // A handful costs $0.99, which leaves $0.01 of the first dollar. The missing $0.98 is why Buy
    // can't be used and the note names a waiting time.
    look("$0.01");
    EXPECT_THAT(Game.Text("PurchaseSheet/View/Frame/Content/Note"), testing::HasSubstr("enough in 2d 7h."));
    EXPECT_FALSE(Game.Find<Engine::Control>("Buttons/Buy").IsUsable());
    Game.Tap("Buttons/Cancel");
    Game.WaitUntilGone("PurchaseSheet/View");
    // Seven days and a quarter of an hour add $3.00 to the $0.01. At that pace $0.98 takes about
    // 2.29 days, which agrees with the note's 2d 7h.
    Game.SetClock((Engine::DateTime::UtcNow() + Engine::TimeSpan(7, 0, 15, 0)).ToLocal());
    EXPECT_EQ(buy("$3.01"), 200);
    // A clock set far back must neither drain nor fill the purse: $3.01 less $0.99 is $2.02.
    Game.SetClock(Engine::DateTime(1970, 1, 1));
    EXPECT_EQ(buy("$2.02"), 300);
}

TEST_F(StoreTest, WhatIsDelayedOverARestartComesOnceAndMakesAPayer)
{
    // Far longer than the few steps in Pay, so the game is killed before anything is delivered.
    Store().Delay = 60.0f;
    Buy("gems_550");
    EXPECT_EQ(GemsBought(), 0);
    EXPECT_FALSE(Service<IVardunShopDataService>().IsPayer());
    KillAndBegin();
    EXPECT_EQ(GemsBought(), 550);
    EXPECT_EQ(Unconfirmed(), 0);
    Collect();

    // As if the game had ended between saving and confirming.
    LocalStore::Books books = LocalStore::ReadBooks();
    // The game has saved the 550 gems, but the store believes they are still owed and reports the
    // sale again. It must be confirmed without a second 550, and the purchase count below must
    // stay at 1.
    books.Sales.at(0).IsConfirmed = false;
    Engine::DataFolder().Write("Store/Books.json", Engine::Json::Write(books));
    KillAndBegin();
    EXPECT_EQ(GemsBought(), 550);
    EXPECT_EQ(Unconfirmed(), 0);

    const ShopData& data = Service<IVardunShopDataService>().Data();
    EXPECT_EQ(data.Purchases, 1);
    EXPECT_DOUBLE_EQ(data.LastPurchase, 4.5908);
    EXPECT_EQ(Service<IPurchaseTierService>().GetPoints(), 1005);
    EXPECT_TRUE(
        dynamic_cast<Engine::LocalOfferwall&>(*Engine::Platform::Current().Offerwall).UserTags.contains("payer"));

    // Whoever waited for this one is gone when it comes.
    Store().Delay = 60.0f;
    // The task that waits for this purchase belongs to the run that is killed below. The healing
    // must become active after the restart even though nobody awaits it any more.
    Service<IArmyAutoHeal>().TryToBuyOffer().Forget();
    Pay();
    EXPECT_FALSE(Service<IArmyAutoHeal>().IsAutoHealActive());
    KillAndBegin();
    EXPECT_TRUE(Service<IArmyAutoHeal>().IsAutoHealActive());
    EXPECT_EQ(Game.Errors(), 0);
}

TEST_F(StoreTest, AFailureChargesNothingAndSaysWhy)
{
    std::vector<std::string> reasons;
    // Set on the product and not on the purchaser; both failures must arrive here, in this order.
    Product("gems_100").OnProductBuyFailed.Add([&](const GameProductEventArgs& why) {
        reasons.push_back(why.Message);
    });
    Purchases().BuyProductID("gems_100");
    Game.WaitFor("PurchaseSheet/View");
    Game.Tap("Buttons/Cancel");
    Game.WaitUntilGone("PurchaseSheet/View");
    Store().Mood = Engine::StoreMood::Declines;
    Buy("gems_100");

    EXPECT_THAT(reasons, testing::ElementsAre("User_Canceled", "Product_Purchase_Fail"));
    EXPECT_TRUE(LocalStore::ReadBooks().Sales.empty());
    EXPECT_EQ(GemsBought(), 0);
    // A failed order must not stay marked as running, or the next one would be refused.
    EXPECT_FALSE(Purchases().IsPurchaseInProgress());
}

TEST_F(StoreTest, ForgedAndRepeatedReportsGiveNothing)
{
    Store().Report({"gems_100", "made up", ""}); // before the store has signed anything
    Buy("gems_100");
    const Engine::StorePurchase real = LocalStore::PurchaseOf(LocalStore::ReadBooks().Sales.at(0));
    int told = 0;
    // Added after the real purchase, so any call counted here would come from the reports below.
    Purchases().OnPurchaseCompleted.Add([&](const auto&, const auto&) { told++; });
    // In turn: the real sale repeated, a dearer product with the real token and receipt, a new
    // token with the real receipt, and a new token with an empty JSON receipt. The total must stay
    // at the 100 gems bought.
    for (const Engine::StorePurchase& report : {real,
                                                {"gems_2600", real.Token, real.Receipt},
                                                {"gems_100", "another", real.Receipt},
                                                {"gems_100", "another", "{}"}})
        Store().Report(report);
    EXPECT_EQ(GemsBought(), 100);
    EXPECT_EQ(told, 0);
}

TEST_F(StoreTest, OneThatCannotBeHandedOverComesAgainAndLeavesAnotherOrderAlone)
{
    bool isBroken = true;
    int failures = 0;
    Product("gems_100").OnProductBuyFailed.Add([&](const auto&) { failures++; });
    // A throw at this point undoes the handover: no gems are kept and the sale stays unconfirmed,
    // so that it can be delivered again.
    Purchases().OnPurchaseCompleted.Add([&](const auto&, const auto&) {
        if (isBroken)
            throw std::runtime_error("not now");
    });
    Buy("gems_100");
    EXPECT_EQ(GemsBought(), 0);
    EXPECT_EQ(Unconfirmed(), 1);
    EXPECT_EQ(failures, 1) << "whoever shows the product waits for news";
    isBroken = false;

    // A second order is now open on the sheet while the first sale is still owed.
    Service<IArmyAutoHeal>().TryToBuyOffer().Forget();
    Game.WaitFor("PurchaseSheet/View");
    Purchases().BuyProductID("gems_2600"); // refused
    // The old gem sale arrives in the middle of the healing order. It must give its 100 gems
    // without being taken for the answer to that order, which stays in progress.
    Store().Report(LocalStore::PurchaseOf(LocalStore::ReadBooks().Sales.at(0)));
    EXPECT_EQ(GemsBought(), 100);
    EXPECT_FALSE(Service<IArmyAutoHeal>().IsAutoHealActive());
    EXPECT_TRUE(Purchases().IsPurchaseInProgress());

    // Read after the gems were handed over, so the one purchase added below is the healing.
    const int purchases = Service<IVardunShopDataService>().Data().Purchases;
    Pay();
    EXPECT_TRUE(Service<IArmyAutoHeal>().IsAutoHealActive());
    EXPECT_EQ(Service<IVardunShopDataService>().Data().Purchases, purchases + 1);
    EXPECT_EQ(GemsBought(), 100);
    // Gems and healing; the refused gems_2600 has left no sale behind.
    EXPECT_EQ(LocalStore::ReadBooks().Sales.size(), 2u);
    EXPECT_EQ(Unconfirmed(), 0);
}

TEST_F(StoreTest, WhatWasGivenCountsWhateverAListenerThrowsAfterwards)
{
    // Unlike the listener in the test before, this one throws when the gems have already been
    // given. The sale must therefore be confirmed, or it would come again for goods the player
    // has.
    Orlamet::Messages::Subscribe(ChannelId::REWARDS_ACQUIRED,
                                 [](const RewardsAcquiredArgs&) { throw std::runtime_error("too late"); });
    Buy("gems_100");
    EXPECT_EQ(GemsBought(), 100);
    EXPECT_EQ(Unconfirmed(), 0);
}

TEST_F(StoreTest, OpensWhenTheConnectionComesBack)
{
    const auto setOffline = [](bool isOffline) {
        dynamic_cast<Engine::LocalOnlineServices&>(*Engine::Platform::Current().OnlineServices).IsFailing = isOffline;
    };
    // SetUp has already started the game online, so it is ended and begun again with the services
    // failing.
    Game.Quit();
    setOffline(true);
    Begin();
    const ShopProduct& gems = Product("gems_100");
    // Showing and trying to buy must both cope with a store that hasn't opened: the product is
    // unavailable and the attempt returns false.
    gems.ShowProduct("Test");
    EXPECT_FALSE(gems.Available());
    EXPECT_FALSE(gems.TryToPurchase(Purchases()));

    setOffline(false);
    // The connection check, and not a restart, has to bring the store up; the price text tells
    // when it has.
    Service<Orlamet::IInternetCheckService>().CheckConnection();
    Game.WaitUntil("the store should name its price", [&] { return gems.PriceString() == "$0.99"; });
    EXPECT_EQ(Game.Errors(), 0);
}

TEST_F(StoreTest, APurchaserInASceneConfirmsOnlyWhatItHasHandedOver)
{
    auto* empty = Engine::Content::MakeAsset<ShopProduct>("Empty"); // it has nothing that its action could give
    Engine::SetField(*empty, "m_ProductId", std::string("empty"));
    Engine::SetField(*empty, "m_ListPrice", Engine::Decimal(1));
    // The same action that works for gems_100, so the missing contents are what makes the handover
    // fail.
    Engine::SetField(*empty, "m_BuyAction", Product("gems_100").BuyAction());
    auto* products = Engine::Content::MakeAsset<PurchaserProducts>("Products");
    products->Products = {empty, &Product("gems_100")};

    ServiceContext context;
    // The purchaser made here gets the running game's own services, so the gems it gives are seen
    // by GemsBought.
    context.Services.Register({&Service<ISavePoint>(), &Service<IDeliveryService>(), &Service<IFirebaseDBService>(),
                               &Service<Orlamet::IInternetCheckService>()});
    Purchaser& purchaser = Engine::MakeObject("Purchaser").Add<Purchaser>();
    purchaser.ProductConfig = products;
    purchaser.Initialize(context);
    Game.WaitUntil("its store should open", [&] { return purchaser.IsInitialized(); });

    purchaser.BuyProductID("empty");
    Pay();
    // Paid for, but nothing was handed over, so the sale must stay open.
    EXPECT_EQ(Unconfirmed(), 1);
    purchaser.BuyProductAsync(*products->Products[1]).Forget();
    Pay();
    EXPECT_EQ(GemsBought(), 100);
    // Still the empty product's sale. Had the gems not been confirmed, this would be 2; had the
    // empty one been confirmed along with them, 0.
    EXPECT_EQ(Unconfirmed(), 1);
}

}
}
