#pragma once

#include "Engine/Time/DateTime.h"
#include "Packages/Services/IService.h"

namespace Orlamet
{

/// The clock that game logic reads. Developers can move it forward.
class ITimeService : public virtual IService
{
public:
    /// Local time.
    virtual Engine::DateTime Now() const = 0;
    virtual Engine::DateTime UtcNow() const = 0;
    /// Seconds of game time since the start; faster while a battle runs faster.
    virtual float Time() const = 0;
};

}
