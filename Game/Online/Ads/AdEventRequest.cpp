/*
 * Turns each request for an advertisement into an event that carries its arguments, so the caller
 * need not know who shows it. Requests return nothing; whether an offerwall is ready is answered
 * by a function that a listener has set.
 */
#include "Game/Online/Ads/AdEventRequest.h"

#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(AdEventRequest);

void AdEventRequest::ShowInterestial(std::string source, AdParameters more)
{
    ShowInterestHadnler({std::move(source), std::move(more)});
}

void AdEventRequest::ShowBaner(std::string source, AdParameters more)
{
    ShowBannerEventHandler({std::move(source), std::move(more)});
}

void AdEventRequest::ShowRewarded(std::function<void(bool)> rewardCallback, std::string source, AdParameters more)
{
    ShowReardedVideoEventHandler({{std::move(source), std::move(more)}, std::move(rewardCallback)});
}

void AdEventRequest::ShowOfferwall(OfferwallType type, std::string source, AdParameters more)
{
    ShowOfferEventHandler({{std::move(source), std::move(more)}, type});
}

bool AdEventRequest::IsOfferWallReady(OfferwallType type) const
{
    // Calling an empty std::function throws, so it is tested first, and without a listener the
    // answer is no.
    return IsOfferwallReadyFunction && IsOfferwallReadyFunction(type);
}

void AdEventRequest::GetOfferWallCredits(CreditsCallback getCreditsCallback, std::string source, AdParameters more)
{
    GetOfferwallCreditsEventHandler({{std::move(source), std::move(more)}, std::move(getCreditsCallback)});
}

}
