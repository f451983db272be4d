#pragma once

#include "Game/Online/Ads/AdEventRequest.h"

namespace Vardun
{

/// Hands what the game asks of the hub beside it to the advertisement service. Where there is no rewarded video, an
/// interstitial earns the reward. Banners are never shown.
class AdsFrameworkBridge final : public Engine::Component
{
    void Created() override;

    BOOST_DESCRIBE_CLASS(AdsFrameworkBridge, (Engine::Component), (), (), ())
};

}
