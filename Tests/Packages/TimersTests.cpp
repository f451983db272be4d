/*
 * Runs a TimersManager on a clock moved by hand and checks what timers report, when they end and
 * what survives a restart. A restart is a second TimedRun on the same clock and store, and what it
 * finds is what the earlier run saved. Listen records events as text in the order they arrive, and
 * Heard takes them out, so an expectation covers what came since the last one. Timers report
 * during a refresh, so tests move the clock and then update.
 */
#include "Packages/Timers/TimersManager.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Storage/Preferences.h"
#include "Packages/Timers/TimeExtension.h"
#include "Tests/Packages/TimedRun.h"
#include "Tests/TestFolder.h"

using namespace Orlamet;
using Engine::DateTime;
using Engine::TimeSpan;
using testing::ElementsAre;

namespace
{

class TimersTest : public testing::Test
{
protected:
    void Listen(ITimer& timer, std::string name)
    {
        // The name is captured by copy because the handler outlives this call. It also holds the
        // fixture, which must outlive the timer.
        timer.OnTimerExpired.Add(
            [this, name](ITimer&, TimeSpan since) { m_Heard.push_back(name + " ended " + since.Text()); });
        timer.OnRemainingTimeUpdate.Add(
            [this, name](ITimer&, TimeSpan left) { m_Heard.push_back(name + " " + left.Text()); });
    }
    std::vector<std::string> Heard() { return std::exchange(m_Heard, {}); }

    Engine::TestFolder m_Folder;
    HandClock m_Clock;
    std::vector<std::string> m_Heard;
};

}

TEST_F(TimersTest, CountDownAcrossRestarts)
{
    {
        TimedRun run(m_Clock);
        const auto chest = run.Timers.GetOrCreateTimer("ChestSlot_1", TimeSpan(1, 0, 0));
        // The name exists already, so the same timer comes back and the five hours are ignored.
        EXPECT_EQ(run.Timers.GetOrCreateTimer("ChestSlot_1", TimeSpan(5, 0, 0)), chest);
        run.Timers.CreateTimer("Old", TimeSpan());
        const auto paused = run.Timers.CreateTimer("Paused", TimeSpan(1, 0, 0));
        run.Timers.PauseTimer(*paused);
        run.Timers.DeInitialize();
        Engine::Preferences::Close();
    }
    m_Clock.Move(TimeSpan(3, 0, 0));
    {
        TimedRun run(m_Clock);
        const auto chest = run.Timers.GetTimer("ChestSlot_1");
        ASSERT_TRUE(chest);
        // A loaded timer does not run until Start is called on it, which leaves time to add
        // listeners.
        EXPECT_FALSE(chest->Running());
        Listen(*chest, "chest");
        chest->Start();
        run.Refresh(m_Clock);
        // One hour was set and three have passed, so the end lies two hours back, and one second
        // more after the refresh. The timer is removed in the same refresh that reports its end.
        EXPECT_THAT(Heard(), ElementsAre("chest 00:00:00", "chest -02:00:01", "chest ended 02:00:01"));
        EXPECT_FALSE(run.Timers.GetTimer("ChestSlot_1"));

        const auto paused = run.Timers.GetTimer("Paused");
        // Resuming works once; the second call finds nothing paused. The three hours away did not
        // count, so the full hour lies ahead.
        EXPECT_TRUE(run.Timers.ResumeTimer(*paused));
        EXPECT_FALSE(run.Timers.ResumeTimer(*paused));
        EXPECT_EQ(paused->Expire(), m_Clock.Now() + TimeSpan(1, 0, 0));
        run.Timers.Save();

        // Thirty days on, Old is dropped by the save: this run did not ask for it. Paused has
        // ended as well by then but was fetched, and it stays.
        m_Clock.Move(TimeSpan(30, 0, 0, 0));
        run.Timers.Save();
        EXPECT_EQ(TimedRun(m_Clock).Timers.GetTimer("Old"), nullptr);
        EXPECT_NE(TimedRun(m_Clock).Timers.GetTimer("Paused"), nullptr);
    }
}

TEST_F(TimersTest, OneThatEndedLongAgoWaitsForItsOwner)
{
    {
        TimedRun run(m_Clock);
        run.Timers.CreateTimer("League", TimeSpan(1, 0, 0));
        run.Timers.DeInitialize();
    }
    m_Clock.Move(TimeSpan(90, 0, 0, 0));
    // Loads a timer that ended 90 days ago less an hour and saves again without asking for it.
    // That must not drop it, or its owner would miss the end.
    TimedRun(m_Clock).Timers.Save(); // killed before the league has started
    TimedRun run(m_Clock);
    const auto league = run.Timers.GetTimer("League");
    ASSERT_TRUE(league);
    league->Start();
    run.Refresh(m_Clock);
    EXPECT_FALSE(run.Timers.GetTimer("League"));
}

TEST_F(TimersTest, DatesFromTheEndsOfTheCalendarStopNothing)
{
    {
        TimedRun run(m_Clock);
        const auto timer = std::dynamic_pointer_cast<BasicManagedTimer>(run.Timers.CreateTimer("A", {}));
        run.Timers.PauseTimer(*timer);
        // Both dates sit on the last tick of the calendar, so adding even a moment to them would
        // leave its range. Resuming the paused timer must still work and count from now.
        timer->StartedTime = timer->ExpireIn = DateTime(DateTime::LastTick);
        run.Timers.DeInitialize();
    }
    m_Clock.Move(TimeSpan(1, 0, 0));
    TimedRun run(m_Clock);
    const auto timer = run.Timers.GetTimer("A");
    EXPECT_TRUE(run.Timers.ResumeTimer(*timer));
    EXPECT_EQ(timer->Started(), m_Clock.Now());
}

TEST_F(TimersTest, ARefreshTellsUpdatesThenEndsThenCancellations)
{
    TimedRun run(m_Clock);
    const auto first = run.Timers.CreateTimer("1", TimeSpan::FromSeconds(1));
    const auto second = run.Timers.CreateTimer("2", TimeSpan::FromSeconds(1));
    const auto third = run.Timers.CreateTimer("3", TimeSpan::FromSeconds(9));
    for (const auto& [timer, name] : {std::pair(first, "1"), {second, "2"}, {third, "3"}})
    {
        timer->Start();
        // Added after Start, so the list holds only what the refreshes tell.
        Listen(*timer, name);
    }
    run.Timers.OnUpdate(); // too early
    // Cancelling takes effect at the next refresh, after updates and ends. So 2, whose second is
    // over by then, still reports its end, while 3 reports the 8 of its 9 seconds left and then
    // disappears.
    second->Cancel();
    third->Cancel();
    run.Refresh(m_Clock);
    EXPECT_THAT(Heard(), ElementsAre("1 00:00:00", "2 00:00:00", "3 00:00:08", "1 ended 00:00:00", "2 ended 00:00:00"));
    run.Refresh(m_Clock);
    EXPECT_THAT(Heard(), ElementsAre());
    EXPECT_FALSE(run.Timers.GetTimer("3"));
}

TEST_F(TimersTest, ARestartTakesBackEndsAndCancellations)
{
    TimedRun run(m_Clock);
    const auto timer = run.Timers.CreateTimer("A", TimeSpan::FromSeconds(1));
    m_Clock.Move(TimeSpan::FromSeconds(2));
    timer->Start(); // its end is detected
    timer->Cancel();
    // Clears both the detected end and the cancellation; after one second 4 of the 5 are left, and
    // no end is heard.
    timer->Restart(TimeSpan::FromSeconds(5));
    Listen(*timer, "A");
    run.Refresh(m_Clock);
    EXPECT_THAT(Heard(), ElementsAre("A 00:00:04"));

    // Two that start each other without any time between end once a refresh, not for ever.
    const auto other = run.Timers.CreateTimer("B", TimeSpan());
    // Captured by reference: with copies of the shared pointers, the two timers would own each
    // other through their handlers and never be freed.
    timer->OnTimerExpired.Add([&](ITimer&, TimeSpan) { other->Restart({}); });
    other->OnTimerExpired.Add([&](ITimer&, TimeSpan) { timer->Restart({}); });
    other->Start();
    run.Refresh(m_Clock);
    run.Refresh(m_Clock);
    EXPECT_TRUE(other->Running());
}

TEST_F(TimersTest, AFailedStartWipesNothing)
{
    {
        TimedRun run(m_Clock);
        run.Timers.CreateTimer("A", TimeSpan(1, 0, 0));
        run.Timers.DeInitialize();
    }
    {
        PersistenceManager manager(PlayerPrefsPersistenceService::Shared());
        TimersManager timers(&m_Clock, &manager, "Timers");
        TimedRun context(m_Clock);
        // Without OnStart nothing has been loaded, so the timers can't be used, and DeInitialize
        // must not write that empty state over the stored A.
        timers.Initialize(context); // an earlier service fails, so OnStart never comes
        EXPECT_THROW(timers.GetTimer("A"), std::logic_error);
        EXPECT_THROW(timers.CreateTimer("B", {}), std::logic_error);
        timers.DeInitialize();
    }
    EXPECT_TRUE(TimedRun(m_Clock).Timers.GetTimer("A"));
}

TEST_F(TimersTest, ARecordLoadedOnceMoreSetsThoseThatRun)
{
    TimedRun run(m_Clock);
    const auto timer = run.Timers.CreateTimer("A", TimeSpan(1, 0, 0));
    run.Timers.Save();
    timer->Restart(TimeSpan(5, 0, 0));
    Listen(*timer, "A");
    // Puts the saved hour back into the running timer in place of the five. The object and its
    // listeners stay, so the end is heard after exactly one hour.
    run.Manager.LoadAll();
    run.Refresh(m_Clock, TimeSpan(1, 0, 0));
    EXPECT_THAT(Heard(), ElementsAre("A 00:00:00", "A ended 00:00:00"));
}

TEST_F(TimersTest, HaveNoMoreTimeLeftThanTheirLength)
{
    const TimeSpan hour(1, 0, 0);
    const TimeSpan yearBack(-365, 0, 0, 0);
    {
        TimedRun run(m_Clock);
        const auto timer = run.Timers.CreateTimer("Chest", hour);
        timer->Start();
        // The end now lies a year and an hour ahead. Start cuts the rest down to the timer's
        // length, and loading does the same after the second step back.
        m_Clock.Move(yearBack);
        timer->Start();
        EXPECT_EQ(timer->TimeRemaining(), hour);
        run.Timers.Save();
    }
    m_Clock.Move(yearBack);
    EXPECT_EQ(TimedRun(m_Clock).Timers.GetTimer("Chest")->Expire(), m_Clock.Now() + hour);
}

TEST_F(TimersTest, GoOnWhenTheClockGoesBack)
{
    TimedRun run(m_Clock);
    m_Clock.Game = 3600.0f;
    run.Timers.OnUpdate();
    const auto timer = run.Timers.CreateTimer("A", TimeSpan(1, 0, 0));
    timer->Start();
    Listen(*timer, "A");
    // Only the game time falls back here. If the next refresh were still due after 3600, the timer
    // would be silent for almost an hour. The second update comes at the same moment and adds
    // nothing, hence one report.
    m_Clock.Game = 5.0f;
    run.Timers.OnUpdate();
    run.Timers.OnUpdate();
    EXPECT_EQ(Heard().size(), 1u);
}

TEST(TimeExtensionTest, LeavesOutWhatIsZero)
{
    EXPECT_EQ(TimeExtension::ToReadableString(TimeSpan(1, 2, 0, 5)), "1d : 2h : 5s");
    // Each part carries the sign: -90 seconds are -1 minute and -30 seconds.
    EXPECT_EQ(TimeExtension::ToReadableString(TimeSpan(0, 0, -90)), "-1m : -30s");
    EXPECT_EQ(TimeExtension::ToReadableStringWithoutSeconds(TimeSpan(0, 0, 59)), "0s");
    // 550 days are about one and a half years, rounded up to 2.
    EXPECT_EQ(TimeExtension::ToReadableAgeString(TimeSpan(550, 0, 0, 0)), "2");
}
