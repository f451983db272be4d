#pragma once

#include <optional>
#include <string>

#include "Engine/Tasks/Task.h"
#include "Game/Online/Cloud/Screens/SavingMessages.h"
#include "Game/Online/Cloud/SignInMessages.h"

namespace Orlamet
{
class IScreenHolder;
}

namespace Vardun
{

class FirebaseService;
struct CloudNode;
struct UserData;

/// The part of the store that moves a profile between the device's node and an account's. Its flows wait for the cloud
/// and for the player while the game goes on; one runs at a time, and each ends where it is when the game restarts.
class ProfileLinking
{
public:
    explicit ProfileLinking(FirebaseService& store) : m_Store(store) {}

    Engine::Task<bool> Link(ISignInService& service, std::string token);
    Engine::Task<> Unlink();
    /// When another device has saved a newer profile to the account: tells the player, loads it and restarts.
    Engine::Task<> CheckOnResume();
    /// The player's node has turned out to hold another game.
    Engine::Task<> ChooseGame();

private:
    /// What is being linked.
    struct Account
    {
        ISignInService* Service;
        std::string DataId;
        std::string DeviceZorvId; // from before
    };
    enum class Choice
    {
        Load,
        Keep
    };
    class Turn;

    /// The player is signed out again, and told why if there is a reason. Neither game has changed.
    Engine::Task<bool> GiveUp(ISignInService& service, std::string reason);
    Engine::Task<bool> AskUserToChooseProfile(Account account, std::string info);
    /// With what is told of the node's game. None when the player has closed the question. Who loads that game sees
    /// that it is on its way, until it is there or `TellOfFailure` says why not.
    Engine::Task<std::optional<Choice>> ShowAskDialog(std::string info);
    Engine::Task<> TellOfFailure(std::string caption, std::string reason);
    Engine::Task<bool> StayWithCurrentProfile(Account account, CloudNode replaced);
    Engine::Task<bool> LoadProfileFromSingInService(Account account, UserData userData);
    Engine::Task<> WriteSignInfoToDeviceProfile(Account account, std::string zorvId);
    void SwitchToSignInService(ISignInService& service, const std::string& newDataId);
    void RestartWithLoadedProfile();
    static void FireAnalyticsMessages(const SignInServiceInfo& info, SignInServiceType originType);

    bool IsOver() const;
    std::string ZorvId() const;
    Orlamet::IScreenHolder* Screens() const;

    FirebaseService& m_Store;
    bool m_IsBusy = false;
    bool m_IsChoiceDue = false;
    std::optional<LoadingMessage> m_Loading;
};

}
