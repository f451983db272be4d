#pragma once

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

/// Where the game asks for advertisements.
class IAdEventRequest : public virtual Orlamet::IService
{
public:
    /// Shows a video and calls back with whether the player has earned its reward. Nothing happens when nobody has
    /// videos.
    virtual void ShowRewarded(std::function<void(bool)> rewardCallback, std::string source) = 0;
};

/// Hands requests on to whoever has advertisements.
class AdEventRequest final : public Engine::Component, public IAdEventRequest
{
public:
    Engine::Event<const RewardedEventRequestParams&> ShowReardedVideoEventHandler;

    void ShowRewarded(std::function<void(bool)> rewardCallback, std::string source) override
    {
        ShowReardedVideoEventHandler({std::move(source), std::move(rewardCallback)});
    }

private:
    BOOST_DESCRIBE_CLASS(AdEventRequest, (Engine::Component), (), (), ())
};

}
