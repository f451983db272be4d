#pragma once

#include <string_view>

namespace Engine
{

class Texture;

/// What a shader's texture shows until a material sets one: white, clear, noise (a pattern that repeats without seams),
/// diagonal (dark in the lower left, light in the upper right) or embers (from white heat to black).
const Texture& StandardPicture(std::string_view name);

}
