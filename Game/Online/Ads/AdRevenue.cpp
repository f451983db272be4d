/*
 * Reports one paid impression to the platform's event analytics or to its attribution service.
 * Both functions copy their fields from the impression and name the same mediation network. Both
 * read the revenue with value(), which throws when there is none, so the caller has to check it
 * first.
 */
#include "Game/Online/Ads/AdRevenue.h"

#include "Engine/Debug/Logger.h"
#include "Engine/Platform/Analytics.h"
#include "Engine/Platform/Platform.h"

namespace Vardun
{

namespace
{

constexpr const char* MediationNetwork = "ironSource";

}

void LogAdImpression(const Engine::AdImpression& impression)
{
    // The format comes from AdUnit here, while the attribution report takes its ad type from
    // AdFormat.
    Engine::Platform::Current().EventAnalytics->LogEvent("ad_impression", {{"ad_platform", MediationNetwork},
                                                                           {"ad_source", impression.Network},
                                                                           {"ad_unit_name", impression.InstanceName},
                                                                           {"ad_format", impression.AdUnit},
                                                                           {"value", impression.Revenue.value()},
                                                                           {"currency", "USD"}});
}

void LogAppsFlyerAdRevenue(const Engine::AdImpression& impression)
{
    Engine::Platform::Current().Attribution->LogAdRevenue({.MonetisationNetwork = impression.Network,
                                                           .MediationNetwork = MediationNetwork,
                                                           .Currency = "USD",
                                                           .Revenue = impression.Revenue.value(),
                                                           .Parameters = {{"country", impression.Country},
                                                                          {"ad_type", impression.AdFormat},
                                                                          {"placement", impression.Placement}}});
    // Written after the report is handed over, so a throw above leaves no such line in the log.
    Engine::Logger::Plain().Info("#### appsflyer roi, data: ", impression.AllData);
}

}
