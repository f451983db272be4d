/*
 * Checks dates and spans against known days, week numbers, texts and limits, with a tick of 100
 * nanoseconds. Failure takes two forms: arithmetic and constructors throw, while reading text
 * gives an empty result. Two tests change state that belongs to the whole process, the clock and
 * the TZ variable, and have to put it back before they end, or later tests would read the wrong
 * time.
 */
#include "Engine/Time/DateTime.h"

#include <gtest/gtest.h>

#include "Engine/Text/Culture.h"

using namespace Engine;

TEST(DateTime, KeepsTheCalendar)
{
    const DateTime leapDay(2024, 2, 29, 13, 5, 7, 250);
    EXPECT_EQ(leapDay.Ticks(), 638448087072500000);
    EXPECT_EQ(leapDay.Year(), 2024);
    EXPECT_EQ(leapDay.Month(), 2);
    EXPECT_EQ(leapDay.Day(), 29);
    EXPECT_EQ(leapDay.Hour(), 13);
    EXPECT_EQ(leapDay.Millisecond(), 250);
    EXPECT_EQ(leapDay.DayOfWeek(), DayOfWeek::Thursday);
    EXPECT_EQ(leapDay.DayOfYear(), 60);
    // Taking 250.5 ms from .250 lands half a millisecond, or 5000 ticks, before the whole second.
    EXPECT_EQ(leapDay.AddMilliseconds(-250.5), DateTime(2024, 2, 29, 13, 5, 7) - TimeSpan(5000));
    EXPECT_EQ(DateTime(2024, 1, 31).AddMonths(1), DateTime(2024, 2, 29));
    EXPECT_EQ(DateTime(2024, 2, 29).AddYears(1), DateTime(2025, 2, 28));
    EXPECT_EQ(DateTime(2024, 1, 31).AddMonths(-2), DateTime(2023, 11, 30));
    EXPECT_EQ(DateTime(2024, 3, 1) - DateTime(2024, 2, 1), TimeSpan::FromDays(29));
    EXPECT_EQ(DateTime::FromUnixSeconds(86400.5), DateTime(1970, 1, 2, 0, 0, 0, 500));
    EXPECT_EQ(DateTime(9999, 12, 31, 23, 59, 59, 999).Ticks() + 9999, DateTime::LastTick);
}

TEST(DateTime, ThrowsOutsideTheCalendar)
{
    EXPECT_THROW(DateTime(2023, 2, 29), std::out_of_range);
    // 257 would pass as January if it were cut to eight bits before the check.
    EXPECT_THROW(DateTime(2023, 257, 1), std::out_of_range);
    EXPECT_THROW(DateTime() - TimeSpan(1), std::out_of_range);
    EXPECT_THROW(DateTime(9999, 12, 31).AddDays(1), std::out_of_range);
    // The year itself still fits in 32 bits, but the same span counted in months does not.
    EXPECT_THROW(DateTime(2024, 1, 1).AddYears(2'000'000'000), std::out_of_range);
    EXPECT_THROW(TimeSpan(std::numeric_limits<std::int64_t>::max()) + TimeSpan(1), std::overflow_error);
    EXPECT_THROW(TimeSpan::FromDays(1e300), std::overflow_error);
}

TEST(DateTime, CountsIsoWeeks)
{
    // ISO weeks start on Monday and belong to the year that holds their Thursday, so Sunday 3
    // January 2021 is still in week 53 of 2020.
    EXPECT_EQ(DateTime(2021, 1, 3).IsoWeek(), 53);
    EXPECT_EQ(DateTime(2021, 1, 4).IsoWeek(), 1);
    EXPECT_EQ(DateTime(2024, 12, 30).IsoWeek(), 1);
    EXPECT_EQ(DateTime(2026, 12, 31).IsoWeek(), 53);
}

TEST(DateTime, WritesAndReadsText)
{
    const DateTime time(2024, 3, 5, 14, 7, 9);
    const struct
    {
        std::string_view Form;
        std::string_view Text;
    } forms[] = {{"", "03/05/2024 14:07:09"},
                 {"d", "03/05/2024"},
                 {"g", "03/05/2024 14:07"},
                 {"D", "Tuesday, 05 March 2024"},
                 {"dddd", "Tuesday"},
                 {"ddd, dd MMM yy", "Tue, 05 Mar 24"},
                 {"yyyy-M-d_hh_mm", "2024-3-5_02_07"},
                 {"yyyy-M-d_HH:mm:sss", "2024-3-5_14:07:09"},
                 {"h 'o''clock' tt", "2 oclock PM"}};
    for (const auto& [form, text] : forms)
        EXPECT_EQ(time.Text(form, Culture::Invariant()), text);

    // Text without a form has to keep single ticks, or the second value would not come back.
    for (const DateTime& each : {time, time + TimeSpan(1), DateTime(), DateTime(DateTime::LastTick)})
        EXPECT_EQ(DateTime::Parse(each.Text()), each);
    EXPECT_EQ(DateTime::Parse("2024-03-05"), time.Date());
    EXPECT_EQ(DateTime::Parse("2024-03-05 14:07:09Z"), time);
    EXPECT_EQ(DateTime::Parse("2024-03-05T16:07:09.000+02:00"), time);
    EXPECT_EQ(DateTime::Parse("3/5/2024 2:07:09 PM", Culture::Named("en-US")), time);
    EXPECT_EQ(DateTime::Parse("05.03.2024", Culture::Named("de")), time.Date());
    // The last one is well formed, but an hour east of Greenwich it means a moment before the
    // calendar begins.
    for (const std::string_view broken :
         {"", "2024", "2024-13-01", "2023-02-29", "2024-03-05T", "2024-03-05T25:00", "2024-03-05T1.02:00",
          "2024-03-05x", "2024-03-05T10:00+", "0001-01-01T00:00+01:00"})
        EXPECT_FALSE(DateTime::Parse(broken)) << broken;
}

TEST(DateTime, FollowsAClockThatTestsSet)
{
    DateTime now(2024, 7, 1, 12);
    // The clock holds a reference to now, so changing the variable moves the time, and the clock
    // must be taken away before the variable dies.
    DateTime::SetClock([&now] { return now; });
    EXPECT_EQ(DateTime::UtcNow(), now);
    EXPECT_EQ(DateTime::Now().ToUniversal(), now);
    now += TimeSpan(1, 0, 0);
    EXPECT_EQ(DateTime::UtcNow().Hour(), 13);
    now = DateTime(DateTime::LastTick);
    EXPECT_NO_THROW(DateTime::Now().AddYears(900)) << "the calendar ends later than the clock";
    DateTime::SetClock(nullptr);
    EXPECT_GT(DateTime::UtcNow(), DateTime(2025, 1, 1));
}

TEST(DateTime, KnowsTheDevicesZone)
{
    const char* zone = std::getenv("TZ");
    // Copied because setenv may overwrite the text that getenv points to; afterwards zone only
    // tells whether TZ was set.
    const std::string before = zone ? zone : "";
    const auto move = [](const char* to) {
        setenv("TZ", to, 1);
        tzset();
    };
    move("CET-1CEST,M3.5.0,M10.5.0/3");
    EXPECT_EQ(DateTime(2024, 7, 1, 12).ToLocal(), DateTime(2024, 7, 1, 14));
    EXPECT_EQ(DateTime(2024, 1, 1, 0, 30).ToUniversal(), DateTime(2023, 12, 31, 23, 30));
    EXPECT_EQ(DateTime().ToUniversal(), DateTime());

    // An hour that does not exist is the one after it: at night, at midnight, and where the law sets winter time apart.
    EXPECT_EQ(DateTime(2024, 3, 31, 2, 30).ToUniversal().ToLocal(), DateTime(2024, 3, 31, 3, 30));
    // Clocks jump from 00:00 to 01:00 on the second Sunday of March, so that day has no midnight.
    move("CST5CDT,M3.2.0/0,M11.1.0/1");
    EXPECT_EQ(DateTime(2027, 3, 14).ToUniversal().ToLocal(), DateTime(2027, 3, 14, 1));
    // Here winter is the period set apart, with an offset of 0 against the usual +1; at 01:00 on
    // 28 March clocks jump to 02:00.
    move("IST-1GMT0,M10.5.0,M3.5.0/1");
    EXPECT_EQ(DateTime(2027, 3, 28, 1, 30).ToUniversal().ToLocal(), DateTime(2027, 3, 28, 2, 30));
    zone ? setenv("TZ", before.c_str(), 1) : unsetenv("TZ");
    tzset();
}

TEST(TimeSpan, PartsCarryTheSign)
{
    const TimeSpan span = TimeSpan::FromHours(-1.5);
    EXPECT_EQ(span.Hours(), -1);
    EXPECT_EQ(span.Minutes(), -30);
    EXPECT_EQ(span.TotalHours(), -1.5);
    // 2 days, 25 hours, 61 minutes and 1 second carry over to 3 days and 02:01:01.
    EXPECT_EQ(TimeSpan(2, 25, 61, 1).Days(), 3);
    EXPECT_EQ(TimeSpan::FromSeconds(0.1).Ticks(), 1'000'000);
    EXPECT_EQ(TimeSpan(0, 1, 0) / TimeSpan(0, 0, 30), 2.0);
}

TEST(TimeSpan, WritesAndReadsText)
{
    const struct
    {
        TimeSpan Span;
        std::string_view Text;
    } cases[] = {{TimeSpan(), "00:00:00"},
                 {TimeSpan(1, 2, 3), "01:02:03"},
                 {-TimeSpan(1, 2, 3, 4, 500), "-1.02:03:04.5000000"},
                 {TimeSpan(std::numeric_limits<std::int64_t>::min()), "-10675199.02:48:05.4775808"}};
    // The smallest span has no positive counterpart in 64 bits, so writing and reading it cannot
    // go through its negation.
    for (const auto& [span, text] : cases)
    {
        EXPECT_EQ(span.Text(), text);
        EXPECT_EQ(TimeSpan::Parse(text), span);
    }
    EXPECT_EQ(TimeSpan::Parse("2:30"), TimeSpan(2, 30, 0));
    for (const std::string_view broken : {"", "5", "24:00", "1:60", "99999999.00:00", "1:2:3.", "10675199.03:00:00"})
        EXPECT_FALSE(TimeSpan::Parse(broken)) << broken;
}
