#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>

namespace Engine
{

/// The layers of scene objects by the names that `Content/Layers.json` gives them.
class Layers
{
public:
    /// Throws when there is no such layer.
    static int Named(std::string_view name);
    /// A bit a layer, as cameras and colliders take them.
    static std::uint32_t Mask(std::string_view name) { return 1u << Named(name); }
    static std::uint32_t Mask(std::span<const std::string> names);
};

}
