#pragma once

#include "Engine/Content/Asset.h"
#include "Game/Core/Conditions/DateConditions.h"

namespace Vardun
{

class TimedEventSetting;

struct ScheduleAnswer
{
    bool Run = false;
    Engine::DateTime ScheduledIn; // the start of the occurrence that runs now
};

/// When an event takes place. All times are local ones.
class ITimedEventSchedule
{
public:
    virtual ~ITimedEventSchedule() = default;

    virtual Engine::TimeSpan EventLenght() const = 0;
    virtual ScheduleAnswer ShouldRun(const TimedEventSetting& setting, Engine::DateTime now) const = 0;
    /// Zero or less when that occurrence is over.
    virtual Engine::TimeSpan GetRemainingTime(const TimedEventSetting& setting, Engine::DateTime scheduledIn,
                                              Engine::DateTime now) const = 0;
    virtual Engine::DateTime GetClosestScheduleTime(const TimedEventSetting& setting, Engine::DateTime now) const = 0;
};

class TimedEventScheduleBase : public Engine::Asset, public ITimedEventSchedule
{
public:
    virtual Engine::DateTime GetLastTimeScheduled(const TimedEventSetting& setting, Engine::DateTime now) const = 0;

private:
    BOOST_DESCRIBE_CLASS(TimedEventScheduleBase, (Engine::Asset), (), (), ())
};

/// Every year, from the beginning of one day to the beginning of another. The years of the two dates count only for the
/// length. Where there is no 29 February, the 28th stands for it.
class DateIntervalSchedule final : public TimedEventScheduleBase
{
public:
    Orlamet::SerializableDateTime StartDate;
    Orlamet::SerializableDateTime EndDate;
    bool IsEndNextYear = false;

    Engine::TimeSpan EventLenght() const override { return EndDate - StartDate; }
    ScheduleAnswer ShouldRun(const TimedEventSetting& setting, Engine::DateTime now) const override;
    Engine::TimeSpan GetRemainingTime(const TimedEventSetting& setting, Engine::DateTime scheduledIn,
                                      Engine::DateTime now) const override;
    /// This year's start, also when it is past.
    Engine::DateTime GetClosestScheduleTime(const TimedEventSetting& setting, Engine::DateTime now) const override;
    Engine::DateTime GetLastTimeScheduled(const TimedEventSetting& setting, Engine::DateTime now) const override;

private:
    /// Of the occurrence that starts in this year.
    Engine::DateTime EndOf(int year) const;

    BOOST_DESCRIBE_CLASS(DateIntervalSchedule, (TimedEventScheduleBase), (StartDate, EndDate, IsEndNextYear), (), ())
};

/// From a weekday on, in the weeks whose number by ISO 8601 leaves a remainder. It can begin up to the Saturday after
/// that day. The next and the last start lie in other weeks than the present one.
class DayOfTheWeekInYearIntervalSchedule final : public TimedEventScheduleBase
{
public:
    int WeekModulo = 0;
    int Divider = 0; // 0: the week of that very number
    Engine::DayOfWeek Day = Engine::DayOfWeek::Sunday;
    Orlamet::SerializableDateTime StartTime; // only its time of day
    Orlamet::SerializableTimeSpan Lenght;

    Engine::TimeSpan EventLenght() const override { return Lenght; }
    ScheduleAnswer ShouldRun(const TimedEventSetting& setting, Engine::DateTime now) const override;
    Engine::TimeSpan GetRemainingTime(const TimedEventSetting& setting, Engine::DateTime scheduledIn,
                                      Engine::DateTime now) const override;
    Engine::DateTime GetClosestScheduleTime(const TimedEventSetting& setting, Engine::DateTime now) const override;
    Engine::DateTime GetLastTimeScheduled(const TimedEventSetting& setting, Engine::DateTime now) const override;

private:
    bool IsItsWeek(int week) const { return (Divider == 0 ? week : week % Divider) == WeekModulo; }
    /// Its day and time in the week, from Sunday on, that lies so many weeks from now.
    Engine::DateTime StartInWeek(Engine::DateTime now, int weeksAhead) const;
    int GetClosestWeekToSchedule(Engine::DateTime now) const;
    int GetClosestWeekScheduledPreviously(Engine::DateTime now) const;

    BOOST_DESCRIBE_CLASS(DayOfTheWeekInYearIntervalSchedule, (TimedEventScheduleBase),
                         (WeekModulo, Divider, Day, StartTime, Lenght), (), ())
};

/// For trying out: lets one event run today, and no other.
class DebugEventScheduler final : public TimedEventScheduleBase
{
public:
    Orlamet::SerializableTimeSpan EventLeght;
    Orlamet::SerializableDateTime StartTime; // only its time of day
    const TimedEventSetting* TrigerrEvent = nullptr;

    Engine::TimeSpan EventLenght() const override { return EventLeght; }
    ScheduleAnswer ShouldRun(const TimedEventSetting& setting, Engine::DateTime now) const override;
    Engine::TimeSpan GetRemainingTime(const TimedEventSetting& setting, Engine::DateTime scheduledIn,
                                      Engine::DateTime now) const override;
    Engine::DateTime GetClosestScheduleTime(const TimedEventSetting&, Engine::DateTime now) const override
    {
        return now;
    }
    Engine::DateTime GetLastTimeScheduled(const TimedEventSetting&, Engine::DateTime now) const override { return now; }

private:
    BOOST_DESCRIBE_CLASS(DebugEventScheduler, (TimedEventScheduleBase), (EventLeght, StartTime, TrigerrEvent), (), ())
};

}
