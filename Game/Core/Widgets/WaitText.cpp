/*
 * Turns a wait into whole seconds and a short text, rounding up before the wait is split into
 * parts.
 */
#include "Game/Core/Widgets/WaitText.h"

#include <cmath>

#include "Engine/Text/Format.h"
#include "Engine/Text/Unicode.h"
#include "Packages/Utilities/Dates/Countdowns.h"

namespace Vardun
{

int SecondsOf(Engine::TimeSpan wait)
{
    // 0.2 s counts as 1.
    return static_cast<int>(std::ceil(wait.TotalSeconds()));
}

std::string WaitText(Engine::TimeSpan wait)
{
    // Rounded before the units are chosen: 59.5 s becomes 60, and so counts as a full minute.
    const auto whole = Engine::TimeSpan::FromSeconds(SecondsOf(wait));
    if (whole.Days() > 0)
        return Engine::Format(whole.Hours() > 0 ? "{0}d {1}h" : "{0}d", whole.Days(), whole.Hours());
    const std::string text =
        Orlamet::FormatTimeIntervalCountdown(whole, whole.TotalMinutes() < 1.0, whole.TotalHours() >= 1.0);
    return std::string(Engine::Trim(text));
}

}
