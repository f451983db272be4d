/*
 * Plays single map objects through the running game, from the visit over the fight, talk or popup
 * to the reward, and then looks at what is left. The fixture gives maps 1, 2 and 101 the same
 * scene, so one object number can be used on each of them. A test enters a map, acts by object
 * number, and reads wood, card copies, the map's state and paths on the screen. Where it matters
 * what has reached the disk, the game is killed and started again, and the map is entered anew
 * before it is checked.
 */
#include "Engine/Drawing/SpriteView.h"
#include "Engine/Drawing/WorldLabel.h"
#include "Engine/UI/Button.h"
#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Core/IGameStatsTrackingService.h"
#include "Game/Core/Screens/CharacterDialogPopup.h"
#include "Game/Economy/Shop/Screens/CurrencyConfirmPopup.h"
#include "Game/Map/Objects/Behaviours/StartBattleBehaviour.h"
#include "Tests/Game/Map/RangeTest.h"

using namespace Engine;
using namespace Vardun;
using Orlamet::Messages;
using testing::HasSubstr;

using MapObjectsTest = RangeTest;

TEST_F(MapObjectsTest, ACampPaysAndGoesOnlyWhenItIsBeaten)
{
    Enter();
    EXPECT_EQ(Game.Find<SpriteView>("Camp_1/Token/Body").Picture()->Name(), "tokens/token-inferno");
    EXPECT_EQ(Game.Find<WorldLabel>("Camp_1/Token/Plate").Text(), "20");
    EXPECT_TRUE(Game.Has("PromotionCamp_6/Token/Body/Field/Bust") && !Game.Has("Camp_1/Token/Body/Field"));

    // The cards lie behind the camp and cannot be had yet. The camp's own popup names the 7 wood
    // that a win will pay.
    Visit(2); // guarded
    Visit(1);
    See("PreFightPopup");
    EXPECT_THAT(Game.Text("PreFightPopup/Frame/Content/Rewards"), HasSubstr("7"));
    Game.Back();

    Visit(1);
    Flee();
    // A fight that is fled closes with false. It neither pays nor frees the way, so the camp and
    // the cards behind it both stay active.
    EXPECT_FALSE(CloseResult());
    EXPECT_TRUE(State().IsActive(1) && State().IsActive(2));
    EXPECT_EQ(Wood(), 0);

    Beat(1);
    EXPECT_EQ(Wood(), 7);
    Visit(2);
    Collect();
    EXPECT_EQ(Copies(3), 4);
    EXPECT_FALSE(Game.Has("Camp_1") || Game.Has("Cards_2"));
    Visit(7);
    Game.ArriveHome();
}

// The 22 wood is twice 11: the second win has to find the camp still there and pay the same sum
// again.
TEST_F(MapObjectsTest, ACampThatStaysGivesTheSameEachTime)
{
    Enter();
    Beat(8);
    Beat(8);
    EXPECT_EQ(Wood(), 22);
}

// Camp_1 has no ground of its own and gets the map's by address. Lists_8 overrides it: the missing
// obstacles stay missing, but the faction rules are taken from the map. The override itself must
// stay without them, so the two are joined in another object.
TEST_F(MapObjectsTest, AnOverriddenGroundKeepsTheRulesOfItsMap)
{
    const BattleEnvironmentSetup& rules = *SettingsManager::Maps().TryGet(123)->BattleEnvironment;
    ASSERT_TRUE(rules.HeroFactionModifiers);
    Settings(1).BattleEnvironment = &rules;
    Enter();
    EXPECT_EQ(&Game.Find<StartBattleBehaviour>("Camp_1").GetBattleArena(), &rules);
    auto& lists = Game.Find<StartBattleBehaviour>("Lists_8");
    EXPECT_EQ(lists.GetBattleArena().Obstacles, nullptr);
    EXPECT_EQ(lists.GetBattleArena().HeroFactionModifiers->RestrictedFractions(),
              rules.HeroFactionModifiers->RestrictedFractions());
    EXPECT_FALSE(lists.BattleSetup.EnvironmentOverride->HeroFactionModifiers);
}

TEST_F(MapObjectsTest, WheneverTheGameIsKilledACampHasEitherPaidAndGoneOrNeither)
{
    // Wood, camp and the count of won battles have to change together; one of them alone would
    // mean that a kill can split the payment.
    const auto expectAfterKill = [this](bool isWon) {
        KillAndRestart();
        Enter();
        EXPECT_EQ(Wood(), isWon ? 7 : 0);
        EXPECT_EQ(Game.Has("Camp_1"), !isWon);
        EXPECT_EQ(Service<IGameStatsTrackingService>().GameStats().BattlesWon, isWon ? 1 : 0);
    };
    Enter();
    Visit(1);
    Attack();
    expectAfterKill(false);

    const std::shared_ptr<CardsPlayerHero> leader = Service<IPlayerVardun>().PlayerHero();
    // One point short of the next level, so that the experience of a single win is enough to raise
    // him.
    leader->Experience = Service<IPlayerVardun>().GetNextLevelExperience(*leader) - 1;
    Visit(1);
    Fight(); // the winners cheer
    // Keeps the disk as it is during the cheering, before the result popup, to show further down
    // that the win is already recorded by then.
    Game.KeepDisk("Victory");
    See("CombatFinishedPopup");
    EXPECT_EQ(Game.Text("Experience/Level"), std::to_string(leader->Level() + 1)) << "he will have it when he is paid";
    PauseAndResume();
    expectAfterKill(true);
    // A second restart from the same record would show a reward that is paid again at each start:
    // 14 wood in place of 7.
    expectAfterKill(true);
    // The game is killed first, so that nothing it still holds is written over the disk that is
    // put back.
    Game.Kill();
    Game.RestoreDisk("Victory");
    expectAfterKill(true);
}

TEST_F(MapObjectsTest, WhoLeavesABattleReadsThatNothingWasWon)
{
    Enter();
    Visit(1);
    Flee();
    Game.WaitFor("CombatFinishedPopup");
    Game.Pass(0.5);
    EXPECT_TRUE(Game.Has("Well/Nothing"));
}

TEST_F(MapObjectsTest, AChestGivesOnceHoweverItsOpeningIsCutShort)
{
    Enter();
    Use(3);
    // Chest 3 exists on both maps. The opening begun on map 1 must not pay after the change, nor
    // use up the chest of the same number here.
    Finish(Maps().LoadMap({.MapId = 2}));
    Game.Pass(0.5);
    EXPECT_EQ(Copies(Archers), 0);
    EXPECT_TRUE(State().IsActive(3));

    // Two uses and a tap on Back while the chest opens: it still gives, and once, so 8 copies and
    // not 16.
    Use(3);
    Use(3);
    Game.Tap("MapScreen/Back");
    Game.WaitUntil("it should give", [] { return Copies(Archers) > 0; });
    KillAndRestart();
    Enter({.MapSetup = MapLoadSetup{.MapId = 2}});
    EXPECT_EQ(Copies(Archers), 8);
    EXPECT_EQ(World().Interactables().Find(3), nullptr);
}

TEST_F(MapObjectsTest, AStoryIsToldStepByStepAndItsEndLasts)
{
    // Hears one line: waits until it can be continued, checks that its speaker stands alone, and
    // goes on to the next.
    const auto hear = [this](const std::string& speaker, const std::string& line) {
        Game.WaitFor("CharacterDialogPopup/Continue");
        EXPECT_THAT(Game.Text("CharacterDialogPopup/" + speaker + "/Panel"), HasSubstr(line));
        EXPECT_FALSE(Game.Has("CharacterDialogPopup/Player") && Game.Has("CharacterDialogPopup/Opponent"));
        See("CharacterDialogPopup");
        Game.Tap("CharacterDialogPopup/Continue");
        Game.Step(2);
    };
    Enter();
    Visit(9);
    Game.Tap("CharacterDialogPopup/Blocker"); // too early
    hear("Player", "masons");
    EXPECT_TRUE(World().Active());
    PauseAndResume();
    hear("Opponent", "keeper");
    // Both talks use the same popup, so the Continue button could still be the first one's. The
    // player's figure tells them apart, as the keeper spoke last.
    Game.WaitUntil("the second talk should begin", [&] { return Game.Has("CharacterDialogPopup/Player"); });
    hear("Player", "Yes");
    Game.Back(); // ends the talk, and the story goes on
    Game.WaitFor("MapScreen/Info");
    EXPECT_EQ(Game.Find<SpriteView>("Story_9/Graphic").Picture()->Name(), "map/objects/signpost");
    Game.WaitFor("Hall_10");

    KillAndRestart();
    Enter();
    // The signpost was there only until the restart, while the hall that the story brought is
    // kept.
    EXPECT_FALSE(Game.Has("Story_9"));
    Visit(10);
    See("DungeonMainScreen");
    EXPECT_EQ(Screens().GetOnStack<MapScreen>(false), nullptr);
}

TEST_F(MapObjectsTest, ADialogueThatBreaksOffLetsItsCallerGoOn)
{
    const auto play = [](CharacterDialogData talk) -> Task<> {
        co_await Screens().Show(CharacterDialogPopup::ID, talk).WaitForHide();
    };
    // A talk without lines is over at once, or its caller would wait for a tap that cannot come.
    EXPECT_TRUE(Finish(play({})));

    const Task<> talking = play({.DialogLines = {{Orlamet::LocalizedTermId("Button/Yes"), true}, {{}, false}}});
    Game.WaitFor("CharacterDialogPopup/Continue");
    // The second line belongs to the other speaker, whose figure is now gone. That costs one
    // error, but the popup must still close and release the waiting task.
    Destroy(Game.Find("CharacterDialogPopup").Child("Opponent"));
    Game.Tap("CharacterDialogPopup/Continue");
    Game.WaitUntil("the caller should go on", [&] { return talking.IsDone(); });
    ExpectedErrors = 1;
}

TEST_F(MapObjectsTest, APriceIsConfirmedOnlyWhenAllOfItCanBePaid)
{
    const GameCurrency* gold = Playing::Currencies().Gold;
    const GameCurrency* wood = Content::Load<GameCurrency>("Settings/Currencies/Wood");
    std::vector<const GameCurrency*> requested;
    Messages::Subscribe(ChannelId::Shop::CURRENCY_REQUESTED,
                        [&](const GameCurrency& currency) { requested.push_back(&currency); });
    const auto confirm = [&](int woodPrice, bool mayGoShopping) {
        Screens().Show(CurrencyConfirmPopup::ID, {.Cost = std::vector<CurrencyChange>{{gold, 1}, {wood, woodPrice}}});
        Game.WaitFor("CurrencyConfirmPopup");
        auto& popup = Game.Find<CurrencyConfirmPopup>("CurrencyConfirmPopup");
        if (!mayGoShopping)
            popup.WithShopRedirectDisabled();
        const auto answer = std::make_shared<bool>(false);
        // Popup and flag are parameters because a lambda's captures live in the lambda object and
        // not in the coroutine's frame.
        const auto ask = [](CurrencyConfirmPopup& asked, bool& isYes) -> Task<> {
            isYes = co_await asked.WaitToFinish();
        };
        const Task<> asking = ask(popup, *answer);
        Game.Pass(0.5);
        PauseAndResume();
        Game.Tap("CurrencyConfirmPopup/Frame/Content/Pay");
        Game.WaitUntil("it should answer", [&] { return asking.IsDone(); });
        return *answer;
    };
    // With 5 wood a price of 5 is confirmed and one of 6 refused. The shop is asked for wood
    // alone, since the 1 gold is there, and only where the redirect is left on.
    wood->Add(5);
    EXPECT_TRUE(confirm(5, true));
    EXPECT_FALSE(confirm(6, false));
    EXPECT_THAT(requested, testing::IsEmpty());
    EXPECT_FALSE(confirm(6, true));
    EXPECT_THAT(requested, testing::ElementsAre(wood));
}
