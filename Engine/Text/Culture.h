#pragma once

#include <array>
#include <string_view>

namespace Engine
{

/// How a region writes numbers and dates. The language chosen in the game does not change it.
struct Culture
{
    std::string_view Name; // "en-GB"; empty for the invariant one
    std::string_view DecimalMark;
    std::string_view GroupMark;
    std::string_view PercentSign; // with the gap before it
    std::string_view ShortDate;   // forms as DateTime::Text takes them
    std::string_view LongDate;
    std::string_view ShortTime;
    std::string_view LongTime;
    std::array<std::string_view, 7> Days; // from Sunday
    std::array<std::string_view, 12> Months;

    /// The same on every device: for stored and sent text.
    static const Culture& Invariant();
    /// The device's own, read from its environment once. Regions we know nothing of get the invariant one.
    static const Culture& Device();
    /// "de_AT.UTF-8", "de-AT" or "de"; the nearest region of the language, else the invariant one.
    static const Culture& Named(std::string_view name);
};

/// Order of names as people sort them: letters before their case and accents. Below 0, 0 or above 0.
int CompareNames(std::string_view left, std::string_view right);

}
