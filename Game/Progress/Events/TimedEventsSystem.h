#pragma once

#include "Engine/Events/Event.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

class ITimedEvent;

class ITimedEventsSystem : public virtual Orlamet::IService
{
public:
    Engine::Event<ITimedEvent&> OnEventStart;
    Engine::Event<ITimedEvent&> OnEventFinished;

    virtual std::vector<ITimedEvent*> ActiveEvents() const = 0;
};

/// No event is planned yet.
class TimedEventsSystem final : public ITimedEventsSystem
{
public:
    std::vector<ITimedEvent*> ActiveEvents() const override { return {}; }
};

}
