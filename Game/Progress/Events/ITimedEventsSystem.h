#pragma once

#include <vector>

#include "Engine/Events/Event.h"
#include "Game/Progress/Events/ITimedEvent.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

class TimedEventSetting;

/// All three are none while no event runs.
struct TimedEventCalendar
{
    std::shared_ptr<ITimedEvent> Active;
    const TimedEventSetting* Previous = nullptr;
    const TimedEventSetting* Next = nullptr;
};

/// Begins and ends the events as their schedules say, and keeps those that run.
class ITimedEventsSystem : public virtual Orlamet::IService
{
public:
    /// Not for those that go on after a start of the game.
    Engine::Event<ITimedEvent&> OnEventStart;
    Engine::Event<ITimedEvent&> OnEventFinished;
    /// Around a visit of the player, with all that he plays in it.
    Engine::Event<ITimedEvent&> OnEventEnter;
    Engine::Event<ITimedEvent&> OnEventExit;

    /// The oldest first.
    virtual const std::vector<std::shared_ptr<ITimedEvent>>& ActiveEvents() const = 0;
    /// None for an unknown id, and for the games of a festival.
    virtual const TimedEventSetting* GetSettings(int id) const = 0;
    virtual TimedEventCalendar GetCalendar() const = 0;

    /// Opens its popup, if it runs.
    virtual void EnterEvent(int eventId) = 0;
    /// Whatever time it has left. Its schedule may begin it anew.
    virtual void FinishEvent(std::shared_ptr<ITimedEvent> event) = 0;
};

}
