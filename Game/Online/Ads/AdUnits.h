#pragma once

#include <memory>
#include <source_location>
#include <string_view>
#include <typeinfo>

#include "Engine/Platform/Advertising.h"

namespace Vardun
{

/// Says on which thread a function of a class is running: advertisers may call from threads of their own.
void LogAdInfo(const std::type_info& type, std::string_view message, const std::source_location& caller);

/// One kind of advertisement. It hears the network for as long as it lives.
class AdUnit
{
public:
    AdUnit() = default;
    AdUnit(const AdUnit&) = delete;
    virtual ~AdUnit() = default;

    virtual bool IsReady() = 0;

    void LogInfo(std::string_view message = {}, std::source_location caller = std::source_location::current()) const
    {
        LogAdInfo(typeid(*this), message, caller);
    }
};

class AdRewardedVideo final : public AdUnit
{
public:
    explicit AdRewardedVideo(std::shared_ptr<Engine::AdNetwork> network);
    ~AdRewardedVideo() override;

    bool IsReady() override;
    /// Calls one of the two once, or none when the player breaks off.
    void Show(const std::string& placement, Engine::Callback<> onRewarded, Engine::Callback<> onFail);

private:
    void HandleRewarded() { std::exchange(m_RewardedAction, {})(); }
    void HandleFailed() { std::exchange(m_FailAction, {})(); }

    const std::shared_ptr<Engine::AdNetwork> m_Network;
    Engine::Callback<> m_RewardedAction;
    Engine::Callback<> m_FailAction;
};

class AdInterstitial final : public AdUnit
{
public:
    explicit AdInterstitial(std::shared_ptr<Engine::AdNetwork> network);
    ~AdInterstitial() override;

    /// Every second no asks the network for one.
    bool IsReady() override;
    /// False when none is shown. `onClosed` is for this one only.
    bool Show(const std::string& placement, Engine::Callback<> onClosed = {});

private:
    void HandleClosed();
    void HandleFailed() { m_AdClosedAction = {}; }

    const std::shared_ptr<Engine::AdNetwork> m_Network;
    unsigned m_CheckCounter = 0;
    Engine::Callback<> m_AdClosedAction;
};

/// It is shown while it lives.
class AdBanner final : public AdUnit
{
public:
    /// The switch is its service's, which outlives it.
    AdBanner(std::shared_ptr<Engine::AdNetwork> network, const bool& adsEnabled);
    ~AdBanner() override;

    bool IsReady() override { return m_AdsEnabled; }
    /// In pixels; 0 until it is loaded.
    int Height() const { return m_Height; }
    static int GetHeight(const Engine::BannerSize& size, float dotsPerInch, int screenHeight);

private:
    void HandleLoaded();
    void HandleFailed() { m_Height = 0; }

    const std::shared_ptr<Engine::AdNetwork> m_Network;
    const bool& m_AdsEnabled;
    const Engine::BannerSize m_Size;
    int m_Height = 0;
};

}
