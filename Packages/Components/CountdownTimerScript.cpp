#include "Packages/Components/CountdownTimerScript.h"

#include "Engine/Numbers/Rounding.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Label.h"
#include "Packages/Utilities/Dates/Countdowns.h"

namespace Orlamet
{

using Engine::DateTime;
using Engine::TimeSpan;

CountdownTimerScript& CountdownTimerScript::AddSeconds(int seconds)
{
    m_Time = m_Time + TimeSpan::FromSeconds(seconds);
    return *this;
}

CountdownTimerScript& CountdownTimerScript::AddMinutes(int minutes)
{
    m_Time = m_Time + TimeSpan::FromMinutes(minutes);
    return *this;
}

CountdownTimerScript& CountdownTimerScript::AddCallback(Engine::Callback<> callback)
{
    m_FinishedCallback = std::move(callback);
    return *this;
}

void CountdownTimerScript::TimerStart()
{
    m_FinishDateTime = DateTime::UtcNow() + m_Time;
    m_IsRunning = true;
    m_IsPaused = false;
    m_Shown = -1;
}

void CountdownTimerScript::TimerStop()
{
    m_IsRunning = m_IsPaused = false;
    m_Time = TimeSpan();
}

void CountdownTimerScript::Pause()
{
    if (!m_IsRunning)
        return;
    m_IsRunning = false;
    m_IsPaused = true;
    m_Time = m_FinishDateTime - DateTime::UtcNow();
}

void CountdownTimerScript::Resume()
{
    if (m_IsPaused)
        TimerStart();
}

void CountdownTimerScript::EachFrame()
{
    if (!m_IsRunning)
        return;
    const TimeSpan left = m_FinishDateTime - DateTime::UtcNow();
    if (left < TimeSpan())
    {
        m_IsRunning = false;
        m_FinishedCallback();
        return;
    }
    const int seconds = Engine::Truncate(left.TotalSeconds());
    if (std::exchange(m_Shown, seconds) != seconds)
        m_Label->SetText(FormatTimeIntervalCountdown(static_cast<float>(seconds)));
}

}

ENGINE_TYPE(Orlamet::CountdownTimerScript);
