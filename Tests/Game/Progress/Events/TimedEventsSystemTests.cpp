/*
 * Plays timed events in a game whose clock the tests set: which events run on a day, what a
 * finished one pays, and what becomes of both when the clock is wrong, the game is killed or the
 * saved records are damaged. A test moves the clock, lets the system update and compares Running()
 * and Opened() with what it expects. Restore swaps the system's records for prepared ones, which
 * saves playing up to a state. DueOn derives the expected events from the date alone, so it is a
 * measure independent of the system.
 */
#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Progress/Events/Modes/IntervalBattleGameMode.h"
#include "Game/Progress/Events/Modes/TowerBattleGameMode.h"
#include "Game/Progress/Events/Screens/EventEntries.h"
#include "Game/Progress/Events/Screens/IntervalBattleGameModePrefab.h"
#include "Game/Progress/Events/Screens/TimedEventPopup.h"
#include "Game/Progress/Events/TimedEventSetting.h"
#include "Game/Progress/Events/TimedEventsSystem.h"
#include "Tests/Game/Progress/Events/EventTest.h"

using namespace Engine;
using namespace Vardun;
using testing::ElementsAre;
using testing::IsEmpty;

namespace
{

class TimedEventsTest : public EventTest
{
protected:
    static TimedEventsSystem& System() { return dynamic_cast<TimedEventsSystem&>(Events()); }

    /// What the almanac says.
    static std::vector<int> DueOn(DateTime day)
    {
        // Sunday has its own event; the other six days share one that is picked by the ISO week.
        // The four ids from Watchtower on must therefore be consecutive. Week 9 gives 9 % 4 = 1,
        // the id after Watchtower, and weeks 53 and 1 give the same id twice running.
        std::vector<int> ids{day.DayOfWeek() == DayOfWeek::Sunday ? SundayJoust : Watchtower + day.IsoWeek() % 4};
        const int date = day.Month() * 100 + day.Day();
        // Month and day form one number, so 25 December is 1225 and 3 January is 103. This window
        // spans the new year and needs "or"; the summer one lies within a year and needs "and".
        // The end dates are excluded.
        if (date >= 1218 || date < 104)
            ids.push_back(MidwinterTruce);
        if (date >= 614 && date < 628)
            ids.push_back(MidsummerFair);
        return ids;
    }

    /// In place of the events that run.
    static void Restore(std::vector<TimedEventData> events) { System().OnLoadSuccessful({std::move(events)}); }
};

/// A game that cannot be played.
class BrokenEvent final : public IGameEvent
{
public:
    // Id and visual come from the real event, so the popup can be shown as usual; the failure
    // comes when the game is asked for.
    explicit BrokenEvent(std::shared_ptr<ITimedEvent> real) : m_Real(std::move(real)) {}

    int Id() const override { return m_Real->Id(); }
    std::string EventName() const override { return {}; }
    std::string EventDescription() const override { return {}; }
    // The full length is left at any time, so this event cannot run out while the popup is open.
    TimeSpan TimeRemaining() const override { return Lenght(); }
    DateTime ScheduledIn() const override { return {}; }
    TimeSpan Lenght() const override { return TimeSpan::FromDays(1); }
    bool Finished() const override { return false; }
    ITimedEventVisual& EventVisual() const override { return m_Real->EventVisual(); }
    float GameProgress() const override { return 0.0f; }
    IEventGame& EventGame() const override { throw std::runtime_error("No game"); }
    void StartEvent(DateTime) override {}
    void SetProgress(float) override {}
    void EventFinished() override {}
    void OnUpdate() override {}
    // This is no coroutine: EventGame() throws during the call itself, before there is a task to
    // await.
    Task<> StartGame() override { return EventGame().StartGame(); }

private:
    std::shared_ptr<ITimedEvent> m_Real;
};

}

// From a year with a week 53 to a leap day. Two days are won of each week of raids, so that each owes one chest.
TEST_F(TimedEventsTest, FifteenMonthsRunAsTheAlmanacSays)
{
    const DateTime first(2026, 12, 6);
    const DateTime last(2028, 3, 5);
    BeginOn(first);

    // The first day is a Sunday, and its joust has begun in BeginOn, before anyone listens. It is
    // entered by hand.
    std::map<int, int> started{{SundayJoust, 1}};
    std::map<int, int> finished;
    const auto listen = [&] {
        Orlamet::Messages::Subscribe(ChannelId::TimedEvents::EVENT_STARTED,
                                     [&](ITimedEvent& it) { started[it.Id()]++; });
        Orlamet::Messages::Subscribe(ChannelId::TimedEvents::EVENT_FINISHED,
                                     [&](ITimedEvent& it) { finished[it.Id()]++; });
    };
    // An update begins one event at a time, and a day has at most two, hence the two updates.
    const auto lookAt = [&](DateTime time) {
        Game.SetClock(time);
        System().DoUpdate();
        System().DoUpdate();
        Game.Step();
    };
    listen();

    std::map<int, int> due = started;
    for (DateTime day = first.AddDays(1); day <= last; day = day.AddDays(1))
    {
        SCOPED_TRACE(day.Text());
        // Two seconds before midnight the events of the day before must still be running.
        lookAt(day.AddSeconds(-2));
        ASSERT_EQ(Running(), DueOn(day.AddDays(-1)));
        // On the first of January, April, July and October the game is killed and started again
        // exactly at midnight, when events change. The subscriptions are renewed before the next
        // look, so that the starts and ends of this day are counted.
        if (day.Day() == 1 && day.Month() % 3 == 1)
        {
            Game.Kill();
            Game.SetClock(day);
            Start();
            listen();
        }
        lookAt(day);
        ASSERT_EQ(Running(), DueOn(day));
        // An event counts as begun only on a day whose predecessor did not have it. The comparison
        // adds 1 or 0.
        for (const int id : DueOn(day))
            due[id] += std::ranges::count(DueOn(day.AddDays(-1)), id) == 0;

        if (day.DayOfWeek() == DayOfWeek::Tuesday && Running().front() == BorderRaids)
        {
            TimedEventsData saved = *System().OnSave();
            // The search runs from the back, so that the latest record is changed if there are
            // several of the raids.
            std::ranges::find(saved.Events | std::views::reverse, BorderRaids, &TimedEventData::Id)->EventData =
                R"({"IntervalBattles": [{"Battles": [true, true, true]}, {"Battles": [true, true, true]}]})";
            Restore(saved.Events);
            // The win has to outlast a kill: raids changed on Tuesday 30 March 2027 meet the
            // restart of Thursday 1 April.
            System().Save();
        }
        // From Thursday back to Tuesday stays within one ISO week, so the same event is due. Days
        // with a festival are left out by the size of one.
        if (day.DayOfWeek() == DayOfWeek::Thursday && day.Day() > 20 && Running().size() == 1)
        {
            lookAt(day.AddDays(-2)); // the clock is set back
            ASSERT_EQ(Running(), DueOn(day));
        }
    }
    EXPECT_EQ(started, due);
    // The last day is a Sunday again, so its joust has started but not finished.
    due[SundayJoust]--;
    EXPECT_EQ(finished, due);
    EXPECT_EQ(Opened(), std::vector<int>(static_cast<std::size_t>(due[BorderRaids]), Iron));
}

TEST_F(TimedEventsTest, TheyBeginWithTheSecondArenaOneAtATime)
{
    BeginOn({2027, 6, 20, 9}, 1);
    EXPECT_THAT(Running(), IsEmpty());
    EXPECT_FALSE(Game.Has("Right/Event"));
    EXPECT_FALSE(Events().GetCalendar().Next);

    Playing::ReachArena(2);
    // Both events are due on this Sunday in June, but each update lets in one, the joust before
    // the fair.
    System().DoUpdate();
    EXPECT_THAT(Running(), ElementsAre(SundayJoust));
    System().DoUpdate();
    EXPECT_THAT(Running(), ElementsAre(SundayJoust, MidsummerFair));

    // On a Sunday in autumn, when the fair is long past.
    MoveTo({2027, 10, 10, 9});
    SeeOffersOff();
    Enter();
    Game.Tap("Row/Calendar");
    // 10 October 2027 ends week 40, and 40 % 4 = 0 is the Watchtower; week 41 brings the raids on
    // Monday the 11th.
    EXPECT_EQ(Game.Text("CalendarTab/Previous/Name"), "The Watchtower");
    // Fifteen hours remain at nine o'clock, less the few minutes the game has run, so the last
    // digit is left open.
    EXPECT_THAT(Game.Text("CalendarTab/Active/When"), testing::StartsWith("14h 5"));
    EXPECT_EQ(Game.Text("CalendarTab/Next/Name"), "Border Raids");
    EXPECT_THAT(Game.Text("CalendarTab/Next/When"), testing::StartsWith("Monday, 10/11"));
    EXPECT_THAT(Game.CutTexts(), IsEmpty());

    // The next tower has a visual of its own.
    Game.Back();
    MoveTo({2027, 11, 1, 9});
    SeeOffersOff();
    Enter();
    EXPECT_EQ(Game.Text("Side/Score/Value"), "0/12");

    // A festival that runs since yesterday has two shops, and one currency.
    Game.Back();
    // The stop on the 18th lets the festival begin, so that it is a day old on the 19th.
    MoveTo({2027, 12, 18, 9});
    MoveTo({2027, 12, 19, 9});
    SeeOffersOff();
    Enter();
    Game.Tap("Row/Calendar");
    EXPECT_EQ(Game.Text("CalendarTab/Active/Name"), "Midwinter Truce");
    EXPECT_EQ(Game.Find("Active/Pays/Currencies").Children().Count(), 1);
}

// Five days are won, and two battles of the sixth.
TEST_F(TimedEventsTest, RaidsThatEndDuringTheirLastBattlePayOnceForAllThatIsWon)
{
    DateTime monday(2027, 3, 1);
    BeginOn(monday);
    GrowStrong();
    struct End
    {
        std::string WhenKilled; // never, if he plays on
        std::vector<int> Chests;
    };
    for (const auto& [whenKilled, chests] :
         {End{"", {Pouch, Arcane}}, {"CombatFinishedPopup", {Pouch, Arcane}}, {"CombatScreen", {Golden}}})
    {
        SCOPED_TRACE(whenKilled);
        // This is Saturday at 21:36, a little over two hours before the raids end.
        MoveTo(monday.AddDays(5.9));
        SeeOffersOff();
        const std::string day = R"({"Battles": [true, true, true]}, )";
        Restore({{BorderRaids, monday, 0.0f,
                  R"({"GeneratedScore": 300, "IntervalBattles": [)" + day + day + day + day + day +
                      R"({"Battles": [true, true]}]})"}});
        // Called for its effect: chests opened up to here must not be counted with those this
        // round pays.
        Opened();
        Enter();
        Game.Tap("Battle3/Ready/Fight");
        See("PreFightPopup");
        // Time runs out between the popup and the fight. Nothing may be paid yet, because the
        // battle about to begin can still complete the sixth day.
        MoveTo(monday.AddDays(6));
        EXPECT_THAT(Opened(), IsEmpty());
        // Killed in the middle of combat, the third battle stays unwon and five days are paid. In
        // the other two rounds it is won before the game dies or goes on, and six days are paid.
        if (whenKilled == "CombatScreen")
            Attack();
        else
            Fight();
        if (whenKilled.empty())
            EXPECT_TRUE(CloseResult());
        else
        {
            Game.WaitFor(whenKilled);
            Game.Step();
            Game.Kill();
            Start();
        }
        Game.Pass(1.5);
        EXPECT_THAT(ComeHome(), ElementsAre("Border Raids"));
        EXPECT_THAT(Opened(), testing::UnorderedElementsAreArray(chests));
        EXPECT_THAT(Running(), ElementsAre(SundayJoust));
        // Four weeks on, the ISO week has the same remainder (9, 13, 17), so the raids are due
        // again.
        monday = monday.AddDays(28);
    }
}

TEST_F(TimedEventsTest, AWrongClockLosesNothingAndPaysNothingTwice)
{
    const DateTime monday(2027, 3, 1);
    BeginOn(monday);
    Restore({{BorderRaids, monday, 0.0f,
              R"({"IntervalBattles": [{"Battles": [true, true, true]}, {"Battles": [true, true, true]}]})"}});
    // A quarter of an hour into Sunday. The two days won earn one chest.
    MoveTo(monday.AddDays(6.01));
    EXPECT_THAT(Opened(), ElementsAre(Iron));

    // Back before midnight the raids run again beside the joust. When they end a second time, no
    // chest may follow.
    MoveTo(monday.AddDays(5.99));
    EXPECT_THAT(Running(), ElementsAre(BorderRaids, SundayJoust));
    MoveTo(monday.AddDays(6.01));
    EXPECT_THAT(Running(), ElementsAre(SundayJoust));
    EXPECT_THAT(Opened(), IsEmpty());

    // Whole sittings: with an empty battery, and years ahead.
    const DateTime next = monday.AddDays(28);
    MoveTo(next);
    Restore({{BorderRaids, next, 0.0f, R"({"IntervalBattles": [{"Battles": [true, true, true]}]})"}});
    // The last clock is a right one, an hour into the raids. The day won before the three wrong
    // sittings must still be there.
    for (const DateTime wrong : {DateTime(1970, 1, 1), next.AddYears(9), next.AddYears(-2), next.AddHours(1)})
    {
        Game.Quit();
        Game.SetClock(wrong);
        Start();
        Game.Pass(3.0);
    }
    EXPECT_EQ(Mode<IntervalBattleGameMode>().CompletedIntervalCount(), 1);
}

TEST_F(TimedEventsTest, AfterALookWithAWrongClockTheDaysEventsAreBack)
{
    const DateTime wednesday(2027, 3, 3, 9);
    const DateTime sunday(2027, 3, 7, 9);
    BeginOn(wednesday);
    struct Look
    {
        double Days;
        bool IsClosed;
    };
    // Each look goes to another time and back to today, with a restart at both ends if IsClosed.
    // 28 days from Wednesday, and 7 from Sunday, lead to the same event in a later run, which must
    // not replace today's.
    for (const DateTime today : {wednesday, sunday})
        for (const auto& [days, isClosed] : {Look{1.0, true},
                                             {2.0, false},
                                             {7.0, false},
                                             {28.0, true},
                                             {3652.0, false},
                                             {-7.0, false},
                                             {-2000.0, true}})
        {
            SCOPED_TRACE(Format("{0}, {1} days ahead", today.Text(), days));
            for (const DateTime clock : {today.AddDays(days), today})
            {
                if (isClosed)
                {
                    Game.Quit();
                    Game.SetClock(clock);
                    Start();
                }
                MoveTo(clock);
            }
            ASSERT_EQ(Running(), DueOn(today));
            // Monday is interval 0, so Wednesday is 2.
            if (today == wednesday)
                ASSERT_EQ(Mode<IntervalBattleGameMode>().CurrentInterval(), 2);
        }
}

TEST_F(TimedEventsTest, AStartWithAClockThatIsBehindForgetsAnOlderEventAndNotTheRunningOne)
{
    const DateTime sunday(2027, 3, 7, 9);
    BeginOn(sunday);
    ASSERT_EQ(Running(), DueOn(sunday));
    std::vector<TimedEventData> events = System().OnSave()->Events;
    // Copied before the progress is set, so that the 0.5 marks the running record among three of
    // the same id.
    TimedEventData over = events.front();
    over.IsOver = true;
    events.front().Progress = 0.5f;
    events.front().IsUnseen = false;
    for (const int days : {-14, -7})
    {
        over.ScheduledIn = events.front().ScheduledIn.Value().AddDays(days);
        events.push_back(over);
    }
    Restore(events);
    events = System().OnSave()->Events;
    // On Saturday the running joust seems to begin in the future. Loading must keep it all the
    // same, and its progress shows on Sunday that it was not begun anew.
    Game.SetClock(sunday.AddDays(-1));
    Restore(events);
    MoveTo(sunday);
    ASSERT_EQ(Running(), DueOn(sunday));
    EXPECT_EQ(dynamic_cast<IGameEvent&>(*Events().ActiveEvents().front()).GameProgress(), 0.5f);
}

TEST_F(TimedEventsTest, OnlyADeveloperSkipsADayOrEndsAnEvent)
{
    BeginOn({2027, 3, 1, 9});
    // Holding the event here allows asking it whether it is finished after the button has ended
    // it.
    const auto raids = Events().ActiveEvents().front();
    auto& button = Game.Find<TimedEventEventButton>("Right/Event");
    Enter();
    auto& visual = *Game.Find("TimedEventPopup").GetBelow<IntervalBattleGameModePrefab>();
    // The ordinary build goes first, since an event that has been ended could no longer show that
    // nothing happened.
    for (const bool isDeveloper : {false, true})
    {
        Platform::Current().Device->IsDeveloperBuild = isDeveloper;
        visual.AdvanceInterval();
        EXPECT_EQ(Mode<IntervalBattleGameMode>().CurrentInterval(), isDeveloper ? 1 : 0);
        button.Finish();
        EXPECT_EQ(raids->Finished(), isDeveloper);
    }
}

TEST_F(TimedEventsTest, KeepsTheSizeThatTheLargestArmyHadWhenItBegan)
{
    const DateTime now(2027, 3, 2);
    BeginOn(now);
    Playing::OwnEverything();
    EXPECT_GT(Playing::Service<IPlayerArmy>().GetArmyScore(), 3e7f);
    // The record's 20 million is below the 30 million of the present army; saving must give back
    // the record's number.
    Restore({{Watchtower, now, 0.0f, R"({"Seed": 1, "GeneratedScore": 20000000})"}});
    TimedEventData saved;
    Mode<TowerBattleGameMode>().SaveData(saved);
    EXPECT_THAT(saved.EventData, testing::HasSubstr(":2e+07"));
}

TEST_F(TimedEventsTest, DamagedRecordsAreMendedAndAFailingGameEndsTheVisit)
{
    const DateTime now(2027, 3, 2);
    BeginOn(now);
    // The unknown id, the joust dated 9999 and the second Watchtower are dropped. The other three
    // stay, even the fair whose data cannot be parsed.
    Restore({{99, now},
             {SundayJoust, DateTime(9999, 12, 31)},
             {Watchtower, now, 0.0f, R"({"BattleIndex": 400, "GeneratedScore": 1e30})"},
             {Watchtower, now},
             {MidsummerFair, now, 0.0f, "{broken"},
             {BorderRaids, now, 0.0f, R"({"CurrentInterval": -7, "IntervalCount": 900, "CompletedIntervals": [1, 1, 8],
                 "IntervalBattles": [{"Battles": [true, true, true, true]}, {"Battles": [true]}]})"}});
    EXPECT_THAT(Running(), ElementsAre(Watchtower, BorderRaids, MidsummerFair));
    // A battle index of 400 ends at rank 12, and the absurd score is not used for the opponents.
    EXPECT_EQ(Mode<TowerBattleGameMode>(0).CurrentRank(), 12);
    EXPECT_LT(Mode<TowerBattleGameMode>(0).Oponents().front().ArmyPower, 1e4f);
    const auto& raids = Mode<IntervalBattleGameMode>(2);
    // Interval -7 becomes 0 and 900 intervals become 6. A day with a single stored battle is
    // filled up to three with lost ones.
    EXPECT_EQ(std::tuple(raids.CurrentInterval(), raids.IntervalCount(), raids.CompletedIntervalCount()),
              std::tuple(0, 6, 1));
    EXPECT_THAT(raids.GetIntervalBattleResults(1), ElementsAre(true, false, false));

    Restore({{Watchtower, now}});
    Screens().Show(TimedEventPopup::ID, std::make_shared<BrokenEvent>(Events().ActiveEvents().front()));
    See("TimedEventPopup");
    // The wait begins before the tap, so that the visit is already being awaited when the game
    // throws.
    const Task<> visit = Game.Find<TimedEventPopup>("TimedEventPopup").WaitForExit();
    Game.Tap("item_0/Ready/Fight");
    Game.WaitUntil("the visit should end", [&] { return visit.IsDone(); });
    ExpectedErrors = 1;
}
