#pragma once

#include <cstdint>

namespace Engine
{

/// Toward zero, limited to the range of the result; 0 for not-a-number.
std::int32_t Truncate(float value);
std::int32_t Truncate(double value);

}
