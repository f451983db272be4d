#pragma once

namespace Vardun
{

/// A new player begins on the first map, and is led from there.
struct Beginning
{
    /// For tests, benchmarks and tools: he begins at home, as everybody else does.
    static inline bool IsSkipped = false;

    static constexpr int MapId = 1;
    static constexpr const char* Tutorial = "MapIntroRampart1";
};

}
