#pragma once

#include <string_view>

namespace Engine
{

/// Tells the developers what went wrong on a player's device.
class CrashReports
{
public:
    virtual ~CrashReports() = default;

    virtual void SetUserId(std::string_view id) = 0;
    /// An error that the game has survived.
    virtual void Report(std::string_view error) = 0;
};

}
