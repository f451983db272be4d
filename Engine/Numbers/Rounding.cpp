#include "Engine/Numbers/Rounding.h"

namespace Engine
{

std::int32_t Truncate(double value)
{
    if (std::isnan(value))
        return 0;
    return static_cast<std::int32_t>(std::clamp(value, -2147483648.0, 2147483647.0));
}

std::int32_t Truncate(float value)
{
    return Truncate(static_cast<double>(value));
}

double RoundEven(double value)
{
    return std::nearbyint(value);
}

float RoundEven(float value)
{
    return std::nearbyint(value);
}

double RoundEven(double value, int decimals)
{
    const double scale = std::pow(10.0, std::clamp(decimals, 0, 15));
    const double scaled = value * scale;
    // From here on doubles have no decimals to lose.
    return std::abs(scaled) < 4503599627370496.0 ? RoundEven(scaled) / scale : value;
}

float RoundEven(float value, int decimals)
{
    return static_cast<float>(RoundEven(static_cast<double>(value), decimals));
}

}
