#pragma once

namespace Vardun
{

/// A new player begins on the first map, and is led from there.
struct Beginning
{
    /// For tests, benchmarks and tools: he begins at home, as everybody else does. No tutorial starts while this is
    /// set, and none counts as completed because of it.
    static inline bool IsSkipped = false;

    static constexpr int MapId = 1;
    static constexpr const char* Tutorial = "MapIntroRampart1";
    /// With this one the introduction is over.
    static constexpr const char* EntryTutorial = "MapIntroRampart6";
};

}
