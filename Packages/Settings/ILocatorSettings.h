#pragma once

namespace Orlamet
{

/// Marks the settings that the game finds by their class.
class ILocatorSettings
{
public:
    virtual ~ILocatorSettings() = default;
};

}
