/*
 * Sets the device's clock by hand and follows what the time service makes of it, across new
 * instances, a clock that has fallen behind, and damaged preferences.
 */
#include "Game/Core/Time/DebugTimeService.h"

#include <gtest/gtest.h>

#include "Engine/Storage/Preferences.h"
#include "Tests/TestFolder.h"

using namespace Vardun;
using Engine::DateTime;
using Engine::TimeSpan;

TEST(DebugTimeServiceTest, KeepsItsShift)
{
    Engine::TestFolder folder;
    const DateTime released(2023, 6, 1);
    DateTime::SetClock([] { return DateTime(2024, 1, 1); });
    {
        DebugTimeService time(released);
        EXPECT_EQ(time.UtcNow(), DateTime(2024, 1, 1));
        EXPECT_FALSE(Engine::Preferences::Has("TimeShift"));
        time.AddTime(TimeSpan(1, 0, 0));
        // Going back is ignored and the huge step throws, so only the one hour is kept:
        // 36000000000 ticks of 100 ns.
        time.AddTime(TimeSpan(-5, 0, 0));
        EXPECT_THROW(time.AddTime(TimeSpan(4'000'000, 0, 0, 0)), std::out_of_range);
    }
    EXPECT_EQ(Engine::Preferences::GetText("TimeShift"), R"({"_ticks":36000000000})");
    DebugTimeService time(released);
    EXPECT_EQ(time.UtcNow(), DateTime(2024, 1, 1, 1));
    EXPECT_GE(time.Time(), 3600.0f);
    time.Clear();
    EXPECT_EQ(time.TimeShift(), TimeSpan());

    // An empty battery, until the device learns the time again.
    const DateTime lastSave(2027, 3, 9, 12);
    time.OnLoadSuccessful(lastSave);
    // The device claims a day before the release, so time goes on from the last save: 5 o'clock
    // gives the save itself, 6 o'clock one hour more.
    for (const int hour : {5, 6})
    {
        static DateTime s_Device;
        s_Device = DateTime(2023, 5, 31, hour);
        DateTime::SetClock([] { return s_Device; });
        EXPECT_EQ(time.UtcNow(), lastSave.AddHours(hour - 5));
        EXPECT_EQ(time.OnSave()->Value(), time.UtcNow());
    }
    DateTime::SetClock([] { return DateTime(2024, 1, 1); });
    // Once the device is past the release it is believed again, even though this lies before the
    // last save.
    EXPECT_EQ(time.UtcNow(), DateTime(2024, 1, 1));

    // Empty, cut off, or too large to add to a date: each counts as no shift.
    for (const char* damaged : {"", "{", R"({"_ticks":9223372036854775807})"})
    {
        Engine::Preferences::SetText("TimeShift", damaged);
        EXPECT_EQ(DebugTimeService(released).UtcNow(), DateTime(2024, 1, 1)) << damaged;
    }
    // The clock is shared by the whole process and would otherwise stay set for later tests.
    DateTime::SetClock(nullptr);
}
