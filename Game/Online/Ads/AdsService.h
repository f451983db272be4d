#pragma once

#include <string_view>

#include "Engine/Objects/Component.h"
#include "Packages/Services/IGameContext.h"
#include "Packages/Services/Lifecycle.h"

namespace Vardun
{

class IVardunRemoteConfigService;

/// Advertisements that the game shows by itself. Videos for which the player gets something: `IAdEventRequest`.
class IAdsService : public virtual Orlamet::IService
{
public:
    /// Between two screens, where one is ready; else nothing happens.
    virtual void ShowInterstitial(std::string_view placement) = 0;
    virtual bool IsRewardedVideoReady() const = 0;
    virtual bool IsInterestReady() const = 0;
    virtual bool Roi360Enabled() const = 0;
};

/// There are no advertisements yet.
class AdsService final : public Engine::Component,
                         public IAdsService,
                         public Orlamet::IInitializable<Orlamet::IGameContext>
{
public:
    /// None before the loading scene.
    static AdsService* Instance();

    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override {}

    void ShowInterstitial(std::string_view) override {}
    bool IsRewardedVideoReady() const override { return false; }
    bool IsInterestReady() const override { return false; }
    bool Roi360Enabled() const override;

private:
    void Created() override;

    IVardunRemoteConfigService* m_VardunRemoteConfigService = nullptr;

    BOOST_DESCRIBE_CLASS(AdsService, (Engine::Component), (), (), ())
};

}
