/*
 * Gets the game's configuration as one JSON document from the remote settings, with the built-in
 * one to fall back on. Initialize hands over the defaults, waits a limited time for the fetch, and
 * then has CreateConfig turn the text into m_Config. Config() has only an empty configuration to
 * give before that, so it should be read after Initialize has ended. Platform and JSON errors are
 * reported and do not stop the start.
 */
#include "Game/Core/VardunRemoteConfigService.h"

#include "Engine/Platform/CrashReports.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Platform/PlatformError.h"
#include "Engine/Platform/RemoteSettings.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Engine/Types/Json.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Vardun
{

ENGINE_TYPE(RemoteInterstitials);
ENGINE_TYPE(RemoteBanner);
ENGINE_TYPE(RemoteChallenges);
ENGINE_TYPE(RemotePromoItem);
ENGINE_TYPE(RemoteConfiguration);

namespace
{

constexpr std::string_view ConfigKey = "server_config";
/// The game does not start later than this because of a slow network.
constexpr float FetchLimit = 5.0f;

void Report(const std::string& error)
{
    Orlamet::LogOf<VardunRemoteConfigService>().Warn(error);
    Engine::Platform::Current().CrashReports->Report(error);
}

}

std::string RemoteConfiguration::ToString() const
{
    return Engine::Format(
        "Version: {0}, TestingGroup: {1}, Roi360Enabled: {2}, MovementRestricted: {3}, CrossPromos: {4}", Version,
        TestingGroup, Roi360Enabled, MovementRestricted, CrossPromoItems.size());
}

Engine::Task<> VardunRemoteConfigService::Initialize(Engine::RemoteSettings& remoteConfig)
{
    remoteConfig.SetDefaults(CreateDefaults());
    try
    {
        // The task is kept because it is awaited twice: first against the limit, then for its
        // outcome, so that an error of the fetch reaches the catch below.
        const Engine::Task<> fetch = remoteConfig.Fetch();
        if (co_await Engine::Within(fetch, FetchLimit))
            co_await fetch;
        else
            Orlamet::LogOf<VardunRemoteConfigService>().Warn("The remote configuration does not come");
        // Also reached when the time has run out; a PlatformError skips it.
        remoteConfig.Activate();
    }
    catch (const Engine::PlatformError& error)
    {
        Report(std::string("The remote configuration cannot be fetched: ") + error.what());
    }
    // Runs whether the fetch came, was late or failed with a PlatformError, so m_Config is filled
    // in each of these cases.
    m_Config = CreateConfig(remoteConfig);
    Orlamet::LogOf<VardunRemoteConfigService>().Info(
        "RemoteConfig fetch status: ", static_cast<int>(remoteConfig.LastFetch()), " Config: ", m_Config.ToString());
}

std::map<std::string, std::string> VardunRemoteConfigService::CreateDefaults() const
{
    // The whole configuration lies under one key, the same that CreateConfig reads.
    return {{std::string(ConfigKey), Engine::Json::Write(m_DefaultConfig)}};
}

RemoteConfiguration VardunRemoteConfigService::CreateConfig(const Engine::RemoteSettings& remoteConfig) const
{
    // Two ways lead back to the default: this copy stays when reading throws, and value_or steps
    // in when reading gives no value.
    RemoteConfiguration config = m_DefaultConfig;
    try
    {
        config = Engine::Json::Read<RemoteConfiguration>(remoteConfig.Text(ConfigKey)).value_or(m_DefaultConfig);
    }
    catch (const Engine::JsonError& error)
    {
        Report(std::string("The remote configuration cannot be read: ") + error.what());
    }
    // An item whose image address starts otherwise, with http or with HTTPS in capitals, loses the
    // address but stays in the list. This goes for the default's items too.
    for (RemotePromoItem& item : config.CrossPromoItems)
        if (!item.ImageUrl.starts_with("https://"))
            item.ImageUrl.clear();
    return config;
}

}
