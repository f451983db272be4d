/*
 * Wraps the shared advertisement network in one object for each kind: rewarded video, interstitial
 * and banner. Each adds its handlers in the constructor and removes them in the destructor, as the
 * network may outlive it. The rewarded video and the interstitial keep the callbacks of the
 * current show in members, which the network's events then call or drop.
 */
#include "Game/Online/Ads/AdUnits.h"

#include <thread>

#include "Engine/Drawing/Window.h"
#include "Engine/Numbers/Rounding.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Text/Format.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Vardun
{

void LogAdInfo(const std::type_info& type, std::string_view message, const std::source_location& caller)
{
    std::string_view function = caller.function_name(); // with its result, its scopes and its parameters
    // From "void Vardun::AdBanner::HandleLoaded()" this leaves "void
    // Vardun::AdBanner::HandleLoaded", and the next line "HandleLoaded". If that finds no colon or
    // space, npos + 1 is 0 and nothing is cut.
    function = function.substr(0, function.rfind('('));
    function.remove_prefix(function.find_last_of(": ") + 1);

    const std::size_t thread = std::hash<std::thread::id>()(std::this_thread::get_id());
    const char* line = message.empty() ? "#### thread {0}: {1}.{2}" : "#### thread {0}: {1}.{2} --> {3}";
    Engine::Logger::Plain().Info(Engine::Format(line, thread, Orlamet::ClassName(type), function, message));
}

AdRewardedVideo::AdRewardedVideo(std::shared_ptr<Engine::AdNetwork> network) : m_Network(std::move(network))
{
    m_Network->OnRewarded.Add(this, &AdRewardedVideo::HandleRewarded);
    m_Network->OnRewardedFailed.Add(this, &AdRewardedVideo::HandleFailed);
}

AdRewardedVideo::~AdRewardedVideo()
{
    m_Network->OnRewarded.Remove(this, &AdRewardedVideo::HandleRewarded);
    m_Network->OnRewardedFailed.Remove(this, &AdRewardedVideo::HandleFailed);
}

bool AdRewardedVideo::IsReady()
{
    // The empty placement asks about rewarded videos in general; Show asks again for its own
    // placement.
    return !m_Network->IsCapped(Engine::AdKind::Rewarded, {}) && m_Network->IsReady(Engine::AdKind::Rewarded);
}

void AdRewardedVideo::Show(const std::string& placement, Engine::Callback<> onRewarded, Engine::Callback<> onFail)
{
    // A refusal calls onFail at once, before Show returns, and leaves the callbacks of an earlier
    // show as they are.
    if (m_Network->IsCapped(Engine::AdKind::Rewarded, placement) || !IsReady())
        return onFail();
    m_RewardedAction = std::move(onRewarded);
    m_FailAction = std::move(onFail);
    m_Network->Show(Engine::AdKind::Rewarded, placement);
}

AdInterstitial::AdInterstitial(std::shared_ptr<Engine::AdNetwork> network) : m_Network(std::move(network))
{
    m_Network->OnInterstitialClosed.Add(this, &AdInterstitial::HandleClosed);
    m_Network->OnInterstitialFailed.Add(this, &AdInterstitial::HandleFailed);
    m_Network->LoadInterstitial();
}

AdInterstitial::~AdInterstitial()
{
    m_Network->OnInterstitialClosed.Remove(this, &AdInterstitial::HandleClosed);
    m_Network->OnInterstitialFailed.Remove(this, &AdInterstitial::HandleFailed);
}

bool AdInterstitial::IsReady()
{
    if (m_Network->IsReady(Engine::AdKind::Interstitial))
        return true;
    // The first no makes the counter 1 and loads nothing, the second makes it 2 and loads. Show
    // counts here too, since it asks IsReady.
    if (++m_CheckCounter % 2 == 0)
        m_Network->LoadInterstitial();
    return false;
}

bool AdInterstitial::Show(const std::string& placement, Engine::Callback<> onClosed)
{
    if (!IsReady() || m_Network->IsCapped(Engine::AdKind::Interstitial, placement))
        return false;
    m_AdClosedAction = std::move(onClosed);
    m_Network->Show(Engine::AdKind::Interstitial, placement);
    return true;
}

void AdInterstitial::HandleClosed()
{
    m_Network->LoadInterstitial();
    // The callback is moved out before it is called, so it can call Show and store a new one
    // without losing it here.
    std::exchange(m_AdClosedAction, {})();
}

AdBanner::AdBanner(std::shared_ptr<Engine::AdNetwork> network, const bool& adsEnabled)
    : m_Network(std::move(network)), m_AdsEnabled(adsEnabled)
{
    m_Network->OnBannerLoaded.Add(this, &AdBanner::HandleLoaded);
    m_Network->OnBannerFailed.Add(this, &AdBanner::HandleFailed);
    m_Network->LoadBanner(m_Size);
}

AdBanner::~AdBanner()
{
    m_Network->OnBannerLoaded.Remove(this, &AdBanner::HandleLoaded);
    m_Network->OnBannerFailed.Remove(this, &AdBanner::HandleFailed);
    m_Network->HideBanner();
}

void AdBanner::HandleLoaded()
{
    m_Height = GetHeight(m_Size, Engine::Platform::Current().Device->DotsPerInch(), Engine::Window::Size().y);
}

int AdBanner::GetHeight(const Engine::BannerSize& size, float dotsPerInch, int screenHeight)
{
    constexpr int margin = 5;
    // At 320 dots per inch the scale is 2. A screen 1920 high is over 1440, so a smart banner
    // takes (90 + 5) * 2 = 190 pixels; one 1280 high gives (50 + 5) * 2 = 110.
    const int scale = Engine::Truncate(Engine::RoundEven(dotsPerInch / 160.0f));
    const int smartHeight = screenHeight > scale * 720 ? 90 : 50;
    return ((size.IsSmart ? smartHeight : size.Height) + margin) * scale;
}

}
