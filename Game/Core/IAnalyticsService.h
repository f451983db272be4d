#pragma once

#include <string>

#include "Packages/Analytics/AnalyticsEvent.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

/// Tells the makers how the game is played. It watches the game by itself: see `Game/Analytics`.
class IAnalyticsService : public virtual Orlamet::IService, public Orlamet::IAnalyticsEventProvider
{
public:
    /// Who the player is for analytics; made at the first question.
    virtual std::string ZorvId() = 0;
    /// Another profile brings its own. Without `setBackends` they keep the old one for the rest of this run.
    virtual void SetZorvId(const std::string& id, bool setBackends) = 0;
    /// Empties the record from which the events take their counts at the next start.
    virtual void Clear() = 0;
};

}
