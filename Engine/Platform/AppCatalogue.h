#pragma once

#include <string>

#include "Engine/Tasks/Task.h"

namespace Engine
{

/// What else the player has on his device.
class InstalledApps
{
public:
    virtual ~InstalledApps() = default;

    /// By its package name: "org.example.game". Fails with a `PlatformError`.
    virtual bool Has(const std::string& packageName) const = 0;
};

/// The store's own question about this game. Whether it is really put, and what the player says, the game never
/// learns. Both calls fail with a `PlatformError`.
class ReviewPrompt
{
public:
    virtual ~ReviewPrompt() = default;

    /// Gives what one launch needs.
    virtual Task<std::string> Request() = 0;
    /// Ends when the player is back in the game.
    virtual Task<> Launch(std::string reviewInfo) = 0;
};

}
