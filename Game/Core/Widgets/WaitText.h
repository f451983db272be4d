#pragma once

#include <string>

#include "Engine/Time/TimeSpan.h"

namespace Vardun
{

/// The whole seconds of a wait; it is 0 only when the wait is over.
int SecondsOf(Engine::TimeSpan wait);

/// "3h", "1h 24m", "4m 10s": seconds only below an hour.
std::string WaitText(Engine::TimeSpan wait);

}
