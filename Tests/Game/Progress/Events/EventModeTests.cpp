/*
 * Plays the timed events through the real game: a test sets the clock to a week in which an event
 * runs, opens its popup, fights, and reads scores, chests and balances. The clock decides which
 * events are active, so moving it begins, ends or brings back an event in the middle of a test.
 * Opponents are fixed when an event begins, which is why the player is made strong after BeginOn
 * and not before. Opened empties its list when it is read, so each check of chests covers what
 * came since the last one. Game modes are asked for anew after a restart.
 */
#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Battle/Units/Conditions/UnitTemplateConstrain.h"
#include "Game/Economy/Shop/Screens/CurrencyConfirmPopup.h"
#include "Game/Economy/Shop/Screens/ShopScreen.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Game/Progress/Events/Modes/IntervalBattleGameMode.h"
#include "Game/Progress/Events/Modes/MapGameModes.h"
#include "Game/Progress/Events/Modes/MultipleEventGameMode.h"
#include "Game/Progress/Events/Modes/TowerBattleGameMode.h"
#include "Game/Progress/Events/TimedGameEvent.h"
#include "Tests/Game/Progress/Events/EventTest.h"

using namespace Engine;
using namespace Vardun;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::UnorderedElementsAre;

namespace
{

// Mondays.
const DateTime TowerWeek(2027, 2, 22);
// Each week follows the one above by seven days. Fractions of days pick the hour: AddDays(5.5) is
// Saturday noon, AddDays(6) the first moment of Sunday.
const DateTime RaidsWeek(2027, 3, 1);
const DateTime ShoreWeek(2027, 3, 8);
const DateTime BarrowsWeek(2027, 3, 15);

class EventModeTest : public EventTest
{
protected:
    std::string Score() const { return Game.Text("Side/Score/Value"); }

    // The battles of a day open in turn, so they are won in rising order. In a festival the raids
    // lie one page deeper, hence the parameter.
    void WinDay(const std::string& page = "Running")
    {
        for (int battle = 1; battle <= 3; battle++)
            Win(Format("{0}/Battles/Battle{1}/Ready/Fight", page, battle));
    }

    void SetOut()
    {
        Game.Tap("Running/Go");
        Game.WaitFor("MapScreen");
        ArriveOnMap();
    }

    // Starts on the map and ends at the popup, so SetOut can follow at once.
    void Return()
    {
        ArriveOnMap();
        Game.Tap("MapScreen/Back");
        See("TimedEventPopup");
    }

    /// All that a player can meet in them.
    static std::string Describe(const std::vector<GeneratedOpponent>& opponents)
    {
        // One text for everything lets a single comparison cover all opponents, and a failure
        // shows where they differ. The order of opponents and of their stacks counts too.
        std::string text;
        for (const GeneratedOpponent& opponent : opponents)
        {
            const CardsPlayerHero& hero = *opponent.OpponentHero;
            text += Format("\n{0} {1}, rank {2}, level {3}:", opponent.Type, hero.Name(), hero.Rank(), hero.Level());
            for (int stat = 1; stat <= 5; stat++)
                text += Format(" {0}", hero.GetStat(stat).first);
            // A locked ability is written as 0 whatever its level, so unlocking it changes the
            // text.
            for (const HeroAbility& ability : hero.Abilities)
                text += Format(" {0}", ability.Unlocked ? ability.AbilityLevel : 0);
            for (const DynamicHeroSpell& spell : hero.Spells())
                text += Format(" {0} {1}", spell.Card->Name(), spell.Level());
            for (const auto& stack : *hero.Units)
                text +=
                    Format(" {0} {1} {2}", stack->Count, stack->CardTemplate().Id(), stack->UnitTemplate()->Level());
        }
        return text;
    }

    /// Region by region, the camps first; without the piles.
    void TakeCampsAndChests(const MapInteractablesSettings& objects)
    {
        // The last camp gives the number of regions, which needs the camps to be listed by rising
        // region.
        for (int region = 1; region <= objects.Battles.back().Region; region++)
        {
            // Camps already beaten are skipped, so this may be called on a map that is partly
            // cleared.
            for (const BattleInteractableSettings& camp : objects.Battles)
                if (camp.Region == region && State().IsActive(camp.Id))
                    Beat(camp.Id);
            for (const ChestInteractableSettings& chest : objects.Chests)
                if (chest.Region == region && State().IsActive(chest.Id))
                {
                    Visit(chest.Id);
                    Collect();
                }
        }
    }
};

}

TEST_F(EventModeTest, ATowerIsClimbedToItsTop)
{
    std::string visits;
    // Sunday noon, when the Sunday Joust is the event behind the button.
    BeginOn(TowerWeek.AddDays(6.5));
    Events().OnEventEnter.Add([&](ITimedEvent& event) { visits += Format("in {0}, ", event.Id()); });
    Events().OnEventExit.Add([&](ITimedEvent& event) { visits += Format("out {0}", event.Id()); });
    Enter();
    EXPECT_EQ(Game.Text("TimedEventPopup/Frame/Title"), "Sunday Joust");
    EXPECT_FALSE(Game.Has("item_1/Ready"));

    // Kept to show that the guard's losses are not carried over to the next attempt.
    const std::string guard = Game.Text("item_0/Room");
    Game.Tap("item_0/Ready/Fight");
    Fight(); // an even fight, in which the guard has losses whoever wins
    // The first fight may go either way, and the rest of the test follows from it: after a win the
    // next floor is item_1 and the score "1/4", after a defeat they are item_0 and "0/4".
    const int won = CloseResult() ? 1 : 0;
    See("TimedEventPopup");
    EXPECT_EQ(Game.Text("item_0/Room"), guard);

    Heal();
    Game.Tap(Format("item_{0}/Ready/Fight", won));
    // Fleeing counts as a defeat and leaves the score as it was.
    Flee();
    EXPECT_FALSE(CloseResult());
    See("TimedEventPopup");
    EXPECT_EQ(Score(), Format("{0}/4", won));

    GrowStrong();
    auto& heroes = Playing::Service<IPlayerVardun>();
    heroes.AddHeroExperience(*heroes.PlayerHero(), 1'000'000); // the third floor brings him nothing
    // Three floors remain if the even fight was won, otherwise all four.
    for (int floor = won; floor < 4; floor++)
        Win(Format("item_{0}/Ready/Fight", floor));
    EXPECT_EQ(Score(), "4/4");
    EXPECT_FALSE(Game.Has("Ready/Fight"));
    // Nothing has asked for the chests before, so these are the ones of the whole climb, in order.
    EXPECT_THAT(Opened(), ElementsAre(Pouch, PennantChest));
    EXPECT_EQ(Balance("Pennants"), 80);

    Game.Tap("TimedEventPopup/Frame/Close");
    Game.Pass(0.5);
    // One entry and one exit: the battles in between hide the popup but do not count as leaving
    // the event.
    EXPECT_EQ(visits, "in 5, out 5");
}

TEST_F(EventModeTest, ATowersRuleIsShownAndOutlivesACrashWithTheWinAndItsChest)
{
    BeginOn(TowerWeek.AddHours(9));
    // Both values are copied, to be compared with those of the mode that is there after the crash.
    const std::string barred = Mode<TowerBattleGameMode>().Environment().UnitConstrain->Name();
    const float strongest = Mode<TowerBattleGameMode>().TowerSetup().OponentsSetups.back().ArmyPower;
    GrowStrong();
    Enter();
    const std::string rule = Game.Text("Side/CombatModifiers");
    EXPECT_THAT(rule, HasSubstr("may fight"));
    Win("item_0/Ready/Fight");

    Game.Tap("item_1/Ready/Fight");
    See("PreFightPopup");
    EXPECT_EQ(Game.Text("PreFightPopup/Frame/Content/Rules"), rule);
    EXPECT_TRUE(Game.Has("PreFightPopup/Frame/Content/Rewards"));
    // Going back from here must leave the floor open, as it is entered again below.
    Game.Back();
    See("TimedEventPopup");

    Game.Tap("item_1/Ready/Fight");
    Fight(); // the winners cheer
    Game.Kill();
    // The fixture's Start would go on until the player is at home, but here the chest of the lost
    // session comes first and has to be collected.
    Game.Start();
    Collect();
    EXPECT_EQ(Balance("Pennants"), 20);
    const auto& tower = Mode<TowerBattleGameMode>();
    // Two floors are won, although the result of the second was never closed.
    EXPECT_EQ(tower.CurrentRank(), 2);
    EXPECT_EQ(tower.Environment().UnitConstrain->Name(), barred);
    EXPECT_EQ(tower.TowerSetup().OponentsSetups.back().ArmyPower, strongest);
}

TEST_F(EventModeTest, WhoWaitsStaysTheSameHoweverThePlayerGrows)
{
    BeginOn(TowerWeek.AddHours(9));
    // The mode is looked up at each call, because Restart puts another one in its place.
    const auto tower = [] { return Describe(Mode<TowerBattleGameMode>().Oponents()); };
    // Intervals count from 0, so 5 is the sixth and last day.
    const auto raids = [] { return Describe(Mode<IntervalBattleGameMode>().Opponents(5)); };
    // Arena, spells and winning streak all rise together, so that opponents made anew would come
    // out different.
    const auto grow = [](int arena) {
        Playing::ReachArena(arena);
        for (const int spell : {6, 34})
            Playing::GiveSpell(spell, 99, arena);
        Playing::Service<IBattleProgressService>().Progress().WinnStreak = arena;
    };
    const std::string guards = tower();
    // The raiders seen during this jump must not be kept for the real week. They are compared
    // below with those who come once the player has grown.
    MoveTo(RaidsWeek); // a look with a wrong clock
    const std::string foreseen = raids();
    MoveTo(TowerWeek.AddHours(9));
    grow(6);
    Restart();
    EXPECT_EQ(tower(), guards);

    MoveTo(RaidsWeek);
    const std::string raiders = raids();
    EXPECT_NE(raiders, foreseen) << "he is stronger when their time comes";
    // From here on the week has truly begun, so further growth and a restart must change nothing.
    grow(9);
    Restart();
    EXPECT_EQ(raids(), raiders);
}

TEST_F(EventModeTest, AnOfferThatComesBetweenLeadsBackToTheEvent)
{
    BeginOn(TowerWeek.AddDays(4.75), 6); // on a Friday
    GrowStrong();
    // BeginOn has already waited for the offers and closed them; without a new session none would
    // be left to come after the battle.
    Restart(); // in each session an offer is shown again
    Enter();
    Game.Tap("item_0/Ready/Fight");
    Fight();
    EXPECT_TRUE(CloseResult());
    See("SpecialOfferPopup");
    Game.Back();
    See("TimedEventPopup");
}

TEST_F(EventModeTest, WhoTapsAtHomeBeforeTheEventIsBackFightsOnAllTheSame)
{
    BeginOn(TowerWeek.AddHours(9));
    GrowStrong();
    Enter();
    Game.Tap("item_0/Ready/Fight");
    Fight();
    See("CombatFinishedPopup");
    // CloseResult is not used, because the next tap has to fall in the short time at home before
    // the event's popup returns.
    Game.Tap("CombatFinishedPopup/Frame/Claim");
    Game.TapInHaste("Right/Event");
    See("TimedEventPopup");
    // The second floor is open, so the win was counted in spite of the early tap.
    Game.Tap("item_1/Ready/Fight");
    Game.WaitFor("PreFightPopup");
}

TEST_F(EventModeTest, WhatEndsDuringABattleOfAFestivalLeadsBackToIt)
{
    const DateTime fair(2027, 6, 14);
    BeginOn(fair.AddHours(9));
    GrowStrong();
    // The Watchtower runs in the same week and has the first button.
    Enter("SecondEvent");
    Game.Tap("TowerBooth/Open/Enter");
    Game.Tap("item_0/Ready/Fight");
    See("PreFightPopup");
    // The fight has not begun yet, so the whole battle takes place after the week's end.
    MoveTo(fair.AddDays(7.1)); // the week's event is over, and so is the league
    Fight();
    EXPECT_TRUE(CloseResult());
    std::string told;
    const auto top = [] { return std::string(Screens().GetTopOnStack()->GetType().Name()); };
    // The popup of the ended weekly event has the same name, so the farewell part must be absent
    // too.
    const auto isBack = [&] { return top() == "TimedEventPopup" && !Game.Has("TimedEventPopup/Frame/Ended"); };
    // Reaching home ends the loop as well, so that a missing festival fails at the title below and
    // does not run on for ever.
    for (Game.Pass(1.0); !isBack() && top() != "BattleScreen"; Game.Pass(1.0))
    {
        // The text must be read before Back closes the popup.
        told += Game.Text(top());
        Game.Back();
    }
    EXPECT_EQ(Game.Text("TimedEventPopup/Frame/Title"), "Midsummer Fair");
    EXPECT_THAT(told, AllOf(HasSubstr("The Watchtower"), HasSubstr("The league is over")));
}

TEST_F(EventModeTest, AnEventThatEndsInTheMiddleOfABattleStillPaysForIt)
{
    BeginOn(RaidsWeek.AddDays(5.5));
    GrowStrong();
    Enter();
    Game.Tap("Battle1/Ready/Fight");
    See("PreFightPopup");
    MoveTo(RaidsWeek.AddDays(6));
    // The raids are over by the clock but stay active for the battle at hand, beside the event
    // that has just begun.
    EXPECT_THAT(Running(), ElementsAre(BorderRaids, SundayJoust));
    Fight();
    EXPECT_TRUE(CloseResult());
    EXPECT_THAT(ComeHome(), ElementsAre("Border Raids"));
    // The chest of that one battle, although it was won after the end.
    EXPECT_THAT(Opened(), ElementsAre(Pouch));

    Enter();
    // The button now leads to the Sunday Joust, which starts from nothing.
    EXPECT_EQ(Score(), "0/4");
}

TEST_F(EventModeTest, ABattleCountsAlsoWhenTheClockHasMeanwhileLeftItsEvent)
{
    BeginOn(RaidsWeek.AddHours(2));
    GrowStrong();
    int battle = 0;
    // The clock leaves the week by a day back, by two weeks back and by a week ahead. Each round
    // fights the next battle of the first day.
    for (const int days : {-1, -14, 7})
    {
        Enter();
        Game.Tap(Format("Battle{0}/Ready/Fight", ++battle));
        See("PreFightPopup");
        MoveTo(RaidsWeek.AddDays(days));
        Fight();
        EXPECT_TRUE(CloseResult());
        ComeHome();
        Game.Pass(1.0);
        EXPECT_THAT(Running(), testing::Not(testing::Contains(BorderRaids)));
        MoveTo(RaidsWeek.AddHours(3));
        // Also brings the player home, from where the next round enters.
        SeeOffersOff();
    }
    // All three wins were kept for the first day, which has index 0.
    EXPECT_EQ(Mode<IntervalBattleGameMode>().GetBattlesCompletedInInterval(0), 3);
}

TEST_F(EventModeTest, RaidsAreFoughtDayByDayAndPayOneChestAtTheEnd)
{
    BeginOn(RaidsWeek.AddDays(1.5));
    GrowStrong();
    Enter();
    EXPECT_EQ(Game.Text("Today/Caption"), "Day 2");
    // Today's later battles wait for their turn and cannot be bought; that is for missed days.
    EXPECT_FALSE(Game.Has("Battle2/Locked/Unlock"));
    Win("Battle1/Ready/Fight");
    EXPECT_THAT(Opened(), ElementsAre(Pouch));

    // No button leads to a battle that is won, or to one whose turn has not come.
    auto& raids = Mode<IntervalBattleGameMode>();
    // Indices start at 0: this is the third battle of day 2. Its turn has not come, so the call is
    // done at once without a battle.
    raids.SetupGame(1, 2);
    EXPECT_TRUE(raids.StartGame().IsDone());
    // The first battle is already won. It can be fought again from code, but brings no second
    // chest.
    raids.SetupGame(1, 0);
    raids.StartGame().Forget();
    Fight();
    EXPECT_TRUE(CloseResult());
    EXPECT_THAT(Opened(), IsEmpty()) << "a battle pays once";
    Win("Battle2/Ready/Fight");
    Win("Battle3/Ready/Fight");

    const int gems = Balance("Gems");
    Game.Tap("Interval1");
    Game.Tap("Battle3/Locked/Unlock");
    See("CurrencyConfirmPopup");
    Game.Back();
    See("TimedEventPopup");
    // Going back from the question costs nothing.
    EXPECT_EQ(Balance("Gems"), gems);
    // Missed battles can be bought in any order, unlike those of the current day.
    for (const int battle : {3, 1, 2})
    {
        // Read again in each round, so that whatever a win brings does not blur the price of 2.
        const int before = Balance("Gems");
        Game.Tap(Format("Battle{0}/Locked/Unlock", battle));
        See("CurrencyConfirmPopup");
        Game.Find<CurrencyConfirmPopup>("CurrencyConfirmPopup").ConfirmButton->Press();
        See("TimedEventPopup");
        EXPECT_EQ(Balance("Gems"), before - 2);
        Win(Format("Battle{0}/Ready/Fight", battle));
    }
    EXPECT_EQ(Score(), "2/6");

    for (int day = 2; day < 6; day++)
    {
        MoveTo(RaidsWeek.AddDays(day));
        // The popup is still open from the last win, so the caption has to follow the clock by
        // itself.
        EXPECT_EQ(Game.Text("Today/Caption"), Format("Day {0}", day + 1));
        SeeOffersOff();
        Enter();
        WinDay();
    }
    EXPECT_EQ(Score(), "6/6");
    // The first pouch was taken from the list above; with it the six days have paid twelve.
    EXPECT_EQ(Opened(), std::vector<int>(11, Pouch));

    MoveTo(RaidsWeek.AddDays(6));
    EXPECT_THAT(ComeHome(), ElementsAre("Border Raids"));
    EXPECT_THAT(Opened(), ElementsAre(Arcane));

    // The progress of the week is still there, but letting it end a second time must not pay its
    // chest again.
    MoveTo(RaidsWeek.AddDays(5.5)); // back into a week that is paid
    EXPECT_EQ(Mode<IntervalBattleGameMode>().CompletedIntervalCount(), 6);
    MoveTo(RaidsWeek.AddDays(6));
    EXPECT_THAT(Opened(), IsEmpty());
}

TEST_F(EventModeTest, WhoCannotPayForAMissedBattleLeavesForTheShop)
{
    int exits = 0;
    BeginOn(RaidsWeek.AddDays(1.5));
    Events().OnEventExit.Add([&](ITimedEvent&) { exits++; });
    // Leaves exactly 1 gem, one less than a missed battle costs.
    Playing::Currencies().Gems->Add(1 - Balance("Gems"));
    Enter();
    Game.Tap("Interval1");
    Game.Tap("Battle1/Locked/Unlock");
    See("CurrencyConfirmPopup");
    // The question alone is no exit; going to the shop is one, and it must be counted once.
    EXPECT_EQ(exits, 0);
    Game.Find<CurrencyConfirmPopup>("CurrencyConfirmPopup").ConfirmButton->Press();
    Game.WaitFor("ShopScreen");
    Game.Pass(1.0);
    EXPECT_EQ(exits, 1);
    EXPECT_FALSE(Mode<IntervalBattleGameMode>().IsIntervalBattleUnlocked(0, 0));
}

TEST_F(EventModeTest, AMapStaysAsThePlayerLeftItUntilTheNextEvent)
{
    BeginOn(ShoreWeek.AddHours(9));
    GrowStrong();
    Enter();
    SetOut();
    EXPECT_EQ(Game.Text("Counters/Pennants/Text"), "0");
    Screens().Show(ShopScreen::ID); // a look into another place is no leaving
    Game.WaitFor("ShopScreen");
    Game.Pass(1.0);
    Game.Back();
    Beat(1);
    EXPECT_TRUE(Game.Has("Counters/Pennants"));
    Return();
    EXPECT_GT(dynamic_cast<IGameEvent&>(*Events().ActiveEvents().front()).GameProgress(), 0.0f);
    // One of 13 foes is beaten.
    EXPECT_EQ(Game.Text("Side/Foes/Value"), "12");

    Restart();
    Enter();
    SetOut();
    EXPECT_FALSE(State().IsActive(1));
    // Keeps hold of the event itself, as its progress is read again after its time is over.
    const auto event = Events().ActiveEvents().front();
    TakeCampsAndChests(Mode<MapGameMode>().Map().Objects());
    EXPECT_EQ(Balance("Pennants"), 200);

    MoveTo(ShoreWeek.AddDays(6));
    // The shore's time is up, yet it stays active while the player stands on its map.
    EXPECT_THAT(Running(), ElementsAre(SmugglersShore, SundayJoust));
    ASSERT_EQ(Maps().LoadedMapId(), 201);
    Game.Tap("MapScreen/Back");
    CloseUntil("TimedEventPopup");
    EXPECT_EQ(Game.Text("Side/Foes/Value"), "0");
    EXPECT_GT(dynamic_cast<IGameEvent&>(*event).GameProgress(), 0.3f);
    Game.Tap("Calendar");
    EXPECT_FALSE(Driver::Reach(Game.Find("Ended/Leave"))) << "the calendar covers the farewell";
    Game.Tap("MainTabButton");
    Game.Tap("Ended/Leave");
    // Leaving has already closed the event, so no farewell is met on the way home.
    EXPECT_THAT(ComeHome(), IsEmpty());

    // The clock was ahead, and is so once more: the event goes on.
    const auto foesOn = [this](DateTime time) {
        MoveTo(time);
        SeeOffersOff();
        Enter();
        return Game.Text("Side/Foes/Value");
    };
    // The week's own state is back, with all foes beaten. The look at the event four weeks later
    // shows a full 13 and must not overwrite it.
    EXPECT_EQ(foesOn(ShoreWeek.AddDays(5)), "0");
    Game.Back();
    EXPECT_EQ(foesOn(ShoreWeek.AddDays(28)), "13");
    Game.Back();
    EXPECT_EQ(foesOn(ShoreWeek.AddDays(5)), "0");

    // The next one comes while he is there.
    SetOut();
    MoveTo(ShoreWeek.AddDays(28));
    // The map is renewed after he has gone, not while he walks on it.
    EXPECT_EQ(Maps().LoadedMapId(), 201) << "not under his feet";
    Game.Tap("MapScreen/Back");
    CloseUntil("BattleScreen");
    EXPECT_EQ(foesOn(ShoreWeek.AddDays(28)), "13");
    SetOut();
    // Marks the first camp as used without a fight, so that the last check can tell a fresh map
    // from an old one.
    Maps().UseUp(201, 1);

    // Once more, and the game ends before he has left.
    MoveTo(ShoreWeek.AddDays(56));
    // Killed while still on the map, so the renewal has to be made up for at the next start.
    Game.Kill();
    Start();
    EXPECT_EQ(foesOn(ShoreWeek.AddDays(56)), "13");
    SetOut();
    EXPECT_TRUE(State().IsActive(1));
}

TEST_F(EventModeTest, TheShoresOfferWaitsForItsFirstCamp)
{
    BeginOn(ShoreWeek.AddDays(4.5));
    // The list is held by reference and read again below, so it must show offers that are added
    // later.
    const OfferList& offers = Playing::Service<ISpecialOffersAggregator>().GetActive();
    EXPECT_FALSE(FindOffer(offers, "pennants"));
    GrowStrong();
    Enter();
    SetOut();
    Beat(1);
    // As long as SeeOffersOff waits for offers to be looked for.
    Game.Pass(5.5);
    EXPECT_TRUE(FindOffer(offers, "pennants"));
}

TEST_F(EventModeTest, TheDeadRiseOnceInEachIntervalAlsoAfterARestart)
{
    BeginOn(BarrowsWeek.AddHours(9));
    GrowStrong();
    Enter();
    SetOut();
    TakeCampsAndChests(Mode<RefreshingMapGameMode>().Map().Objects());
    Return();
    EXPECT_EQ(Game.Text("Side/Foes/Value"), "0");

    // First far ahead, then back to the first day: the jump must not leave any dead risen.
    for (const int day : {4, 0})
        MoveTo(BarrowsWeek.AddDays(day + 0.5));
    EXPECT_EQ(Game.Text("Side/Foes/Value"), "0") << "the clock was ahead";
    MoveTo(BarrowsWeek.AddDays(2));
    // Five of the ten foes come back; the others stay beaten.
    EXPECT_EQ(Game.Text("Side/Foes/Value"), "5");
    Restart();
    SeeOffersOff();
    Enter();
    SetOut();
    Beat(2);
    // Leaving and returning within the same interval must not raise the camp again.
    Return();
    SetOut();
    EXPECT_FALSE(State().IsActive(2));
    TakeCampsAndChests(Mode<RefreshingMapGameMode>().Map().Objects());
    EXPECT_EQ(Balance("Pennants"), 80);

    // The game ends before he has left the map: the next event finds it untouched all the same.
    MoveTo(BarrowsWeek.AddDays(6));
    Game.Kill();
    // The clock is set before the start, so one start has to deal with both the end of the old
    // event and the beginning of the next.
    Game.SetClock(BarrowsWeek.AddDays(28));
    Start();
    SeeOffersOff();
    Enter();
    EXPECT_EQ(Game.Text("Side/Foes/Value"), "10");
}

TEST_F(EventModeTest, AFestivalOpensItsGamesAndKeepsThoseThatRest)
{
    const DateTime fair(2027, 6, 14);
    BeginOn(fair.AddHours(9));
    EXPECT_THAT(Running(), UnorderedElementsAre(Watchtower, MidsummerFair));
    Enter("SecondEvent");
    EXPECT_EQ(Game.Text("TowerBooth/Rules"), "No Flyers may fight");
    // The player is at arena 2 here, so this booth is closed until he reaches arena 4 below.
    EXPECT_THAT(Game.Text("RaidsBooth/Closed"), HasSubstr("arena 4"));
    Game.Back();

    Playing::ReachArena(4);
    SeeOffersOff();
    Enter("SecondEvent");
    GrowStrong();
    Game.Tap("TowerBooth/Open/Enter");
    Win("item_0/Ready/Fight");
    Win("item_1/Ready/Fight");
    Game.Back();
    Game.Pass(0.5);
    EXPECT_FALSE(Game.Has("Running/Tower")) << "back leads to the booths, not home";
    // Two floors won of twelve; the booth shows the progress of its own game.
    EXPECT_EQ(Game.Text("TowerBooth/Open/Bar"), "2 / 12");
    Game.Tap("RaidsBooth/Open/Enter");
    WinDay("Raids/Running");
    MoveTo(fair.AddDays(3));
    SeeOffersOff();
    Enter("SecondEvent");
    Game.Tap("RaidsBooth/Open/Enter");
    WinDay("Raids/Running");
    // The tower's wins and both days of raids together, as nothing has asked before.
    EXPECT_EQ(Opened(), std::vector<int>(5, Pouch));

    // A start outside the games' own window, and one after the end.
    Game.Quit();
    Game.SetClock(fair.AddMinutes(-30));
    Start();
    // Before the fair begins the festival is still in the list, but this game in it does not run.
    EXPECT_FALSE(Mode<MultipleEventGameMode>(1).IsGameRunning(72));
    Game.Quit();
    Game.SetClock(fair.AddDays(20));
    Start();
    Game.Pass(2.5);
    // Both events ended while the game was off, and their farewells may come in either order.
    EXPECT_THAT(ComeHome(), UnorderedElementsAre("The Watchtower", "Midsummer Fair"));
    EXPECT_THAT(Opened(), ElementsAre(Iron));
}
