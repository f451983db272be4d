/*
 * Plays the arena from the home screen through the battle to its rewards, mostly by taps and by
 * reading the screens as a player would. The fixture starts a game, seeds the random numbers and
 * puts the player into the first arena. Its helpers choose heroes and units, fight a battle to its
 * end or flee from it. The tests take short cuts through Playing to armies, trophies and later
 * hours, then compare what is shown with what the services hold. Within a test each step builds on
 * the state the earlier ones left, so their order matters.
 */
#include <gmock/gmock.h>

#include "Engine/Content/Content.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Random/Random.h"
#include "Engine/Time/Time.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Label.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Grid/CellGrid.h"
#include "Game/Battle/ICombatController.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Screens/CombatScreen.h"
#include "Game/Battle/Screens/Road/IBattleService.h"
#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Battle/Units/Conditions/UnitTemplateConstrain.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Cards/Fraction.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Screens/Army/UnitStackCardPrefab.h"
#include "Game/Cards/Screens/Heroes/HeroCardPrefab.h"
#include "Game/Cards/Screens/Stacks/CombatModifiersPanel.h"
#include "Game/Cards/Units/UnitCard.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/CurrencySettings.h"
#include "Game/Core/IGameStatsTrackingService.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Economy/Rewards/Chests/ChestDefinitions.h"
#include "Game/Economy/Rewards/Chests/IVardunChestSlotsService.h"
#include "Game/Economy/Rewards/OwedRewardsService.h"
#include "Game/Economy/Rewards/Screens/ChestSlotPrefabPanel.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Game/Player/Settings/IGameSessionService.h"
#include "Game/Player/Settings/IPlayerSettingsService.h"
#include "Game/Progress/Arena/ArenaConfiguration.h"
#include "Game/Progress/Arena/ArenaRankConfiguration.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Game/Progress/League/PlayerLeaderboardService.h"
#include "Game/Progress/Opponents/IOpponentGeneratorService.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Screens/Screen.h"
#include "Packages/Utilities/Text/NumberTexts.h"
#include "Tests/Driver/Driver.h"
#include "Tests/Game/Playing.h"
#include "Tests/Game/Seeing.h"

using namespace Engine;
using namespace Vardun;
using Playing::Service;
using testing::HasSubstr;

namespace
{

// These are ids as the card services know them. Units, heroes and spells are counted separately:
// hero 1 is the one the player begins with, and has nothing to do with unit 1.
constexpr int Halberdiers = 1;
constexpr int Archers = 2;
constexpr int Wardens = 3;
constexpr int Bats = 10;
constexpr int Mammoths = 24;
constexpr int Korrim = 4;
constexpr int EmberDart = 6;

// Each test gets a game of its own. The errors are counted in the destructor, so they are checked
// even when a failed assertion has ended the test early.
class ArenaTest : public testing::Test
{
protected:
    ArenaTest()
    {
        Game.Start();
        Game.ArriveHome();
        // The seed is set after the arrival at home, so that whatever the start has drawn does not
        // shift the numbers used in the battles.
        Random::Shared() = RandomSource(8);
        Playing::ReachArena(1);
    }
    ~ArenaTest() override { EXPECT_EQ(Game.Errors(), ExpectedErrors); }

    static BattleContext& Battle() { return *Service<ICombatController>().Context(); }
    static int Trophies() { return Service<IPlayerDetails>().Score(); }
    static int Gold() { return Playing::Currencies().Gold->Value(); }
    static CardsPlayerHero& Leader() { return *Service<IPlayerVardun>().PlayerHero(); }

    /// Waits until a screen stands still, and reads it as a player would.
    void See(const std::string& screen) { ExpectToRead(Game, screen, 0.8); }

    // Waiting until the popup has gone keeps the next tap from landing on it.
    void Dismiss(const std::string& popup, const std::string& button)
    {
        Game.Tap(popup + "/" + button);
        Game.WaitUntilGone(popup);
    }

    /// The card with this id, in a list of the pre-fight popup.
    template <class Card>
    void TapCard(const std::string& list, int id)
    {
        for (Card* card : Game.Find(list).GetAllBelow<Card>())
            if (card->Id() == id)
            {
                // Taps go by path, and cards of one list may share a name. The id makes this one's
                // name unique before it is tapped.
                card->Owner().Name = "Card" + std::to_string(id);
                return Game.Tap(list + "/Panel/List/View/Content/" + card->Owner().Name);
            }
        // This ends only the helper. The test is marked as failed but goes on.
        FAIL() << list << " has no card " << id;
    }

    void PutIntoSlot(int slot, int unitId)
    {
        Game.Tap("Own/Army/Slot" + std::to_string(slot));
        See("UnitSelector");
        TapCard<UnitStackCardPrefab>("UnitSelector", unitId);
    }

    // Does not wait for the selector to close, because it stays open when the hero may not be
    // chosen. A test can then tap another one in the same list.
    void Choose(int heroId)
    {
        Game.Tap("Own/Hero");
        See("HeroSelector");
        TapCard<HeroCardPrefab>("HeroSelector", heroId);
    }

    bool IsOver() const { return Game.Has("CombatFinishedPopup"); }

    /// Until the result is shown.
    void FightItOut()
    {
        Game.WaitFor("CombatScreen");
        // The limit keeps a battle that never ends from hanging the test. After 100 orders the
        // loop gives up, and the wait for the result below fails instead.
        for (int orders = 0; orders < 100; orders++)
        {
            // The battle may end during the enemy's turn, when Skip does not become usable again,
            // so both are waited for.
            Game.WaitUntil(
                "the player's turn", [&] { return IsOver() || Game.Find<Button>("Rail/Skip").IsUsable(); }, 3000);
            if (IsOver())
                break;
            Order();
        }
        See("CombatFinishedPopup");
    }

    void Flee()
    {
        Game.WaitFor("CombatScreen");
        // The curtain has to be gone before Leave is tapped, and leaving must then be confirmed in
        // a second popup.
        Game.WaitUntilGone("Effects/Curtain");
        Game.Tap("CombatScreen/Leave");
        Game.WaitFor("GenericVardunPopup");
        Game.Tap("GenericVardunPopup/Frame/Content/Buttons/Yes");
        See("CombatFinishedPopup");
    }

    /// Does with the playing unit what a player might: strikes if it can, else goes on.
    void Order()
    {
        const auto tap = [this](const std::string& path) {
            // A unit that is still on its way back from a blow may cover it.
            Game.WaitUntil(path + " should be free", [&] { return Driver::Reach(Game.Find(path)).has_value(); });
            Game.Tap(path);
            Game.Pass(0.3);
        };
        BattleContext& battle = Battle();
        IUnit& unit = *battle.CurrentPlayingUnit;
        const CellSet& reachable = unit.GetAvailableDestinations(battle);
        IUnit* nearest = nullptr;
        const auto distance = [&](const IUnit& to) { return unit.FrontCell()->GetDistance(to.FrontCell()); };
        // The first enemy within reach is struck, even if another is nearer. Distances matter only
        // when nobody can be struck: then the unit walks to the reachable cell closest to the
        // nearest enemy.
        for (IUnit* enemy : battle.Enemies())
        {
            if (unit.CanAttack() && unit.IsUnitReachableForAttack(*enemy, reachable))
            {
                // Striking takes two taps as well: the first on the enemy's body, the second on
                // the mark that then stands at it.
                tap(enemy->Identification() + "/Figure/Body");
                return Game.Tap(enemy->Identification() + "/Marks/Target"); // its cell will do, too
            }
            if (!nearest || distance(*enemy) < distance(*nearest))
                nearest = enemy;
        }
        const auto cell = std::ranges::min_element(
            reachable, {}, [&](const Cell* to) { return to->GetDistance(nearest->FrontCell()); });
        // A unit that can neither strike nor move has to pass, or its turn would never end.
        if (cell == reachable.end())
            return Game.Tap("Rail/Skip");
        for (int taps = 0; taps < 2; taps++) // the first one shows what would happen
            tap("Cell " + (*cell)->ToString());
    }

    Driver Game;
    // A test that provokes errors sets this to their number, as the destructor wants exactly so
    // many.
    int ExpectedErrors = 0;
};

}

// One long story in which the trophies carry over: 0, 30 after a win, 20 after a defeat, 10 after
// a flight, 100 with the 90 added by hand, and 130 after the last win, which is past the 120 of
// the first arena.
TEST_F(ArenaTest, LeadsFromTheFirstWinToTheSecondArenaAndTheEndOfALeague)
{
    Playing::GiveUnits(Halberdiers, 60);
    Playing::GiveUnits(Archers, 80);
    Playing::GiveSpell(EmberDart);
    Playing::GiveHero(Korrim);
    See("BattleScreen");
    EXPECT_EQ(Game.Text("HomeArena/Trophies"), "0/120");

    // A whole army goes straight into battle, however often Fight is tapped.
    Game.Find<Button>("Breath/Fight").Press();
    Game.Find<Button>("Breath/Fight").Press();
    Game.WaitFor("CombatScreen");
    // The book is waited for, not Skip as elsewhere, because a spell is to be cast in this first
    // turn.
    Game.WaitUntil("the player's turn", [&] { return Game.Find<Button>("Rail/Book").IsUsable(); }, 3000);
    Game.Tap("Stand/Playing");
    See("UnitInfo");
    EXPECT_EQ(Game.Text("UnitInfo/Head/Name"), Battle().CurrentPlayingUnit->Name());
    Game.Tap("Rail/Book");
    See("SpellBook");
    Game.Tap("Spell1/Card");
    Game.WaitUntilGone("SpellBook");
    Game.Tap(Battle().Enemies().front()->Identification() + "/Figure/Body");
    // The flag is set by the cast itself, so the fight goes on only once the spell has been spent.
    Game.WaitUntil("the end of the cast", [&] { return Battle().Players[0]->SpellCastThisTurn; });
    FightItOut();
    EXPECT_TRUE(Game.Has("WinRibbon"));
    EXPECT_THAT(Game.Text("Frame/Rewards"), HasSubstr("30"));
    // Whatever speed the battle ran at, the rest of the game must go on at the normal one.
    EXPECT_EQ(Time::Scale(), 1.0f);
    Dismiss("CombatFinishedPopup", "Frame/Claim");
    See("BattleScreen");
    EXPECT_FALSE(Game.Has("BattleCanvas/Field"));
    EXPECT_EQ(Game.Text("HomeArena/Trophies"), "30/120");
    EXPECT_GT(Leader().Experience, 0);
    EXPECT_THAT(Game.Text("KillerChest/Holder/Progress/Text"), testing::MatchesRegex("[1-7]/15"));

    // Its chest takes its time.
    Game.Tap("ChestSlots/Slot0/Holder");
    // The first tap has set the chest going, six minutes on the game's clock bring it to its end,
    // and the tap after them opens it.
    Playing::PassTime(Game, TimeSpan::FromMinutes(6));
    const int goldBeforeChest = Gold();
    Game.Tap("ChestSlots/Slot0/Holder");
    Game.WaitFor("ChestRewardPopup");
    Game.Pass(0.5);
    Game.Back();
    Game.WaitUntilGone("ChestRewardPopup");
    EXPECT_GT(Gold(), goldBeforeChest);

    // A wounded army is healed first. Korrim takes over with a single bat, and is beaten.
    Playing::LoseUnits(Archers, 30);
    Playing::GiveUnits(Bats, 1);
    Game.Tap("Breath/Fight");
    See("PreFightPopup");
    EXPECT_TRUE(Game.Has("Foe/Hidden") && Game.Has("Healing/FightAnyway"));
    Game.Tap("Choices/Heal");
    // This button takes the place of FightAnyway once nobody is missing any more.
    Game.WaitFor("Healing/Fight");
    EXPECT_EQ(Leader().Units->Find(Archers)->Missing(), 0);
    EXPECT_EQ(Service<IGameSessionService>().Session().FreeRefils, 3) << "a short healing uses none of them";
    Choose(Korrim);
    // Korrim's slots are emptied, so that the first attempt to fight is refused and the tooltip
    // gives the reason.
    for (const ArmyStackCard& stack : Service<IPlayerVardun>().GetHeroCardArmy())
        Service<IPlayerVardun>().RemoveUnitFromHero(stack.Id);
    Game.Tap("Healing/Fight");
    See("PreFightPopup");
    EXPECT_EQ(Game.Text("ScreensCanvas/Tooltip"), "Army is not playable. Nobody in it can fight");
    PutIntoSlot(2, Bats);
    Game.Tap("Healing/Fight");
    Game.WaitFor("CombatScreen");
    Game.WaitUntilGone("PreFightPopup");
    EXPECT_EQ(Battle().Players[0]->PlayerHero().Id(), Korrim);
    EXPECT_FALSE(Battle().Players[0]->PlayerHero().Spells().IsEmpty()) << "the book has changed hands";
    FightItOut();
    EXPECT_TRUE(Game.Has("LoseRibbon"));
    Dismiss("CombatFinishedPopup", "Frame/Continue");
    EXPECT_EQ(Trophies(), 20);

    // Who backs out loses nothing, who flees has lost.
    Service<IPlayerVardun>().RemoveUnitFromHero(Bats);
    Game.Tap("Breath/Fight");
    Game.WaitFor("PreFightPopup");
    Dismiss("PreFightPopup", "Frame/Close");
    EXPECT_EQ(Trophies(), 20);
    Game.Tap("Breath/Fight");
    Game.WaitFor("PreFightPopup");
    Choose(1);
    Playing::PassTime(Game, TimeSpan::FromMinutes(1));
    Game.Tap("Healing/Fight");
    Flee();
    Dismiss("CombatFinishedPopup", "Frame/Continue");
    EXPECT_EQ(Trophies(), 10);

    // One more win opens the second arena.
    Service<IPlayerDetails>().AddScore(90);
    // Time heals, and here Fight must lead straight into the battle, so whoever is still missing
    // gets five minutes.
    Playing::PassTime(Game, TimeSpan::FromMinutes(5));
    // One point short of the next level, so any experience from the win is enough to reach it.
    Leader().Experience = Service<IPlayerVardun>().GetNextLevelExperience(Leader()) - 1; // and brings a level
    const int level = Leader().Level();
    Game.Tap("Breath/Fight");
    FightItOut();
    Game.WaitUntil("the new level", [&] { return Game.Text("Frame/Experience/Level") == std::to_string(level + 1); });
    Dismiss("CombatFinishedPopup", "Frame/Claim");
    See("NewArenaPopup");
    EXPECT_THAT(Game.Text("Content/Unlocks"), HasSubstr("Maristel Orre"));
    const int goldBeforeArena = Gold();
    Game.Find<Orlamet::Screen>("NewArenaPopup").OnCanHideScreen(true); // as if it were closed twice
    Dismiss("NewArenaPopup", "Frame/Content/Claim");
    // The claim was triggered twice, but 360 gold may arrive only once. A second payment would
    // make it 720.
    EXPECT_EQ(Gold(), goldBeforeArena + 360);
    See("BattleScreen");
    EXPECT_EQ(Game.Text("HomeArena/Name"), "Hollow Deep");

    // The league ends while he looks at it, and is paid when he comes home.
    Game.Tap("BattleScreen/Navigation/Trophy");
    See("TrophyScreen");
    EXPECT_FALSE(Game.Find<Button>("TrophyScreen/Navigation/Trophy").IsUsable());
    // The two texts are joined, so this means 2 won and 2 lost: the first and the last battle
    // against Korrim's defeat and the flight.
    EXPECT_EQ(Game.Text("Figures/Won/Value") + Game.Text("Figures/Lost/Value"), "22");
    const TrackingStatistics& stats = Service<IGameStatsTrackingService>().GameStats();
    EXPECT_EQ(std::pair(stats.BattlesWon, stats.BattlesLost), std::pair(2, 2));
    EXPECT_GE(stats.UnitsKilled, 2);
    EXPECT_EQ(CountStatisticsHelper::Sum(stats.SpecificUnitsKilled), stats.UnitsKilled);
    EXPECT_EQ(Game.Text("Figures/Felled/Value"), std::to_string(stats.UnitsKilled));
    EXPECT_THAT(Game.Text("MostUsed/Hero"), HasSubstr("Aldren"));
    EXPECT_THAT(Game.Text("MostUsed/Unit"), HasSubstr("Halberdier"));
    EXPECT_THAT(Game.Text("MostUsed/Spell"), HasSubstr("Ember Dart"));
    // A copy is kept because the place is needed after the league has ended, when the board may
    // already be another.
    const PlayerLeaderboard league = Service<IPlayerLeaderBoardService>().LeaderBoard()->Clone();
    const int place = league.Player->Rank();
    // The rows count from zero, so the player in place 1 is item_0. A tap on his own row opens his
    // settings.
    Game.Tap("Content/item_" + std::to_string(place - 1));
    Game.WaitFor("SettingsPopup");
    Dismiss("SettingsPopup", "Frame/Close");
    const int goldBeforeLeague = Gold();
    Playing::PassTime(Game, TimeSpan::FromHours(24));
    See("TrophyScreen");
    // The day is over and the league with it, but nothing is paid as long as he stays on this
    // screen.
    EXPECT_EQ(Gold(), goldBeforeLeague);
    Game.Tap("TrophyScreen/Navigation/Battle");
    See("LeaderboardLeagueEndedPopup");
    // The prize falls in steps with the place: second and third get 400, the seventh gets 250, and
    // anyone below the twenty-fifth gets 50.
    const int prize = place == 1 ? 600 : place <= 3 ? 400 : place <= 10 ? 250 : place <= 25 ? 150 : 50;
    EXPECT_EQ(Gold(), goldBeforeLeague + prize);
    const std::string counter = "BattleScreen/TopBar/Counters/Gold/Text";
    Dismiss("LeaderboardLeagueEndedPopup", "Frame/Content/Claim");
    // The gold is already his, as checked above. Only the number on the screen lags behind until
    // the coins have flown.
    EXPECT_EQ(Game.Text(counter), Orlamet::WhiteSpaceFormat(goldBeforeLeague)) << "the counter waits for the coins";
    Game.Pass(1.5);
    EXPECT_EQ(Game.Text(counter), Orlamet::WhiteSpaceFormat(Gold()));
    EXPECT_TRUE(Service<IOwedRewardsService>().Owed().Leagues.empty());
    EXPECT_FALSE(Game.Has("TrophyScreen"));
}

// Both a new arena and the end of a league fall due on the map, where nothing may pop up. After a
// restart they are told one after the other, the arena first.
TEST_F(ArenaTest, WhatWasReachedOnAMapIsToldAtHomeAtOnce)
{
    Game.Tap("Right/Explore");
    See("MapScreen");
    const auto& arenas = *Service<IVardunConfiguration>().ArenaConfig()->RankConfiguration;
    // Brings him exactly to the first count of the next arena. With a range that ends at 119 and
    // no trophies yet, 120 are added.
    Service<IPlayerDetails>().AddScore(arenas.GetRange(1).TrophiesTo + 1 - Trophies());
    Playing::PassTime(Game, TimeSpan::FromHours(24));
    EXPECT_FALSE(Game.Has("NewArenaPopup"));
    Game.Quit();
    Game.Start();
    See("NewArenaPopup");
    Dismiss("NewArenaPopup", "Frame/Content/Claim");
    See("LeaderboardLeagueEndedPopup");
}

TEST_F(ArenaTest, AnEventsBattleHasItsRulesAndIsPaidAfterACrash)
{
    Playing::ReachArena(4);
    const auto archers = Playing::GiveUnits(Archers, 900);
    Playing::GiveUnits(Bats, 40);
    Playing::GiveHero(Korrim);
    Playing::GiveHero(2);
    Playing::LoseUnits(Archers, 500);
    // With no free refill left, the healing further down has to be paid in gold.
    while (Service<IGameSessionService>().TryToUseFreeRefill())
    {
    }
    // The setup keeps pointers to these two constraints, and the coroutine below uses the setup by
    // reference. They therefore stand in the test's own scope, where they outlive the battle.
    UnitTypeUnitTemplateConstrain noFlyers;
    noFlyers.Types = {Content::Load<UnitType>("Settings/UnitTypes/Flyer")};
    FractionUnitTemplateConstrain noDelvers;
    noDelvers.Fractions = {Content::Load<Fraction>("Settings/Factions/Dungeon")};
    BattleEnvironmentSetup tower;
    tower.Arena = Content::Load<BattleEnvironmentSetup>("Settings/Battle/Environments/Frost")->Arena;
    tower.UnitConstrain = &noFlyers;
    tower.HeroFactionModifiers = {.FactionConstraints = {&noDelvers}};

    // Takes the same steps as an event would: the popup, the battle, the result, and only then the
    // rewards. The test taps its way through while this waits, and the crash comes before the last
    // step.
    const auto play = [&]() -> Task<> {
        auto& battles = Service<IBattleService>();
        const auto guard = Service<IOpponentGeneratorService>().GetMeOpponent({1500.0f, 5}, nullptr, &tower);
        const auto setup = co_await battles.PrepareCombat(guard, tower, std::make_shared<EventSourceData>(1));
        BattleResult result = co_await battles.StartCombat(setup.value());
        result.RewardsObtained.AddRewards(
            ChestRewardsSetup(Content::Load<VardunRewardChest>("Settings/Chests/Arena/Iron")));
        co_await battles.CloseCombatAndShowResult(result);
        co_await battles.ProcessBattleRewards(result);
    };
    // Nobody waits for the task. It goes on by itself with the frames that the test lets pass.
    play().Forget();
    See("PreFightPopup");
    // The card is looked up anew on every call, since a change of the hero may fill the slots with
    // other cards.
    const auto areBatsGrey = [&] { return Game.Find<UnitStackCardPrefab>("Own/Army/Slot3").Disabled(); };
    EXPECT_TRUE(areBatsGrey());
    Choose(Korrim);
    EXPECT_EQ(Leader().Id(), 1) << "his faction is barred";
    // The refused choice has left the selector open, so hero 2 is tapped in it directly.
    TapCard<HeroCardPrefab>("HeroSelector", 2);
    Choose(1);
    EXPECT_TRUE(areBatsGrey()) << "also after a change of the hero";
    Game.Tap("Healing/FightAnyway");
    Game.Pass(0.5);
    EXPECT_EQ(Game.Text("ScreensCanvas/Tooltip"), "Army is not playable. Barred here: Gloom Bat");
    Game.Tap("Own/Army/Slot3");
    EXPECT_TRUE(Game.Has("UnitSelector/Panel/NoOthers"));
    // The empty card takes the bats out of their slot. Without this the army would stay barred and
    // could not fight later on.
    Game.Tap("View/Content/Empty");

    // The strongest would stand first, but may not fight.
    Playing::GiveUnits(Wardens, 1);
    // New units join the hero if he has a free slot. The warden is taken out again so that the
    // selector has him to offer.
    Service<IPlayerVardun>().RemoveUnitFromHero(Wardens);
    Game.Tap("Own/Army/Slot3");
    See("UnitSelector");
    std::vector<int> offered;
    // The search also finds cards that are switched off, which the player does not see.
    for (const UnitStackCardPrefab* card : Game.Find("UnitSelector").GetAllBelow<UnitStackCardPrefab>())
        if (card->Owner().IsActive())
            offered.push_back(card->Id());
    // The order counts: the warden may fight and comes first, the barred bats come last.
    EXPECT_EQ(offered, (std::vector{Wardens, Bats}));
    Game.Tap("View/Content/Empty");

    const int gold = Gold();
    Game.Tap("Choices/Heal");
    EXPECT_EQ(archers->Missing(), 0);
    // The 500 lost archers cost about 50 gold. One more or less is allowed for rounding.
    EXPECT_NEAR(gold - Gold(), 50, 1);
    Game.Tap("Healing/Fight");
    FightItOut();
    EXPECT_EQ(Leader().Experience, 0) << "the rewards come after the result";

    // The first start pays what the crash left owing. The second shows that it is not paid again,
    // which would give about 3000 experience and fill the next slot.
    for (int start = 0; start < 2; start++)
    {
        Game.Kill();
        Game.Start();
        Game.ArriveHome();
        EXPECT_NEAR(Leader().Experience, 1500, 100);
        EXPECT_TRUE(Service<IVardunChestSlotsService>().IsSlotFilled(0));
        EXPECT_FALSE(Service<IVardunChestSlotsService>().IsSlotFilled(1));
    }
}

TEST_F(ArenaTest, HasRoomForAVeteran)
{
    Playing::OwnEverything();
    Playing::ReachArena(11);
    // ReachArena never lowers this value, and OwnEverything has already raised it to 12. Without
    // the reset the twelfth arena would not be announced.
    Service<IBattleProgressService>().Progress().ArenaProgres.MaxArenaReached = 11; // the last one is still new to him
    Playing::MakeRich();
    See("BattleScreen");
    const auto& arenas = *Service<IVardunConfiguration>().ArenaConfig()->RankConfiguration;
    Service<IPlayerDetails>().AddScore(arenas.GetRange(11).TrophiesTo + 1 - Trophies());
    See("NewArenaPopup");
    Dismiss("NewArenaPopup", "Frame/Content/Claim");
    Game.Tap("BattleScreen/Navigation/Trophy");
    See("TrophyScreen");

    // A camp on a map says what it guards, and the player comes back to the map.
    Game.Tap("TrophyScreen/Navigation/Map");
    See("MapScreen");
    BattleSetup camp{.Power = 20'000.0f, .PossibleRewards = std::make_shared<RewardsSetupCollection>()};
    camp.UnitSetup = {{Content::Load<UnitDefinition>("Settings/Units/Dungeon/GloomBat"), 3, 6}};
    GameCurrencyRewards hoard;
    hoard.Rewards = {{Playing::Currencies().Gold, 12'500}, {Playing::Currencies().Gems, 40}};
    camp.PossibleRewards->AddRewards(CurrencyRewardSetup(hoard));
    camp.PossibleRewards->AddRewards(ChestRewardsSetup(Content::Load<VardunRewardChest>("Settings/Chests/Golden")));
    // The name of the land is taken by value, because the coroutine still needs it after the
    // caller's string has gone. The captures belong to the lambda, which must live as long as its
    // tasks.
    const auto play = [&](std::string land) -> Task<> {
        auto& battles = Service<IBattleService>();
        const auto& field = *Content::Load<BattleEnvironmentSetup>("Settings/Maps/Environments/" + land);
        const auto setup = co_await battles.PrepareCombat(camp, {}, field, std::make_shared<MapSourceData>(4, 1));
        // Whoever backs out of the popup gets no setup, and then there is neither a battle nor a
        // result to show.
        if (setup)
            co_await battles.CloseCombatAndShowResult(co_await battles.StartCombat(*setup));
    };
    auto& roster = Service<IPlayerVardun>();
    // The halberdiers make room for the bats in the first hero's army. Only then does Korrim take
    // the lead.
    roster.RemoveUnitFromHero(Halberdiers);
    roster.AddUnitToHero(Bats, roster.GetFreeSlotPosition());
    roster.ChangeHero(*roster.TryToGetHero(Korrim));

    // The Index is closed to those who hold it, and says so once.
    const Task<> visit = play("Map_123");
    See("PreFightPopup");
    // Korrim and the bats are both barred by the same rule, but it is listed a single time.
    EXPECT_EQ(Game.Find("Frame/Content/Rules").GetAllBelow<CombatModificatorView>().size(), 1u);
    Choose(1);
    std::vector<int> barred;
    for (const UnitStackCardPrefab* card : Game.Find("Own/Army").GetAllBelow<UnitStackCardPrefab>())
        if (card->Disabled())
            barred.push_back(card->Id());
    // Under hero 1 the rule still holds for the bats, and for nobody else in the army.
    EXPECT_EQ(barred, std::vector{Bats});
    EXPECT_TRUE(Game.Find("Foe/Army").GetAllBelow<CombatModificatorView>().empty());
    PutIntoSlot(2, Mammoths);
    Game.Back();
    See("MapScreen");

    const Task<> battle = play("Map_7");
    See("PreFightPopup");
    // The camp was set up with units only, so no hero stands on its side.
    EXPECT_TRUE(Game.Has("Foe/Leaderless"));
    EXPECT_THAT(Game.Text("Content/Rewards"), HasSubstr("40"));
    EXPECT_EQ(Game.Text("Own/Bonus"), "On home ground: +15 attack");

    // Back puts away what he chooses from, and one tap on anything else does that.
    Game.Tap("Own/Army/Slot1");
    See("UnitSelector");
    Game.Back();
    EXPECT_TRUE(Game.Has("PreFightPopup") && !Game.Has("UnitSelector"));
    Game.Tap("Own/Hero");
    See("HeroSelector");
    Game.Tap("Own/Army/Slot1");
    EXPECT_TRUE(Game.Has("UnitSelector") && !Game.Has("HeroSelector"));
    Game.Tap("Healing/Fight");
    Flee();
    Dismiss("CombatFinishedPopup", "Frame/Continue");
    See("MapScreen");
    // The task must have run to its end: a failure inside it would otherwise go unnoticed.
    EXPECT_TRUE(battle.IsDone() && !battle.HasFailed());
}

TEST_F(ArenaTest, TheResultIsCompleteFromItsFirstFrameAndSaysWhatIsWorthKnowing)
{
    // Lets the computer play the player's side, and reads the popup in the first frame that has
    // it. The callers read it again when it stands still, and both texts must be the same.
    const auto fight = [&] {
        Game.Tap("Breath/Fight");
        Game.WaitUntil("the battle", [] { return Service<ICombatController>().CombatRunning(); });
        Game.Find<CombatScreen>("CombatScreen").OnPlayer1AI(true);
        Game.WaitFor("CombatFinishedPopup", 30000);
        return Game.Text("CombatFinishedPopup");
    };
    Playing::GiveUnits(Halberdiers, 200);
    std::string shown = fight();
    EXPECT_THAT(shown, testing::AllOf(HasSubstr("Victory"), HasSubstr("+"), testing::Not(HasSubstr("Nothing"))));
    EXPECT_FALSE(Game.Has("Frame/Advice"));
    See("CombatFinishedPopup");
    EXPECT_EQ(Game.Text("CombatFinishedPopup"), shown);
    Dismiss("CombatFinishedPopup", "Frame/Claim");

    // All slots are full, and the hero can learn nothing more.
    const auto& chest = *Content::Load<VardunRewardChest>("Settings/Chests/Arena/Iron");
    // Chests are announced by message until every slot is taken, so the next win has no place for
    // its own.
    while (Service<IVardunChestSlotsService>().HaveEmptySlot())
        Orlamet::Messages::Publish(ChannelId::CHEST_ACQUIRED, *chest.Chest);
    Service<IPlayerVardun>().AddHeroExperience(Leader(), 1'000'000);
    shown = fight();
    EXPECT_THAT(shown,
                testing::AllOf(HasSubstr("slots are full"), HasSubstr("raise the rank"), testing::Not(HasSubstr("+"))));
    See("CombatFinishedPopup");
    EXPECT_EQ(Game.Text("CombatFinishedPopup"), shown);
    Dismiss("CombatFinishedPopup", "Frame/Claim");

    // A healed army goes straight into battle, without the popup.
    Playing::Service<IPlayerArmy>().HealArmy(Leader().Units->Army());
    Playing::Currencies().Score->Initialize(-20); // an old game has let it fall below the account's
    // Trophies are read from the account, not from the currency that was just set to -20. The
    // flight must lower them all the same.
    const int trophies = Trophies();
    Game.Tap("Breath/Fight");
    Flee();
    EXPECT_LT(Trophies(), trophies);
    EXPECT_EQ(Game.Text("Frame/Advice"), "Your hero has 25 points to spend. They win battles.");
}

// Without its ground the battle cannot be set up. One error is expected for that, and afterwards
// the home screen must still answer to a tap.
TEST_F(ArenaTest, HomeOutlivesABattleThatCannotBegin)
{
    Destroy(Scenes::AtPath("BattleCanvas")->Child("Field/Ground"));
    Game.Step();
    Game.Tap("Breath/Fight");
    ExpectedErrors = 1;
    Game.Pass(1.0); // for the curtain
    Game.Tap("Left/DailyGift");
    Game.WaitFor("DailyRewardPopup");
}

// With 80 archers, 79 line up and the last one is healed before the first turn. He must be counted
// from the start, or the casualties would be reckoned from the wrong number.
TEST_F(ArenaTest, WhoeverIsHealedWhileTheArmiesLineUpIsCounted)
{
    const auto archers = Playing::GiveUnits(Archers, 80);
    // A single missing archer does not bring up the pre-fight popup, so the battle begins at once.
    Playing::LoseUnits(Archers, 1);
    Game.Tap("Breath/Fight");
    Game.WaitFor("CombatScreen");
    // The unit on the field and the card share one stack, so its address is enough to find the
    // unit.
    const IUnit& unit = **std::ranges::find(Battle().Units, archers.get(), [](IUnit* own) { return &own->Stack(); });
    ASSERT_EQ(unit.GetCasualties()->StartingCount, archers->MaxCount - 1);

    Playing::PassTime(Game, TimeSpan(1, 0, 0));
    // No unit is playing until the armies have lined up, and the count is settled by then.
    Game.WaitUntil("the first play", [] { return Battle().CurrentPlayingUnit != nullptr; });
    EXPECT_EQ(unit.GetCasualties()->StartingCount, archers->MaxCount);
    EXPECT_EQ(archers->StartingCount, archers->MaxCount);
}

TEST_F(ArenaTest, ShowsANameWithTagsAsItWasTyped)
{
    const std::string name = "<b>Wolf</b>";
    Service<IPlayerSettingsService>().ChangeUsername(name);
    const auto read = [&](const std::string& screen) {
        See(screen);
        // Some label must hold the whole name, and none may read just Wolf, which is what remains
        // when the tags are taken for formatting.
        EXPECT_THAT(Game.Find(screen).GetAllBelow<Label>(),
                    testing::AllOf(testing::Contains(testing::Property(&Label::PlainText, name)),
                                   testing::Each(testing::Property(&Label::PlainText, testing::Ne("Wolf")))))
            << screen;
    };
    Game.Tap("BattleScreen/Navigation/Trophy");
    read("TrophyScreen");
    Game.Tap("TrophyScreen/Navigation/Battle");
    See("BattleScreen");
    Game.Tap("Breath/Fight");
    read("CombatScreen");
    Flee();
    read("CombatFinishedPopup");
}

TEST_F(ArenaTest, BeginsAnewWithTheGame)
{
    const auto restart = [this] {
        // The short pause stands for a player who leaves the game for a moment before he restarts
        // it.
        Frames::Pause(true);
        Frames::Pause(false);
        Service<IPlayerSettingsService>().RestartGame();
        Game.Step(2);
        Game.ArriveHome();
        EXPECT_EQ(Time::Scale(), 1.0f);
    };
    // The restart falls into different moments after the tap on Fight, from the very first frames
    // up to five seconds later.
    for (const double seconds : {0.1, 0.5, 2.2, 5.0})
    {
        Game.Tap("Breath/Fight");
        Game.Pass(seconds);
        restart();
    }
    // Two more moments follow: with the result on the screen, and with the pre-fight popup open.
    Game.Tap("Breath/Fight");
    Flee();
    restart();
    Playing::GiveUnits(Archers, 80);
    Playing::LoseUnits(Archers, 60);
    Game.Tap("Breath/Fight");
    Game.WaitFor("PreFightPopup");
    restart();
}
