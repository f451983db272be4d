#pragma once

#include <optional>

#include "Engine/Events/Event.h"
#include "Engine/Tasks/Task.h"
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
    /// The player's node has turned out to hold another game: one that was played on elsewhere, or one from before this
    /// device's. Nothing more is sent until he has chosen.
    Engine::Event<> OnOtherGameFound;
    virtual bool HasOtherGame() const = 0;
    /// Asks him which of the two goes on. The game may restart.
    virtual Engine::Task<> ChooseGame() = 0;

    /// The name of the player's node.
    virtual std::string DataId() const = 0;
    /// None before the services are initialised.
    virtual ISignInService* GetSignInService() const = 0;
    /// After a login. When the account has a profile, the player chooses, and the game may restart. False when nothing
    /// was linked; the player has then been signed out and told.
    virtual Engine::Task<bool> LinkWithSignInService(ISignInService& service, std::string token) = 0;
    /// After a logout. The device keeps its records.
    virtual Engine::Task<> UnLinkFromSignInService() = 0;
    /// The linked profile that this device has lost, as after a new installation; the player may sign in to it again.
    virtual const std::optional<SignInServiceProfileInfo>& GetPreviousProfileInfo() const = 0;
    virtual void ForgetPreviousProfileInfo() = 0;
    virtual GameInfo GetCurrentGameInfo() const = 0;
    /// For the player to read.
    virtual std::string Describe(GameInfo game) const = 0;
};

}
