#pragma once

#include <string>

#include "Engine/Time/TimeSpan.h"

namespace Vardun
{

/// The whole seconds of a wait; it is 0 only when the wait is over.
int SecondsOf(Engine::TimeSpan wait);

/// For little room, the two largest parts: "21d", "2d 3h", "1h 24m", "4m 10s".
std::string WaitText(Engine::TimeSpan wait);

}
