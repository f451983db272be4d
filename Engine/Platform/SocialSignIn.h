#pragma once

#include <string>

#include "Engine/Tasks/Task.h"

namespace Engine
{

/// An account of a social network that the player signs in with.
class SocialSignIn
{
public:
    virtual ~SocialSignIn() = default;

    /// Fails with a `PlatformError` when the network's part on the device cannot be used.
    virtual Task<> Start() = 0;

    virtual bool IsSignedIn() const = 0;
    /// The network's proof of who has signed in, for `CloudBackend::LinkAccount`: a secret, never logged or kept. Empty
    /// when the player thinks better of it. Fails with a `PlatformError`.
    virtual Task<std::string> SignIn() = 0;
    virtual void SignOut() = 0;
};

}
