#pragma once

#include <map>
#include <optional>
#include <string_view>

#include "Engine/Objects/Component.h"
#include "Game/Online/Ads/AdOfferwall.h"
#include "Packages/Services/IGameContext.h"
#include "Packages/Services/Lifecycle.h"

namespace Vardun
{

class IAnalyticsService;
class IPurchaser;
class IVardunRemoteConfigService;
class IVardunShopDataService;
struct ZorvIdChangeInfo;

/// Advertisements that the game shows by itself. Videos for which the player gets something: `IAdEventRequest`.
class IAdsService : public virtual Orlamet::IService
{
public:
    /// Between two screens, where one is ready; else nothing happens.
    virtual void ShowInterstitial(std::string_view placement) = 0;
    virtual bool IsRewardedVideoReady() const = 0;
    virtual bool IsInterestReady() const = 0;
    virtual bool Roi360Enabled() const = 0;
    /// For developers, where the network has one.
    virtual void ShowDebugger() {}
};

/// What the advertisers know the game by. The stand-ins need no keys, and none belongs in a log.
struct AdsConfig
{
    std::string AppKey;
    std::string OfferwallKey;
    bool DebugAdapter = false;

    BOOST_DESCRIBE_CLASS(AdsConfig, (), (AppKey, OfferwallKey, DebugAdapter), (), ())
};

/// Starts the advertisers in the frame after its `Initialize`; until then nothing is ready and every request is
/// ignored. It calls back in its own turn of a frame, never from inside an advertiser's event.
class AdsService final : public Engine::Component,
                         public IAdsService,
                         public Orlamet::IInitializable<Orlamet::IGameContext>
{
public:
    /// Real seconds after a request with a reward, in which the next is ignored.
    static constexpr double RewardedSafetyDelay = 5.0;

    /// None before the loading scene.
    static AdsService* Instance();

    bool DebugAds = false;  // for a developer's own use: the game does not ask
    bool AdsEnabled = true; // when not, there are only rewarded videos

    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override;
    /// In the next frame, unless they have been started.
    void InitAds() { m_WannaInitAds = m_Network && !m_RewardedVideo; }

    /// This and `IsInterestReady` are false within the safety delay, too.
    bool IsRewardedVideoReady() const override { return m_RewardedVideo && !IsResting() && m_RewardedVideo->IsReady(); }
    /// Calls nobody when the request is ignored or the player breaks off: the network does not tell of that, so
    /// `userCancelAction` is only kept.
    void ShowRewarded(const std::string& placement, Engine::Callback<> rewardedAction, Engine::Callback<> failAction,
                      Engine::Callback<> userCancelAction = {});
    /// Notes that the video of the last request is off the screen. Its reward does not depend on that.
    void SetRewardedVideoClosed() { m_RewardedVideoClosed = true; }

    bool IsInterestReady() const override { return m_Interstitial && !IsResting() && m_Interstitial->IsReady(); }
    void ShowInterstitial(std::string_view placement) override;
    /// One with a reward. Calls nobody when none is shown.
    void ShowInterstitial(const std::string& placement, Engine::Callback<> onAdClosed);

    bool IsOfferwallReady(OfferwallType type) const;
    void ShowOfferwall(OfferwallType type);
    void GetOfferwallCredits(const CreditsCallback& callback);

    void ShowBanner();
    void HideBanner() { m_Banner.reset(); }
    /// A banner lies over the screens, so none of them makes room for it.
    void RefreshCanvas(float shiftYBottom) {}

    bool ValidateIntegration() const { return m_Network && m_Network->ValidateIntegration(); }
    bool Roi360Enabled() const override;
    void LogInfo(std::string_view message = {}, std::source_location caller = std::source_location::current()) const
    {
        LogAdInfo(typeid(*this), message, caller);
    }

private:
    void Created() override;
    void EachFrame() override;
    void ApplicationPaused(bool paused) override;

    void Init();
    /// Within the safety delay.
    bool IsResting() const;
    /// False while it rests.
    bool TakeTurn();
    /// Calls the action in the service's next turn.
    Engine::Callback<> Deferred(Engine::Callback<> action);
    void CheckPlayerIsPayerAndTag();
    void SetUserPayerTag();
    void OnZorvIdChanged(const ZorvIdChangeInfo& change);
    void OnImpressionDataReadyEvent(const Engine::AdImpression& impression);

    AdsConfig m_Config;

    bool m_WannaInitAds = false;
    std::optional<double> m_LastRewardedShowTime;
    std::vector<Engine::Callback<>> m_Due;
    Engine::Callback<> m_UserCancelAction;
    bool m_RewardedVideoClosed = false;

    std::shared_ptr<Engine::AdNetwork> m_Network;
    std::unique_ptr<AdRewardedVideo> m_RewardedVideo;
    std::unique_ptr<AdInterstitial> m_Interstitial;
    std::unique_ptr<AdBanner> m_Banner;
    std::map<OfferwallType, std::unique_ptr<IAdOfferwall>> m_Offerwalls;

    IPurchaser* m_Purchaser = nullptr;
    IVardunShopDataService* m_VardunShopDataService = nullptr;
    IAnalyticsService* m_AnalyticsService = nullptr;
    IVardunRemoteConfigService* m_VardunRemoteConfigService = nullptr;

    BOOST_DESCRIBE_CLASS(AdsService, (Engine::Component), (DebugAds, AdsEnabled), (), (m_Config))
};

}
