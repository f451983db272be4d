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

}
