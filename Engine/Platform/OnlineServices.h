#pragma once

#include <string>

#include "Engine/Tasks/Task.h"

namespace Engine
{

/// The platform's own services for games, in an environment such as "production".
class OnlineServices
{
public:
    virtual ~OnlineServices() = default;

    /// Fails with a `PlatformError` when they cannot be reached.
    virtual Task<> Start(std::string environment) = 0;
    /// As far as the device knows without asking anybody.
    virtual bool IsReachable() const = 0;
};

}
