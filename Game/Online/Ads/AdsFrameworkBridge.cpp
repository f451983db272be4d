/*
 * Joins the advertisement hub to the advertisement service. On creation the bridge finds the hub
 * on its own object, sets the two readiness functions and adds a listener for each kind of
 * request. None of these holds the bridge itself, and they look the service up at each call, so it
 * need not exist before the first one.
 */
#include "Game/Online/Ads/AdsFrameworkBridge.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"
#include "Game/Online/Ads/AdsService.h"
#include "Packages/Services/Guard.h"

namespace Vardun
{

ENGINE_TYPE(AdsFrameworkBridge);

namespace
{

AdsService& Ads()
{
    Orlamet::Guard::ThrowIfNull(AdsService::Instance());
    return *AdsService::Instance();
}

/// No screen has room for one.
void EventBridgeOnShowBannerEventHandler(const EventRequestParameters&) {}

void EventBridgeOnShowInterestHadnler(const EventRequestParameters& request)
{
    Ads().ShowInterstitial(request.Source);
}

void EventBridgeOnShowOfferEventHandler(const OfferwallEventRequestParams& request)
{
    Ads().ShowOfferwall(request.Type);
}

void EventGetOfferwallCreditsEventHandler(const OfferwallGetCreditsEventRequestParams& request)
{
    Ads().GetOfferwallCredits(request.OnGetCreditsCallback);
}

void EventBridgeOnShowReardedVideoEventHandler(const RewardedEventRequestParams& request)
{
    // The reward travels with its request, so one that is refused takes nothing from the one that runs.
    const auto reward = [callback = request.OnRewardCallback] {
        // A request may come without a callback, and calling an empty std::function throws.
        if (callback)
            callback(true);
    };
    // The interstitial earns the reward when it is closed. If none can be shown either, the
    // callback is not called.
    if (Ads().IsRewardedVideoReady())
        Ads().ShowRewarded(request.Source, reward, {});
    else
        Ads().ShowInterstitial({}, reward);
}

}

void AdsFrameworkBridge::Created()
{
    AdEventRequest* hub = Owner().Get<AdEventRequest>();
    // The hub has to sit on the same object as the bridge.
    Orlamet::Guard::ThrowIfNull(hub);
    // Either kind will do, to match the fallback to an interstitial when the reward is requested.
    hub->IsRewardedReadyFunction = [] { return Ads().IsRewardedVideoReady() || Ads().IsInterestReady(); };
    hub->IsOfferwallReadyFunction = [](OfferwallType type) { return Ads().IsOfferwallReady(type); };

    hub->ShowBannerEventHandler.Add(&EventBridgeOnShowBannerEventHandler);
    hub->ShowInterestHadnler.Add(&EventBridgeOnShowInterestHadnler);
    hub->ShowReardedVideoEventHandler.Add(&EventBridgeOnShowReardedVideoEventHandler);
    hub->ShowOfferEventHandler.Add(&EventBridgeOnShowOfferEventHandler);
    hub->GetOfferwallCreditsEventHandler.Add(&EventGetOfferwallCreditsEventHandler);
}

}
