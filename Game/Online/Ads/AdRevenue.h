#pragma once

#include "Engine/Platform/Advertising.h"

namespace Vardun
{

// Both tell what an advertisement has earned, which must be known.

/// To the cloud's event analytics, past the game's own analytics service.
void LogAdImpression(const Engine::AdImpression& impression);
/// To the attribution service.
void LogAppsFlyerAdRevenue(const Engine::AdImpression& impression);

}
