#pragma once

#include "Game/Core/Conditions/DateConditions.h"
#include "Game/Progress/Challenges/ITimeScheduler.h"
#include "Packages/Persistence/SerializableTime.h"

namespace Vardun
{

/// A window in every week whose ISO number, divided by `WeekInterval`, leaves `WeekNumber`.
class WeekInConstantIntervalTimeSchedulerSettings final : public TimeSchedulerSettings
{
public:
    int WeekInterval = 0; // 0: once a year, in the week `WeekNumber`
    int WeekNumber = 0;
    Engine::DayOfWeek StartDay = Engine::DayOfWeek::Sunday; // weeks run from Monday to Sunday
    int Hour = 0;
    int Minute = 0;
    int Second = 0;
    Orlamet::SerializableTimeSpan Lenght;

    std::unique_ptr<ITimeScheduler> GetScheduler() const override;

private:
    BOOST_DESCRIBE_CLASS(WeekInConstantIntervalTimeSchedulerSettings, (TimeSchedulerSettings),
                         (WeekInterval, WeekNumber, StartDay, Hour, Minute, Second, Lenght), (), ())
};

/// A window can be entered only within its own week; once entered, it runs to its end.
class WeekInConstantIntervalTimeScheduler final : public ITimeScheduler
{
public:
    explicit WeekInConstantIntervalTimeScheduler(const WeekInConstantIntervalTimeSchedulerSettings& settings)
        : m_Settings(settings)
    {
    }

    bool Running() const override { return m_Running; }
    bool Expired() const override { return m_Expired; }
    const Vardun::ScheduleDetails& ScheduleDetails() const override { return m_Details; }

    bool TryToSchedule(Engine::DateTime now) override;
    Engine::TimeSpan GetRemainingTime(Engine::DateTime now) const override;
    Engine::DateTime GetClosestScheduleTime(Engine::DateTime now) const override;

private:
    struct Answer
    {
        Engine::DateTime AskedAt;
        Engine::DateTime Start;
    };

    /// Monday 1 to Sunday 7.
    static int GetWeekDay(Engine::DayOfWeek day);
    bool Qualifies(int week) const;
    /// Negative before it.
    int DaysSinceStartDay(Engine::DateTime now) const;
    Engine::DateTime StartInWeekOf(Engine::DateTime now) const;
    int WeeksUntilNext(Engine::DateTime now) const;

    const WeekInConstantIntervalTimeSchedulerSettings& m_Settings;
    bool m_Running = false;
    bool m_Expired = false;
    Vardun::ScheduleDetails m_Details;
    mutable Answer m_ClosestSchedule;
};

}
