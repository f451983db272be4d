#pragma once

#include <algorithm>
#include <cstdint>
#include <limits>

namespace Engine
{

// Whole numbers that would run over stay at their end.

constexpr std::int32_t Saturated(std::int64_t value)
{
    using Limits = std::numeric_limits<std::int32_t>;
    return static_cast<std::int32_t>(std::clamp<std::int64_t>(value, Limits::min(), Limits::max()));
}

constexpr std::int32_t SaturatedAdd(std::int32_t left, std::int32_t right)
{
    return Saturated(std::int64_t{left} + right);
}

constexpr std::int32_t SaturatedSubtract(std::int32_t left, std::int32_t right)
{
    return Saturated(std::int64_t{left} - right);
}

}
