/*
 * Fires an event when a stored date is reached. SwitchedOn restores the date or begins a new
 * interval, EachFrame calls Check at intervals, and Check compares the date with the device's
 * clock. Once fired, it stays quiet until ResetTime sets and saves a new date.
 */
#include "Packages/Legacy/Timers/TimedComponent.h"

#include "Engine/Storage/Preferences.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"
#include "Engine/Types/Json.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Orlamet
{

void TimedComponent::SwitchedOn()
{
    if (!Load())
        ResetTime();
}

void TimedComponent::EachFrame()
{
    // With CheckEvery at 5 seconds and the last check at 10, the next comes at the first frame
    // from 15 on. Zero checks on each frame.
    if (Engine::Time::Game() - m_LastTime < CheckEvery.Value().TotalSeconds())
        return;
    m_LastTime = Engine::Time::Game();
    Check();
}

void TimedComponent::Check()
{
    if (m_Triggered || Engine::DateTime::Now() < m_NextReward)
        return;
    m_Triggered = true; // before, since a listener may begin the next interval
    TriggerExpire();
}

void TimedComponent::ResetTime()
{
    // An absolute date is kept, so time spent with the application closed counts too.
    m_NextReward = Engine::DateTime::Now() + RewardInterval;
    m_Triggered = false;
    Save();
}

void TimedComponent::Save() const
{
    Engine::Preferences::SetText(SaveId, Engine::Json::Write(m_NextReward));
}

bool TimedComponent::Load()
{
    try
    {
        return Engine::Json::ReadInto(Engine::Preferences::GetText(SaveId), m_NextReward);
    }
    catch (const Engine::JsonError& error)
    {
        // Unreadable text counts as no date, so SwitchedOn begins a fresh interval.
        LogOf<TimedComponent>().Error("Cannot parse from ", SaveId, " Stack : ", error.what());
        return false;
    }
}

}

ENGINE_TYPE(Orlamet::TimedComponent);
ENGINE_TYPE(Orlamet::TimedDelegateComponent);
ENGINE_TYPE(Orlamet::TimedEditorEventComponent);
