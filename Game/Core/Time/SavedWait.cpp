/*
 * Follows a named timer of the timers manager and calls m_Ended when it is over. Resume takes up a
 * timer that the manager already has, while Start gets or makes one and restarts it. Both go
 * through Follow, which adds the two handlers, and LetGo removes them again. The handlers point to
 * this object, so they must be gone before it is; the destructor lets go without cancelling the
 * timer.
 */
#include "Game/Core/Time/SavedWait.h"

#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Timers/ITimeService.h"
#include "Packages/Timers/ITimersManager.h"

namespace Vardun
{

SavedWait::SavedWait(Orlamet::ITimersManager& timers, const Orlamet::ITimeService& time, std::string name,
                     Engine::Callback<> ended)
    : m_Timers(timers), m_Time(time), m_Name(std::move(name)), m_Ended(std::move(ended))
{
}

bool SavedWait::Resume(Engine::TimeSpan length)
{
    std::shared_ptr<Orlamet::ITimer> saved = m_Timers.GetTimer(m_Name);
    if (!saved)
        return false;
    if (saved->Expire() <= m_Time.Now())
    {
        // Cancelled before the call, so that m_Ended may start the same wait again without losing
        // it.
        Cancel();
        m_Ended();
        return true;
    }
    Follow(std::move(saved), length);
    // `saved` has been moved from, so the timer is reached through m_Timer.
    m_Timer->Start();
    return true;
}

void SavedWait::Start(Engine::TimeSpan length)
{
    Follow(m_Timers.GetOrCreateTimer(m_Name, length), length);
    m_Timer->Restart(length);
}

void SavedWait::Cancel()
{
    // The handlers go first, so that cancelling cannot come back as an end. The timer is then
    // looked up by name, which also finds one that was never followed.
    LetGo();
    if (const auto timer = m_Timers.GetTimer(m_Name))
        timer->Cancel();
}

Engine::TimeSpan SavedWait::Left() const
{
    // With a length of 60 seconds, 75 left are given as 60 and an overdue timer as 0.
    return m_Timer ? std::clamp(m_Timer->Expire() - m_Time.Now(), Engine::TimeSpan(), m_Length) : Engine::TimeSpan();
}

void SavedWait::Follow(std::shared_ptr<Orlamet::ITimer> timer, Engine::TimeSpan length)
{
    LetGo();
    m_Timer = std::move(timer);
    m_Length = length;
    m_Timer->OnRemainingTimeUpdate.Add(this, &SavedWait::HandleUpdate);
    m_Timer->OnTimerExpired.Add(this, &SavedWait::HandleEnd);
}

void SavedWait::LetGo()
{
    if (const auto timer = std::exchange(m_Timer, nullptr))
    {
        timer->OnRemainingTimeUpdate.Remove(this, &SavedWait::HandleUpdate);
        timer->OnTimerExpired.Remove(this, &SavedWait::HandleEnd);
    }
}

// With a length of 60 seconds, 60.5 left is let pass and 75 starts the wait again at 60.
void SavedWait::HandleUpdate()
{
    // The timer may be a moment older than the clock that is read now; that is not the clock going back.
    if (!m_Timer || m_Timer->TimeRemaining() <= m_Length + Engine::TimeSpan::FromSeconds(1.0))
        return;
    Orlamet::LogOf<SavedWait>().Info("The clock has gone back: ", m_Name, " begins anew");
    m_Timer->Restart(m_Length);
}

void SavedWait::HandleEnd()
{
    // Let go first, so that m_Ended finds the wait not running and can start the next one.
    LetGo();
    m_Ended();
}

}
