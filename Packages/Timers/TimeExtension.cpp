/*
 * Writes spans as text by joining the parts that are not zero.
 */
#include "Packages/Timers/TimeExtension.h"

namespace Orlamet
{

namespace
{

std::string Join(std::initializer_list<std::pair<int, char>> parts)
{
    std::string text;
    // A separator goes in only after a first part: 1 day and 5 minutes give "1d : 5m".
    for (const auto& [count, unit] : parts)
        if (count != 0)
            text += (text.empty() ? "" : " : ") + std::to_string(count) + unit;
    return text.empty() ? "0s" : text;
}

}

std::string TimeExtension::ToReadableString(Engine::TimeSpan span)
{
    return Join({{span.Days(), 'd'}, {span.Hours(), 'h'}, {span.Minutes(), 'm'}, {span.Seconds(), 's'}});
}

std::string TimeExtension::ToReadableStringWithoutSeconds(Engine::TimeSpan span)
{
    return Join({{span.Days(), 'd'}, {span.Hours(), 'h'}, {span.Minutes(), 'm'}});
}

std::string TimeExtension::ToReadableAgeString(Engine::TimeSpan span)
{
    // Rounds to the nearest year: 200 days are 0.55 years and give "1".
    return std::to_string(std::lround(span.Days() / 365.25));
}

}
