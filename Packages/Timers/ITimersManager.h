#pragma once

#include <memory>
#include <string_view>

#include "Engine/Events/Event.h"
#include "Engine/Time/DateTime.h"
#include "Packages/Services/IService.h"

namespace Orlamet
{

/// A countdown that outlives the application: it ends at a date, so time counts while the game is closed.
class ITimer
{
public:
    virtual ~ITimer() = default;

    virtual std::int32_t Id() const = 0;
    virtual Engine::DateTime Expire() const = 0;
    virtual Engine::DateTime Started() const = 0;
    /// As of the last refresh.
    virtual Engine::TimeSpan TimeRemaining() const = 0;
    /// True for a paused timer, too.
    virtual bool Running() const = 0;

    /// Counts down from now on; the first update comes inside the call.
    virtual void Start() = 0;
    /// Begins anew, also after its end.
    virtual void Restart(Engine::TimeSpan interval) = 0;
    /// Takes effect at the next refresh.
    virtual void Cancel() = 0;
    virtual void Resume() = 0;

    /// With the time that has passed since the end, for example while the game was closed.
    Engine::Event<ITimer&, Engine::TimeSpan> OnTimerExpired;
    Engine::Event<ITimer&, Engine::TimeSpan> OnRemainingTimeUpdate;
};

class BasicManagedTimer;

/// Keeps the game's timers by name and saves them. After a start each owner fetches its timer again, listens to it and
/// starts it:
///     m_Timer = timers->GetOrCreateTimer("Leaderboard_time", length);
///     m_Timer->OnTimerExpired.Add(this, &PlayerLeaderboardService::EndPeriod);
///     m_Timer->Start();
/// To ask for a timer before the manager has loaded them is a programming error.
class ITimersManager : public virtual IService
{
public:
    virtual bool IsRunning(const ITimer& timer) const = 0;
    /// None when there is no such timer.
    virtual std::shared_ptr<ITimer> GetTimer(std::string_view timerId) const = 0;
    /// The present timer as it is, whatever its interval; else a new one, not yet started. Both do the same.
    virtual std::shared_ptr<ITimer> GetOrCreateTimer(std::string_view identification, Engine::TimeSpan interval) = 0;
    virtual std::shared_ptr<ITimer> CreateTimer(std::string_view timerId, Engine::TimeSpan interval) = 0;

    /// Takes in a timer of the caller's own class, in place of one with the same name.
    virtual void AddCustomTimer(std::shared_ptr<BasicManagedTimer> timer, Engine::TimeSpan interval) = 0;
    /// The same, with the times of the one it replaces. False when there is none.
    virtual bool LoadCustomTimer(std::shared_ptr<BasicManagedTimer> timer) = 0;

    virtual void StartTimer(const ITimer& timer) = 0;
    virtual void PauseTimer(const ITimer& timer) = 0;
    /// False when it was not paused.
    virtual bool ResumeTimer(const ITimer& timer) = 0;
    virtual void CancelTimer(const ITimer& timer) = 0;
};

}
