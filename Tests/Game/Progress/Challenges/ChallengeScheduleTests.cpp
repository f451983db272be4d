/*
 * Checks when challenges open, end and pay, from the bare week scheduler up to the whole game. The
 * scheduler tests ask for single dates; the game tests move the clock, quit, kill and restart, and
 * compare what the runs earned with what ChallengeTest recorded in Paid and Receipts. The thread
 * through them is that a saved run is taken up again with its points, arena and claims, and that a
 * reached step is paid once. One test of the map progress condition stands apart and uses a small
 * stand-alone service context.
 */
#include <gmock/gmock.h>

#include "Engine/Platform/Local/LocalNotifications.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Core/Notifications/LocalNotificationService.h"
#include "Game/Core/VardunRemoteConfigService.h"
#include "Game/Map/Dungeons/DungeonSettings.h"
#include "Game/Progress/Challenges/ChallengeConditions.h"
#include "Game/Progress/Challenges/ChallengesService.h"
#include "Game/Progress/Challenges/WeekInConstantIntervalTimeScheduler.h"
#include "Packages/Timers/ITimersManager.h"
#include "Tests/Game/Progress/Challenges/ChallengeTest.h"
#include "Tests/Game/ServiceContext.h"

using namespace Engine;
using namespace Vardun;
using Playing::Service;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

namespace
{

// Holds settings for a window of seven days that opens on the Monday of each ISO week with an even
// number. Tests change the fields as they go.
class ChallengeWeeksTest : public testing::Test
{
protected:
    ChallengeWeeksTest()
    {
        EvenWeeks.WeekInterval = 2;
        EvenWeeks.StartDay = DayOfWeek::Monday;
        EvenWeeks.Lenght = TimeSpan::FromDays(7);
    }

    // Makes a new scheduler for each question, so no window entered earlier can influence the
    // answer. The tests keep one scheduler of their own where that memory is the point.
    bool Opens(DateTime now) const { return EvenWeeks.GetScheduler()->TryToSchedule(now); }

    WeekInConstantIntervalTimeSchedulerSettings EvenWeeks;
};

class ChallengeScheduleTest : public ChallengeTest
{
protected:
    /// The names of the runs that a start would take up again.
    static Names SavedRuns()
    {
        Names names;
        // Reads the saved record and not the service's list, so it can also tell of runs whose
        // challenge no longer exists or whose service has been shut down.
        const auto record =
            Json::Read<ChallengesUserDataCollection>(Service<Orlamet::IPersistentService>().GetData("Challenges"));
        for (const ChallengeUserData& run : record->ActiveChallenges)
            names.push_back(run.ChallengeId.ToString());
        return names;
    }
};

}

TEST_F(ChallengeWeeksTest, AWindowIsEnteredInItsOwnWeekAndThenRunsToItsEnd)
{
    const auto scheduler = EvenWeeks.GetScheduler();
    // Nothing is scheduled before TryToSchedule, so no time remains. Afterwards the window counts
    // from its Monday, 5 January, to the 12th: five days from the 7th.
    EXPECT_EQ(scheduler->GetRemainingTime(DateTime(2026, 1, 7)), TimeSpan());
    ASSERT_TRUE(scheduler->TryToSchedule(DateTime(2026, 1, 7)));
    EXPECT_EQ(scheduler->ScheduleDetails().Started, DateTime(2026, 1, 5));
    EXPECT_EQ(scheduler->GetRemainingTime(DateTime(2026, 1, 7)), TimeSpan::FromDays(5));
    EXPECT_TRUE(scheduler->TryToSchedule(DateTime(2026, 1, 11, 23, 59, 59)));
    // The window has ended at midnight, and the 12th lies in week 3, which is odd, so no new one
    // opens.
    EXPECT_FALSE(scheduler->TryToSchedule(DateTime(2026, 1, 12)));
    EXPECT_TRUE(scheduler->Expired() && !scheduler->Running());
    EXPECT_TRUE(Opens(DateTime(2026, 1, 5)));
    // 2026 has 53 weeks, so two odd weeks follow each other and the gap between windows is longer
    // there.
    EXPECT_FALSE(Opens(DateTime(2026, 12, 30)) || Opens(DateTime(2027, 1, 4))) << "the weeks 53 and 1";

    // Sunday is the last day of its week.
    EvenWeeks.StartDay = DayOfWeek::Sunday;
    EvenWeeks.Hour = 18;
    // The window now runs from Sunday the 11th at 18:00. The 12th lies inside it, yet a new
    // scheduler refuses, because that day belongs to week 3 and a window can be entered only in
    // its own week.
    EXPECT_FALSE(Opens(DateTime(2026, 1, 5)) || Opens(DateTime(2026, 1, 11, 17)) || Opens(DateTime(2026, 1, 12)));
    // The first call enters the window and the second relies on it, so their order matters. The
    // scheduler was made before the settings changed and still follows them: under the old ones
    // the window would have ended on the 12th.
    EXPECT_TRUE(scheduler->TryToSchedule(DateTime(2026, 1, 11, 18)) && scheduler->TryToSchedule(DateTime(2026, 1, 17)));

    EvenWeeks.WeekInterval = 0;
    EvenWeeks.WeekNumber = 4;
    EXPECT_TRUE(Opens(DateTime(2026, 1, 25, 19)));
    // With an interval of 0 the week number counts within the year. 22 February is the fourth
    // Sunday of its month but lies in week 8, so neither a week of the month nor a multiple of
    // four is meant.
    EXPECT_FALSE(Opens(DateTime(2026, 2, 22, 19)));
}

TEST_F(ChallengeWeeksTest, TellsTheNextStart)
{
    const auto scheduler = EvenWeeks.GetScheduler();
    // The rows share one scheduler and the answer it keeps, so their order is part of the test.
    // Asked at 23:59:58, it answers the same until 00:00:03, when five seconds have passed.
    const std::pair<DateTime, DateTime> cases[] = {
        {DateTime(2026, 1, 14), DateTime(2026, 1, 19)},
        {DateTime(2026, 1, 19, 23, 59, 58), DateTime(2026, 1, 19)}, // on its first day, the present one
        {DateTime(2026, 1, 20, 0, 0, 2), DateTime(2026, 1, 19)},    // the answer is kept for five seconds
        {DateTime(2026, 1, 20, 0, 0, 3), DateTime(2026, 2, 2)},
        {DateTime(2026, 12, 23), DateTime(2027, 1, 11)}, // after the weeks 53 and 1
        {DateTime(2027, 1, 3), DateTime(2027, 1, 11)},
        {DateTime(2026, 1, 14), DateTime(2026, 1, 19)}, // the clock was set back
    };
    for (const auto& [now, start] : cases)
        EXPECT_EQ(scheduler->GetClosestScheduleTime(now).Text(), start.Text()) << now.Text();
}

// 2032 has a 29th of February and 53 weeks.
TEST_F(ChallengeScheduleTest, AYearBeginsAndEndsEachInItsWeekAndPaysEveryStepOnce)
{
    // Indexed by the ISO week number modulo 5. After week 53, which gives 3, comes week 1, which
    // gives 1, so the usual turn of five is broken at the New Year.
    const Names weeks[] = {{"WeekOfTheLists", "NightSchool"},
                           {"LidsOff", "DownTheStairs"},
                           {"TheLevy", "FarAfield"},
                           {"DrillYard", "KeysAndCobwebs"},
                           {"OpenPurse", "MakingAName"}};
    const DateTime first(2031, 12, 22); // the week 52
    BeginAt(first);
    Names earned;
    for (int index = 0; index < 56; index++)
    {
        const DateTime monday = first.AddDays(7 * index);
        // Index 0 is week 52, indices 1 to 53 are the weeks of 2032, and 54 and 55 are weeks 1 and
        // 2 again.
        const int number = index == 0 ? 52 : (index - 1) % 53 + 1;
        const Names& due = weeks[number % 5];
        SCOPED_TRACE(monday.Text());
        GoTo(monday);
        ASSERT_EQ(Running(), due);

        for (const std::string& name : due)
        {
            const auto run = RunOf(name);
            EXPECT_TRUE(run->IsFreshStart());
            // Takes the run to a step from 0 to 6. The claim that follows may ask for a step not
            // yet reached, as at index 7 with no step reached and step 2 claimed; that must pay
            // nothing.
            run->OnPointsChange(run->Rewards().GetRewardStepPointsNeeded(index % 7));
            run->Rewards().ClaimReward(1 + index % 3);
        }
        if (index % 8 == 3)
        {
            // Twelve days before a Monday is the Wednesday two weeks back, when other challenges
            // are due. The runs of this week must still be there after the return.
            const DateTime earlier = monday.AddDays(-12);
            GoTo(earlier);
            ASSERT_EQ(Running(), weeks[earlier.IsoWeek() % 5]);
            GoTo(monday.AddDays(2));
        }
        if (index % 18 == 5)
        {
            Game.Step(2);
            // A step claimed above must come back as claimed. Were it open again after the
            // restart, it would be paid twice and Receipts would hold more lines than earned.
            Game.Kill();
            Start();
        }

        // Two seconds before the end, because GoTo lets 1.1 pass and the runs must still be active
        // to be read.
        GoTo(monday.AddDays(7).AddSeconds(-2));
        ASSERT_EQ(Running(), due);
        for (const std::string& name : due)
            for (int step = 1; step <= 6; step++)
                if (const IChallengeRewards& rewards = RunOf(name)->Rewards(); rewards.RewardStepReached(step))
                    earned.push_back(name + ": " + TextOf(*rewards.GetRewards(step)));
        if (index % 26 == 1) // it ends while the game is closed, also over New Year
        {
            Game.Quit();
            Game.SetClock(monday.AddDays(7));
            Start();
        }
    }
    // Ends the last two runs, so that their unclaimed steps are paid before the comparison.
    GoTo(first.AddDays(7 * 56));

    for (const RewardsAcquiredArgs& set : Paid)
        for (const auto& reward : set.Rewards)
            EXPECT_TRUE(reward->Claimed);
    // Steps are paid in another order than they were noted, so both lists are sorted first.
    std::ranges::sort(earned);
    std::ranges::sort(Receipts);
    // Each turn of seven weeks brings 0 + 1 + ... + 6 = 21 steps to each of two runs, and 56 weeks
    // are eight turns: 8 * 42 = 336. It is a lower bound, since a paid reward can itself earn
    // points.
    EXPECT_GE(earned.size(), 336u);
    EXPECT_EQ(Receipts, earned);
}

TEST_F(ChallengeScheduleTest, ARunKeepsItsArenaAndIsDeadOnceItHasEnded)
{
    BeginIn(4);
    const auto steps = [] {
        Names all;
        for (int step = 1; step <= 6; step++)
            all.push_back(Format("{0}: {1}", RunOf("OpenPurse")->Rewards().GetRewardStepPointsNeeded(step),
                                 TextOf(*RunOf("OpenPurse")->Rewards().GetRewards(step))));
        return all;
    };
    const Names before = steps();
    EXPECT_EQ(before[0], "600: 150 Gold");
    RunOf("OpenPurse")->OnPointsChange(1800);
    // The player rises while the run is open. Its thresholds and rewards must stay those of arena
    // 3, where it began.
    Playing::ReachArena(7);
    Game.Quit();
    Game.SetClock(TuesdayOf(9)); // its next window
    Start();
    // The game was closed for the whole time between the two windows, so the saved run is taken up
    // with its 1800 points instead of a new one for arena 7.
    EXPECT_EQ(steps(), before);
    const auto run = RunOf("OpenPurse");
    EXPECT_EQ(std::tuple(run->CurrentPoints(), run->IsFreshStart()), std::tuple(1800, false));

    GoTo(TuesdayOf(10));
    ASSERT_EQ(Paid.size(), 1u);
    // Two unclaimed steps come as one set when the run ends. Its SourceId is 0, whereas a claim by
    // the player carries -1.
    EXPECT_EQ(std::tuple(Paid[0].Rewards.size(), Paid[0].SourceId, Paid[0].SourceName), std::tuple(2u, 0, "OpenPurse"));
    EXPECT_THAT(Paid[0].SourceLocalizedMessage, testing::StartsWith("Open Purse is over."));

    // The shared pointer keeps the ended run alive for the test. Points and claims sent to it must
    // lead to no second payment.
    run->OnPointsChange(5000);
    EXPECT_FALSE(run->Rewards().HaveUnclaimedRewards() || run->Rewards().ClaimReward(1));
    run->Rewards().ClaimAllRewards();
    EXPECT_EQ(Paid.size(), 1u);
    EXPECT_THAT(SavedRuns(), Not(Contains("OpenPurse")));

    // Nor does one outlive its service; but that one's record stays.
    GoTo(TuesdayOf(14));
    const auto next = RunOf("OpenPurse");
    dynamic_cast<ChallengesService&>(Challenges()).DeInitialize();
    // Gold moves after the service has shut down; the run that the test still holds must not hear
    // of it.
    Playing::Currencies().Gold->Add(-10);
    EXPECT_EQ(next->CurrentPoints(), 0);
    EXPECT_THAT(Running(), IsEmpty());
    EXPECT_THAT(SavedRuns(), Contains("OpenPurse"));
}

TEST_F(ChallengeScheduleTest, WaitForTheirArenaAndTheirConditions)
{
    Game.SetClock(TuesdayOf(0));
    Start();
    Playing::ReachArena(2);
    GoTo(TuesdayOf(0));
    EXPECT_FALSE(Challenges().Active());
    EXPECT_THAT(Running(), IsEmpty());

    Playing::ReachArena(3);
    GoTo(TuesdayOf(0));
    // The list also names those to come. These two belong to the next week.
    EXPECT_THAT(Listed(false), ElementsAre("LidsOff", "DownTheStairs"));
    Game.Quit();
    Start();
    const DateTime notified = Service<Orlamet::ITimersManager>().GetTimer("new_challenge_timer")->Expire();
    // The Monday on which week 1 begins.
    EXPECT_EQ(notified, DateTime(2027, 3, 15));

    auto& dungeons = Service<IDungeonService>();
    Playing::MakeRich();
    for (const DungeonSettings* dungeon : SettingsManager::Dungeons().AllDungeons())
    {
        // Looked at before each dungeon is finished, so it also holds with a single one left. When
        // the last is done, the dungeon challenge has no use and the list fills its second place
        // from the week after.
        EXPECT_THAT(Listed(false), ElementsAre("LidsOff", "DownTheStairs"));
        dungeons.SetDungeonAccessible(dungeon->Id);
        dungeons.UnlockDungeon(dungeon->Id);
        dungeons.DungeonFinished(dungeon->Id);
    }
    EXPECT_THAT(Listed(false), ElementsAre("LidsOff", "TheLevy"));
    GoTo(TuesdayOf(1));
    EXPECT_THAT(Running(), ElementsAre("LidsOff"));

    // Switched off from afar, nothing ends and nothing begins.
    const_cast<RemoteConfiguration&>(Service<IVardunRemoteConfigService>().Config()).Challenges.Enabled = false;
    GoTo(TuesdayOf(2));
    EXPECT_THAT(Running(), ElementsAre("LidsOff"));
}

// After each look he earns one more step, which the next may pay. Week 5 has the same challenges as this one.
TEST_F(ChallengeScheduleTest, ARunGoesOnAfterAWrongClockAndPaysNothingTwice)
{
    struct Look
    {
        int Week;
        bool IsClosedBefore;
        bool IsClosedAfter;
    };
    BeginIn(0);
    const auto setClock = [this](int week, bool isClosed) {
        if (isClosed)
        {
            Game.Quit();
            Game.SetClock(TuesdayOf(week));
            Start();
        }
        GoTo(TuesdayOf(week));
        GoTo(TuesdayOf(week));
    };
    int step = 0;
    int points = 0;
    for (const auto& [week, isClosedBefore, isClosedAfter] : {Look{-1, true, true},
                                                              {1, true, true},
                                                              {1, false, false},
                                                              {5, true, false},
                                                              {5, false, true},
                                                              {500, true, true}})
    {
        SCOPED_TRACE(week);
        setClock(week, isClosedBefore);
        setClock(0, isClosedAfter);
        ASSERT_THAT(Running(), ElementsAre("WeekOfTheLists", "NightSchool"));
        ASSERT_EQ(RunOf("NightSchool")->CurrentPoints(), points);
        // Each look reaches one step more, and points is the total that step needs. OnPointsChange
        // takes a difference, hence the subtraction.
        points = RunOf("NightSchool")->Rewards().GetRewardStepPointsNeeded(++step);
        RunOf("NightSchool")->OnPointsChange(points - RunOf("NightSchool")->CurrentPoints());
        setClock(0, true);
        ASSERT_EQ(RunOf("NightSchool")->CurrentPoints(), points);
    }
    for (const int week : {-5, 0}) // it has the same challenges, too
        setClock(week, false);
    EXPECT_EQ(RunOf("NightSchool")->CurrentPoints(), points);
    GoTo(TuesdayOf(1));
    // Six looks earned the six steps of one run, and the other run earned none. Whichever visit
    // paid a step, six receipts mean that each was paid once.
    EXPECT_EQ(Receipts.size(), 6u);
}

TEST_F(ChallengeScheduleTest, AStepWithoutUseShowsAndGivesGoldAndTheOthersStay)
{
    BeginIn(0);
    auto run = RunOf("NightSchool");
    // Captures by reference, so after the restart it reads the new object that run is set to
    // below.
    const auto steps = [&] {
        Names all;
        for (int step = 1; step <= run->Rewards().RewardSteps(); step++)
            all.push_back(TextOf(*run->Rewards().GetRewards(step)));
        return all;
    };
    const Names drawn = steps();
    run->OnPointsChange(run->Rewards().GetRewardStepPointsNeeded(6));
    run->Rewards().ClaimReward(1);
    Playing::OwnEverything();
    Names shown = steps();
    // That the fourth step is the card that loses its use depends on the random seed which Start
    // sets before the run draws its rewards.
    EXPECT_THAT(shown[3], testing::EndsWith(" Gold")) << "in place of " << drawn[3];
    Names others = shown;
    others[3] = drawn[3];
    EXPECT_EQ(others, drawn);

    run->Rewards().ClaimAllRewards();
    EXPECT_EQ(steps(), shown);
    Game.Quit();
    Start();
    run = RunOf("NightSchool");
    EXPECT_EQ(steps(), shown);
    for (std::string& step : shown)
        step = "NightSchool: " + step;
    // No sorting is needed: step 1 was claimed first, and ClaimAllRewards paid the rest in their
    // order.
    EXPECT_EQ(Receipts, shown);
}

TEST_F(ChallengeScheduleTest, TheNextOneIsAnnouncedAfterEveryVisit)
{
    BeginIn(0);
    for (int week = 0; week < 3; week++)
    {
        Game.Quit();
        Game.SetClock(TuesdayOf(week).AddDays(-1)); // those that begin today are not the next ones
        Start();
        Service<ILocalNotificationService>().SetNotifications();
        const std::string next = TuesdayOf(week + 1).AddDays(-1).Text("yyyy-MM-dd 00:00:00");
        // The zeros in the format stand for midnight, when the next challenges begin. A missing
        // outbox reads as empty text and fails the match.
        EXPECT_THAT(DataFolder().ReadText(LocalNotifications::Outbox).value_or(""),
                    testing::ContainsRegex(next + ".*New challange"));
    }
}

TEST_F(ChallengeScheduleTest, OddRecordsPayNothingTwiceAndStopNothing)
{
    BeginIn(0);
    const auto entry = [](const std::string& name, const std::string& data) {
        return ChallengeUserData{ChallengeSettingId(name), data};
    };
    // Steps run from 1 to 6. Of those achieved, 1 and 2 remain, and of those claimed, 2 and 5, so
    // step 1 alone is still owed.
    const std::string odd = R"({"CurrentPoints": -4, "ArenaRank": 99, "RewardsData":
                                {"RewardsSeed": -7, "RewardsAchieved": [0, 1, 2, 2, 7], "RewardsClaimed": [-1, 9, 9, 2, 5]}})";
    const ChallengesUserDataCollection record{
        {entry("Forgotten", "{}"), entry("NightSchool", "{broken"), entry("LidsOff", odd), entry("LidsOff", odd)}};
    Game.Step(2);
    Game.Kill();
    // Written after the game is gone and before the next start, so that the running game cannot
    // replace it with its own record.
    Preferences::SetText("Challenges", Json::Write(record));
    Start();
    GoTo(TuesdayOf(0));

    EXPECT_THAT(Running(), ElementsAre("WeekOfTheLists", "NightSchool"));
    EXPECT_TRUE(RunOf("NightSchool")->IsFreshStart());
    // The record held this run twice, but one set with one reward is paid.
    ASSERT_EQ(Paid.size(), 1u);
    ASSERT_EQ(Paid[0].Rewards.size(), 1u);
    EXPECT_EQ(TextOf(*Paid[0].Rewards[0]), "1100 Gold");
    // The entry without a challenge is kept, the broken one has been replaced by a fresh run, and
    // the one that was paid is gone.
    EXPECT_THAT(SavedRuns(), testing::UnorderedElementsAre("Forgotten", "NightSchool", "WeekOfTheLists"));
}

TEST(ChallengeConditionTest, MapsCountByTheirAverage)
{
    struct SavedMaps final : IMapDataManager
    {
        // Null stands for a map that has no saved data.
        const MapData* LoadMap(int mapId) const override { return mapId < 2 ? &Maps[mapId] : nullptr; }
        MapData Maps[2] = {{.ProgresInteractablesCount = 2},
                           {.ProgresInteractablesCount = 2, .ActiveInteractables = {7}}};
    } saved;
    ServiceContext context;
    context.Services.Register(&saved);
    MapSettings whole, half, unseen;
    whole.Id = 0;
    half.Id = 1;
    unseen.Id = 2;
    const auto holds = [&](const std::vector<const MapSettings*>& maps, float progress) {
        MapsProgressSummaryCondition condition(maps, progress);
        condition.SetContexts(context.Services);
        return condition.IsTrue();
    };
    // The first map has nothing left and counts 1, the second has one of two objects left and
    // counts 0.5: the average is 0.75, and reaching the limit exactly is enough. The map without
    // data counts 0, which gives 1.5 / 3 = 0.5. An empty list is false even for a limit of 0.
    EXPECT_TRUE(holds({&whole, &half}, 0.75f));
    EXPECT_FALSE(holds({&whole, &half}, 0.76f));
    EXPECT_FALSE(holds({&whole, &half, &unseen}, 0.51f));
    EXPECT_FALSE(holds({}, 0.0f));
}
