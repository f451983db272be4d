#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>

namespace Engine
{

class AdNetwork;
class Attribution;
class CloudBackend;
class ConsentForm;
class CrashReports;
class Device;
class EventAnalytics;
class InstalledApps;
class Notifications;
class Offerwall;
class OnlineServices;
class RemoteSettings;
class ReviewPrompt;
class SocialSignIn;
class Store;

/// The device and the services behind it:
///     Platform::Current().Device->CopyText(id);
/// They begin as stand-ins that do their work on this machine; a build for a store, and a test, put others in place.
struct Platform
{
    static Platform& Current();
    /// Puts the first stand-ins back, for tests.
    static void Reset();

    /// One a network, by its name in lower case.
    Engine::SocialSignIn& SignInWith(std::string_view network);

    std::shared_ptr<Engine::Device> Device;
    std::shared_ptr<Engine::OnlineServices> OnlineServices;
    std::shared_ptr<Engine::ConsentForm> ConsentForm;
    std::shared_ptr<Engine::CrashReports> CrashReports;
    std::shared_ptr<Engine::Notifications> Notifications;
    std::shared_ptr<Engine::CloudBackend> Cloud;
    std::shared_ptr<Engine::RemoteSettings> RemoteSettings;
    std::shared_ptr<Engine::Store> Store;
    std::shared_ptr<Engine::ReviewPrompt> ReviewPrompt;
    std::shared_ptr<Engine::InstalledApps> InstalledApps;
    std::shared_ptr<Engine::AdNetwork> Ads;
    std::shared_ptr<Engine::Offerwall> Offerwall;
    std::shared_ptr<Engine::EventAnalytics> EventAnalytics;
    std::shared_ptr<Engine::Attribution> Attribution;
    std::map<std::string, std::shared_ptr<Engine::SocialSignIn>, std::less<>> SocialSignIns;
};

}
