#pragma once

#include "Packages/Services/IService.h"

namespace Orlamet
{

class IEventAggregator : public virtual IService
{
};

/// Has its place among the services. Events travel over the message bus.
class EventAggregator final : public IEventAggregator
{
};

}
