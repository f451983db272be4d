#pragma once

#include <map>

#include "Engine/Tasks/Task.h"
#include "Game/Core/RemoteConfiguration.h"
#include "Packages/Services/IService.h"

namespace Engine
{
class RemoteSettings;
}

namespace Vardun
{

class IVardunRemoteConfigService : public virtual Orlamet::IService
{
public:
    /// Stays the same until the game starts anew.
    virtual const RemoteConfiguration& Config() const = 0;
};

/// Fetches the remote document at the start of the game, before all other services are made.
class VardunRemoteConfigService final : public IVardunRemoteConfigService
{
public:
    explicit VardunRemoteConfigService(RemoteConfiguration defaultConfig) : m_DefaultConfig(std::move(defaultConfig)) {}

    /// Without an answer, or with one that cannot be read, it ends with what was in force before or the default.
    Engine::Task<> Initialize(Engine::RemoteSettings& remoteConfig);

    const RemoteConfiguration& Config() const override { return m_Config; }

    std::map<std::string, std::string> CreateDefaults() const;
    RemoteConfiguration CreateConfig(const Engine::RemoteSettings& remoteConfig) const;

private:
    RemoteConfiguration m_DefaultConfig;
    RemoteConfiguration m_Config;
};

}
