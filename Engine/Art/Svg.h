#pragma once

#include <string_view>

#include <glm/vec2.hpp>

#include "Engine/Drawing/Texture.h"

namespace Engine
{

/// Drawings made of paths with flat fills, gradients and strokes.
class Svg
{
public:
    /// What the drawing says about its size; 0 when it says nothing.
    static glm::vec2 Size(std::string_view text);
    /// A drawing without fine lines, a glow for instance, says in its first tag how far it is worth enlarging:
    /// `data-soft="2"`. 0 for all others.
    static float SoftGrowth(std::string_view text);
    /// Draws the whole picture, stretched to so many pixels. Empty pixels when the text is no drawing.
    static Pixels Draw(std::string_view text, const glm::ivec2& size);
};

}
