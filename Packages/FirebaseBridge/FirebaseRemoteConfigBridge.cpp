/*
 * Passes defaults and fetches on to the remote settings, and turns the outcome of a plain fetch
 * into a status that can be asked for later.
 */
#include "Packages/FirebaseBridge/FirebaseRemoteConfigBridge.h"

#include "Engine/Debug/Logger.h"

namespace Orlamet
{

void FirebaseRemoteConfigBridge::SetDefaults(std::map<std::string, std::string> defaultParams)
{
    m_RemoteConfigService.SetDefaults(std::move(defaultParams));
}

Engine::Task<> FirebaseRemoteConfigBridge::FetchAsync()
{
    try
    {
        co_await m_RemoteConfigService.Fetch();
        m_LastFetchStatus = m_RemoteConfigService.LastFetch();
    }
    catch (const std::exception& error)
    {
        Engine::Logger::For("FirebaseRemoteConfigBridge").Error("#### FirebaseRemoteConfigBridge: ", error.what());
        m_LastFetchStatus = FirebaseFetchStatus::Failure;
    }
}

// Leaves LastFetchStatus as it was, and an exception from the fetch goes to the awaiting caller
// before anything is activated.
Engine::Task<bool> FirebaseRemoteConfigBridge::FetchAndActivateAsync()
{
    co_await m_RemoteConfigService.Fetch();
    co_return m_RemoteConfigService.Activate();
}

}
