/*
 * Runs a challenge in certain weeks of the year, from a set day and time for a set length.
 * TryToSchedule starts a run and ends it; the questions about time leave it as it is. The next
 * start is worked out from the settings, while a run keeps the start and end it began with.
 */
#include "Game/Progress/Challenges/WeekInConstantIntervalTimeScheduler.h"

#include "Engine/Types/Describe.h"
#include "Packages/Utilities/Dates/Countdowns.h"

namespace Vardun
{

ENGINE_TYPE(WeekInConstantIntervalTimeSchedulerSettings);

std::unique_ptr<ITimeScheduler> WeekInConstantIntervalTimeSchedulerSettings::GetScheduler() const
{
    return std::make_unique<WeekInConstantIntervalTimeScheduler>(*this);
}

bool WeekInConstantIntervalTimeScheduler::TryToSchedule(Engine::DateTime now)
{
    if (m_Running)
    {
        // The end is exclusive. The call that finds a run over returns false; a new run can begin
        // with the next call at the earliest.
        m_Running = m_Details.Started <= now && now < m_Details.EndIn;
        m_Expired = !m_Running;
        return m_Running;
    }

    if (!Qualifies(Orlamet::GetIso8601WeekOfYear(now)))
        return false;
    const Engine::DateTime start = StartInWeekOf(now);
    const Engine::DateTime end = start + m_Settings.Lenght.Value();
    if (now < start || now >= end)
        return false;

    m_Running = true;
    m_Expired = false;
    m_Details = {start, end, m_Settings.Lenght};
    return true;
}

Engine::TimeSpan WeekInConstantIntervalTimeScheduler::GetRemainingTime(Engine::DateTime now) const
{
    return m_Running ? m_Details.EndIn - now : Engine::TimeSpan();
}

Engine::DateTime WeekInConstantIntervalTimeScheduler::GetClosestScheduleTime(Engine::DateTime now) const
{
    constexpr double SecondsKept = 5.0;
    // The answer is kept for 5 seconds, as the timer of a challenge to come asks each frame. The
    // absolute value lets a clock set back renew it as well.
    if (std::abs((now - m_ClosestSchedule.AskedAt).TotalSeconds()) >= SecondsKept)
        m_ClosestSchedule = {now, StartInWeekOf(now).AddDays(7 * WeeksUntilNext(now))};
    return m_ClosestSchedule.Start;
}

int WeekInConstantIntervalTimeScheduler::GetWeekDay(Engine::DayOfWeek day)
{
    // Sunday closes the week, as in ISO 8601, to match the week numbers.
    return day == Engine::DayOfWeek::Sunday ? 7 : static_cast<int>(day);
}

bool WeekInConstantIntervalTimeScheduler::Qualifies(int week) const
{
    // With an interval of 4 and number 1, weeks 1, 5, 9 and so on qualify; with an interval of 0
    // just the week of that number does.
    return (m_Settings.WeekInterval == 0 ? week : week % m_Settings.WeekInterval) == m_Settings.WeekNumber;
}

int WeekInConstantIntervalTimeScheduler::DaysSinceStartDay(Engine::DateTime now) const
{
    // Negative while the start day is still ahead: Monday with a start on Wednesday gives 1 - 3 =
    // -2, and StartInWeekOf then goes 2 days forward.
    return GetWeekDay(now.DayOfWeek()) - GetWeekDay(m_Settings.StartDay);
}

Engine::DateTime WeekInConstantIntervalTimeScheduler::StartInWeekOf(Engine::DateTime now) const
{
    const Engine::DateTime day = now.Date().AddDays(-DaysSinceStartDay(now));
    return day.AddHours(m_Settings.Hour).AddMinutes(m_Settings.Minute).AddSeconds(m_Settings.Second);
}

int WeekInConstantIntervalTimeScheduler::WeeksUntilNext(Engine::DateTime now) const
{
    const auto qualifies = [&](int ahead) { return Qualifies(Orlamet::GetIso8601WeekOfYear(now.AddDays(7 * ahead))); };
    if (qualifies(0) && DaysSinceStartDay(now) <= 0)
        return 0;
    // One interval may not reach far enough: with interval 5 and number 4, week 49 is followed by
    // week 4, which is 7 weeks on in a year of 52.
    for (int ahead = 1; ahead <= 2 * m_Settings.WeekInterval; ahead++) // at New Year the cycle begins anew
        if (qualifies(ahead))
            return ahead;
    return 0;
}

}
