/*
 * Drives the map screen as a player does, with taps, Back and waiting, and checks what it shows,
 * which messages it sends and when it counts as left. The FirstMap tests make their own driver,
 * because they need the game before its first start, and so they count its errors themselves. The
 * others use a shared fixture with a small map whose objects are used by number. Map settings are
 * changed before the map is loaded, and messages are collected in local lists and strings that are
 * compared afterwards. Several tests pass exact stretches of game time, so their figures depend on
 * the timers of the screen.
 */
#include <future>

#include "Engine/Art/Studio.h"
#include "Engine/Content/Content.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Physics2D/Collider.h"
#include "Engine/Time/Deadline.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/ScrollArea.h"
#include "Game/Core/ITutorialManager.h"
#include "Game/Economy/Rewards/RewardMessages.h"
#include "Game/Home/Settings/CreditsPopup.h"
#include "Game/Map/MapMessages.h"
#include "Game/Map/Screens/InteractablesDetectorView.h"
#include "Game/Map/Screens/MapInstanceDetail.h"
#include "Game/Map/Screens/MapPortalPopup.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Tests/Game/Map/YardTest.h"
#include "Tests/Game/NewPlayer.h"

using namespace Engine;
using namespace Vardun;
using Orlamet::Messages;

using MapScreenTest = YardTest;

TEST(FirstMap, ANewPlayerBeginsThereAndCannotLeaveUntilHisCastleStands)
{
    Driver game;
    StartAsNewPlayer(game);
    EXPECT_EQ(Playing::Service<IMapService>().LoadedMapId(), 1);
    EXPECT_FALSE(game.Has("MapScreen/Back") || game.Has("MapScreen/Hud") || game.Has("MapScreen/Navigation"));
    // Back has to do nothing here; the half second gives a leaving time to show.
    game.Back();
    game.Pass(0.5);
    EXPECT_TRUE(game.Has("MapScreen"));

    // The first round only logs a won battle, and the game must still start on the map. The second
    // also completes the entry tutorial, and the start leads elsewhere.
    for (const bool isAtHome : {false, true})
    {
        if (isAtHome)
            Playing::Service<ITutorialManager>().CompleteTutorial(Beginning::EntryTutorial);
        Playing::Service<IBattleProgressService>().LogResult(true);
        game.Quit();
        game.Start();
        game.WaitUntilRunning();
        EXPECT_NE(game.Has("MapScreen"), isAtHome);
    }
    EXPECT_EQ(game.Errors(), 0);
}

TEST(FirstMap, ComesWholeAlsoWhenNoFrameHasTime)
{
    Driver game;
    Window::Open({}); // for its device
    Window::Close();
    Beginning::IsSkipped = false;
    // Spins until the deadline has passed and does not lift it, so that work which asks for time
    // left in the frame is told that there is none.
    Deadline::Begin();
    while (!Deadline::HasPassed())
        continue;
    game.Start();
    game.Step(20);
    EXPECT_FALSE(game.Has("LoadingScreen")) << "Its files are read a few in each frame.";

    bool hasWaited = false;
    const auto isShown = [&] {
        // Notes whether drawing work was ever still open. Without one such moment the test would
        // pass without having tried the slow case.
        hasWaited |= !Studio::Collect();
        return game.Has("MapScreen") && Playing::Service<IMapService>().LoadedMap()->MapCamera().IsOn();
    };
    game.WaitUntil("the map should be shown", isShown, 1'000'000);
    EXPECT_TRUE(hasWaited);
    EXPECT_FALSE(Studio::IsBusy());
    EXPECT_EQ(game.Errors(), 0);
}

TEST_F(MapScreenTest, ItsBarsStandStillFromTheFirstFrameOn)
{
    Playing::ReachArena(1);
    // Takes the navigation's scale and the bottom bar's height. The pairs are compared exactly, so
    // even the start of a sliding animation would be noticed.
    const auto stand = [this] {
        const auto& bottom = dynamic_cast<UIPlace&>(Game.Find("Hud/Bottom").GetPlace());
        return std::pair(Game.Find("MapScreen/Navigation").GetPlace().LocalScale().x, bottom.AnchoredPosition().y);
    };
    // The third round shows that the hidden bar of the second leaves nothing behind on the screen.
    for (const bool hasNavigation : {true, false, true})
    {
        Screens().Show(MapScreen::ID, {.MapSetup = MapLoadSetup{}, .Navigation = hasNavigation});
        Game.WaitFor("MapScreen");
        const auto first = stand();
        EXPECT_EQ(first.first, hasNavigation ? 1.0f : 0.0f);
        Game.Pass(0.5);
        EXPECT_EQ(first, stand());
        Screens().Close(MapScreen::ID);
        Game.WaitUntilGone("MapScreen");
    }
}

TEST_F(MapScreenTest, ThePlayerLeavesOnceAndAPopupIsNoLeaving)
{
    std::string told;
    Messages::Subscribe(ChannelId::Map::MAP_ENTER, [&](int map) { told += Format("enter {0}, ", map); });
    Messages::Subscribe(ChannelId::Map::MAP_LEFT, [&](int map) { told += Format("left {0}, ", map); });
    Enter({.MapSetup = MapLoadSetup{}, .OnMapLeft = [&] { told += "called, "; }});
    MapScreen& screen = *Screens().GetOnStack<MapScreen>(true);
    const Task<> leaving = screen.WaitForMapLeave();
    Screens().Show(CreditsPopup::ID);
    Game.Tap("CreditsPopup/Frame/Close");
    Game.Pass(0.5);
    EXPECT_FALSE(leaving.IsDone());
    Game.Tap("MapScreen/Back");
    // Leaves a second time while the first leaving is under way; the callback and the message may
    // still come only once.
    screen.Leave();
    Game.Pass(0.5);
    EXPECT_TRUE(leaving.IsDone());
    EXPECT_FALSE(World().Active());
    // The caller's callback runs before the message goes out. The exchange empties the record for
    // the next part.
    EXPECT_EQ(std::exchange(told, {}), "enter 1, called, left 1, ");

    Playing::ReachArena(1);
    Screens().Show(MapScreen::ID, {.MapSetup = MapLoadSetup{}, .BackButton = false});
    Game.WaitFor("MapScreen/Navigation");
    Game.Pass(0.5);
    EXPECT_TRUE(World().Active());
    Game.Tap("MapScreen/Navigation/Battle");
    Game.Pass(0.5);
    EXPECT_EQ(std::exchange(told, {}), "left 1, ") << "the loaded map is not loaded again";

    // A scene that does not exist makes the load fail. Whoever waits for the leaving must then be
    // let go at once, as no map is there to be left.
    Settings(2).SceneName = "Nowhere";
    Enter({.MapSetup = MapLoadSetup{.MapId = 2}});
    ExpectedErrors = 2; // the content's and the screen holder's
    EXPECT_TRUE(screen.WaitForMapLeave().IsDone());
    Enter();
    EXPECT_FALSE(Game.Has("MapScreen/Loading"));
    // The failed map sent neither message, and map 1 had to be loaded anew, which is why it is
    // entered again here.
    EXPECT_EQ(told, "enter 1, ");
}

TEST_F(MapScreenTest, ChestsEarnedOnALandThatIsGoneAreHandedOverOnce)
{
    Enter();
    for (const int id : {1, 2, 4})
        Use(id);
    ASSERT_TRUE(Maps().ClaimProgressReward(0)); // of the two that he has reached
    std::vector<int> gold;
    int chests = 0;
    // Each round kills the game, starts it with the changed land and notes the gold before
    // loading. The first load hands over the chest left from the old land, so the second reading
    // is higher; the third must equal it.
    for (int start = 0; start < 3; start++)
    {
        // A frame has to pass before the kill for the last changes to reach the disk.
        Game.Step();
        Game.Kill();
        Begin();
        Settings(1).Land = 2;
        gold.push_back(Playing::Currencies().Gold->Value());
        if (start == 2)
            break;
        Messages::Subscribe(ChannelId::REWARDS_ACQUIRED, [&](const RewardsAcquiredArgs&) { chests++; });
        const Task<> loading = Maps().LoadMap({.MapId = 1});
        Game.WaitUntil("the old land's chest", [&] { return chests == 1; });
    }
    EXPECT_EQ(chests, 1);
    EXPECT_LT(gold[0], gold[1]);
    EXPECT_EQ(gold[1], gold[2]);

    Enter();
    EXPECT_THAT(Game.Text("GenericVardunPopup"), testing::HasSubstr("this land has changed"));
    EXPECT_EQ(State().Progress(), 0.0f);
}

TEST_F(MapScreenTest, ProgressOffersItsChestsTheLastFirst)
{
    std::vector<int> chests;
    Messages::Subscribe(ChannelId::REWARDS_ACQUIRED, [&](const RewardsAcquiredArgs& rewards) {
        EXPECT_EQ(rewards.SourceName, "Map_Progress");
        chests.push_back(rewards.SourceId);
    });
    int opened = 0;
    Messages::Subscribe(ChannelId::CHEST_OPENED, [&](const RewardChest&) { opened++; });
    Enter();
    EXPECT_FALSE(Game.Has("Checkpoints/Fourth") || Game.Has("Progress/Reached"));
    // Reward 0 is not reached yet, and 3 and -1 lie outside the three checkpoints; a claim of them
    // is refused without harm to the later ones.
    EXPECT_FALSE(Maps().ClaimProgressReward(0) || Maps().ClaimProgressReward(3) || Maps().ClaimProgressReward(-1));
    EXPECT_TRUE(Game.Has("Interactales/Treasure_2"));
    // Three of the four objects that count make 75 %, which is past two checkpoints.
    for (const int id : {1, 2, 4})
        Use(id);
    EXPECT_EQ(Game.Text("Progress/Title/Percent"), "75 %");
    Game.Step();
    EXPECT_FALSE(Game.Has("Interactales/Treasure_2"));

    // Sends the figure walking, so that the claim has a movement to stop.
    TapAt({2.5f, 5.5f});
    Game.Tap("Progress/Reached/Claim");
    EXPECT_EQ(Game.Find<IWorldMapMovement>("Figure").Velocity(), glm::vec2(0.0f)) << "no fight opens over the rewards";
    // The button took reward 1, the higher of the two. It cannot be had twice, and reward 0 is
    // still open afterwards.
    EXPECT_THAT(State().ProgressRewardsClaimed, testing::ElementsAre(1));
    EXPECT_FALSE(Maps().ClaimProgressReward(1));
    EXPECT_TRUE(Maps().ClaimProgressReward(0));
    EXPECT_EQ(chests.size(), 2u);
    EXPECT_EQ(opened, 2);
}

TEST_F(MapScreenTest, ANoticeWaitsForItsSheet)
{
    Enter();
    std::promise<Pixels> late;
    const auto customer = std::make_shared<int>();
    Deadline::Begin();
    // The work blocks until the promise is kept, so the studio has an order that stays unfinished
    // for as long as the test likes. The promise is captured by reference and must outlive that
    // work.
    Studio::Order(customer, [&late] { return late.get_future().get(); }, [](const Pixels&) {});
    Studio::Collect();
    Messages::Publish(ChannelId::Map::SHOW_INFO_DIALOG, MapInfoDialogArgs::Create("Gate", "Shut"));
    Game.Pass(0.5);
    EXPECT_EQ(Game.Find<FadeGroup>("MapScreen/Info").Alpha(), 0.0f);
    // Has to be reached even if the check above fails, or the work would not get its pixels; hence
    // EXPECT and not ASSERT there.
    late.set_value({});
    Deadline::Lift();
    Game.Pass(0.1);
    EXPECT_EQ(Game.Find<FadeGroup>("MapScreen/Info").Alpha(), 1.0f);
}

TEST_F(MapScreenTest, ANewerNoticeIsNotHiddenByAnOlderOne)
{
    Enter();
    Messages::Publish(ChannelId::Map::SHOW_INFO_DIALOG, MapInfoDialogArgs::Create("Gate", "Shut"));
    Game.Pass(7.0);
    Messages::Publish(ChannelId::Map::SHOW_INFO_DIALOG, MapInfoDialogArgs::Create("Well", "Dry"));
    Use(1);
    Game.Pass(0.7);
    Use(2);
    Game.Pass(0.7);
    // The first notice is now 8.4 seconds old and the second 1.4. The timer of the first must not
    // close the second, which is gone once it is 8.4 seconds old itself.
    EXPECT_EQ(Game.Text("MapScreen/Info"), "Well Dry");
    // The later pickup takes the place of the earlier one, though both fall within 1.4 seconds.
    EXPECT_EQ(Game.Text("MapScreen/Pickup"), "+20");
    Game.Pass(7.0);
    EXPECT_FALSE(Game.Has("MapScreen/Info") || Game.Has("MapScreen/Pickup"));

    Engine::Json::ReadInto(R"({"BuildingIcons": []})", Game.Find<InteractablesDetectorView>("Hud/Detector"));
    Game.Tap("Tools/Detect");
    EXPECT_TRUE(Game.Has("Targets/Fifth/OnScreen")) << "the lookout is pointed at, also without an icon";
    Game.Pass(7.0);
    EXPECT_FALSE(Game.Has("Targets/Fifth"));
}

TEST_F(MapScreenTest, APortalOpensTheMapThatItLeadsTo)
{
    Settings(2).IsMovementRestricted = true;
    Enter();
    Game.Tap("Travel/Realms");
    Game.Tap("Realms/DeepRoads");
    Game.Pass(0.5);
    // A tap on a locked realm leads nowhere; the popup stays and still marks the current one.
    EXPECT_TRUE(Game.Has("DeepRoads/Locked/Shown") && Game.Has("KingsgateVale/Current/Shown"));
    Game.Tap("MapPortalPopup/Frame/Close");
    Game.WaitUntilGone("MapPortalPopup");

    // Opened with a map's number, the popup shows that map as new, and the same tap now travels.
    Screens().Show(MapPortalPopup::ID, 2);
    Game.WaitFor("DeepRoads/New/Shown");
    Game.Tap("Realms/DeepRoads");
    Game.WaitUntilGone("MapPortalPopup");
    EXPECT_EQ(Screens().GetOnStack<MapScreen>(true)->CurrentMap(), 2);
    EXPECT_TRUE(World().Active());
    EXPECT_TRUE(Game.Has("Hud/Bottom/Movement/Bar")) << "steps have a price from here on";

    auto& panel = MakeObject("Rows").Add<MapInstancePanel>();
    panel.Prefab = Content::Template("Map/Screens/MapRow")->Get<MapInstanceDetail>();
    // Clears the map that has been played, so that both rows begin at 0 %. A number without a row
    // gives null.
    Finish(Maps().ClearMap(1));
    panel.Create(Maps().GetMaps());
    EXPECT_EQ(panel.GetInstance(1)->Owner().Child("PercentageLabel")->Get<Label>()->Text(), "0 %");
    EXPECT_EQ(panel.GetInstance(2)->Owner().Child("PercentageLabel")->Get<Label>()->Text(), "0 %");
    EXPECT_EQ(panel.GetInstance(777), nullptr);
}

TEST_F(MapScreenTest, TheRealmsScrollToTheCurrentMapIfThereIsOne)
{
    // The second of waiting lets the strip come to rest before its position is read.
    const auto scrolled = [&] {
        Screens().Show(MapPortalPopup::ID, -1);
        Game.Pass(1.0);
        const float position = Game.Find<ScrollArea>("Strip").NormalisedPosition().x;
        Game.Back();
        Game.WaitUntilGone("MapPortalPopup");
        return position;
    };
    EXPECT_EQ(scrolled(), 0.0f);
    Settings(6).SceneName = "Yard";
    Json::ReadInto(R"({"m_InteractableSettings": ""})", Settings(6));
    Enter({.MapSetup = MapLoadSetup{.MapId = 6}});
    // Eleven maps leave ten steps between the ends, and the sixth is five steps in: 5 / 10 = 0.5.
    EXPECT_NEAR(scrolled(), 0.5f, 0.001f) << "the sixth of eleven";

    Settings(101).Hidden = false;
    scrolled();
    ExpectedErrors = 1; // a map more than there are views
}

TEST_F(MapScreenTest, AHundredLoadsLeaveNothingBehind)
{
    const auto census = [] {
        return std::tuple(Scenes::All().size(), Scenes::AllOf<Component>().size(), Collider::All().size());
    };
    const auto visit = [&] {
        Finish(Maps().LoadMap({.MapId = 1}));
        TapAt({12.5f, 2.5f}); // the walk is cut short
        Game.Step(2);
    };
    Enter();
    // Two visits come before the count, so that what is made once and then kept is not taken for a
    // leak.
    visit();
    visit();
    const auto before = census();
    const int waiting = Tasks::Waiting();
    for (int load = 0; load < 100; load++)
    {
        // Puts the figure back to the start, so that each tap begins a real walk for the next load
        // to interrupt.
        World().PlayerTransform().SetPosition({2.5f, 2.5f, 0.0f});
        visit();
    }
    EXPECT_EQ(census(), before);
    // Waiting tasks may become fewer as old ones end, but a hundred loads must not add to them.
    EXPECT_LE(Tasks::Waiting(), waiting);
}
