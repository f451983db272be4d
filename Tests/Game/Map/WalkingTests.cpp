#include "Engine/Drawing/SpriteView.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Platform/Local/LocalAppCatalogue.h"
#include "Engine/Platform/Platform.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Economy/Rewards/IVardunRewardService.h"
#include "Game/Map/Walking/PlayerMapNavigation.h"
#include "Game/Map/World/CameraControl.h"
#include "Game/Map/World/InteractableCuller.h"
#include "Tests/Game/Map/YardTest.h"

using namespace Engine;
using namespace Vardun;

namespace
{

class WalkingTest : public YardTest
{
protected:
    void EnterRestricted(int points)
    {
        Settings(1).IsMovementRestricted = true;
        Points().SetValue(points);
        Orlamet::Messages::Subscribe(ChannelId::Map::CURRENCY_ESTIMATE_LOSS,
                                     [this](const GameCurrency&, int loss) { Estimate = loss; });
        Enter();
    }
    void KillAndEnter()
    {
        Game.Kill();
        Begin();
        Enter();
    }
    static const GameCurrency& Points() { return *Playing::Currencies().MapMovementPoints; }
    static glm::vec2 CameraCentre() { return World().MapCamera().Owner().GetPlace().Position(); }
    void Feed(InputKind kind, const glm::vec2& at, int finger = 0)
    {
        Input::Feed({.Kind = kind, .At = at, .Finger = finger, .IsTouch = true});
        Game.Step();
    }

    int Estimate = 0;
};

}

TEST_F(WalkingTest, FreeTapsWalkAndUseWhatTheyReach)
{
    Enter();
    TapAt({5.0f, 7.5f});
    Rest();
    EXPECT_EQ(Figure(), glm::vec2(2.5f, 2.5f)) << "nobody walks into the wood";

    TapAt({2.5f, 5.5f});
    TapAt({7.2f, 2.9f});
    Rest();
    EXPECT_EQ(Figure(), glm::vec2(7.5f, 2.5f));
    EXPECT_EQ(Wood(), 0) << "he thought better of it";
    EXPECT_EQ(CameraCentre(), Figure());

    auto& navigation = Game.Find<PlayerMapNavigation>("Figure");
    navigation.AllowInteract(false);
    TapAt({12.5f, 2.5f});
    Rest();
    EXPECT_NEAR(Figure().x, 11.0f, 0.1f);
    EXPECT_EQ(Wood(), 0);
    navigation.AllowInteract(true);
    TapAt({12.5f, 2.5f});
    EXPECT_EQ(Wood(), 7);
    EXPECT_EQ(Game.Text("MapScreen/Pickup"), "+7");

    TapAt({19.5f, 2.5f});
    Rest();
    EXPECT_FALSE(State().IsActive(7)) << "the trigger lay on the way";
    EXPECT_TRUE(World().FogOfWar()->IsRevealed({26, 2}));
    TapAt({26.5f, 2.5f});
    Rest();
    EXPECT_EQ(Figure(), glm::vec2(23.5f, 2.5f)) << "the guard stands in the way";
    EXPECT_EQ(Points().Value(), 200);

    Game.Tap("Bottom/Origin");
    Game.Pass(1.1);
    EXPECT_EQ(Figure(), glm::vec2(2.5f, 2.5f));
    EXPECT_FALSE(InputBlock::IsOn());
}

TEST_F(WalkingTest, ARestrictedWayIsShownThenPaidAsItIsWalked)
{
    EnterRestricted(4);
    TapAt({6.5f, 2.5f});
    TapAt({7.75f, 2.5f});
    EXPECT_EQ(Estimate, 5) << "too far beside the first to confirm it";
    const Colour wayTooFar = Game.Find<SpriteView>("Cross").Tint();
    TapAt({8.95f, 2.5f});
    EXPECT_TRUE(InputBlock::IsOn());
    for (; InputBlock::IsOn(); Game.Step())
        ASSERT_EQ(Game.Find<SpriteView>("Cross").Tint(), wayTooFar);
    Rest();
    EXPECT_NEAR(Figure().x, 6.5f, 0.2f);
    EXPECT_EQ(Points().Value(), 0);
    EXPECT_TRUE(Game.Has("Bar/Weary"));

    int refusals = 0;
    Orlamet::Messages::Subscribe(ChannelId::Map::NO_MOVEMENT_POINTS, [&] { refusals++; });
    TapAt({7.75f, 2.5f});
    EXPECT_EQ(refusals, 1);
    Playing::Currencies().Gems->SetValue(50);
    Game.Step();
    EXPECT_EQ(Game.Text("Refills/Gems"), "5");
    Game.Tap("Refills/Gems");
    Game.TapInHaste("Refills/Gems"); // he cannot have read that the next one is dearer
    EXPECT_EQ(Playing::Currencies().Gems->Value(), 45);
    TapAt({7.75f, 2.5f});
    Rest();
    EXPECT_EQ(Figure(), glm::vec2(7.5f, 2.5f)) << "he went on where he had stopped";
    EXPECT_EQ(Game.Text("Refills/Gems"), "10");

    Points().SetValue(50);
    TapAt({12.5f, 2.5f});
    EXPECT_EQ(Estimate, 2) << "the last stretch to a pile is free";
    EXPECT_EQ(Wood(), 0);
    TapAt({12.5f, 2.5f});
    Rest();
    EXPECT_EQ(Wood(), 7);
    EXPECT_EQ(Game.Text("Bar/Count"), "48");
}

TEST_F(WalkingTest, WhoHoldsWhatAWayCostsGetsToItsEnd)
{
    EnterRestricted(7);
    TapAt({12.5f, 2.5f});
    EXPECT_EQ(Estimate, 7);
    TapAt({12.5f, 2.5f});
    Rest();
    EXPECT_EQ(Wood(), 7);
    EXPECT_EQ(Points().Value(), 0);
}

TEST_F(WalkingTest, AWayThatCostsNothingNeedsNoPoints)
{
    EnterRestricted(0);
    World().PlayerTransform().SetPosition({9.6f, 2.5f, 0.0f});
    Rest();
    TapAt({12.5f, 2.5f});
    EXPECT_EQ(Wood(), 0);
    TapAt({12.5f, 2.5f});
    Rest();
    EXPECT_EQ(Wood(), 7);
}

TEST_F(WalkingTest, TheWayHomeTakesBackTheWayThatWasShown)
{
    EnterRestricted(100);
    TapAt({7.5f, 2.5f});
    EXPECT_EQ(Estimate, 5);
    EXPECT_EQ(Game.Text("Bottom/Origin"), "Back to start");
    Game.Tap("Bottom/Origin");
    EXPECT_EQ(Estimate, 0);
    Game.Pass(1.1);
    TapAt({7.5f, 2.5f});
    TapAt({7.5f, 2.5f});
    Rest();
    EXPECT_EQ(Figure(), glm::vec2(7.5f, 2.5f));
}

TEST_F(WalkingTest, AWalkThatIsCutShortCostsWhatWasWalkedAndBlocksNothing)
{
    EnterRestricted(100);
    const auto setOut = [&] {
        const glm::vec2 goal = Figure() + glm::vec2(8.0f, 0.0f);
        TapAt(goal);
        TapAt(goal);
        Game.Pass(0.5);
    };
    setOut();
    Maps().HideMap();
    Game.Step(2);
    Maps().ShowMap();
    Game.Step(2);
    EXPECT_EQ(Points().Value(), 98);
    EXPECT_FALSE(InputBlock::IsOn());
    Rest();
    EXPECT_NEAR(Figure().x, 4.8f, 0.2f);

    setOut();
    Finish(Maps().UnloadCurrentMap());
    Game.Step();
    EXPECT_EQ(Points().Value(), 96);
    EXPECT_FALSE(InputBlock::IsOn());
}

TEST_F(WalkingTest, WhatComesOverTheMapStopsTheFigureForGood)
{
    const auto comeAndGo = [this] {
        Playing::Service<IVardunRewardService>().OpenChest(*Content::Load<VardunRewardChest>("Settings/Chests/Purse"),
                                                           1, "Mail");
        Game.WaitFor("ChestRewardPopup");
        const glm::vec2 place = Figure();
        Game.Pass(3.0);
        EXPECT_EQ(Figure(), place);
        Game.Back();
        Game.WaitUntilGone("ChestRewardPopup");
        Game.Pass(3.0);
        EXPECT_EQ(Figure(), place) << "nobody has sent it on";
    };
    for (const bool isRestricted : {false, true})
    {
        SCOPED_TRACE(isRestricted);
        if (isRestricted)
        {
            Screens().Close(MapScreen::ID);
            World().PlayerTransform().SetPosition({2.5f, 2.5f, 0.0f});
            EnterRestricted(50);
            TapAt({12.5f, 2.5f});
            comeAndGo();
            EXPECT_EQ(Estimate, 7) << "a way that is only shown stays";
        }
        else
            Enter();
        TapAt({12.5f, 2.5f});
        Game.Pass(1.0);
        comeAndGo();
        EXPECT_EQ(Wood(), 0);
        EXPECT_EQ(Estimate, 0);
        EXPECT_FALSE(InputBlock::IsOn());
        EXPECT_GT(Figure().x, 6.0f);
        EXPECT_EQ(Points().Value(), isRestricted ? 46 : 200);
    }
    const glm::vec2 place = Figure();
    Game.Step();
    KillAndEnter();
    EXPECT_EQ(Figure(), place);
}

TEST_F(WalkingTest, TheStoresQuestionStopsTheFigureToo)
{
    Enter();
    TapAt({12.5f, 2.5f});
    Game.Pass(1.0);
    dynamic_cast<LocalReviewPrompt&>(*Platform::Current().ReviewPrompt).Sheet().Forget();
    Game.WaitFor("ReviewSheet/View");
    const glm::vec2 place = Figure();
    Game.Pass(3.0);
    EXPECT_EQ(Figure(), place);
}

TEST_F(WalkingTest, WhoMinimisesTheWindowFindsItAsHeLeftIt)
{
    const auto lookAway = [this] {
        Game.Pass(0.3);
        Frames::Pause(true);
        Frames::Pause(false);
    };
    EnterRestricted(50);
    for (int tap = 0; tap < 2; tap++)
        TapAt({7.5f, 2.5f});
    lookAway();
    Rest();
    EXPECT_EQ(Figure(), glm::vec2(7.5f, 2.5f));
    TapAt({12.5f, 2.5f});
    lookAway();
    TapAt({12.5f, 2.5f});
    lookAway();
    Rest();
    EXPECT_EQ(Wood(), 7);
    Game.Tap("Bottom/Origin");
    lookAway();
    Game.Pass(1.1);
    EXPECT_EQ(Figure(), glm::vec2(2.5f, 2.5f));
}

TEST_F(WalkingTest, TheCameraIsDraggedPinchedAndCalledBack)
{
    Enter();
    auto& control = Game.Find<CameraControl>("Cameras");
    Feed(InputKind::Press, {1400.0f, 500.0f});
    Feed(InputKind::Move, {500.0f, 500.0f});
    EXPECT_EQ(CameraCentre(), glm::vec2(12.5f, 2.5f)) << "the ground stays under the finger";
    EXPECT_EQ(Game.Find<InteractableCuller>("Cameras").VisibleObjects().size(), 6u);
    Feed(InputKind::Release, {500.0f, 500.0f});
    EXPECT_TRUE(Game.Has("Detector/Player"));
    Game.Pass(2.0);
    EXPECT_EQ(CameraCentre().x, 36.0f) << "it glides to the end of the map";
    EXPECT_EQ(Figure(), glm::vec2(2.5f, 2.5f));
    Game.Tap("Detector/Player");
    Game.Pass(2.0);
    EXPECT_EQ(CameraCentre(), Figure());

    Feed(InputKind::Press, {1000.0f, 500.0f});
    Feed(InputKind::Press, {1200.0f, 500.0f}, 1);
    Feed(InputKind::Move, {1240.0f, 500.0f}, 1);
    Feed(InputKind::Release, {1240.0f, 500.0f}, 1);
    Feed(InputKind::Release, {1000.0f, 500.0f});
    Rest();
    EXPECT_FLOAT_EQ(World().MapCamera().HalfHeight(), 5.0f);
    EXPECT_EQ(Figure(), glm::vec2(2.5f, 2.5f)) << "a pinch is no tap";

    control.DragEnabled = false;
    Feed(InputKind::Wheel, {0.0f, -20.0f});
    EXPECT_FLOAT_EQ(World().MapCamera().HalfHeight(), 5.0f);
    control.DragEnabled = true;
    Feed(InputKind::Wheel, {0.0f, -20.0f});
    Finish(Maps().LoadMap({.MapId = 2}));
    EXPECT_EQ(World().MapCamera().HalfHeight(), 9.0f) << "the zoom is kept from map to map";
}

TEST_F(WalkingTest, AHighWindowShowsTheSameLandInsideItsFrame)
{
    const auto shown = [this] {
        const auto corners = Game.Find("MapScreen").Get<UIPlace>()->WorldCorners();
        const auto land = [](const glm::vec3& corner) {
            const glm::vec3 screen = Ref(Camera::Main())->WorldToScreen(corner);
            return glm::vec2(World().MapCamera().ScreenToWorld({glm::vec2(screen), 0.0f}));
        };
        return land(corners[2]) - land(corners[0]);
    };
    Enter();
    const glm::vec2 usual = shown();
    Window::Open({.Width = 768, .Height = 768});
    Game.Step();
    EXPECT_NEAR(shown().y, usual.y, 0.01f);
    EXPECT_NEAR(shown().x / usual.x, 1.0f, 0.03f);

    const float zoom = World().MapCamera().HalfHeight();
    const glm::vec2 onFrame(300.0f, 50.0f);
    ASSERT_NE(Figure(), glm::vec2(World().MapCamera().ScreenToWorld({onFrame, 0.0f})));
    Feed(InputKind::Press, onFrame);
    Feed(InputKind::Release, onFrame);
    Feed(InputKind::Press, onFrame);
    Feed(InputKind::Move, {500.0f, 50.0f});
    Feed(InputKind::Release, {500.0f, 50.0f});
    Input::Feed({.At = onFrame});
    Feed(InputKind::Wheel, {0.0f, -20.0f});
    Rest();
    EXPECT_EQ(Figure(), glm::vec2(2.5f, 2.5f));
    EXPECT_EQ(CameraCentre(), Figure());
    EXPECT_EQ(World().MapCamera().HalfHeight(), zoom);
    Window::Close();
}
