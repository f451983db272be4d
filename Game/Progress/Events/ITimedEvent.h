#pragma once

namespace Vardun
{

/// An event that runs for a while.
class ITimedEvent
{
public:
    virtual ~ITimedEvent() = default;
    virtual int Id() const = 0;
};

}
