/*
 * Builds the backends and the table of tracked events, starts them and takes them down again.
 * Initialize must run before OnStart, because it fills both lists that OnStart walks. Calls to the
 * backends go through m_Backend and mostly inside Harmlessly, so that a failure in analytics does
 * not stop the caller. The player's id lives in the preferences; the backends get a copy when they
 * are made.
 */
#include "Game/Analytics/AnalyticsService.h"

#include "Engine/Random/Random.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Analytics/Backends/AppsFlyerBackend.h"
#include "Game/Analytics/Backends/ConsoleLogBackend.h"
#include "Game/Analytics/Backends/FirebaseBackend.h"
#include "Packages/Web/AndroidNativeFunctions.h"

namespace Vardun
{

using Orlamet::Harmlessly;

namespace
{

/// The cloud profile writes there too, so the id is never remembered anywhere else.
constexpr std::string_view ZorvIdPrefName = "sk_myv_sdEsxB";

}

AnalyticsService::AnalyticsService(const AppsFlyerSettings& appsFlyerSettings)
    : m_SessionGuid(Engine::Random::NewUuid()), m_AppsFlyerSettings(appsFlyerSettings)
{
}

void AnalyticsService::Initialize(Orlamet::IGameContext& context)
{
    // Must precede m_Backend.Init, which reaches just the backends already added.
    CreateBackends();
    // The lambda holds this, so it must not be called once the service is gone.
    m_TrackedEvents = SetupAnalyticsEvents(*this, m_Repository, {{"session_guid", [this] { return m_SessionGuid; }}});
    m_Repository.Init(context);
    m_Backend.Init(context);
    for (const auto& event : m_TrackedEvents)
        Harmlessly([&] { event->Initialize(context); });
}

void AnalyticsService::CreateBackends()
{
    const std::string userId = ZorvId();
    m_Backend.Add(std::make_unique<ConsoleLogBackend>(userId, false));
    m_Backend.Add(std::make_unique<FirebaseBackend>(userId));
    m_Backend.Add(std::make_unique<AppsFlyerBackend>(m_AppsFlyerSettings, userId));
}

void AnalyticsService::OnStart()
{
    Harmlessly([&] { m_Backend.Start(); });
    for (const auto& event : m_TrackedEvents)
        if (auto* starteable = dynamic_cast<Orlamet::IStarteable*>(event.get()))
            Harmlessly([&] { starteable->OnStart(); });
}

void AnalyticsService::DeInitialize()
{
    for (const auto& event : m_TrackedEvents)
        event->DeInitialize();
    // The events go before the backends are shut, so none is left to send into a closed backend.
    m_TrackedEvents.clear();
    Harmlessly([&] { m_Backend.DeInit(); });
}

std::string AnalyticsService::ZorvId()
{
    // The advertising id is a first value only: once a text is saved, by this or by SetZorvId, the
    // device is not asked again.
    if (Engine::Preferences::GetText(ZorvIdPrefName).empty())
        Engine::Preferences::SetText(ZorvIdPrefName, Orlamet::AndroidNativeFunctions::AndroidAdvertisementId());
    return Engine::Preferences::GetText(ZorvIdPrefName);
}

void AnalyticsService::SetZorvId(const std::string& id, bool setBackends)
{
    Engine::Preferences::SetText(ZorvIdPrefName, id);
    if (!setBackends)
        return;
    // Flushed before the id changes, so that what was held back still goes out under the old one.
    // The two steps are wrapped apart: a failed flush does not keep the new id from the backends.
    Harmlessly([&] { m_Backend.Flush(); });
    Harmlessly([&] { m_Backend.SetUserId(id); });
}

void AnalyticsService::Clear()
{
    m_Repository.Clear();
    Harmlessly([&] { m_Backend.Clear(); });
}

void AnalyticsService::SetUserProperty(const std::string& name, const std::string& value)
{
    Harmlessly([&] { m_Backend.SetUserProperty(name, value); });
}

}
