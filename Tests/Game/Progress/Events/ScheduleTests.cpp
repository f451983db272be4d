/*
 * Checks when a schedule lets an event run, and which runs it names before and after a given
 * moment. A schedule is filled with dates or a weekday rule and then asked through ShouldRun,
 * which Since turns into one comparable text, or directly for its remaining time, its last run and
 * its next. The moment is passed in as an argument, so no running game or clock is needed.
 */
#include <gtest/gtest.h>

#include "Engine/Types/Json.h"
#include "Game/Progress/Events/TimedEventSetting.h"

using namespace Engine;
using namespace Vardun;

namespace
{

const TimedEventSetting AnyEvent;

/// Since when it runs, or "no".
std::string Since(const TimedEventScheduleBase& schedule, DateTime now, const TimedEventSetting& event = AnyEvent)
{
    const ScheduleAnswer answer = schedule.ShouldRun(event, now);
    return answer.Run ? answer.ScheduledIn.Text("yyyy-MM-dd HH") : "no";
}

// The years of the two dates only tell whether the end falls in a later year than the start.
// December 2020 to January 2021 sets IsEndNextYear, and the tests then expect the same window in
// 2027.
DateIntervalSchedule Window(DateTime start, DateTime end)
{
    DateIntervalSchedule schedule;
    schedule.StartDate = start;
    schedule.EndDate = end;
    schedule.IsEndNextYear = start.Year() != end.Year();
    return schedule;
}

}

TEST(EventSchedule, AWindowOfDatesComesEveryYear)
{
    const auto winter = Window({2020, 12, 20}, {2021, 1, 10});
    EXPECT_EQ(Since(winter, {2027, 12, 19, 23}), "no");
    EXPECT_EQ(Since(winter, {2027, 12, 25}), "2027-12-20 00");
    EXPECT_EQ(Since(winter, {2028, 1, 5}), "2027-12-20 00");
    // The end date itself is outside the window, while the start date is inside from midnight.
    EXPECT_EQ(Since(winter, {2028, 1, 10}), "no");
    EXPECT_EQ(winter.GetRemainingTime(AnyEvent, {2027, 12, 20}, {2028, 1, 5}).TotalDays(), 5.0);
    EXPECT_EQ(winter.GetLastTimeScheduled(AnyEvent, {2028, 2, 1}), DateTime(2027, 12, 20));

    const auto spring = Window({2021, 3, 1}, {2021, 4, 1});
    EXPECT_EQ(Since(spring, {2028, 2, 29, 12}), "no");
    EXPECT_EQ(Since(spring, {2028, 3, 15}), "2028-03-01 00");
    EXPECT_EQ(Since(spring, {2028, 4, 1}), "no");
    // A run that is still going on does not count as the last one: on 15 March the answer is the
    // year before, in May it is this year's.
    EXPECT_EQ(spring.GetLastTimeScheduled(AnyEvent, {2028, 3, 15}), DateTime(2027, 3, 1));
    EXPECT_EQ(spring.GetLastTimeScheduled(AnyEvent, {2028, 5, 1}), DateTime(2028, 3, 1));

    const auto leap = Window({2024, 2, 29}, {2024, 3, 3});
    // 2027 has no 29 February, so the start falls back to the 28th. In the leap year 2028 the 28th
    // is still a day too early.
    EXPECT_EQ(Since(leap, {2027, 3, 1}), "2027-02-28 00");
    EXPECT_EQ(Since(leap, {2028, 2, 28}), "no");
}

TEST(EventSchedule, AWeekdayComesInItsWeeks)
{
    DayOfTheWeekInYearIntervalSchedule odd; // 20 March 2027 is the Saturday of week 11
    odd.Divider = 2;
    odd.WeekModulo = 1;
    odd.Day = DayOfWeek::Saturday;
    // The hour is what counts here: runs of 2027 begin at 10:00 in spite of the date in 2000.
    odd.StartTime = DateTime(2000, 1, 1, 10);
    odd.Lenght = TimeSpan::FromDays(2);

    EXPECT_EQ(Since(odd, {2027, 3, 20, 9, 59}), "no");
    EXPECT_EQ(Since(odd, {2027, 3, 20, 10}), "2027-03-20 10");
    EXPECT_EQ(Since(odd, {2027, 3, 21, 10}), "no") << "it goes on, but does not begin";
    EXPECT_EQ(Since(odd, {2027, 3, 27, 11}), "no");

    // From a Wednesday of its week, from the Sunday that ends that week, and from both of the week after.
    for (const auto& [day, last] : {std::pair(17, 6), {21, 20}, {24, 20}, {28, 20}})
    {
        EXPECT_EQ(odd.GetLastTimeScheduled(AnyEvent, {2027, 3, day}), DateTime(2027, 3, last, 10)) << day;
        EXPECT_EQ(odd.GetClosestScheduleTime(AnyEvent, {2027, 3, day}), DateTime(2027, 4, 3, 10)) << day;
    }
}

TEST(EventSchedule, AWeekdayIsFoundAcrossSundaysAndYears)
{
    struct Case
    {
        DayOfWeek Day;
        int Divider, WeekModulo;
        DateTime Now, Last, Next;
    };
    // ISO year 2026 has 53 weeks. With divider 4, remainder 1 fits both week 53 and week 1, so two
    // Mondays in a row match; remainder 0 fits week 52 and then week 4, five weeks later.
    const Case cases[] = {
        {DayOfWeek::Sunday, 1, 0, {2027, 3, 22}, {2027, 3, 21}, {2027, 3, 28}},
        {DayOfWeek::Sunday, 1, 0, {2027, 3, 27}, {2027, 3, 21}, {2027, 3, 28}},
        {DayOfWeek::Sunday, 1, 0, {2027, 3, 28}, {2027, 3, 21}, {2027, 4, 4}},
        {DayOfWeek::Monday, 4, 1, {2026, 12, 30}, {2026, 11, 30}, {2027, 1, 4}}, // the weeks 49, 53 and 1
        {DayOfWeek::Monday, 4, 0, {2026, 12, 30}, {2026, 12, 21}, {2027, 1, 25}},
        {DayOfWeek::Monday, 4, 0, {2027, 1, 10}, {2026, 12, 21}, {2027, 1, 25}}};
    for (const Case& each : cases)
    {
        DayOfTheWeekInYearIntervalSchedule schedule;
        schedule.Day = each.Day;
        schedule.Divider = each.Divider;
        schedule.WeekModulo = each.WeekModulo;
        EXPECT_EQ(schedule.GetLastTimeScheduled(AnyEvent, each.Now), each.Last) << each.Now.Text();
        EXPECT_EQ(schedule.GetClosestScheduleTime(AnyEvent, each.Now), each.Next) << each.Now.Text();
    }
}

TEST(EventSchedule, TheDevelopersRunsOneEventToday)
{
    TimedEventSetting chosen;
    Json::ReadInto(R"({"m_Id": 3})", chosen);
    DebugEventScheduler today;
    today.TrigerrEvent = &chosen;
    today.EventLeght = TimeSpan::FromDays(3);

    // The run dates from midnight, although the question is asked at nine.
    EXPECT_EQ(Since(today, {2027, 12, 31, 9}, chosen), "2027-12-31 00");
    EXPECT_EQ(Since(today, {2027, 12, 31, 9}), "no");
    EXPECT_EQ(today.GetRemainingTime(chosen, {2027, 12, 30}, {2027, 12, 31}).TotalDays(), 2.0);
    EXPECT_EQ(today.GetRemainingTime(chosen, {2027, 12, 30}, {2028, 1, 1}).TotalDays(), 0.0);
}
