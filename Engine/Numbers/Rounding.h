#pragma once

#include <cstdint>

namespace Engine
{

/// Toward zero, limited to the range of the result; 0 for not-a-number.
std::int32_t Truncate(float value);
std::int32_t Truncate(double value);

/// Halves go to the even neighbour.
float RoundEven(float value);
double RoundEven(double value);
/// To so many decimals (0 to 15).
float RoundEven(float value, int decimals);
double RoundEven(double value, int decimals);

// Whole numbers that run over begin again at the other end.
constexpr std::int32_t WrapAdd(std::int32_t left, std::int32_t right)
{
    return static_cast<std::int32_t>(static_cast<std::uint32_t>(left) + static_cast<std::uint32_t>(right));
}

constexpr std::int32_t WrapSubtract(std::int32_t left, std::int32_t right)
{
    return static_cast<std::int32_t>(static_cast<std::uint32_t>(left) - static_cast<std::uint32_t>(right));
}

constexpr std::int32_t WrapMultiply(std::int32_t left, std::int32_t right)
{
    return static_cast<std::int32_t>(static_cast<std::uint32_t>(left) * static_cast<std::uint32_t>(right));
}

}
