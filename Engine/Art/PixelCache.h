#pragma once

#include <string_view>

#include "Engine/Drawing/Texture.h"

namespace Engine
{

/// Keeps drawn pictures in the cache folder, so that only the first start of the game draws them. A file is found by
/// what the picture was drawn from and its size in pixels. For any thread.
class PixelCache
{
public:
    /// Empty pixels when there are none.
    static Pixels Find(std::string_view source, const glm::ivec2& size);
    static void Keep(std::string_view source, const Pixels& pixels);
};

}
