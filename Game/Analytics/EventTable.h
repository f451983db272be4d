#pragma once

#include <memory>

#include "Packages/Analytics/AnalyticsEventBase.h"

namespace Orlamet
{
class IAnalyticsRepository;
}

namespace Vardun
{

using TrackedEvents = std::vector<std::unique_ptr<Orlamet::AnalyticsEventBase>>;

/// All that watch the game, in the order in which they hear of it.
TrackedEvents SetupAnalyticsEvents(Orlamet::IAnalyticsEventProvider& provider,
                                   Orlamet::IAnalyticsRepository& repository,
                                   const Orlamet::ParameterDefinitions& shared);

}
