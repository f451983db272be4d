#pragma once

#include <limits>

#include "Engine/Random/Random.h"
#include "Packages/Utilities/Random/IRandom.h"

namespace Orlamet
{

/// Draws from the one sequence that the whole game shares.
class EngineRandom : public virtual IRandom
{
public:
    float Value() override { return Engine::Random::Shared().Value(); }
    /// Negative as often as not.
    int Next() override { return Range(std::numeric_limits<int>::min(), std::numeric_limits<int>::max()); }
    int Range(int from, int to) override { return Engine::Random::Shared().Range(from, to); }
    float Range(float from, float to) override { return Engine::Random::Shared().Range(from, to); }
};

class EngineRandomService final : public EngineRandom, public IRandomService
{
};

}
