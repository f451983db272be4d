/*
 * Ties one occurrence of an event to the game made for it: names and times come from the settings
 * and their schedule, play goes to the game. The stored data is refreshed from the game after a
 * round and whenever `GetData` is called.
 */
#include "Game/Progress/Events/TimedGameEvent.h"

#include "Game/Core/IVardunGameContext.h"
#include "Game/Progress/Events/TimedEventSetting.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(TimedEventData);
ENGINE_TYPE(TimedEventsData);

// Keeps references to the settings and the time service, so both must outlive it.
TimedGameEvent::TimedGameEvent(TimedEventData data, const TimedEventSetting& settings, IVardunGameContext& context)
    : m_Data(std::move(data)), m_Settings(settings),
      m_Time(Orlamet::Require<Orlamet::ITimeService>(context.ServiceLocator())),
      m_EventGame(settings.GameDefinition->GetEventGame())
{
    if (auto* game = dynamic_cast<IInitializableContext*>(m_EventGame.get()))
        game->Initialize(context);
}

std::string TimedGameEvent::EventName() const
{
    return m_Settings.EventName();
}

std::string TimedGameEvent::EventDescription() const
{
    return m_Settings.EventDescription();
}

Engine::TimeSpan TimedGameEvent::TimeRemaining() const
{
    return m_Settings.Schedule->GetRemainingTime(m_Settings, ScheduledIn(), m_Time.Now());
}

Engine::TimeSpan TimedGameEvent::Lenght() const
{
    return m_Settings.Schedule->EventLenght();
}

void TimedGameEvent::StartEvent(Engine::DateTime scheduledIn)
{
    m_Data.ScheduledIn = scheduledIn;
    m_EventGame->EventStart(*this, m_Data);
}

Engine::Task<> TimedGameEvent::StartGame()
{
    if (m_WasFinished)
        co_return;
    const auto self = shared_from_this(); // its time may run out meanwhile
    // Held in a member so that `IsBeingPlayed` can tell whether the round is still going on.
    m_Play = m_EventGame->StartGame();
    co_await m_Play;
    m_EventGame->SaveData(m_Data);
}

void TimedGameEvent::EventFinished()
{
    // The flag is set before the game is told, so a second call does nothing, and neither does one
    // after `SetAside`.
    if (!std::exchange(m_WasFinished, true))
        m_EventGame->EventFinish();
}

const TimedEventData& TimedGameEvent::GetData()
{
    m_EventGame->SaveData(m_Data);
    return m_Data;
}

}
