#pragma once

#include "Game/Online/Cloud/ISignInService.h"

namespace Vardun
{

enum class SignInServiceAction
{
    Login,
    Logout,
    Clear
};
BOOST_DESCRIBE_ENUM(SignInServiceAction, Login, Logout, Clear)

/// What became of the link between the profile and an account, and of the player's user id.
struct SignInServiceInfo
{
    SignInServiceType Type = SignInServiceType::Default;
    SignInServiceAction ServiceAction = SignInServiceAction::Login;
    std::string FromZorvId;
    std::string ToZorvId;

    /// In lower case, as analytics knows them.
    std::string Service() const;
    std::string Action() const;
};

/// The player goes on under another user id, that of a profile of `OriginType`.
struct ZorvIdChangeInfo : SignInServiceInfo
{
    SignInServiceType OriginType = SignInServiceType::Default;

    std::string Origin() const;
};

}
