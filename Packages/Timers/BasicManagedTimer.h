/*
 * Holds a timer's dates and events, while the manager does the counting. Calls such as Start() and
 * Cancel() go out to the manager; it writes the dates and calls the virtual hooks back, and their
 * base versions raise the events. An override that leaves out the base call therefore keeps
 * listeners from hearing of it.
 */
#pragma once

#include <string>

#include "Packages/Timers/ITimersManager.h"

namespace Orlamet
{

/// The timer as its manager drives it. A class of one's own may override what happens to it.
class BasicManagedTimer : public ITimer, public std::enable_shared_from_this<BasicManagedTimer>
{
public:
    // The manager is kept by reference and must outlive the timer. Restart() needs the timer to be
    // owned by a shared_ptr already.
    BasicManagedTimer(std::string_view identification, ITimersManager& manager);

    const std::string& Identification() const { return m_Identification; }

    std::int32_t Id() const override { return m_Id; }
    Engine::DateTime Expire() const override { return ExpireIn; }
    Engine::DateTime Started() const override { return StartedTime; }
    Engine::TimeSpan TimeRemaining() const override { return m_TimeRemaining; }
    bool Running() const override { return m_TimeManager.IsRunning(*this); }

    void Start() override { m_TimeManager.StartTimer(*this); }
    void Restart(Engine::TimeSpan interval) override;
    void Cancel() override { m_TimeManager.CancelTimer(*this); }
    void Resume() override { m_TimeManager.ResumeTimer(*this); }

    virtual void UpdateRemainingTime(Engine::TimeSpan remaining);
    virtual void OnExpired(Engine::TimeSpan timeFromExpired) { OnTimerExpired(*this, timeFromExpired); }
    virtual void OnPause() { OnTimerPaused(*this); }
    virtual void OnResume() { OnTimerResumed(*this); }
    virtual void OnCancel() { OnTimerCanceled(*this); }

    Engine::Event<ITimer&> OnTimerPaused;
    Engine::Event<ITimer&> OnTimerResumed;
    Engine::Event<ITimer&> OnTimerCanceled;

    // Only the manager writes to these.
    Engine::DateTime ExpireIn;
    Engine::DateTime StartedTime;
    Engine::DateTime LastRefreshed;
    // Has a meaning only while Paused is true.
    Engine::DateTime PauseTime;
    bool Paused = false;

private:
    std::string m_Identification;
    // The hash of the name, by which the manager finds the timer.
    std::int32_t m_Id;
    Engine::TimeSpan m_TimeRemaining;
    ITimersManager& m_TimeManager;
};

}
