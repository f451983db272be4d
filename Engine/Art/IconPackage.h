#pragma once

#include <string>
#include <string_view>

namespace Engine
{

/// The installed package of icons: white shapes that are tinted when they are drawn.
class IconPackage
{
public:
    static bool Has(std::string_view name);
    /// Empty when there is none of that name.
    static std::string Svg(std::string_view name);
};

}
