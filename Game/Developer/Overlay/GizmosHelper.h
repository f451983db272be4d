#pragma once

#include <array>
#include <vector>

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

namespace Vardun
{

/// Lines between points of the world, for the `OnGui` of an overlay part.
class GizmosHelper
{
public:
    using Line = std::array<glm::vec2, 2>;

    /// As the main camera sees it, so many pixels wide.
    static void DrawLine(const glm::vec3& from, const glm::vec3& to, float width);

    /// The thin lines, side by side, that a thick one between two points of the screen is made of.
    static std::vector<Line> Strands(const Line& line, float width);
};

}
