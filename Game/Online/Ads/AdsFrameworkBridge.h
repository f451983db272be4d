#pragma once

#include "Game/Online/Ads/AdEventRequest.h"

namespace Vardun
{

/// Hands what the game asks of the hub beside it to the advertisement service. Where there is no rewarded video, an
/// interstitial earns the reward. Banners are never shown.
class AdsFrameworkBridge final : public Engine::Component
{
public:
    /// Set for good by the first `RewardCallback`.
    static inline bool RewardTrigger = false;

    /// For a request whose maker wants no more than that mark.
    void RewardCallback(bool showed) { RewardTrigger = true; }

private:
    void Created() override;

    BOOST_DESCRIBE_CLASS(AdsFrameworkBridge, (Engine::Component), (), (), ())
};

}
