/*
 * Turns number ranges and spell durations into text, and finds how two levels' durations differ.
 */
#include "Game/Cards/Screens/Spells/FormatingExtensions.h"

#include "Engine/Text/Format.h"
#include "Game/Cards/Spells/SpellCard.h"

namespace Vardun
{

std::string ToLabel(const glm::ivec2& range)
{
    return range.x < range.y ? Engine::Format("{0} - {1}", range.x, range.y) : std::to_string(range.x);
}

std::string DurationLabel(const SpellCardStats& stats)
{
    return ToLabel({stats.DurationMin, stats.DurationMax});
}

glm::ivec2 DurationDelta(const SpellCardStats& stats, const SpellCardStats& other)
{
    // Other minus stats: 3 to 5 against 4 to 7 gives {1, 2}.
    return {other.DurationMin - stats.DurationMin, other.DurationMax - stats.DurationMax};
}

}
