/*
 * Gives two kinds of chance: a repeatable sequence for the game, and secret bytes from OpenSSL for
 * keys and ids. Every draw of a `RandomSource` goes through `Bits`, which moves the state on by
 * one step. The secret bytes touch that sequence only once, as the seed of `Shared`.
 */
#include "Engine/Random/Random.h"

#include <bit>

#include <openssl/rand.h>

#include "Engine/Text/Format.h"

namespace Engine
{

namespace
{

// Changing either number changes what every seed gives. An odd increment and a factor that leaves
// 1 when divided by 4 let the state pass through all 64-bit values before it repeats.
constexpr std::uint64_t Step = 6364136223846793005;
constexpr std::uint64_t Increment = 1442695040888963407;

}

// A linear congruential sequence of 64 bits whose best ones are mixed into each number (PCG32).
RandomSource::RandomSource(std::uint32_t seed) : m_State((seed + Increment) * Step + Increment) {}

std::uint32_t RandomSource::Bits()
{
    const std::uint64_t state = m_State;
    m_State = state * Step + Increment;
    // The result comes from the state before the step. Its top five bits, 0 to 31, say how far the
    // mixed ones are rotated.
    const auto mixed = static_cast<std::uint32_t>((state >> 18 ^ state) >> 27);
    return std::rotr(mixed, static_cast<int>(state >> 59));
}

float RandomSource::Value()
{
    // A float holds 24 bits, so the highest draws round up to 2^32 and give exactly 1.
    return static_cast<float>(Bits()) * 0x1p-32f;
}

int RandomSource::Range(int from, int to)
{
    // Drawn before the range is looked at, so an empty one uses up a number too.
    const std::uint32_t bits = Bits();
    if (to <= from)
        return from;
    const auto count = static_cast<std::uint64_t>(std::int64_t(to) - from);
    // Scales instead of taking a remainder. For 1 to 7 the count is 6; bits of 0x80000000 give 3,
    // and so 4. 64 bits hold the widest range and the product.
    return static_cast<int>(from + static_cast<std::int64_t>(bits * count >> 32));
}

float RandomSource::Range(float from, float to)
{
    // Rounding must not lead beyond the ends.
    return std::clamp(from + (to - from) * Value(), std::min(from, to), std::max(from, to));
}

namespace Random
{

RandomSource& Shared()
{
    static RandomSource shared = [] {
        std::uint32_t seed = 0;
        std::memcpy(&seed, SecretBytes(sizeof(seed)).data(), sizeof(seed));
        return RandomSource(seed);
    }();
    return shared;
}

// Throws rather than give weak bytes. The count must fit into an int.
std::vector<std::uint8_t> SecretBytes(std::size_t count)
{
    std::vector<std::uint8_t> bytes(count);
    if (RAND_bytes(bytes.data(), static_cast<int>(count)) != 1)
        throw std::runtime_error("The device gives no secure random numbers");
    return bytes;
}

std::string NewUuid()
{
    std::vector<std::uint8_t> bytes = SecretBytes(16);
    bytes[6] = (bytes[6] & 0x0F) | 0x40; // version 4: random
    // The two top bits become 10, so the fourth group begins with 8, 9, a or b: 0xFF turns into
    // 0xBF.
    bytes[8] = (bytes[8] & 0x3F) | 0x80;
    std::string text;
    for (std::size_t i = 0; i < bytes.size(); ++i)
    {
        if (i == 4 || i == 6 || i == 8 || i == 10)
            text += '-';
        text += NumberText(bytes[i], "x2");
    }
    return text;
}

}

}
