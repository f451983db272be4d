#pragma once

#include "Game/Core/Statistics/TrackingStatistics.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

/// Counts what the player does. It only listens, and changes nothing in the game.
class IGameStatsTrackingService : public virtual Orlamet::IService
{
public:
    /// Since the first start.
    virtual const TrackingStatistics& GameStats() const = 0;
    // Since this start.
    virtual const std::vector<CardUsedCountStatistic>& CurrentSessionUnitsUsed() const = 0;
    virtual const std::vector<HeroUsedStatistic>& CurrentSessionHeroUsed() const = 0;
};

}
