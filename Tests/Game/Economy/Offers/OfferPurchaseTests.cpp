/*
 * Checks special offers from their appearance in a popup or in the shop to the end of a purchase,
 * including refused, late, doubled and interrupted ones. The fixture writes the offers' events
 * into one string, so a test can compare their order as well as their number. Purchases go through
 * the sheet of the local store, whose Mood and Delay decide how and when it answers. The tests
 * then hold three things against each other: what the player owns, which offers are still running
 * and what was paid.
 */
#include "Game/Economy/Offers/Screens/SpecialOfferPanels.h"
#include "Game/Economy/Shop/Products/ShopProduct.h"
#include "Game/Economy/Shop/Screens/ShopScreen.h"
#include "Game/Economy/Shop/Store/IPurchaser.h"
#include "Game/Economy/Shop/Store/IVardunShopDataService.h"
#include "Game/Economy/Shop/Store/PurchaseTierService.h"
#include "Game/Map/Dungeons/DungeonClass.h"
#include "Tests/Game/Economy/Offers/OffersTest.h"

namespace Vardun
{
namespace
{

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;

class OfferPurchaseTest : public OffersTest
{
protected:
    void SetUp() override
    {
        OffersTest::SetUp();
        Playing::ReachArena(1);
        // These handlers belong to the run that SetUp has started. Tests compare Told before any
        // restart, never after one.
        Offers().OnSpecialOfferImpression.Add([this](auto&, auto& place) { Told += "seen in " + place + ", "; });
        Offers().OnSpecialOfferPurchase.Add([this](auto&, auto&) { Told += "tried, "; });
        Offers().OnSpecialOfferResult.Add([this](auto&, bool is, auto&) { Told += is ? "bought, " : "failed, "; });
        Offers().OnSpecialOfferImpressionClose.Add([this](auto&, auto&) { Told += "closed, "; });
    }
    /// While somebody is there to be told that an open shop closes.
    ~OfferPurchaseTest() override { Game.Quit(); }

    // Leaving a silver dungeon is what makes the locksmith's offer due, and Schedule lets it
    // begin.
    static void OfferKeys()
    {
        Orlamet::Messages::Publish(ChannelId::Dungeons::DUNGEON_ENTRY_LEFT, 1, DungeonClass::Silver);
        Schedule();
    }
    static int Keys() { return Owned()["Keys"]; }

    /// Offers that come there do not pop up.
    void GoToShop()
    {
        Screens().Show(ShopScreen::ID);
        Game.Pass(0.5);
    }
    // Leaves for the cards and comes back. Tests use it when an offer began while the shop was
    // already open and should now be found there.
    void EnterShopAgain()
    {
        Game.Tap("ShopScreen/Navigation/Cards");
        Game.Tap("CardManagmentScreen/Navigation/Shop");
        Game.Pass(0.5);
    }
    // Waits until the sheet has gone, which says only that the question is answered. With a Delay
    // set, the goods may come much later.
    void Answer(const std::string& button)
    {
        Game.WaitFor("PurchaseSheet/View");
        Game.Tap("PurchaseSheet/View/Frame/Content/Buttons/" + button);
        Game.WaitUntilGone("PurchaseSheet/View");
    }
    void Buy(const std::string& button)
    {
        Game.Tap(button);
        Answer("Buy");
    }

    std::string Told;
};

// Three tries with three endings: cancelling fails without a failure message, a refusal shows one,
// and the third is delivered twice by the store but must count once. The restart at the end must
// not deliver anything again.
TEST_F(OfferPurchaseTest, AnOfferByTierIsSoldInItsPopupAtTheThirdTry)
{
    Orlamet::Messages::Publish(ChannelId::SCORE_EARNED, 90);
    Game.WaitFor("SpecialOfferPopup");
    EXPECT_EQ(Game.Text("VictorsShare/Goods/Buy"), "$2.99");
    const Belongings before = Owned();

    Game.Tap("VictorsShare/Goods/Buy");
    Answer("Cancel");
    EXPECT_FALSE(Game.Has("Offer/Failure"));
    Store().Mood = Engine::StoreMood::Declines;
    Buy("VictorsShare/Goods/Buy");
    Game.WaitFor("Offer/Failure");
    EXPECT_EQ(Owned(), before);

    Store().Mood = Engine::StoreMood::DeliversTwice;
    Buy("VictorsShare/Goods/Buy");
    Collect();
    Game.Step(2);
    EXPECT_FALSE(Game.Has("SpecialOfferPopup"));
    EXPECT_EQ(Told, "seen in OfferPopup, tried, failed, tried, failed, tried, bought, closed, ");
    EXPECT_EQ(Gems().Value(), before.at("Gems") + 380 + 3) << "with those of the chest";
    EXPECT_GE(Owned()["Banner Rider"], 12);
    EXPECT_EQ(Playing::Service<IVardunShopDataService>().Data().Purchases, 1);

    const Belongings after = Owned();
    Restart();
    Game.Pass(1.0);
    EXPECT_EQ(Owned(), after);
    EXPECT_THAT(Running(), IsEmpty());
    EXPECT_THAT(Paid(), ElementsAre("victors_share_2"));
}

TEST_F(OfferPurchaseTest, AChestInAPopupIsOneOfTheHighestArenaAsInTheShop)
{
    // Reaches arena 12 and returns to 1, so the highest arena differs from the current one. The
    // amount of gold then tells which of the two the chest was made for.
    Playing::ReachArena(12);
    Playing::ReachArena(1);
    Orlamet::Messages::Publish(ChannelId::SCORE_EARNED, 90);
    Game.WaitFor("SpecialOfferPopup");
    const int gold = Gold().Value();
    Buy("VictorsShare/Goods/Buy");
    Collect();
    EXPECT_GE(Gold().Value(), gold + 2000) << "the first arena's chest has 300 at most";
}

// Restarts after 0, 4, 8 and so on up to 24 frames from the tap on Buy, so some rounds end before
// the payment and some after it. In each round, either the sale is paid, the keys are there and
// the offer is gone, or none of this holds.
TEST_F(OfferPurchaseTest, WhatIsPaidInThePopupIsGivenOnceWhereverTheGameIsKilled)
{
    Store().Delay = 0.05f;
    for (int frames = 0; frames <= 24; frames += 4)
    {
        const std::size_t paidBefore = Paid().size();
        OfferKeys();
        Game.WaitFor("SpecialOfferPopup");
        Game.Tap("Locksmith/Shelves/First/Buy");
        Game.WaitFor("PurchaseSheet/View");
        Game.Tap("PurchaseSheet/View/Frame/Content/Buttons/Buy");
        Game.Step(frames);
        Restart();
        // Set again because the store of the new run does not keep the delay reliably for the next
        // round.
        Store().Delay = 0.05f;
        Game.Pass(1.0);
        if (Game.Has("ChestRewardPopup"))
            Collect();
        // Six keys for each sale over all rounds so far: after three paid rounds there must be 18.
        ASSERT_EQ(Keys(), 6 * static_cast<int>(Paid().size())) << frames;
        ISpecialOffer* offer = FindOffer(Offers().GetActive(), "locksmith");
        ASSERT_EQ(offer == nullptr, Paid().size() > paidBefore) << frames;
        if (offer)
            Offers().OfferBought(*offer); // so that it pops up again
    }
    // Guards against a test that proves nothing: at least four of the seven rounds must really
    // have been paid.
    EXPECT_GE(Paid().size(), 4u);
}

TEST_F(OfferPurchaseTest, NoOfferComesByItselfWhileAPurchaseIsOnItsWay)
{
    GoToShop();
    OfferKeys();
    EnterShopAgain();
    // Three seconds are longer than the two spent at home, so the purchase is still open when the
    // test first looks for a popup.
    Store().Delay = 3.0f;
    Buy("Locksmith/Shelves/First/Buy");
    const auto waitAtHome = [&] {
        Game.Tap("ShopScreen/Navigation/Battle");
        Game.Pass(2.0);
        EXPECT_FALSE(Game.Has("SpecialOfferPopup"));
        Collect();
    };
    waitAtHome();
    Game.Pass(1.0);
    EXPECT_FALSE(Game.Has("SpecialOfferPopup"));
    EXPECT_EQ(Keys(), 6);

    GoToShop();
    OfferKeys();
    // This time the purchase is not the offer's own. The offer stays unsold and has to pop up once
    // the gems are collected.
    Playing::Service<IPurchaser>().BuyProductID("gems_100");
    Answer("Buy");
    waitAtHome();
    Game.WaitFor("SpecialOfferPopup");
}

TEST_F(OfferPurchaseTest, ASilentStoreHoldsBackNoReward)
{
    Store().Delay = 30.0f;
    OfferKeys();
    Game.WaitFor("SpecialOfferPopup");
    Buy("Locksmith/Shelves/First/Buy");
    // A tap on another shelf while the first purchase is open. Told has a single "tried" at the
    // end, so it starts nothing.
    Game.Tap("Locksmith/Shelves/Second/Buy");
    Game.Tap("SpecialOfferPopup/Frame/Close");
    // A reward from elsewhere must be shown although the store has not answered yet. The keys come
    // only after the longer wait below, when the popup is long closed.
    AnnounceGold(5);
    Collect();
    EXPECT_EQ(Keys(), 0);

    Game.Pass(25.0);
    Collect();
    EXPECT_EQ(Keys(), 6);
    EXPECT_THAT(Running(), IsEmpty());
    EXPECT_EQ(Told, "seen in OfferPopup, tried, closed, bought, ");
}

TEST_F(OfferPurchaseTest, AnOpenOfferClosesWhenItIsBoughtOrOver)
{
    OfferKeys();
    Game.WaitFor("SpecialOfferPopup");
    Playing::Service<IPurchaser>().GetProduct("keys_6")->ProcessPurchase(); // one of an earlier run
    Collect();
    EXPECT_FALSE(Game.Has("SpecialOfferPopup"));

    OfferKeys();
    Game.WaitFor("SpecialOfferPopup");
    // Just past the end of the offer, which is still running after 2.9 days in another test here.
    Playing::PassTime(Game, Engine::TimeSpan::FromDays(3.01));
    Game.WaitUntilGone("SpecialOfferPopup", 60);
}

TEST_F(OfferPurchaseTest, WhatIsDeliveredAtTheNextStartIsBoughtFromItsOffer)
{
    GoToShop();
    PassDays(5.1);
    EnterShopAgain();
    // The store takes longer than this run lasts, so the restart finds a sale that is paid but not
    // delivered. It must give the books and also mark that product as bought in the stall.
    Store().Delay = 60.0f;
    Buy("Stall/Shelves/Third/Buy");
    EXPECT_EQ(Owned()["Books"], 0);

    Restart();
    Game.Pass(1.0);
    EXPECT_EQ(Owned()["Books"], 30);
    const auto* stall = dynamic_cast<IMultipleProductsSpecialOffer*>(FindOffer(Offers().GetActive(), "stall"));
    ASSERT_TRUE(stall);
    EXPECT_THAT(stall->BoughtProducts(), ElementsAre("stall_books"));
}

// The product alone does not tell which offer was used, as both sell the same keys. The purchase
// has to end the one whose button was pressed and leave the other running.
TEST_F(OfferPurchaseTest, OfTwoOffersWithOneProductAPurchaseEndsOnlyItsOwn)
{
    GoToShop();
    OfferKeys();
    Playing::ReachArena(4);
    PassDays(2.9); // to Friday
    ASSERT_THAT(Running(), testing::IsSupersetOf({"locksmith", "friday_keys"}));
    EnterShopAgain();
    Game.Find<Engine::Button>("FridayKeys/Shelves/First/Buy").Press();
    Answer("Buy");
    Collect();
    EXPECT_THAT(Running(), Contains("locksmith"));
    EXPECT_THAT(Running(), Not(Contains("friday_keys")));
}

// Left alone, the popup is still there after 44 seconds and then closes by itself, which costs one
// tier point. After a restart it comes once more on the way home, and closing it then ends its
// visits for that run.
TEST_F(OfferPurchaseTest, AnUnansweredPopupGoesAndComesOnceMoreAtTheNextStart)
{
    const int points = Playing::Service<IPurchaseTierService>().GetPoints();
    OfferKeys();
    Game.Pass(44.0);
    EXPECT_TRUE(Game.Has("SpecialOfferPopup"));
    Game.WaitUntilGone("SpecialOfferPopup", 180);
    EXPECT_EQ(Playing::Service<IPurchaseTierService>().GetPoints(), points - 1);
    Game.Pass(1.0);
    EXPECT_FALSE(Game.Has("SpecialOfferPopup")) << "its going is no arrival at home that brings it back";

    Restart();
    GoToShop();
    Game.Tap("ShopScreen/Navigation/Battle");
    Game.Tap("SpecialOfferPopup/Frame/Close");
    GoToShop();
    Game.Tap("ShopScreen/Navigation/Battle");
    Game.Pass(1.0);
    EXPECT_FALSE(Game.Has("SpecialOfferPopup"));
}

TEST_F(OfferPurchaseTest, WhatRunsOutWhileHeLooksLeavesTheShop)
{
    GoToShop();
    OfferKeys();
    EnterShopAgain();
    EXPECT_TRUE(Game.Has("Poster/Offers"));
    // What was told on entering the shop is dropped, so that only the closing remains to be
    // compared.
    Told.clear();
    Playing::PassTime(Game, Engine::TimeSpan::FromDays(3.01));
    Game.Step(2);
    EXPECT_FALSE(Game.Has("Poster/Offers"));
    EXPECT_EQ(Told, "closed, ");
}

TEST_F(OfferPurchaseTest, TheStallSellsEachProductOnceAndHasThemAllWhenItComesAgain)
{
    GoToShop();
    PassDays(5.1);
    EnterShopAgain();
    const int gold = Gold().Value();
    Store().Delay = 1.0f;
    Buy("Stall/Shelves/First/Buy");
    // Must not buy anything: the books appear last in Paid, after the materials, and the player
    // ends with 30 of them, from one sale.
    Game.Tap("Stall/Shelves/Third/Buy"); // while the store takes its time
    Collect();
    EXPECT_EQ(Gold().Value(), gold + 18'000);

    Restart();
    Game.Tap("LeaderboardLeagueEndedPopup/Frame/Content/Claim");
    Game.WaitUntilGone("LeaderboardLeagueEndedPopup");
    GoToShop();
    EXPECT_EQ(Game.Text("Stall/Shelves/First/Buy"), "Bought");
    // Presses the button marked as bought. Paid lists the gold once at the end, so this sells
    // nothing.
    Game.Find<Engine::Button>("Stall/Shelves/First/Buy").Press();
    for (const char* shelf : {"Stall/Shelves/Second/Buy", "Stall/Shelves/Third/Buy"})
    {
        // Checked before each of the two remaining sales: the stall stays until its last product
        // is sold, and only then leaves.
        EXPECT_THAT(Running(), Contains("stall"));
        Buy(shelf);
        Collect();
        EnterShopAgain();
    }
    EXPECT_THAT(Running(), Not(Contains("stall")));
    EXPECT_THAT(Paid(), ElementsAre("stall_gold", "stall_materials", "stall_books"));
    EXPECT_EQ(Owned()["Books"], 30);

    PassDays(14.1);
    EnterShopAgain();
    EXPECT_EQ(Game.Text("Stall/Shelves/First/Buy"), "$1.99");
}

TEST_F(OfferPurchaseTest, TheShopTurnsToASingleOfferAndSellsItWhenThePurchaserIsFree)
{
    GoToShop();
    Playing::ReachArena(2);
    OfferKeys();
    PassDays(2.1);
    EnterShopAgain();
    Game.Tap("Poster/Offers/Next");
    Game.Pass(1.0);

    Store().Delay = 1.0f;
    // Keeps the purchaser busy with gems, so that the offer's own purchase is refused at once. The
    // later try, after Collect, must work.
    Playing::Service<IPurchaser>().BuyProductID("gems_550");
    Answer("Buy");
    Told.clear();
    Game.Tap("RecruitsKit/Goods/Buy");
    EXPECT_EQ(Told, "tried, failed, ");
    Collect();

    const int wardens = Owned()["Gate Warden"];
    Told.clear();
    Buy("RecruitsKit/Goods/Buy");
    Collect();
    EXPECT_EQ(Told, "tried, bought, closed, ");
    EXPECT_EQ(Owned()["Gate Warden"], wardens + 13);
    EXPECT_THAT(Running(), ElementsAre("locksmith"));
    EXPECT_FALSE(Game.Has("RecruitsKit"));

    // The locksmith's offer is the last one left. With the 2.1 days from before, 3.1 have now
    // passed, which is more than it lasts, so the panel has nothing to show.
    PassDays(1.0);
    EnterShopAgain();
    EXPECT_FALSE(Game.Has("Poster/Offers")) << "the refused tap has not frozen the panel";
    EXPECT_THAT(Paid(), ElementsAre("gems_550", "recruits_kit"));
}

}
}
