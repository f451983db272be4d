/*
 * Works out when events take place, for yearly date windows, for weekdays in chosen weeks and for
 * a debug event. ShouldRun gives the start of the present occurrence, and that start is later
 * handed back to GetRemainingTime, so the end is measured from it and not from the present date.
 * The schedules keep no state of their own between calls.
 */
#include "Game/Progress/Events/TimedEventSchedules.h"

#include "Engine/Types/Describe.h"
#include "Game/Progress/Events/TimedEventSetting.h"

namespace Vardun
{

ENGINE_TYPE(TimedEventScheduleBase);
ENGINE_TYPE(DateIntervalSchedule);
ENGINE_TYPE(DayOfTheWeekInYearIntervalSchedule);
ENGINE_TYPE(DebugEventScheduler);

using Engine::DateTime;
using Engine::DayOfWeek;
using Engine::TimeSpan;

namespace
{

// Drops the time of day, so windows begin and end at midnight.
DateTime GetDateInYear(DateTime date, int year)
{
    return date.Date().AddYears(year - date.Year());
}

DateTime AtTimeOf(DateTime day, DateTime time)
{
    return day.Date() + TimeSpan(time.Hour(), time.Minute(), time.Second());
}

}

// A window of dates.

DateTime DateIntervalSchedule::EndOf(int year) const
{
    return GetDateInYear(EndDate, IsEndNextYear ? year + 1 : year);
}

ScheduleAnswer DateIntervalSchedule::ShouldRun(const TimedEventSetting&, DateTime now) const
{
    const DateTime start = GetDateInYear(StartDate, now.Year());
    // For a window from 20 December to 5 January, on 3 January 2025 this year's start is still
    // ahead, but the end of the 2024 occurrence is not yet reached. The answer is then 20 December
    // 2024.
    if (IsEndNextYear && now < start && now < EndOf(now.Year() - 1))
        return {true, GetDateInYear(StartDate, now.Year() - 1)};
    return {start <= now && now < EndOf(now.Year()), start};
}

TimeSpan DateIntervalSchedule::GetRemainingTime(const TimedEventSetting&, DateTime scheduledIn, DateTime now) const
{
    // The year comes from the start, so a window begun in December keeps its end in January after
    // the year has changed.
    return EndOf(scheduledIn.Year()) - now;
}

DateTime DateIntervalSchedule::GetClosestScheduleTime(const TimedEventSetting&, DateTime now) const
{
    return GetDateInYear(StartDate, now.Year());
}

DateTime DateIntervalSchedule::GetLastTimeScheduled(const TimedEventSetting&, DateTime now) const
{
    return GetDateInYear(StartDate, now.Date() > EndOf(now.Year()) ? now.Year() : now.Year() - 1);
}

// A day of the week.

DateTime DayOfTheWeekInYearIntervalSchedule::StartInWeek(DateTime now, int weeksAhead) const
{
    // On a Wednesday with Day set to Monday, 0 weeks gives two days back and 1 week gives five
    // days ahead.
    const int days = static_cast<int>(Day) - static_cast<int>(now.DayOfWeek()) + 7 * weeksAhead;
    return AtTimeOf(now.AddDays(days), StartTime);
}

ScheduleAnswer DayOfTheWeekInYearIntervalSchedule::ShouldRun(const TimedEventSetting&, DateTime now) const
{
    const DateTime start = StartInWeek(now, 0);
    const bool runs = IsItsWeek(now.IsoWeek()) && start <= now && now < start + Lenght;
    return {runs, runs ? start : now};
}

TimeSpan DayOfTheWeekInYearIntervalSchedule::GetRemainingTime(const TimedEventSetting&, DateTime scheduledIn,
                                                              DateTime now) const
{
    // The week number plays no part here: an occurrence that has begun lasts its full length, even
    // into a week that is not its own.
    return scheduledIn + Lenght - now;
}

// By number, a Sunday still belongs to the week that ends with it.

int DayOfTheWeekInYearIntervalSchedule::GetClosestWeekToSchedule(DateTime now) const
{
    // On a Sunday, a Wednesday start at 0 weeks is three days ahead and already in the next ISO
    // week, so the search may begin at 0.
    const bool isEve = now.DayOfWeek() == DayOfWeek::Sunday && Day != DayOfWeek::Sunday;
    // With Divider 2, WeekModulo 0 and a Monday start, a Wednesday in week 10 tries week 11, which
    // leaves 1, then week 12, which leaves 0, and returns 2.
    for (int weeks = isEve ? 0 : 1; weeks <= 2 * Divider; weeks++) // at New Year the cycle begins anew
        if (IsItsWeek(StartInWeek(now, weeks).IsoWeek()))
            return weeks;
    return 0;
}

int DayOfTheWeekInYearIntervalSchedule::GetClosestWeekScheduledPreviously(DateTime now) const
{
    // The mirror case: seen from a Wednesday, the Sunday at 0 weeks is three days past and belongs
    // to the ISO week before.
    const bool isAfterSunday = Day == DayOfWeek::Sunday && now.DayOfWeek() != DayOfWeek::Sunday;
    for (int weeks = isAfterSunday ? 0 : 1; weeks <= 2 * Divider; weeks++)
        if (IsItsWeek(StartInWeek(now, -weeks).IsoWeek()))
            return weeks;
    return 0;
}

DateTime DayOfTheWeekInYearIntervalSchedule::GetClosestScheduleTime(const TimedEventSetting&, DateTime now) const
{
    return StartInWeek(now, GetClosestWeekToSchedule(now));
}

DateTime DayOfTheWeekInYearIntervalSchedule::GetLastTimeScheduled(const TimedEventSetting&, DateTime now) const
{
    return StartInWeek(now, -GetClosestWeekScheduledPreviously(now));
}

// Today.

ScheduleAnswer DebugEventScheduler::ShouldRun(const TimedEventSetting& setting, DateTime now) const
{
    const bool runs = TrigerrEvent && TrigerrEvent->Id() == setting.Id();
    return {runs, runs ? AtTimeOf(now, StartTime) : now};
}

TimeSpan DebugEventScheduler::GetRemainingTime(const TimedEventSetting& setting, DateTime scheduledIn,
                                               DateTime now) const
{
    // Zero time left counts as over, so a saved occurrence ends once another event is chosen or
    // the year has changed.
    if (scheduledIn.Year() < now.Year() || TrigerrEvent != &setting)
        return {};
    return scheduledIn + EventLeght - now;
}

}
