#pragma once

#include <source_location>

namespace Orlamet
{

class Guard
{
public:
    /// Stops the set-up of a service that cannot work without another one. The error names the calling function and
    /// its place in the source.
    static void ThrowIfNull(const void* service, std::source_location caller = std::source_location::current())
    {
        if (!service) [[unlikely]]
            Throw(caller);
    }

private:
    [[noreturn]] static void Throw(const std::source_location& caller);
};

}
