#pragma once

#include <string>

#include <glm/vec2.hpp>

namespace Vardun
{

struct SpellCardStats;

/// "3 - 5", or the first number alone when the second is no higher.
std::string ToLabel(const glm::ivec2& range);
std::string DurationLabel(const SpellCardStats& stats);
/// How much longer the other level lasts, at each end.
glm::ivec2 DurationDelta(const SpellCardStats& stats, const SpellCardStats& other);

}
