#pragma once

#include "Engine/Time/Time.h"
#include "Packages/Timers/ITimeService.h"

namespace Orlamet
{

/// The device's clock as it is; Engine::DateTime::Now() is the same without a service.
class TimeService final : public ITimeService
{
public:
    Engine::DateTime Now() const override { return Engine::DateTime::Now(); }
    Engine::DateTime UtcNow() const override { return Engine::DateTime::UtcNow(); }
    float Time() const override { return static_cast<float>(Engine::Time::Game()); }
};

}
