#pragma once

#include "Engine/Events/Callback.h"
#include "Engine/Objects/Component.h"
#include "Engine/Time/DateTime.h"

namespace Engine
{
class Label;
}

namespace Orlamet
{

/// Counts down on a label and calls back at the end. Time goes on while the game is in the background:
///     timer.AddMinutes(2).AddCallback({this, &Offer::Ended}).TimerStart();
class CountdownTimerScript : public Engine::Component
{
public:
    CountdownTimerScript& AddSeconds(int seconds);
    CountdownTimerScript& AddMinutes(int minutes);
    /// Replaces the one before.
    CountdownTimerScript& AddCallback(Engine::Callback<> callback);

    void TimerStart();
    /// Forgets the time that was left.
    void TimerStop();
    void Pause();
    void Resume();

    void EachFrame() override;

private:
    Engine::Ref<Engine::Label> m_Label;

    Engine::TimeSpan m_Time; // to run when it is started or resumed
    Engine::DateTime m_FinishDateTime;
    Engine::Callback<> m_FinishedCallback;
    bool m_IsRunning = false;
    bool m_IsPaused = false;
    int m_Shown = -1; // seconds

    BOOST_DESCRIBE_CLASS(CountdownTimerScript, (Engine::Component), (TimerStart, TimerStop, Pause, Resume), (),
                         (m_Label))
};

}
