#pragma once

#include <memory>
#include <string>

#include "Engine/Events/Callback.h"
#include "Engine/Time/TimeSpan.h"

namespace Orlamet
{
class ITimer;
class ITimersManager;
class ITimeService;
}

namespace Vardun
{

/// A wait of a known length that goes on while the game is closed: a chest that unlocks, a video that comes back. When
/// the clock has gone back, so that more than the whole length is left, it begins anew.
class SavedWait
{
public:
    /// `name` is that of its timer. `ended` is not called for a wait that was cancelled.
    SavedWait(Orlamet::ITimersManager& timers, const Orlamet::ITimeService& time, std::string name,
              Engine::Callback<> ended);
    SavedWait(const SavedWait&) = delete;
    ~SavedWait() { LetGo(); }

    /// Goes on with the wait of an earlier run; one that is over ends inside the call. False when there was none.
    bool Resume(Engine::TimeSpan length);
    void Start(Engine::TimeSpan length);
    /// One of an earlier run, too.
    void Cancel();

    bool IsRunning() const { return m_Timer != nullptr; }
    /// 0 when it does not run.
    Engine::TimeSpan Left() const;
    /// None when it does not run.
    Orlamet::ITimer* Timer() const { return m_Timer.get(); }

private:
    void Follow(std::shared_ptr<Orlamet::ITimer> timer, Engine::TimeSpan length);
    void LetGo();
    void HandleUpdate();
    void HandleEnd();

    Orlamet::ITimersManager& m_Timers;
    const Orlamet::ITimeService& m_Time;
    const std::string m_Name;
    const Engine::Callback<> m_Ended;
    std::shared_ptr<Orlamet::ITimer> m_Timer;
    Engine::TimeSpan m_Length;
};

}
