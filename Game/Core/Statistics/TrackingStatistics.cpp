/*
 * Gives the plain statistics structs of both headers their ENGINE_TYPE entries, including those
 * nested in TrackingStatistics.
 */
#include "Game/Core/Statistics/TrackingStatistics.h"

#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(CountStatistic);
ENGINE_TYPE(NamedCountStatistic);
ENGINE_TYPE(CardUsedCountStatistic);
ENGINE_TYPE(HeroUsedStatistic);
ENGINE_TYPE(CurrencyUsedStatistic);
ENGINE_TYPE(ArenaStatistics);
ENGINE_TYPE(MapStatistics);
ENGINE_TYPE(TrackingStatistics);

}
