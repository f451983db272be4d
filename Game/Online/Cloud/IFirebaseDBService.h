#pragma once

#include <optional>

#include "Game/Online/Cloud/GameInfo.h"
#include "Game/Online/Cloud/ISignInService.h"

namespace Vardun
{

/// A profile that is linked to an account.
struct SignInServiceProfileInfo
{
    SignInServiceType Type = SignInServiceType::Default;
    std::string ProfileId;
    std::optional<Vardun::GameInfo> GameInfo;

    bool HasInfo() const { return Type != SignInServiceType::Default && !ProfileId.empty(); }
};

/// What the rest of the game sees of the player's cloud profile.
class IFirebaseDBService : public virtual Orlamet::IService
{
public:
    /// The name of the player's node.
    virtual std::string DataId() const = 0;
    /// None before the services are initialised.
    virtual ISignInService* GetSignInService() const = 0;
    /// The linked profile that this device has lost, as after a new installation; the player may sign in to it again.
    virtual const std::optional<SignInServiceProfileInfo>& GetPreviousProfileInfo() const = 0;
    virtual void ForgetPreviousProfileInfo() = 0;
    virtual GameInfo GetCurrentGameInfo() const = 0;
};

}
