#pragma once

#include <cstdint>
#include <vector>

#include <glm/vec2.hpp>

namespace Engine
{

/// Closed lines around a letter's ink, in shares of the font size, (0, 0) is the pen on the baseline.
using Outline = std::vector<std::vector<glm::vec2>>;

/// A letter as distances from its edge, to be drawn sharp at any size and with outlines. A value is 0.5 on the edge and
/// more inside. Around corners the distances keep the corner's shape, so that outlines have corners too.
struct LetterField
{
    /// Share of the font size between the values 0 and 1.
    static constexpr float Span = 0.25f;

    /// `resolution` is texels a font size. The finest strokes need about two texels.
    static LetterField Make(const Outline& outline, int resolution);

    int Resolution = 1;
    glm::ivec2 Low{0}; // lower left corner in texels from the pen
    glm::ivec2 Size{0};
    std::vector<std::uint8_t> Values; // lowest row first
};

}
