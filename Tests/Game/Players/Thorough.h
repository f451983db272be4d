#pragma once

#include <cstdlib>

namespace Vardun
{

/// Tests that could go on for minutes do a sample of their work, unless they are asked for all of it:
///     VARDUN_THOROUGH=1 Build/Test/VardunTests --gtest_filter='*MonkeyTest*'
inline bool IsThorough()
{
    return std::getenv("VARDUN_THOROUGH") != nullptr;
}

}
