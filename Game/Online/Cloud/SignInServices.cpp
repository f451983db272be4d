/*
 * Signs the player in through Facebook or Apple. Both go through one coroutine, which gets a
 * token, marks the service as linked and hands the token to the callback; without a token it ends
 * silently. Facebook asks the network whether somebody is signed in, while Apple relies on a
 * number in the preferences.
 */
#include "Game/Online/Cloud/SignInServices.h"

#include "Engine/Platform/Platform.h"
#include "Engine/Platform/PlatformError.h"
#include "Engine/Platform/SocialSignIn.h"
#include "Engine/Storage/Preferences.h"
#include "Engine/Tasks/Task.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Vardun
{

namespace
{

constexpr std::string_view LinkedPrefName = "_appleSignInLinked__gvMygD";

Engine::SocialSignIn& Facebook()
{
    return Engine::Platform::Current().SignInWith("facebook");
}

Engine::Task<> StartFacebook()
{
    // Initialize forgets this task, so a failed start is dealt with here and only logged.
    try
    {
        co_await Facebook().Start();
        Orlamet::LogOf<FacebookService>().Info("#### FacebookService Activated");
    }
    catch (const Engine::PlatformError& error)
    {
        Orlamet::LogOf<FacebookService>().Debug("#### Failed to Initialize the Facebook SDK: ", error.what());
    }
}

/// Gives the token, empty when nobody has signed in.
Engine::Task<std::string> SignIn(Engine::SocialSignIn& network)
{
    // A PlatformError ends as an empty token, so Login needs just one test for failure.
    try
    {
        co_return co_await network.SignIn();
    }
    catch (const Engine::PlatformError& error)
    {
        Orlamet::LogOf<FacebookService>().Info("#### sign-in failed: ", error.what());
    }
    co_return std::string();
}

Engine::Task<> Login(ISignInService& service, Engine::SocialSignIn& network, ISignInService::OnLoggedIn onLoggedIn)
{
    const std::string token = co_await SignIn(network);
    if (token.empty())
        co_return;
    // Comes before the callback, so that Apple's LoggedIn is already true when the callback runs.
    service.SetLinked();
    if (onLoggedIn)
        onLoggedIn(service, true, token);
}

}

void FacebookService::Initialize(Orlamet::IGameContext&)
{
    StartFacebook().Forget();
}

bool FacebookService::LoggedIn() const
{
    return Facebook().IsSignedIn();
}

Engine::Task<> FacebookService::Login(OnLoggedIn onLoggedIn)
{
    // The qualified name is needed: inside the class, plain Login would find the member and not
    // the shared coroutine.
    return Vardun::Login(*this, Facebook(), std::move(onLoggedIn));
}

void FacebookService::Logout()
{
    Facebook().SignOut();
}

bool AppleSignInService::LoggedIn() const
{
    return Engine::Preferences::GetNumber(LinkedPrefName) == 1;
}

Engine::Task<> AppleSignInService::Login(OnLoggedIn onLoggedIn)
{
    return Vardun::Login(*this, Engine::Platform::Current().SignInWith("apple"), std::move(onLoggedIn));
}

void AppleSignInService::Logout()
{
    Engine::Preferences::SetNumber(LinkedPrefName, 0);
}

void AppleSignInService::SetLinked()
{
    Engine::Preferences::SetNumber(LinkedPrefName, 1);
}

}
