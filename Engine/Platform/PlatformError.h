#pragma once

#include <stdexcept>

namespace Engine
{

/// What a service outside the game reports when it does not do what it was asked.
struct PlatformError : std::runtime_error
{
    using std::runtime_error::runtime_error;
};

}
