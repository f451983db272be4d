#pragma once

#include <string>

namespace Engine
{

/// The installed package of icons: white shapes that are tinted when they are drawn.
class IconPackage
{
public:
    /// An icon as a drawing of its own; empty when the package has none of that name.
    static std::string Svg(const std::string& name);
};

}
