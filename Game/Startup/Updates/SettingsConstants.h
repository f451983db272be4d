#pragma once

#include <cstdint>

namespace Vardun
{

struct SettingsConstants
{
    /// The running version as one number: 1.2.30 is 1230, 2.0.5 (beta) is 205.
    static std::int32_t APP_VERSION();
};

}
