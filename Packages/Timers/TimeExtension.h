#pragma once

#include <string>

#include "Engine/Time/TimeSpan.h"

namespace Orlamet
{

/// Spans as short texts for developers.
class TimeExtension
{
public:
    /// "1d : 2h : 5s", without the parts that are zero; "0s" when all are.
    static std::string ToReadableString(Engine::TimeSpan span);
    static std::string ToReadableStringWithoutSeconds(Engine::TimeSpan span);
    /// In whole years.
    static std::string ToReadableAgeString(Engine::TimeSpan span);
};

}
