#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "Engine/Events/Event.h"
#include "Engine/Objects/Component.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

struct RewardedEventRequestParams
{
    std::string Source; // where the player asked for it
    std::function<void(bool)> OnRewardCallback;
};

struct OfferwallGetCreditsEventRequestParams
{
    std::string Source;
    std::function<void(std::int64_t, std::int64_t)> OnGetCreditsCallback;
};

/// Where the game asks for advertisements.
class IAdEventRequest : public virtual Orlamet::IService
{
public:
    /// Shows a video and calls back with whether the player has earned its reward. Nothing happens when nobody has
    /// videos.
    virtual void ShowRewarded(std::function<void(bool)> rewardCallback, std::string source) = 0;
    virtual bool IsRewardedReady() const = 0;

    /// Calls back, later or never, with what the player has earned on the offerwall since the last time, and 0.
    virtual void GetOfferWallCredits(std::function<void(std::int64_t, std::int64_t)> getCreditsCallback,
                                     std::string source) = 0;
};

/// Hands requests on to whoever has advertisements.
class AdEventRequest final : public Engine::Component, public IAdEventRequest
{
public:
    Engine::Event<const RewardedEventRequestParams&> ShowReardedVideoEventHandler;
    Engine::Event<const OfferwallGetCreditsEventRequestParams&> GetOfferwallCreditsEventHandler;
    std::function<bool()> IsRewardedReadyFunction;

    void ShowRewarded(std::function<void(bool)> rewardCallback, std::string source) override
    {
        ShowReardedVideoEventHandler({std::move(source), std::move(rewardCallback)});
    }

    bool IsRewardedReady() const override { return IsRewardedReadyFunction && IsRewardedReadyFunction(); }

    void GetOfferWallCredits(std::function<void(std::int64_t, std::int64_t)> getCreditsCallback,
                             std::string source) override
    {
        GetOfferwallCreditsEventHandler({std::move(source), std::move(getCreditsCallback)});
    }

private:
    BOOST_DESCRIBE_CLASS(AdEventRequest, (Engine::Component), (), (), ())
};

}
