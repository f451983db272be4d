#pragma once

#include "Game/Progress/Events/ITimedEvent.h"
#include "Game/Progress/Events/TimedEventData.h"

namespace Orlamet
{
class ITimeService;
}

namespace Vardun
{

class IVardunGameContext;
class TimedEventSetting;

/// One occurrence of an event, with its game.
class TimedGameEvent final : public IGameEvent
{
public:
    /// Makes its game, too. It still needs its `StartEvent`.
    TimedGameEvent(TimedEventData data, const TimedEventSetting& settings, IVardunGameContext& context);

    int Id() const override { return m_Data.Id; }
    std::string EventName() const override;
    std::string EventDescription() const override;
    Engine::TimeSpan TimeRemaining() const override;
    Engine::DateTime ScheduledIn() const override { return m_Data.ScheduledIn; }
    Engine::TimeSpan Lenght() const override;
    bool Finished() const override { return m_WasFinished || TimeRemaining() <= Engine::TimeSpan(); }
    ITimedEventVisual& EventVisual() const override { return m_EventGame->EventVisual(); }
    float GameProgress() const override { return m_Data.Progress; }
    IEventGame& EventGame() const override { return *m_EventGame; }

    void StartEvent(Engine::DateTime scheduledIn) override;
    void SetProgress(float progress) override { m_Data.Progress = progress; }
    Engine::Task<> StartGame() override;
    bool IsBeingPlayed() const { return !m_Play.IsDone(); }
    void EventFinished() override;
    void OnUpdate() override { m_EventGame->OnUpdate(); }
    void SetSeen() { m_Data.IsUnseen = false; }
    /// Stops it without its end: a clock that was ahead had let it begin, and its time is still to come.
    void SetAside() { m_WasFinished = true; }

    /// With the present state of its game.
    const TimedEventData& GetData();

private:
    TimedEventData m_Data;
    const TimedEventSetting& m_Settings;
    const Orlamet::ITimeService& m_Time;
    std::unique_ptr<IEventGame> m_EventGame;
    Engine::Task<> m_Play;
    bool m_WasFinished = false; // no clock that is set back undoes it
};

}
