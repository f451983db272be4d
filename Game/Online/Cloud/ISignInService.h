#pragma once

#include <functional>
#include <string>

#include <boost/describe/enum.hpp>

#include "Engine/Tasks/Task.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

enum class SignInServiceType
{
    Default, // none
    Facebook,
    Apple
};
BOOST_DESCRIBE_ENUM(SignInServiceType, Default, Facebook, Apple)

/// An account elsewhere that a player can link the profile to, so that it follows them to another device.
class ISignInService : public virtual Orlamet::IService
{
public:
    /// The token is the network's proof of who has signed in; only the cloud turns it into the account's id.
    using OnLoggedIn = std::function<void(ISignInService& service, bool loggedIn, const std::string& token)>;

    virtual SignInServiceType Type() const = 0;
    virtual bool LoggedIn() const = 0;
    /// Calls back on success only. Ends when the network has answered, whatever it was.
    virtual Engine::Task<> Login(OnLoggedIn onLoggedIn) = 0;
    virtual void Logout() = 0;
    /// The player is still signed in after the profile was cleared.
    virtual void SetLinked() = 0;
};

// What each of them is found by.

class IDefaultSignService : public virtual ISignInService
{
};
class IFacebookService : public virtual ISignInService
{
};
class IAppleSignService : public virtual ISignInService
{
};

}
