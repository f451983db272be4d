#include "Game/Analytics/AnalyticsService.h"

#include "Engine/Random/Random.h"
#include "Engine/Storage/Preferences.h"
#include "Engine/Types/Describe.h"
#include "Game/Analytics/AppsFlyerSettings.h"

namespace Vardun
{

ENGINE_TYPE(AppsFlyerSettings);

namespace
{

constexpr std::string_view ZorvIdPrefName = "sk_myv_sdEsxB";

}

std::string AnalyticsService::ZorvId()
{
    if (Engine::Preferences::GetText(ZorvIdPrefName).empty())
        Engine::Preferences::SetText(ZorvIdPrefName, Engine::Random::NewUuid());
    return Engine::Preferences::GetText(ZorvIdPrefName);
}

void AnalyticsService::SetZorvId(const std::string& id, bool)
{
    Engine::Preferences::SetText(ZorvIdPrefName, id);
}

}
