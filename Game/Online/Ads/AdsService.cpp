/*
 * Owns the advertisement units and decides when one may be shown. Initialize fetches the services
 * and adds the handlers, but the units are built by Init, which EachFrame runs once m_WannaInitAds
 * is set; before that, requests to show something find no unit and do nothing. Rewarded videos and
 * interstitials with a callback share one rest time between shows. Their callbacks are queued and
 * run by EachFrame, not inside the network's event.
 */
#include "Game/Online/Ads/AdsService.h"

#include "Engine/Platform/ConsentForm.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/IAnalyticsService.h"
#include "Game/Core/VardunRemoteConfigService.h"
#include "Game/Economy/Shop/Store/IPurchaser.h"
#include "Game/Economy/Shop/Store/IVardunShopDataService.h"
#include "Game/Online/Ads/AdRevenue.h"
#include "Game/Online/Cloud/SignInMessages.h"
#include "Packages/Analytics/Harmlessly.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(AdsConfig);
ENGINE_TYPE(AdsService);

namespace
{

Engine::Ref<AdsService> g_Instance;

}

AdsService* AdsService::Instance()
{
    return g_Instance.Get();
}

void AdsService::Created()
{
    g_Instance = this;
}

void AdsService::Initialize(Orlamet::IGameContext& context)
{
    Require(context.ServiceLocator(), m_VardunShopDataService, m_AnalyticsService, m_VardunRemoteConfigService,
            m_Purchaser);
    m_Network = Engine::Platform::Current().Ads;
    m_Purchaser->OnPurchaseCompleted.Add(this, &AdsService::SetUserPayerTag);
    Orlamet::Messages::Subscribe(ChannelId::ZORV_ID_CHANGED, this, &AdsService::OnZorvIdChanged);
    m_Network->OnImpression.Add(this, &AdsService::OnImpressionDataReadyEvent);
    InitAds();
}

void AdsService::DeInitialize()
{
    // The network is set in Initialize, so without one there are no handlers to remove.
    if (!m_Network)
        return;
    m_Purchaser->OnPurchaseCompleted.Remove(this, &AdsService::SetUserPayerTag);
    Orlamet::Messages::Unsubscribe(ChannelId::ZORV_ID_CHANGED, this, &AdsService::OnZorvIdChanged);
    m_Network->OnImpression.Remove(this, &AdsService::OnImpressionDataReadyEvent);
}

void AdsService::Init()
{
    Engine::Platform& platform = Engine::Platform::Current();
    const std::string userId = m_AnalyticsService->ZorvId();
    // These settings come before Start, so the network begins with them. The units come after it,
    // because an interstitial starts to load as soon as it is built.
    m_Network->SetConsent(platform.ConsentForm->IsGiven());
    m_Network->SetAdaptersDebug(m_Config.DebugAdapter);
    m_Network->SetUserId(userId);
    m_Network->Start(m_Config.AppKey);
    // Built even when AdsEnabled is off: that switch holds back interstitials, offerwalls and
    // banners, but not rewarded videos.
    m_RewardedVideo = std::make_unique<AdRewardedVideo>(m_Network);
    if (!AdsEnabled)
        return;
    m_Interstitial = std::make_unique<AdInterstitial>(m_Network);
    // The callback tags a player who is a payer by the time the wall connects; later purchases are
    // tagged through OnPurchaseCompleted.
    m_Offerwalls[OfferwallType::TapJoy] =
        std::make_unique<AdOfferwallTapJoy>(platform.Offerwall, m_Config.OfferwallKey, userId,
                                            Engine::Callback<>(this, &AdsService::CheckPlayerIsPayerAndTag));
}

void AdsService::EachFrame()
{
    if (std::exchange(m_WannaInitAds, false))
        Init();
    // The queue is swapped out first, so an action that causes another to be queued adds it to the
    // new m_Due, not to the list being walked. It runs in the next frame.
    for (const Engine::Callback<>& action : std::exchange(m_Due, {}))
        action();
}

void AdsService::ApplicationPaused(bool paused)
{
    if (m_Network)
        m_Network->SetPaused(paused);
    for (const auto& [type, offerwall] : m_Offerwalls)
        offerwall->OnApplicationPause(paused);
}

bool AdsService::IsResting() const
{
    // With a last show at 100 and a delay of 5, this is true at 104 and false at 105. Before the
    // first show there is no rest.
    return m_LastRewardedShowTime && Engine::Time::Real() < *m_LastRewardedShowTime + RewardedSafetyDelay;
}

bool AdsService::TakeTurn()
{
    if (IsResting())
        return false;
    // The rest starts here, before it is known whether the network shows anything, so a show that
    // fails uses up the turn as well.
    m_LastRewardedShowTime = Engine::Time::Real();
    return true;
}

Engine::Callback<> AdsService::Deferred(Engine::Callback<> action)
{
    // The wrapper holds its own copy of the action and only queues it. It also holds this, so it
    // must not be called after the service is gone.
    return [this, action] { m_Due.push_back(action); };
}

void AdsService::ShowRewarded(const std::string& placement, Engine::Callback<> rewardedAction,
                              Engine::Callback<> failAction, Engine::Callback<> userCancelAction)
{
    // TakeTurn comes last because it starts the rest, which a missing unit must not do. When this
    // returns early, none of the three callbacks is called.
    if (!m_RewardedVideo || !TakeTurn())
        return;
    m_UserCancelAction = std::move(userCancelAction);
    m_RewardedVideoClosed = false;
    m_RewardedVideo->Show(placement, Deferred(rewardedAction), Deferred(failAction));
}

void AdsService::ShowInterstitial(std::string_view placement)
{
    // Unlike the overload with a callback, this one neither waits for the rest nor starts it.
    if (m_Interstitial && AdsEnabled)
        m_Interstitial->Show(std::string(placement));
}

void AdsService::ShowInterstitial(const std::string& placement, Engine::Callback<> onAdClosed)
{
    if (m_Interstitial && AdsEnabled && TakeTurn())
        m_Interstitial->Show(placement, Deferred(onAdClosed));
}

bool AdsService::IsOfferwallReady(OfferwallType type) const
{
    return m_Offerwalls.contains(type) && m_Offerwalls.at(type)->IsReady();
}

void AdsService::ShowOfferwall(OfferwallType type)
{
    if (m_Offerwalls.contains(type))
        m_Offerwalls.at(type)->Show();
}

void AdsService::GetOfferwallCredits(const CreditsCallback& callback)
{
    // Each wall gets its own copy of the callback, so with several walls it may be called once by
    // each.
    for (const auto& [type, offerwall] : m_Offerwalls)
        offerwall->GetOfferwallCredits(callback);
}

void AdsService::ShowBanner()
{
    // The old banner has to go first: its destructor hides the network's banner, which would
    // otherwise happen after the new one had begun to load.
    HideBanner();
    if (m_Network && AdsEnabled)
        m_Banner = std::make_unique<AdBanner>(m_Network, AdsEnabled);
}

bool AdsService::Roi360Enabled() const
{
    return m_VardunRemoteConfigService->Config().Roi360Enabled;
}

void AdsService::CheckPlayerIsPayerAndTag()
{
    if (m_VardunShopDataService->IsPayer())
        SetUserPayerTag();
}

void AdsService::SetUserPayerTag()
{
    Engine::Platform::Current().Offerwall->AddUserTag("payer");
}

void AdsService::OnZorvIdChanged(const ZorvIdChangeInfo& change)
{
    m_Network->SetUserId(change.ToZorvId);
}

void AdsService::OnImpressionDataReadyEvent(const Engine::AdImpression& impression)
{
    // An unknown revenue is not greater than 0.0, so it is turned away here and value() in the
    // reports has something to read.
    const bool hasEarned = !impression.AllData.empty() && impression.Revenue > 0.0;
    if (!hasEarned || Engine::Platform::Current().Device->PlatformName != "Android")
        return;
    // The two reports are wrapped separately, so the second does not depend on the first.
    Orlamet::Harmlessly([&] { LogAdImpression(impression); });
    if (Roi360Enabled())
        Orlamet::Harmlessly([&] { LogAppsFlyerAdRevenue(impression); });
}

}
