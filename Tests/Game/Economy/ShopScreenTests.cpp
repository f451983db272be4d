/*
 * Plays the shop through its screens: taps on the Driver buy gold, cards, chests, gems, movement
 * and healing, and balances, texts and the LocalStore's books are then checked. SetUp leaves the
 * player in the open shop with equal riches of gold and gems, the base for the sums in the tests.
 * Goods may arrive in a ChestRewardPopup, which TakeTheGoods taps away before the next step.
 * Purchases with money pass through a PurchaseSheet, and the store's Mood and Delay steer how they
 * end.
 */
#include <gmock/gmock.h>

#include "Engine/Platform/Local/LocalStore.h"
#include "Engine/Platform/Platform.h"
#include "Engine/UI/ScrollArea.h"
#include "Game/Core/Beginning.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/CurrencySettings.h"
#include "Game/Core/ITutorialManager.h"
#include "Game/Economy/Shop/Products/InGameProducts.h"
#include "Game/Economy/Shop/Screens/CurrencyConfirmPopup.h"
#include "Game/Player/Healing/ArmyAutoHealService.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Utilities/Text/NumberTexts.h"
#include "Tests/Game/Playing.h"

namespace Vardun
{
namespace
{

/// A rich player of the third arena, who has pressed the plus of his gold.
class ShopScreenTest : public testing::Test
{
protected:
    // The balance of gold and of gems after SetUp. Buying 3,000 gold for 60 gems thus leaves
    // 103,000 and 99,940.
    static constexpr int Riches = 100'000;

    void SetUp() override
    {
        // Arena and money are set before the shop is opened, so it opens with both already in
        // place.
        Game.Start();
        Game.ArriveHome();
        Playing::ReachArena(3);
        Playing::MakeRich(Riches);
        Game.Tap("BattleScreen/TopBar/Counters/Gold/More");
        Game.WaitFor("ShopScreen");
        Game.Pass(1.0);
    }
    // Holds for refused and late purchases as well: they too have to end without an error counted
    // by the Driver.
    void TearDown() override { EXPECT_EQ(Game.Errors(), 0); }

    static int Gold() { return Playing::Currencies().Gold->Value(); }
    static int Gems() { return Playing::Currencies().Gems->Value(); }

    void ScrollTo(float height)
    {
        // The height is a share of the scroll range, not pixels. The tests use 1.0 before cards
        // and chests and 0.165 before gems.
        Game.Find<Engine::ScrollArea>("ShopScreen/List").SetNormalisedPosition({0.0f, height});
        Game.Step(2);
    }

    /// Taps on through whatever shows what was bought.
    void TakeTheGoods()
    {
        // The popup need not come at all. After a declined purchase the loop ends at once and the
        // check below still holds, so callers can use this for either outcome. The limit of 40
        // keeps a popup that won't close from hanging the test.
        Game.Pass(1.0);
        for (int taps = 0; taps < 40 && Game.Has("ChestRewardPopup"); taps++)
        {
            Game.Tap("ChestRewardPopup/Next");
            Game.Pass(1.0);
        }
        EXPECT_FALSE(Game.Has("ChestRewardPopup"));
    }

    /// A wounded stack, before its battle.
    std::shared_ptr<CardUnitStack> MeetTheHealers()
    {
        // Of the 2,000 units given, 1,900 are lost again, which makes the healing long enough for
        // the offer to appear. It returns with the offer on screen and the battle not yet begun;
        // callers read Missing() from the stack later.
        constexpr int Halberdiers = 1;
        Playing::ReachArena(5);
        const auto stack = Playing::GiveUnits(Halberdiers, 2000);
        Playing::LoseUnits(Halberdiers, 1900);
        Game.Tap("ShopScreen/Navigation/Battle");
        Game.Tap("Breath/Fight");
        Game.WaitFor("Healing/Offer");
        return stack;
    }
    // The cast is to a reference, so it throws if the platform runs with another kind of store.
    static Engine::LocalStore& Store() { return dynamic_cast<Engine::LocalStore&>(*Engine::Platform::Current().Store); }
    void SendForHealers()
    {
        // Doesn't wait for the result, because callers set a Mood or Delay beforehand and know
        // what to expect.
        Game.Tap("Healing/Offer");
        Game.Tap("PurchaseSheet/View/Frame/Content/Buttons/Buy");
    }

    Driver Game;
};

TEST_F(ShopScreenTest, SellsGoldCardsAndChests)
{
    Game.Tap("Gold/Row/GoldPurse");
    Game.Tap("Times/More");
    Game.Tap("Currency/Buy");
    TakeTheGoods();
    // Taken after the purse was paid, as the base for the card and the chest below.
    const int gold = Gold();
    const int gems = Gems();
    EXPECT_EQ(gold, Riches + 3000);
    EXPECT_EQ(gems, Riches - 60);

    ScrollTo(1.0f);
    Game.Tap("Cards/Row/Slot0");
    Game.Tap("Cards/Buy");
    TakeTheGoods();
    EXPECT_TRUE(Game.Has("Slot0/Sold"));
    // The card may be priced in gold or in gems, so the sum of both is compared: it falls
    // whichever was charged.
    EXPECT_LT(Gold() + Gems(), gold + gems);

    int chests = 0;
    // Subscribed before the purchase, so that a message sent during it is counted.
    Orlamet::Messages::Subscribe(ChannelId::CHEST_BOUGHT, [&](const auto&) { chests++; });
    Game.Tap("Chests/Row/Golden");
    Game.Tap("Chest/Buy");
    Game.WaitFor("ChestRewardPopup");
    TakeTheGoods();
    EXPECT_EQ(chests, 1);
    EXPECT_LT(Gems(), gems);
}

TEST_F(ShopScreenTest, KnowsTheLevelOfACardThatThePlayerOwns)
{
    constexpr int Level = 5;
    ScrollTo(1.0f);
    int rare = 0;
    for (const char* slot : {"Slot0", "Slot1", "Slot2", "Slot3"})
    {
        const std::string name = Game.Text(std::string("Cards/Row/") + slot + "/Card/Face/Name");
        SCOPED_TRACE(name);
        const auto& units = Playing::Service<IVardunUnitCardService>().GetAllCards();
        const auto unit = std::ranges::find(units, name, &UnitCard::Name);
        // A name that matches no unit card is passed over, since the level is given to units here.
        if (unit == units.end())
            continue;
        Playing::GiveUnits((*unit)->Id(), 1, Level);
        // The level on screen is raised by the rarity: with a rarity value of 3, level 5 is shown
        // as 7, and the shop names level 8 as the next. With a value of 1 it stays 5.
        const int shown = Level + (*unit)->Rarity()->Value - 1;
        rare += shown > Level;

        Game.Tap(std::string("Cards/Row/") + slot);
        Game.WaitFor("Cards/Owned");
        EXPECT_THAT(Game.Text("Cards/Owned"), testing::HasSubstr("Level " + std::to_string(shown + 1) + " needs"));
        Game.Tap("Cards/Slot");
        Game.WaitFor("CardInfoPopup");
        Game.Pass(1.0);
        EXPECT_THAT(Game.Text("CardInfoPopup/Frame/Content/Card/Face/Tier"), testing::HasSubstr(std::to_string(shown)));
        // The attributes are asked for with the unraised level 5, although the card shows the
        // raised one.
        EXPECT_EQ(Game.Text("Stats/Attack/Value"),
                  std::to_string(std::lround((*unit)->GetCardAttributes(Level).Attack)));
        // Closed from the top down: the card info was opened over the shop's detail popup.
        for (const char* popup : {"CardInfoPopup", "SchopItemDetailPopup"})
        {
            Game.Back();
            Game.WaitUntilGone(popup);
        }
    }
    // At least one card must have had a raised level, or the loop would have proved nothing about
    // rarity.
    EXPECT_GT(rare, 0);
}

TEST_F(ShopScreenTest, SellsNoKeyAfterTheLastDungeon)
{
    EXPECT_TRUE(Game.Has("Supplies/Row/Key"));
    Playing::FinishDungeons();
    // The shop is left and opened anew, so the test doesn't ask a shop that is already open to
    // drop its key.
    Game.Tap("ShopScreen/Navigation/Battle");
    Game.ArriveHome();
    Game.Tap("BattleScreen/TopBar/Counters/Gold/More");
    Game.WaitFor("ShopScreen");
    EXPECT_FALSE(Game.Has("Supplies/Row/Key"));
    // The books show that the supplies row is still there and that just the key has gone from it.
    EXPECT_TRUE(Game.Has("Supplies/Row/Books"));
}

TEST_F(ShopScreenTest, PaysForAVideoOnlyWhenItWasSeenToItsEnd)
{
    Game.Tap("Gold/Row/VideoTile");
    // Closed right after the start. The six seconds that follow would bring any late reward to
    // light before the gold is checked.
    Game.Tap("Video/View/Frame/Close");
    Game.Pass(6.0);
    EXPECT_EQ(Gold(), Riches);

    Game.Tap("Gold/Row/VideoTile");
    Game.Pass(6.0);
    TakeTheGoods();
    EXPECT_GT(Gold(), Riches);
}

TEST_F(ShopScreenTest, GemsComeFromTheStoreAndFromErrands)
{
    ScrollTo(0.165f);
    Game.Tap("Gems/Row/GemsHandful");
    Game.Tap("Buttons/Buy");
    Game.WaitUntil("the gems should come", [] { return Gems() > Riches; });
    TakeTheGoods();
    const int gems = Gems();

    Game.Tap("Gems/Row/OfferwallTile");
    Game.Tap("Anvil/Do");
    Game.Back();
    Game.Pass(1.0);
    Playing::Service<ITutorialManager>().CompleteTutorial(Beginning::EntryTutorial);
    Game.Tap("ShopScreen/Navigation/Battle");
    Game.WaitFor("OfferwallRewardPopup");
    Game.Tap("OfferwallRewardPopup/Frame/Close");
    Game.WaitUntilGone("OfferwallRewardPopup");
    // The balance has the three gems at once, while the counter still shows the old number. If the
    // handful brought 100, Gems() is 100,103 and the text stays at 100,100 until the 1.5 seconds
    // have passed.
    EXPECT_EQ(Gems(), gems + 3);
    const std::string counter = "BattleScreen/TopBar/Counters/Gems/Text";
    EXPECT_EQ(Game.Text(counter), Orlamet::WhiteSpaceFormat(gems)) << "it waits for the gems";
    Game.Pass(1.5);
    EXPECT_EQ(Game.Text(counter), Orlamet::WhiteSpaceFormat(gems + 3));
}

TEST_F(ShopScreenTest, TheStoreNamesItsPriceAndGivesOnceWhatIsPaid)
{
    // A sale delivered twice must give 100 gems, not 200. The declined case stands last, because
    // the check after the loop looks for the popup it leaves open.
    const std::pair<Engine::StoreMood, int> cases[] = {{Engine::StoreMood::DeliversTwice, 100},
                                                       {Engine::StoreMood::Declines, 0}};
    ScrollTo(0.165f);
    EXPECT_THAT(Game.Text("Gems/Row/GemsHandful"), testing::HasSubstr("0.99"));
    for (const auto& [mood, given] : cases)
    {
        Store().Mood = mood;
        const int gems = Gems();
        Game.Tap("Gems/Row/GemsHandful");
        Game.Tap("Buttons/Buy");
        TakeTheGoods();
        EXPECT_EQ(Gems(), gems + given);
    }
    EXPECT_TRUE(Game.Has("GenericVardunPopup"));
}

TEST_F(ShopScreenTest, WhoCannotPayIsLedToWhereThatIsSold)
{
    // Too few for the golden chest. The balance must still be 59 afterwards, so nothing is taken
    // in part.
    Playing::Currencies().Gems->SetValue(59);
    ScrollTo(1.0f);
    Game.Tap("Chests/Row/Golden");
    Game.Tap("Chest/Buy");
    Game.Pass(1.0);
    EXPECT_EQ(Gems(), 59);
    // There is no ScrollTo before this tap, unlike in the other gem tests: the refused purchase
    // itself should have led to the gems.
    Game.Tap("Gems/Row/GemsHandful");
    Game.WaitFor("PurchaseSheet/View");
}

TEST_F(ShopScreenTest, ThePlusOfMovementOffersARefill)
{
    const GameCurrency& movement = *Playing::Currencies().MapMovementPoints;
    movement.SetValue(10);
    Game.Tap("ShopScreen/Navigation/Battle");
    Game.Tap("BattleScreen/TopBar/Counters/Movement/More");
    Game.WaitFor("CurrencyConfirmPopup");
    Game.Pass(1.0);
    // Pressed on the popup object itself instead of by a tap on a path. The refill takes movement
    // from 10 to 60 for 5 gems, without a detour through the shop.
    Game.Find<CurrencyConfirmPopup>("CurrencyConfirmPopup").ConfirmButton->Press();
    Game.Pass(1.0);
    EXPECT_EQ(movement.Value(), 60);
    EXPECT_EQ(Gems(), Riches - 5);
    EXPECT_FALSE(Game.Has("ShopScreen"));
}

TEST_F(ShopScreenTest, AnArmyThatNeedsLongIsOfferedTheFieldHospital)
{
    const auto stack = MeetTheHealers();
    EXPECT_EQ(Game.Text("Healing/Offer/Price"), "$0.99");
    // The first attempt fails on purpose: after its popup is dismissed, the offer must still be
    // there for the second.
    Store().Mood = Engine::StoreMood::Declines;
    SendForHealers();
    Game.Tap("GenericVardunPopup/Frame/Content/Buttons/Ok");
    Game.WaitUntilGone("GenericVardunPopup");
    Store().Mood = Engine::StoreMood::Sells;
    SendForHealers();
    Game.WaitFor("Healing/AutoHeal");
    EXPECT_EQ(stack->Missing(), 0);
    EXPECT_FALSE(Game.Has("Healing/Offer"));
    // The declined attempt leaves no sale in the books, so the first entry is the one that was
    // paid.
    EXPECT_TRUE(Engine::LocalStore::ReadBooks().Sales.at(0).IsConfirmed);
}

TEST_F(ShopScreenTest, AFieldHospitalThatComesLateWaitsForTheEndOfTheBattle)
{
    constexpr int Archers = 2;
    Playing::GiveUnits(Archers, 5000); // or it would be over before
    const auto stack = MeetTheHealers();
    // Long enough for the battle to start before the delivery comes.
    Store().Delay = 8.0f;
    SendForHealers();
    Game.Tap("Healing/FightAnyway");
    Game.WaitFor("CombatScreen/Leave");
    Game.WaitUntil("the delivery", [] { return Playing::Service<IArmyAutoHeal>().IsAutoHealActive(); }, 1800);
    Game.Step(2);
    EXPECT_TRUE(Game.Has("CombatScreen/Leave"));
    // Of the 1,900 lost, more than 1,000 are still missing although auto heal is active, so the
    // delivery hasn't healed the stack in mid-battle.
    EXPECT_GT(stack->Missing(), 1000);
}

TEST_F(ShopScreenTest, TheSettingsAskForACode)
{
    Game.Tap("ShopScreen/TopBar/Settings");
    Game.Tap("Buttons/PromoCode");
    Game.Tap("PromoCodePopup/Frame/Content/Code");
    Game.Type("no such code");
    Game.Tap("PromoCodePopup/Frame/Content/Use");
    // The error label may exist while still empty, so its text is checked as well.
    Game.WaitUntil("it should be refused",
                   [this] { return Game.Has("Answer/Error") && Game.Text("Answer/Error") != ""; });
}

}
}
