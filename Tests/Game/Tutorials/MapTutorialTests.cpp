/*
 * Plays the map's tutorials with simulated taps and checks what the player sees, where the figure
 * stands and what survives when the game ends midway. Tests of Interrupted begin as a new player
 * and break off by a kill, a quit or a flight from battle. MapTutorial enters the map with no
 * tutorial begun, and its tests can start a chosen command by themselves. Both drive the pupil
 * through FollowUntil and Learn, whose hooks BeforeTap and AfterFrame carry a test's own checks
 * into the play.
 */
#include "Engine/Animation/ClipPlayer.h"
#include "Engine/Drawing/CameraGuide.h"
#include "Engine/Drawing/SpriteView.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Screens/Road/CombatFinishedPopup.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Cards/Screens/CardManagmentScreen.h"
#include "Game/Core/ITutorialManager.h"
#include "Game/Core/Screens/GenericVardunPopup.h"
#include "Game/Economy/Rewards/RewardsAcquiredProvider.h"
#include "Game/Economy/Shop/Store/IPurchaser.h"
#include "Game/Home/BattleScreen.h"
#include "Game/Map/Dungeons/IDungeonService.h"
#include "Game/Map/Objects/Behaviours/MapBasicAnimationBehaviour.h"
#include "Game/Map/Walking/IPlayerMapMovementPointsService.h"
#include "Game/Map/World/VardunWorldMap.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Game/Startup/CommandService.h"
#include "Game/Startup/CommandTable.h"
#include "Game/Tutorials/Cards/CardTutorials.h"
#include "Game/Tutorials/Home/ChestTutorials.h"
#include "Game/Tutorials/Map/IntroTutorials.h"
#include "Game/Tutorials/Map/SpareMapTutorials.h"
#include "Game/Tutorials/Overlay/TutorialOverlay.h"
#include "Tests/Engine/Fields.h"
#include "Tests/Game/Tutorials/NewcomerTest.h"

namespace Vardun
{
namespace
{

using Interrupted = NewcomerTest;

TEST_F(Interrupted, TheOpeningBeginsAnewWhereverTheGameWasKilled)
{
    const auto place = [] { return Playing::Service<IMapService>().LoadedMap()->PlayerPosition(); };
    const glm::vec3 start = place();
    // The hook counts down before each tap, so with 4 the condition holds as the fourth tap is
    // made, and with 0 it holds from the start. The kill then comes 0.7 seconds after that tap, or
    // after 3 seconds in which nothing was tapped.
    for (const int taps : {0, 4, 7, 9, 12})
    {
        int left = taps;
        Player.BeforeTap = [&] { left--; };
        Player.FollowUntil("he should have tapped", [&] { return left == 0; });
        Game.Pass(taps == 0 ? 3.0 : 0.7); // on his way
        ASSERT_FALSE(Pupil::HasLearnt("MapIntroRampart1"));
        Game.Kill();
        StartAsNewPlayer(Game);
        EXPECT_EQ(place(), start);
    }
    // The hook still refers to the counter of the last round, which is gone by now, so it has to
    // be emptied before he taps again.
    Player.BeforeTap = {};
    Player.FollowUntil("the first battle should begin", IsFighting);
    Game.Pass(3.0);
    Game.Kill();
    StartAsNewPlayer(Game);
    Player.FollowUntil("he should be led back into it, without the whole opening", IsFighting, 15);
}

TEST_F(Interrupted, WhoseCountOfBattlesIsLostKeepsHisMap)
{
    const auto isWon = [] { return !State().IsActive(FirstMap::Skeletons); };
    Player.FollowUntil("the first battle should be won", isWon);
    Settle();
    Game.Quit();
    // The key goes after the game has quit and before it starts again, so the new run finds his
    // map but no count of battles.
    Engine::Preferences::Delete("Battle_Progress_New");
    Engine::Preferences::Close();
    StartAsNewPlayer(Game);
    EXPECT_TRUE(isWon());
    Settle();
    RepairTheCastle();
}

TEST_F(Interrupted, WhoLeavesOrLosesTheFirstBattleIsLedBackToIt)
{
    // Until the battle begins there must be no battlefield yet, or an opaque combat screen, or a
    // field and a rail that are both fully transparent. The order of the terms matters: the alphas
    // are asked for only once the field exists. A failed ASSERT leaves just this lambda, and the
    // test goes on.
    Player.AfterFrame = [this] { // also while the battle fades in
        ASSERT_FALSE(Game.Has("MapScreen/Hud"));
        const auto alpha = [this](const char* what) { return Game.Find<Engine::FadeGroup>(what).Alpha(); };
        ASSERT_TRUE(!Game.Has("BattleCanvas/Field") || alpha("CombatScreen") == 1.0f ||
                    (alpha("BattleCanvas/Field") == 0.0f && alpha("CombatScreen/Rail") == 0.0f))
            << "the battle lies over the map";
    };
    Player.FollowUntil("the first battle should begin", IsFighting);
    // Has to go before he flees, since the hook forbids the map's HUD, which is waited for below.
    Player.AfterFrame = {};
    Player.FollowUntil("he should be left alone", [&] { return Game.Has("CombatScreen/Leave") && !Player.Overlay(); });
    Flee();
    const auto returnToIt = [&] { Player.FollowUntil("he should be led back into it", IsFighting, 30); };
    CloseResult();
    Game.WaitFor("MapScreen/Hud");
    returnToIt();

    for (const bool isStopped : {false, true})
    {
        // A battle is running here in both rounds, since returnToIt is called before the loop and
        // at the end of each round. Stacks of one on side 0 make him lose it. The first round
        // leaves through the result popup, the second is killed while that popup is open.
        for (IUnit* unit : Playing::Service<ICombatController>().Context()->UnitsOf(0))
            unit->Stack().Count = 1;
        Player.FollowUntil("he should lose", IsOnTop<CombatFinishedPopup>, 300);
        EXPECT_THAT(Game.Text("Frame/Advice"), testing::HasSubstr("come back"));
        EXPECT_FALSE(Pupil::HasLearnt("FirstBattle"));
        if (isStopped)
        {
            Game.Kill();
            StartAsNewPlayer(Game);
        }
        else
            CloseResult();
        returnToIt();
    }
    Player.FollowUntil("he should win", [] { return !State().IsActive(FirstMap::Skeletons); }, 300);
    Settle();
    HeadFor({35.5f, 18.5f});
    Player.Learn("MapIntroRampart3");
}

TEST_F(Interrupted, WhoComesBackToTheGameOrAsksAtTheCastleIsShownWhereHeWasSent)
{
    constexpr int CampBesideTheRoad = 2;
    const auto expectToHear = [&](const std::string& words) {
        Player.FollowUntil(
            "he should be told: " + words,
            [&] { return Player.Overlay() && Game.Text("TutorialOverlay").find(words) != std::string::npos; }, 5);
        Settle();
    };
    const auto comeBack = [&](const std::string& words) {
        Game.Kill();
        StartAsNewPlayer(Game);
        expectToHear(words);
    };
    // Closing the price popup unpaid is how he asks. The hint then names what he has to take next:
    // the caravan, then wood, then ore.
    const auto askTheMasons = [&](const std::string& words) {
        Visit(FirstMap::Castle);
        Game.Tap("CurrencyConfirmPopup/Frame/Close");
        expectToHear(words);
    };
    Player.FollowUntil("the first battle should be won", [] { return !State().IsActive(FirstMap::Skeletons); });
    Settle();
    HeadFor({35.5f, 18.5f});
    Player.Learn("MapIntroRampart3");
    askTheMasons("Our caravan");
    Visit(CampBesideTheRoad);
    Attack();
    Flee();
    CloseResult();
    Game.Pass(2.0);
    EXPECT_FALSE(Player.Overlay()) << "he looks around, and has not asked";
    comeBack("Our caravan");
    Conquer(FirstMap::Caravan);
    Settle();
    HeadFor({25.5f, 20.5f});
    Player.Learn("MapIntroRampart5");
    askTheMasons("Wood");
    comeBack("Wood");
    Conquer(FirstMap::Wood);
    askTheMasons("Ore");
    askTheMasons("Ore");
}

/// The first map of a player whom no tutorial has touched; the test starts the one that it is about.
class MapTutorial : public NewcomerTest
{
protected:
    void SetUp() override
    {
        // Passes over NewcomerTest::SetUp, which would start a new player. That method also sets
        // Meanwhile, so it is set again here; without it nobody would answer the popups and
        // battles that come up.
        AdventureTest::SetUp();
        Player.Meanwhile = [this] { SeeToPopups(); };
        Enter();
    }
    // Registers the command for one moment and processes that moment at once, so the tutorial is
    // begun by this call and not by an event of the game. The arguments follow the trigger in the
    // command's constructor.
    template <class TCommand, class... Arguments>
    void Run(Arguments... arguments)
    {
        constexpr auto Moment = CommandCategories::EventGameFinished;
        auto& commands = dynamic_cast<CommandService&>(Playing::Service<ICommandService>());
        commands.AddCommand(std::make_shared<TCommand>(TutorialTrigger{.Categories = {Moment}}, arguments...));
        commands.ProcessCommands(Moment);
    }
    void ExpectToStand(double seconds)
    {
        const glm::vec2 place = Figure();
        Game.Pass(seconds);
        EXPECT_EQ(Figure(), place);
    }
    static void StandAt(const glm::vec2& place) { dynamic_cast<VardunWorldMap&>(World()).PlaceFigure({place, 0.0f}); }
};

TEST_F(MapTutorial, TheQueensChestIsGivenAndUsedUpTogether)
{
    constexpr int Archers = 2;
    StandAt({35.5f, 18.5f});
    Run<RampartMapIntroTutorial3Command>();
    // He is cut off as soon as the first copies are there. If the cards and the chest were saved
    // apart, the restart could find the cards beside a full chest, and the second run would give
    // them twice.
    Player.FollowUntil("the chest should open", [] { return Copies(Archers) > 0; });
    Game.Kill();

    Game.Start();
    Game.ArriveHome();
    Enter();
    EXPECT_EQ(Copies(Archers), 8);
    EXPECT_FALSE(State().IsActive(FirstMap::QueensChest));

    Run<RampartMapIntroTutorial3Command>();
    Player.Learn("MapIntroRampart3");
    EXPECT_EQ(Copies(Archers), 8);
}

TEST_F(MapTutorial, OneAboutSomethingElseStopsTheFigure)
{
    TapAt(Figure() + glm::vec2(6.0f, 0.0f));
    Game.Pass(0.5);
    Run<PutUnitInHeroArmyTutorialCommand>(true);
    ExpectToStand(1.0);
}

TEST_F(MapTutorial, AMessageAndAWindowOfTheDeviceHoldUpAWalkThatItLeads)
{
    const auto holdUp = [this](const std::string& button) {
        Game.Pass(0.5);
        ExpectToStand(8.0);
        Game.Tap(button);
    };
    // Shows its windows once, when the figure has moved while the overlay is up. The place is
    // stored at each call, but isTold is touched only when he is on his way. If the figure stands
    // for two frames and moves in the third and fourth, the third finds isTold false, sets it and
    // goes on, and the fourth returns.
    Player.AfterFrame = [&, before = Figure(), isTold = false]() mutable {
        const bool isOnHisWay = Figure() != std::exchange(before, Figure()) && Player.Overlay();
        if (!isOnHisWay || std::exchange(isTold, isOnHisWay))
            return;
        Screens().Show(GenericVardunPopup::ID, {.Type = Orlamet::GenericPopupType::Ok, .Description = "News"});
        holdUp("GenericVardunPopup/Frame/Content/Buttons/Ok");
        Game.Pass(0.5);
        Playing::Service<IPurchaser>().BuyProductID("gems_100");
        holdUp("PurchaseSheet/View/Frame/Content/Buttons/Cancel");
    };
    Run<RampartMapIntroTutorial2Command>();
    Player.FollowUntil("he should be led into the battle", IsFighting, 30);
    EXPECT_TRUE(Pupil::HasLearnt("MapIntroRampart2"));
}

TEST_F(MapTutorial, IsGivenUpWhenItsObjectCannotBeReached)
{
    Run<RepairCastleTutorialCommand>(false); // the skeletons hold the bridge
    Player.FollowUntil("it should be given up", [] { return !Pupil::IsBeingTaught(); });
    EXPECT_FALSE(Pupil::HasLearnt("RepairCastle"));
    Settle();
    Conquer(100004); // the camera is his again, and so are the map's objects
}

TEST_F(MapTutorial, TheFirstRefillOfMovementPointsIsFreeAndTheNextIsNot)
{
    Playing::Service<ITutorialManager>().CompleteTutorial(Beginning::EntryTutorial);
    Screens().Close(MapScreen::ID);
    Settings(2).Story = nullptr;
    Enter({.MapSetup = MapLoadSetup{.MapId = 2}});
    Beginning::IsSkipped = false;
    const auto& movement = Playing::Service<IPlayerMapMovementPointsService>();
    const GameCurrency& points = movement.GetMapMovementPointsID();
    points.SetValue(0);
    Playing::Currencies().Gems->SetValue(1);
    Game.Step();
    // The label is held by reference and shows each later price, while gems is a copy of the price
    // before the tutorial.
    const Engine::Label& price = Screens().GetOnStack<MapScreen>(true)->AddMovementPointsButtonText();
    const std::string gems = price.Text();

    glm::vec3 beside;
    ASSERT_TRUE(World().Player().Get<IWorldMapMovement>()->TryClosestWalkablePosition(
        {Figure() + glm::vec2(0.0f, 2.0f), 0.0f}, beside));
    for (int tap = 0; tap < 2; tap++)
    {
        TapAt(beside);
        Game.Pass(0.3);
    }
    std::vector<std::string> seen;
    // Notes the price before each of his taps. There must be just two, the first at the usual
    // price and the second at "Free". The single gem is still there afterwards, and the label is
    // back at the price of a paid refill.
    Player.BeforeTap = [&] { seen.push_back(price.Text()); };
    Player.Learn("MapMovementPoints", 10);
    Game.Step(2);
    EXPECT_THAT(seen, testing::ElementsAre(gems, "Free"));
    EXPECT_GT(points.Value(), 0);
    EXPECT_EQ(Balance("Gems"), 1);
    EXPECT_EQ(price.Text(), std::to_string(movement.GetMovementRefillCost(false).Gems));
}

TEST_F(MapTutorial, TheSpareOpeningsLeadToTheSkeletons)
{
    Object(100004).SetId(10); // in place of the goblin
    const int gold = Balance("Gold");
    Run<NavigateToMapPortalTutorialCommand>(true);
    Player.Learn("NavigateToPortal");
    EXPECT_EQ(Balance("Gold"), gold + 50);

    Run<MapGateTutorialCommand>();
    Player.Learn("MapGateTutorial");
    Run<MapIntroTutorialCommand>();
    Player.Learn("MapIntro");
    Flee();
    Settle();
    Run<RampartMapIntroTutorial2Command>();
    Player.Learn("MapIntroRampart2");
    Settle();
    Run<RampartMapIntroTutorial4Command>();
    Player.Learn("MapIntroRampart4");
    EXPECT_LT(glm::distance(Figure(), {31.5f, 20.5f}), 1.0f);
}

TEST_F(MapTutorial, TheLongRepairGoesFromThePriceThroughAFightToTheDoor)
{
    // It was made for a map on which the foe and the chest are near the castle.
    Object(FirstMap::Guard).SetId(-8);
    // The order keeps two of these objects from holding the same id: the guard has given his up,
    // the caravan takes it, and the chest then takes the caravan's.
    Object(FirstMap::Caravan).SetId(FirstMap::Guard);
    Object(FirstMap::QueensChest).SetId(FirstMap::Caravan);
    Playing::GiveUnits(1, 40);
    StandAt({31.5f, 20.5f});

    bool wasTooDear = false;
    // He gets his riches only once the overlay has told him that the price is too high, so the
    // tutorial has to pass through that part; wasTooDear proves that it did.
    Player.BeforeTap = [&] {
        if (Game.Text("TutorialOverlay").find("More than we have") == std::string::npos)
            return;
        wasTooDear = true;
        Playing::MakeRich(10);
    };
    Run<RepairCastleTutorialCommand>(true);
    Player.Learn("RepairCastle", 600);
    EXPECT_TRUE(wasTooDear);
    EXPECT_EQ(Balance("Wood"), 0);
    EXPECT_EQ(Playing::Service<IBattleProgressService>().ArenaRank(), 1);
    // Calm counts only with BattleScreen on top, so this also checks where the tutorial leaves
    // him.
    Settle<BattleScreen>();
}

TEST_F(MapTutorial, ABoatBringsTheFigureInAndACastleAndAChestAreTaken)
{
    Engine::SceneObject& boat = Engine::MakeObject("Boat", &World().Player().Topmost());
    boat.GetPlace().SetPosition(World().PlayerPosition());
    Engine::MakeObject("Slide", &boat);
    auto& voyage = boat.Add<MapBasicAnimationBehaviour>();
    voyage.Animation = &boat.Add<Engine::ClipPlayer>();
    voyage.Animation->Add(*Engine::Content::Load<Engine::Clip>("Settings/Clips/SwitchOff"));
    Engine::SetField(voyage, "m_Clip", std::string("SwitchOff"));
    const Engine::CameraGuide& camera = *World().Player().Topmost().GetBelow<Engine::CameraGuide>();
    const Engine::SpriteView& figure = *World().Player().GetBelow<Engine::SpriteView>();

    Run<MapIntroTutorialCommand>();
    Game.Step(2);
    // During the voyage the camera follows the boat and the figure is fully transparent. Both must
    // be undone by the time something is asked of him.
    EXPECT_EQ(camera.Follow.Get(), &boat.GetPlace());
    EXPECT_EQ(figure.Tint().A, 0.0f);
    Player.FollowUntil("he should be welcomed", [&] { return Player.Asked().has_value(); });
    EXPECT_EQ(camera.Follow.Get(), &World().Player().GetPlace());
    EXPECT_EQ(figure.Tint().A, 1.0f);
    Player.Learn("MapIntro");
    Settle();

    Object(FirstMap::Castle).SetId(-1);
    Object(FirstMap::Caravan).SetId(1001); // in place of a castle that is held
    // Activity is looked up by id, so the new id has to be listed by hand; State() gives const
    // access, hence the cast.
    const_cast<MapData&>(State()).ActiveInteractables.push_back(1001);
    Run<ForceToOpenSecondChestTutorialCommand>(FirstMap::QueensChest, true);
    Player.Learn("ForceTotOpenSecondtChest");
    EXPECT_FALSE(State().IsActive(FirstMap::QueensChest));
    Settle();
    Run<CastleFightTutorialCommand>(true);
    Player.Learn("ReclaimCastle");
    Attack();
}

TEST_F(MapTutorial, ElsewhereTheFirstDungeonIsNotShownAndAHiddenBarComesBack)
{
    Playing::Service<ITutorialManager>().CompleteTutorial(Beginning::EntryTutorial);
    Playing::Service<IDungeonService>().SetDungeonAccessible(FirstMap::DungeonId);
    Playing::ReachArena(1);
    Screens().Close(MapScreen::ID);
    Settings(2).Story = nullptr;
    MapScreenData withoutBar{.MapSetup = MapLoadSetup{.MapId = 2}};
    withoutBar.Navigation = false;
    Enter(withoutBar);

    Beginning::IsSkipped = false;
    dynamic_cast<CommandService&>(Playing::Service<ICommandService>())
        .ProcessCommands(CommandCategories::DungeonDiscovered);
    Game.Step(2);
    EXPECT_FALSE(Pupil::IsBeingTaught());

    Beginning::IsSkipped = true;
    Run<PutUnitInHeroArmyTutorialCommand>(true);
    Player.FollowUntil("he should be led to his cards", IsOnTop<CardManagmentScreen>, 5);
}

TEST_F(MapTutorial, EveryLastingStepHasANameOfItsOwn)
{
    RewardsAcquiredProvider rewards;
    for (const auto& command : CommandTable(Playing::Services(), rewards).GetTutorialCommands())
    {
        // Made anew for each command: two tutorials may share a name, but the lasting steps of one
        // may not. A repeated name fails because insert then returns false in second.
        std::set<std::string> names;
        for (const auto& step : dynamic_cast<const TutorialCommand&>(*command).TutorialSteps())
            if (step->IsLasting())
                EXPECT_TRUE(!step->Name().empty() && names.insert(step->Name()).second)
                    << command->CMDName() << " " << step->Index;
    }
}

TEST_F(MapTutorial, OneThatLacksAStepIsLeftOutOfTheTable)
{
    RewardsAcquiredProvider rewards;
    const CommandTable table{Playing::Services(), rewards};
    const std::size_t all = table.GetTutorialCommands().size();

    const auto* definition = SettingsManager::TutorialSettings().GetChild("MapIntroRampart5");
    auto& steps = const_cast<DialogTutorialDefinition&>(dynamic_cast<const DialogTutorialDefinition&>(*definition))
                      .DialogTutorialSteps;
    steps.back().StepName = "FOCUS_Capitol";
    // The commands are gathered from the settings at each call, so a changed step shows in the
    // next count. FOCUS_Capitol is still accepted; focus_capital, with another letter, costs
    // exactly one tutorial.
    EXPECT_EQ(table.GetTutorialCommands().size(), all);
    steps.back().StepName = "focus_capital";
    EXPECT_EQ(table.GetTutorialCommands().size(), all - 1);
    ExpectedErrors = 1;
}

}
}
