#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "Engine/Events/Event.h"
#include "Engine/Tasks/Task.h"

namespace Engine
{

enum class AdKind
{
    Rewarded,
    Interstitial
};

/// An advertisement was shown.
struct AdImpression
{
    std::string AllData; // as the network tells it
    std::string Network;
    std::string InstanceName;
    std::string AdUnit;
    std::string AdFormat;
    std::string Country;
    std::string Placement;
    std::optional<double> Revenue; // in dollars
};

struct BannerSize
{
    bool IsSmart = true; // it suits itself to the screen
    int Height = 0;      // of any other, at 160 dots an inch
};

/// Whoever has advertisements. A placement says where in the game one is shown; an empty one is the default. Events
/// come on the main thread, never inside a call.
class AdNetwork
{
public:
    virtual ~AdNetwork() = default;

    Event<> OnRewarded;
    Event<> OnRewardedFailed; // to load or to show; a video that the player breaks off tells nothing
    Event<> OnInterstitialClosed;
    Event<> OnInterstitialFailed; // to show
    Event<> OnBannerLoaded;
    Event<> OnBannerFailed;
    Event<const AdImpression&> OnImpression;

    virtual void SetConsent(bool isGiven) = 0;
    virtual void SetAdaptersDebug(bool isOn) = 0;
    virtual void SetUserId(const std::string& id) = 0;
    virtual void Start(const std::string& applicationKey) = 0;
    virtual void SetPaused(bool isPaused) = 0;
    /// Whether all is set up as the network wants it.
    virtual bool ValidateIntegration() const = 0;

    virtual bool IsReady(AdKind kind) const = 0;
    /// It has been shown there often enough for now.
    virtual bool IsCapped(AdKind kind, const std::string& placement) const = 0;
    /// Each is shown once. Rewarded videos load by themselves.
    virtual void LoadInterstitial() = 0;
    virtual void Show(AdKind kind, const std::string& placement) = 0;

    /// At the bottom of the screen.
    virtual void LoadBanner(const BannerSize& size) = 0;
    virtual void HideBanner() = 0;
};

/// Where the player earns credits by doing what others ask. Events come as those of an `AdNetwork` do.
class Offerwall
{
public:
    virtual ~Offerwall() = default;

    Event<> OnConnected;
    Event<int, const std::string&> OnConnectFailed; // code and message
    Event<> OnContentReady;
    Event<> OnContentDismissed;
    /// Its content has promised the player something, and waits to hear that the game knows. With the request's id.
    Event<const std::string&> OnRewardRequest;

    virtual void Connect(const std::string& key) = 0;
    virtual bool IsConnected() const = 0;
    virtual void SetUserId(const std::string& id) = 0;
    virtual void AddUserTag(const std::string& tag) = 0;

    virtual void RequestContent(const std::string& placement) = 0;
    virtual void ShowContent(const std::string& placement) = 0;
    /// A wall that makes no such requests has nothing to do.
    virtual void CompleteRewardRequest(const std::string& id) {}
    /// So many the player had that were not spent, when this was asked. It may take long, or never end.
    virtual Task<std::int64_t> AskForBalance() = 0;
    virtual void Spend(std::int64_t credits) = 0;
};

}
