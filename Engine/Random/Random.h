#pragma once

#include <cstddef>
#include <cstdint>
#include <string>
#include <vector>

namespace Engine
{

/// A sequence of chances that a seed repeats: the same numbers on every device. Each call draws exactly once, whatever
/// its range, so order and number of the calls decide what comes next. A copy goes on from the same place.
class RandomSource
{
public:
    explicit RandomSource(std::uint32_t seed);

    /// All 32 bits.
    std::uint32_t Bits();
    /// 0 to 1, both possible.
    float Value();
    /// The upper end is never reached. An empty or reversed range gives its start.
    int Range(int from, int to);
    /// The upper end may be reached: never make an index of it unchecked.
    float Range(float from, float to);

private:
    std::uint64_t m_State = 0;
};

namespace Random
{

/// The one sequence that the whole game draws from. Tests repeat it with `Random::Shared() = RandomSource(7)`.
RandomSource& Shared();

/// Bytes that nobody can guess: for keys and ids, not for the game.
std::vector<std::uint8_t> SecretBytes(std::size_t count);
/// A random id such as "9f1c2a34-5b6d-4e7f-8a9b-0c1d2e3f4a5b".
std::string NewUuid();

}

}
