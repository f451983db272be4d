#pragma once

#include <map>
#include <string>
#include <string_view>

#include "Engine/Tasks/Task.h"

namespace Engine
{

/// Texts by key that the makers of the game may change from afar. What was fetched counts once it is activated; what
/// was activated last stays in force without a network and in later runs.
class RemoteSettings
{
public:
    enum class FetchState
    {
        Success,
        Failure,
        Pending
    };

    virtual ~RemoteSettings() = default;

    /// In force where the server has said nothing.
    virtual void SetDefaults(std::map<std::string, std::string> defaults) = 0;
    /// Fails with a `PlatformError`.
    virtual Task<> Fetch() = 0;
    /// True when there was something new.
    virtual bool Activate() = 0;
    /// Success before the first fetch.
    virtual FetchState LastFetch() const = 0;

    /// The text in force, empty when there is none.
    virtual std::string Text(std::string_view key) const = 0;
};

}
