#pragma once

#include <functional>
#include <map>
#include <typeindex>
#include <vector>

#include "Packages/Services/IService.h"

namespace Orlamet
{

class IEvent
{
public:
    virtual ~IEvent() = default;
};

template <class... TEvent>
using EventHandler = std::function<void(const TEvent&...)>;

enum class HandlerPriority
{
    High,
    Normal
};

struct EventPropagation
{
    bool Stopped = false;
    bool StoppedImmedialy = false;
};

struct HandlerSettings
{
};

struct Handlers
{
    std::vector<HandlerSettings> Items;
};

class IEventAggregator : public virtual IService
{
};

class IEventAggregatorService : public virtual IEventAggregator
{
};

/// Has its place among the services, and its tables. Events travel over the message bus.
class EventAggregator : public virtual IEventAggregator
{
    std::map<std::type_index, std::map<int, Handlers>> m_HandlersDictionary; // by event, then by priority
    std::map<std::type_index, EventPropagation> m_PropagationFlags;
};

class EventAggregatorService final : public EventAggregator, public IEventAggregatorService
{
};

}
