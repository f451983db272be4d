#pragma once

#include "Engine/Platform/RemoteSettings.h"

namespace Orlamet
{

using FirebaseFetchStatus = Engine::RemoteSettings::FetchState;

/// Remote settings for code that wants to ask how the last fetch ended, not to catch its failure.
class FirebaseRemoteConfigBridge
{
public:
    explicit FirebaseRemoteConfigBridge(Engine::RemoteSettings& service) : m_RemoteConfigService(service) {}

    FirebaseFetchStatus LastFetchStatus() const { return m_LastFetchStatus; }
    void SetDefaults(std::map<std::string, std::string> defaultParams);

    /// Activates nothing, and never fails.
    Engine::Task<> FetchAsync();
    /// True when there was something new; fails when the fetch does.
    Engine::Task<bool> FetchAndActivateAsync();

private:
    Engine::RemoteSettings& m_RemoteConfigService;
    FirebaseFetchStatus m_LastFetchStatus = FirebaseFetchStatus::Success;
};

}
