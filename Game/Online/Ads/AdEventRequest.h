#pragma once

#include <any>
#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "Engine/Events/Event.h"
#include "Engine/Objects/Component.h"
#include "Game/Online/Ads/OfferwallType.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

/// For whoever listens; the game itself reads none.
using AdParameters = std::vector<std::any>;
/// With what the player has earned, and 0. True when that is safe: only then it is spent on the other side.
using CreditsCallback = std::function<bool(std::int64_t, std::int64_t)>;

struct EventRequestParameters
{
    std::string Source; // where the player asked for it
    AdParameters AditionalAdParams;
};

struct RewardedEventRequestParams : EventRequestParameters
{
    std::function<void(bool)> OnRewardCallback;
};

struct OfferwallEventRequestParams : EventRequestParameters
{
    OfferwallType Type = OfferwallType::TapJoy;
};

struct OfferwallGetCreditsEventRequestParams : EventRequestParameters
{
    CreditsCallback OnGetCreditsCallback;
};

/// Where the game asks for advertisements. Each request is an event; one that nobody hears does nothing.
class IAdEventRequest : public virtual Orlamet::IService
{
public:
    Engine::Event<const EventRequestParameters&> ShowInterestHadnler;
    Engine::Event<const EventRequestParameters&> ShowBannerEventHandler;
    Engine::Event<const RewardedEventRequestParams&> ShowReardedVideoEventHandler;
    Engine::Event<const OfferwallGetCreditsEventRequestParams&> GetOfferwallCreditsEventHandler;

    virtual void ShowInterestial(std::string source, AdParameters more = {}) = 0;
    virtual void ShowBaner(std::string source, AdParameters more = {}) = 0;

    /// Shows a video, and calls back with true when the player has earned its reward. When he has not, or none is
    /// shown, nobody is called: never wait for it.
    virtual void ShowRewarded(std::function<void(bool)> rewardCallback, std::string source, AdParameters more = {}) = 0;
    virtual bool IsRewardedReady() const = 0;

    virtual void ShowOfferwall(OfferwallType type, std::string source, AdParameters more = {}) = 0;
    virtual bool IsOfferWallReady(OfferwallType type) const = 0;
    /// Calls back once, later or never, with what the player has earned on the offerwall since the last time.
    virtual void GetOfferWallCredits(CreditsCallback getCreditsCallback, std::string source,
                                     AdParameters more = {}) = 0;
};

class AdEventRequest final : public Engine::Component, public IAdEventRequest
{
public:
    Engine::Event<const OfferwallEventRequestParams&> ShowOfferEventHandler;
    std::function<bool()> IsRewardedReadyFunction;
    std::function<bool(OfferwallType)> IsOfferwallReadyFunction;

    void ShowInterestial(std::string source, AdParameters more = {}) override;
    void ShowBaner(std::string source, AdParameters more = {}) override;
    void ShowRewarded(std::function<void(bool)> rewardCallback, std::string source, AdParameters more = {}) override;
    bool IsRewardedReady() const override { return IsRewardedReadyFunction && IsRewardedReadyFunction(); }
    void ShowOfferwall(OfferwallType type, std::string source, AdParameters more = {}) override;
    bool IsOfferWallReady(OfferwallType type) const override;
    void GetOfferWallCredits(CreditsCallback getCreditsCallback, std::string source, AdParameters more = {}) override;

private:
    BOOST_DESCRIBE_CLASS(AdEventRequest, (Engine::Component), (), (), ())
};

}
