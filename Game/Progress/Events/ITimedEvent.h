#pragma once

#include <memory>
#include <string>

#include "Engine/Tasks/Task.h"
#include "Engine/Time/DateTime.h"
#include "Packages/Services/Lifecycle.h"

namespace Engine
{
class SceneObject;
}

namespace Vardun
{

class EventVisualPrefab;
class ITimedEvent;
struct TimedEventData;

/// How an event shows itself.
class ITimedEventVisual
{
public:
    virtual ~ITimedEventVisual() = default;

    /// The content of its popup, in place of whatever else is below the parent.
    virtual EventVisualPrefab& UpdateEventVisual(Engine::SceneObject& parent, ITimedEvent& timedEvent) = 0;
    /// The same for its emblem.
    virtual void UpdateEventGraphic(Engine::SceneObject& parent) = 0;
};

/// An event that runs for a while. Who needs it beyond its end shares it: `event.shared_from_this()`.
class ITimedEvent : public Orlamet::IUpdateable, public std::enable_shared_from_this<ITimedEvent>
{
public:
    virtual int Id() const = 0;
    virtual std::string EventName() const = 0;
    virtual Engine::TimeSpan TimeRemaining() const = 0;
    /// When its schedule let it begin, however late the player came.
    virtual Engine::DateTime ScheduledIn() const = 0;
    virtual Engine::TimeSpan Lenght() const = 0;
    virtual bool Finished() const = 0;
    virtual ITimedEventVisual& EventVisual() const = 0;

    virtual void StartEvent(Engine::DateTime scheduledIn) = 0;
    virtual void SetProgress(float progress) = 0;
    virtual void EventFinished() = 0;
};

/// What is played in an event: its battles, its map or its tower.
class IEventGame
{
public:
    virtual ~IEventGame() = default;

    virtual ITimedEventVisual& EventVisual() const = 0;

    /// At the event's beginning, and at every start of the game while it runs.
    virtual void EventStart(ITimedEvent& timedEvent, const TimedEventData& data) = 0;
    /// One battle, or one visit to the map.
    virtual Engine::Task<> StartGame() = 0;
    virtual void OnUpdate() = 0;
    virtual void EventFinish() = 0;
    /// Into `EventData`.
    virtual void SaveData(TimedEventData& data) = 0;
};

/// An event that carries a game.
class IGameEvent : public ITimedEvent
{
public:
    virtual std::string EventDescription() const = 0;
    /// As its game reports it: 1 is all.
    virtual float GameProgress() const = 0;
    virtual IEventGame& EventGame() const = 0;

    /// Ends when the play is over.
    virtual Engine::Task<> StartGame() = 0;
};

}
