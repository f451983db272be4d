#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "Engine/Text/Format.h"

namespace Orlamet
{

/// What lies between the separators, empty pieces too.
std::vector<std::string> Split(std::string_view text, std::string_view separator);

/// The items as `Format` writes them, with the separator between.
template <class Items>
std::string Join(const Items& items, std::string_view separator)
{
    std::string text;
    std::string_view gap;
    for (const auto& item : items)
    {
        text.append(std::exchange(gap, separator));
        Engine::FormatArgument(item).Write(text, {}, Engine::Culture::Device());
    }
    return text;
}

}
