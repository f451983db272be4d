#pragma once

#include <limits>

#include "Engine/Random/Random.h"
#include "Packages/Utilities/Random/IRandom.h"

namespace Orlamet
{

/// A sequence of its own: the same seed gives the same numbers on every device, so what was made from a stored seed
/// comes out the same again.
class SeedRandom final : public virtual IRandom
{
public:
    /// Different every time.
    SeedRandom();
    explicit SeedRandom(int seed) : m_Random(static_cast<std::uint32_t>(seed)) {}

    float Value() override { return m_Random.Value(); }
    /// Never negative.
    int Next() override { return Range(0, std::numeric_limits<int>::max()); }
    int Range(int from, int to) override { return m_Random.Range(from, to); }
    float Range(float from, float to) override { return m_Random.Range(from, to); }

private:
    Engine::RandomSource m_Random;
};

}
