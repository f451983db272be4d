/*
 * Plays through the shop that belongs to a running event and takes pennants. Arrive starts the
 * game and waits for the wished number of events, Open goes from screen to screen, Buy goes
 * through a tile's popup, and the tests then compare purse, belongings and tiles. Some move the
 * clock so that a second event begins or the first nears or passes its end; one reads the settings
 * alone. Where the date matters, the clock is set before Arrive, because that call starts the
 * game.
 */
#include "Game/Core/IGameStatsTrackingService.h"
#include "Game/Economy/Offers/ISpecialOffersAggregator.h"
#include "Game/Economy/Shop/Products/InGameProducts.h"
#include "Game/Economy/Shop/Screens/ShopScreen.h"
#include "Game/Economy/Shop/Widgets/CardPurchaseSlot.h"
#include "Game/Economy/Shop/Widgets/ShopVideoRewardPrefab.h"
#include "Game/Progress/Events/ITimedEventsSystem.h"
#include "Game/Progress/Events/TimedEventGameModeDefinition.h"
#include "Game/Progress/Events/TimedEventSetting.h"
#include "Tests/Engine/Fields.h"
#include "Tests/Game/Economy/RewardsTest.h"

using namespace Engine;
using namespace Vardun;

namespace
{

class EventShopTest : public RewardsTest
{
protected:
    // Applies to each test here without a line of its own. The base class is still alive at this
    // point, and the game with it.
    ~EventShopTest() override { EXPECT_EQ(Game.Errors(), 0); }

    static const GameCurrency& Pennants() { return *Content::Load<GameCurrency>("Settings/Currencies/Pennants"); }

    void Arrive(int arena, int events)
    {
        Begin();
        Game.ArriveHome();
        Playing::ReachArena(arena);
        // Asks for the exact number, so an event too many fails the wait just as one too few does.
        Game.WaitUntil(
            "the events should run",
            [&] { return std::ssize(Playing::Service<ITimedEventsSystem>().ActiveEvents()) == events; }, 3000);
        Game.Step(2);
    }

    void Open(const std::string& button, const std::string& screen)
    {
        Game.Tap(button);
        Game.WaitFor(screen);
        Game.Pass(0.8);
        EXPECT_THAT(Game.CutTexts(), testing::IsEmpty()) << screen;
    }

    // Does not tell whether the purchase went through: the popup also closes when the pennants do
    // not suffice, and a reward is collected only if one shows. Callers have to compare purse or
    // belongings themselves.
    void Buy(const std::string& tile, const std::string& kind)
    {
        Open(tile, "SchopItemDetailPopup");
        Game.Tap(kind + "/Buy");
        Game.WaitUntilGone("SchopItemDetailPopup");
        Game.Pass(0.5);
        if (Game.Has("ChestRewardPopup"))
            Collect();
    }
};

}

TEST_F(EventShopTest, HasTheShopsOfAllEvents)
{
    using Events = std::vector<const TimedEventSetting*>;
    const auto& shop = *Content::Template("Templates/Screens/ShopScreen")->Get<ShopScreen>();
    for (const TimedEventSetting* event : Content::LoadAll<TimedEventSetting>("Settings/Events"))
        if (const auto* mode = dynamic_cast<const IShopEventGameMode*>(event->GameDefinition);
            mode && !mode->EventShopSettings().empty())
            EXPECT_THAT(GetField<Events>(shop, "MarketEvents"), testing::Contains(event))
                << event->Name() << " is missing in Templates/Screens/ShopScreen";
}

TEST_F(EventShopTest, SellsForPennants)
{
    Arrive(3, 1);
    // The card offer, the books and the Iron chest cost 150 together. The 20 that remain are too
    // few for the two purchases tried after them, which must change nothing.
    Pennants().Add(170);
    int chestsBought = 0;
    Orlamet::Messages::Subscribe(ChannelId::CHEST_BOUGHT, [&](const InGameChestProduct&) { chestsBought++; });
    Open("BattleScreen/Navigation/Shop", "ShopScreen");
    Open("Market/Open", "EventShop");
    EXPECT_FALSE(Game.Has("ShopScreen/List") || Game.Has("FestivalCards"));

    // Read before buying, since the check afterwards needs the offer's card and count.
    const auto offer = Game.Find<CardPurchaseSlot>("Upper/Cards/Row/Slot1").Offer();
    const int copies = Owned()[offer->Card->Name()];
    Buy("Upper/Cards/Row/Slot1", "Cards");
    EXPECT_EQ(Owned()[offer->Card->Name()], copies + offer->Count);
    const TrackingStatistics& counted = Playing::Service<IGameStatsTrackingService>().GameStats();
    EXPECT_EQ(CountStatisticsHelper::Sum(counted.CardOffersBought), 0) << "only those of the shop count";
    Buy("Lower/Supplies/Row/Books", "Currency");
    EXPECT_EQ(Owned()["Books"], 2);
    Buy("Lower/Chests/Row/IronChest", "Chest");
    EXPECT_EQ(Pennants().Value(), 20);

    const Belongings owned = Owned();
    Buy("Upper/Cards/Row/Slot0", "Cards");
    Buy("Lower/Chests/Row/GoldenChest", "Chest");
    EXPECT_EQ(Owned(), owned);
    EXPECT_EQ(chestsBought, 1);
    EXPECT_EQ(Game.Text("Purse/Pennants/Text"), "20");

    // The video pays 20 pennants, from 20 to 40, and its tile then stays closed until the next
    // day.
    Game.Tap("Lower/Supplies/Row/VideoTile");
    Game.Pass(6.0);
    Collect();
    EXPECT_EQ(Pennants().Value(), 40);

    // Each visit stocks the shelves anew, and the next day brings other cards while he looks.
    Open("ShopScreen/Navigation/Battle", "BattleScreen");
    Open("BattleScreen/Navigation/Shop", "ShopScreen/List");
    Open("Market/Open", "EventShop");
    // Coming back must not put a second video tile beside the first.
    EXPECT_EQ(Game.Find("Lower/Supplies").GetAllBelow<ShopVideoRewardPrefab>().size(), 1u);
    EXPECT_TRUE(Game.Has("Upper/Cards/Row/Slot1/Sold") && Game.Has("Lower/Supplies/Row/VideoTile/Closed"));
    // More than 24 hours, so a new day has begun whatever the hour the test started at.
    Playing::PassTime(Game, TimeSpan::FromHours(25));
    EXPECT_FALSE(Game.Has("Upper/Cards/Row/Slot1/Sold") || Game.Has("Lower/Supplies/Row/VideoTile/Closed"));

    Open("ShopScreen/TopBar/Counters/Gold/More", "ShopScreen/List");
    EXPECT_FALSE(Game.Has("EventShop"));
}

TEST_F(EventShopTest, AFestivalAddsItsCardsOnceBesideTheWeeksEvent)
{
    // Two events run on this day; three days earlier, where the next test begins, only one does.
    Game.SetClock(DateTime(2027, 6, 15, 9));
    Arrive(4, 2);
    Pennants().Add(50);
    Open("BattleScreen/Navigation/Shop", "ShopScreen");
    Open("Market/Open", "EventShop");
    EXPECT_FALSE(Game.Has("FestivalChests"));
    Buy("FestivalCards/Row/Slot0", "Cards");
    EXPECT_GT(Owned()["Tundra Bear"], 0);
    // The two shelves keep their sales apart: slot 0 is sold among the festival's cards but still
    // on offer above.
    EXPECT_TRUE(Game.Has("FestivalCards/Row/Slot0/Sold"));
    EXPECT_FALSE(Game.Has("Upper/Cards/Row/Slot0/Sold"));
    Open("Market/Back", "ShopScreen/List");
}

TEST_F(EventShopTest, TakesInAnEventThatStartsWhileHeLooks)
{
    Game.SetClock(DateTime(2027, 6, 12, 9));
    Arrive(4, 1);
    Open("BattleScreen/Navigation/Shop", "ShopScreen");
    Open("Market/Open", "EventShop");
    EXPECT_FALSE(Game.Has("FestivalCards"));
    Playing::PassTime(Game, TimeSpan::FromDays(2));
    // The shop is not left during the wait: the new shelf has to appear in the open screen, and
    // its first tile has to hold an offer.
    Game.WaitUntil("the festival's cards should come", [&] { return Game.Has("FestivalCards/Row/Slot0"); }, 3000);
    EXPECT_NE(Game.Find<CardPurchaseSlot>("FestivalCards/Row/Slot0").Offer(), nullptr);
}

TEST_F(EventShopTest, OpensOverTheEventWithItsOfferAlone)
{
    Game.SetClock(DateTime(2027, 3, 16, 9));
    Arrive(2, 1);
    Playing::PassTime(Game, TimeSpan::FromDays(4)); // to the last day of the week's event
    Pennants().Add(60);
    auto& offers = Playing::Service<IVardunSpecialOffersAggregator>();
    for (int second = 0; second < 30; second++)
    {
        Game.Pass(1.0);
        // Closes what the passed days have brought up. Back is pressed only when one of these
        // shows, because with nothing open it would bring up a popup of its own.
        if (Game.Has("SpecialOfferPopup") || Game.Has("LeaderboardLeagueEndedPopup") || Game.Has("ChestRewardPopup"))
            Game.Back();
    }
    // With a single active offer, the list below could not show that the others stay out of it.
    ASSERT_GT(offers.GetActive().size(), 1u);
    std::vector<std::string> seen;
    // Both callbacks write to one list, so the comparison at the end also checks the order: shown
    // once, then closed.
    offers.OnSpecialOfferImpression.Add([&](auto& offer, auto& place) { seen.push_back(offer.Id() + " " + place); });
    offers.OnSpecialOfferImpressionClose.Add([&](auto& offer, auto&) { seen.push_back(offer.Id() + " closed"); });

    Open("Right/Event", "TimedEventPopup");
    Open("TimedEventPopup/Frame/Shop", "ShopPopup");
    Buy("Lower/Chests/Row/IronChest", "Chest");
    EXPECT_EQ(Pennants().Value(), 0);
    // Back takes away the shop alone; the event's popup beneath it stays.
    Game.Back();
    Game.Pass(0.5);
    EXPECT_TRUE(Game.Has("TimedEventPopup") && !Game.Has("ShopPopup"));
    EXPECT_THAT(seen, testing::ElementsAre("pennants EventShop", "pennants closed"));
}

TEST_F(EventShopTest, ShowsWhatIsBoughtWhenTheEventIsOver)
{
    Arrive(2, 1);
    Pennants().Add(60);
    // After eight days the event is over. The loop gives the popup that says so up to 60 seconds
    // to come and clears others out of the way.
    Playing::PassTime(Game, TimeSpan::FromDays(8));
    for (int second = 0; second < 60 && !Game.Has("TimedEventPopup/Frame/Ended"); second++)
    {
        Game.Pass(1.0);
        if (Game.Has("SpecialOfferPopup") || Game.Has("LeaderboardLeagueEndedPopup") || Game.Has("ChestRewardPopup"))
            Game.Back();
    }
    Open("TimedEventPopup/Frame/Shop", "ShopPopup");
    // Done without Buy, which would pass over a missing reward in silence. The pennants left from
    // the event can still be spent.
    Open("Lower/Chests/Row/IronChest", "SchopItemDetailPopup");
    Game.Tap("Chest/Buy");
    Collect();
    EXPECT_EQ(Pennants().Value(), 0);
    EXPECT_TRUE(Game.Has("ShopPopup"));
}

TEST_F(EventShopTest, IsClosedWithoutAnEvent)
{
    // No event runs in arena 1, so the shop must not show the way into an event shop.
    Arrive(1, 0);
    Open("BattleScreen/Navigation/Shop", "ShopScreen");
    EXPECT_FALSE(Game.Has("Market"));
}
