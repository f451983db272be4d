#pragma once

#include "Game/Online/Cloud/ISignInService.h"
#include "Packages/Services/IGameContext.h"
#include "Packages/Services/Lifecycle.h"

namespace Engine
{
class SocialSignIn;
}

namespace Vardun
{

/// No account: the profile belongs to the device.
class DefaultSignInService final : public IDefaultSignService
{
public:
    SignInServiceType Type() const override { return SignInServiceType::Default; }
    bool LoggedIn() const override { return false; }
    Engine::Task<> Login(OnLoggedIn) override { return {}; }
    void Logout() override {}
    void SetLinked() override {}
};

class FacebookService final : public IFacebookService, public Orlamet::IInitializable<Orlamet::IGameContext>
{
public:
    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override {}

    SignInServiceType Type() const override { return SignInServiceType::Facebook; }
    bool LoggedIn() const override;
    Engine::Task<> Login(OnLoggedIn onLoggedIn) override;
    void Logout() override;
    void SetLinked() override {}
};

/// That platform tells no more than who has signed in, so the game remembers by itself whether somebody has.
class AppleSignInService final : public IAppleSignService
{
public:
    SignInServiceType Type() const override { return SignInServiceType::Apple; }
    bool LoggedIn() const override;
    Engine::Task<> Login(OnLoggedIn onLoggedIn) override;
    void Logout() override;
    void SetLinked() override;
};

}
