/*
 * Turns a wait into whole seconds and a countdown text. Rounding up comes first, so 59.5 seconds
 * becomes 60 and is formatted as a full minute, and 0.2 seconds still shows as 1.
 */
#include "Game/Economy/Rewards/Views/WaitText.h"

#include <cmath>

#include "Packages/Utilities/Dates/Countdowns.h"

namespace Vardun
{

int SecondsOf(Engine::TimeSpan wait)
{
    return static_cast<int>(std::ceil(wait.TotalSeconds()));
}

std::string WaitText(Engine::TimeSpan wait)
{
    const auto whole = Engine::TimeSpan::FromSeconds(SecondsOf(wait));
    return Orlamet::FormatTimeIntervalCountdown(whole, whole.TotalMinutes() < 1.0, whole.TotalHours() >= 1.0);
}

}
