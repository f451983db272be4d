/*
 * Moves the player between the device's own profile and that of an account, and settles which game
 * goes on when a node holds another. Link, Unlink, ChooseGame and CheckOnResume each take a Turn,
 * so that one runs at a time; the first three wait for it, the last gives way. An answered
 * question ends with this game uploaded over the node, or with the node's records replacing the
 * device's and a restart, unless a step fails. The flows change the store's own fields, so after a
 * wait they ask IsOver before they go on.
 */
#include "Game/Online/Cloud/ProfileLinking.h"

#include "Engine/Storage/Preferences.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/ValueType.h"
#include "Game/Battle/Screens/Road/IsInBattle.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/IAnalyticsService.h"
#include "Game/Core/Saving/SavingTerms.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Home/Settings/ProfilePopup.h"
#include "Game/Online/Cloud/DeliveryService.h"
#include "Game/Online/Cloud/DeviceProfile.h"
#include "Game/Online/Cloud/FirebaseService.h"
#include "Game/Online/Cloud/SaveRecovery.h"
#include "Game/Online/Cloud/Screens/SavingMessages.h"
#include "Game/Player/Settings/IPlayerSettingsService.h"
#include "Packages/Messages/Messages.h"

namespace Vardun
{

/// Holds the other flows back for as long as it lives.
class ProfileLinking::Turn
{
public:
    // Whoever makes a Turn must have seen m_IsBusy false with no wait in between; a wait there
    // could let two flows in.
    explicit Turn(ProfileLinking& linking) : m_Linking(linking) { m_Linking.m_IsBusy = true; }
    Turn(const Turn&) = delete;
    ~Turn()
    {
        m_Linking.m_IsBusy = false;
        m_Linking.m_Loading.reset();
    }

private:
    ProfileLinking& m_Linking;
};

Engine::Task<bool> ProfileLinking::Link(ISignInService& service, std::string token)
{
    while (m_IsBusy)
        co_await Engine::NextFrame();
    const Turn turn(*this);
    CloudNodes& nodes = m_Store.m_Nodes;

    const std::string userId = co_await nodes.LinkAccount(std::move(token));
    // The account's node is named by the MD5 of its id, so an equal name means that the device is
    // linked to it already and nothing has to change.
    if (!userId.empty() && DeviceProfile::GetMd5(userId) == m_Store.DataId())
        co_return true; // the player has signed in twice
    std::optional<CloudNode> node;
    if (!userId.empty())
        node = co_await nodes.LoadAllAsync(DeviceProfile::GetMd5(userId));
    if (IsOver())
        co_return false;
    // No node means that LinkAccount gave no id or that the node could not be read; a node without
    // a Profile was read, but its content was of no use.
    if (!node)
        co_return co_await GiveUp(service, LocalizedTerms::SignIn::Failed_unreachable);
    if (!node->Profile)
        co_return co_await GiveUp(service, LocalizedTerms::SignIn::Failed_damaged);

    // Keeps the device's id from before the link, because LoadProfileFromSingInService may set
    // another and has to put this one back if it fails.
    const Account account{&service, DeviceProfile::GetMd5(userId), ZorvId()};
    if (node->HasRecords())
        co_return co_await AskUserToChooseProfile(account, node->Profile->Info);
    co_return co_await StayWithCurrentProfile(account, *node);
}

// Takes back a login and always returns false, so that callers can pass the result on as that of
// Link. An empty reason means that the player gave no answer, and then he is told nothing.
Engine::Task<bool> ProfileLinking::GiveUp(ISignInService& service, std::string reason)
{
    service.Logout();
    SwitchToSignInService(*m_Store.Service<IDefaultSignService>(), {});
    const Engine::Task<> unlink = m_Store.m_Nodes.UnlinkAccount();
    if (!reason.empty())
        co_await TellOfFailure(LocalizedTerms::SignIn::Failed, std::move(reason));
    co_await unlink;
    co_return false;
}

Engine::Task<> ProfileLinking::TellOfFailure(std::string caption, std::string reason)
{
    m_Loading.reset();
    return TellOfSaving(Screens(), std::move(caption), std::move(reason), "Icons/breaking-chain");
}

Engine::Task<bool> ProfileLinking::AskUserToChooseProfile(Account account, std::string info)
{
    const std::optional<Choice> choice = co_await ShowAskDialog(std::move(info));
    if (IsOver())
        co_return false;
    if (!choice)
        co_return co_await GiveUp(*account.Service, {});
    // The account may have been played on while the question was open.
    const std::optional<CloudNode> node = co_await m_Store.m_Nodes.LoadAllAsync(account.DataId);
    if (IsOver())
        co_return false;
    if (!node || !node->Profile)
        co_return co_await GiveUp(*account.Service, LocalizedTerms::SignIn::Failed_unreachable);
    if (choice == Choice::Load)
        co_return co_await LoadProfileFromSingInService(account, *node->Profile);
    // The account's game is put aside before this one goes over it; if that fails, the link is
    // given up and nothing is uploaded over it.
    if (!node->KeepAside("replaced"))
        co_return co_await GiveUp(*account.Service, LocalizedTerms::SignIn::Failed_disk);
    co_return co_await StayWithCurrentProfile(account, *node);
}

Engine::Task<std::optional<ProfileLinking::Choice>> ProfileLinking::ShowAskDialog(std::string info)
{
    const Engine::Ref<Orlamet::IScreenHolder> screens = Screens();
    Orlamet::Guard::ThrowIfNull(screens.Get());
    while (screens && !MayTellOfSaving(*screens))
        co_await Engine::NextFrame();
    if (IsOver())
        co_return std::nullopt;
    // Shared, because the popup's actions and this coroutine both need it. It stays empty when the
    // popup closes without either action, which callers take as no answer.
    const auto choice = std::make_shared<std::optional<Choice>>();
    const auto load = [this, choice, screens] {
        *choice = Choice::Load;
        m_Loading.emplace(*screens); // at once, so that nothing comes between
    };
    const ProfileScreenData data{.NewProfileDesc = m_Store.Describe(GameInfo(info)),
                                 .CurrentProfileDesc = m_Store.Describe(m_Store.GetCurrentGameInfo()),
                                 .LoadAction = load,
                                 .KeepAction = [choice] { *choice = Choice::Keep; }};
    m_IsChoiceDue = false; // whoever has asked for it so far has it here
    co_await screens->Show(ProfilePopup::ID, data).WaitForHide();
    co_return *choice;
}

/// The account gets the device's profile, under a counter above its own.
Engine::Task<bool> ProfileLinking::StayWithCurrentProfile(Account account, CloudNode replaced)
{
    co_await WriteSignInfoToDeviceProfile(account, account.DeviceZorvId);
    if (IsOver())
        co_return false;
    // The switch comes before the upload, because WriteToServerAsync asks DataId where to send.
    SwitchToSignInService(*account.Service, account.DataId);
    m_Store.GoOnWithThisGame(account.DataId, replaced);
    DeviceProfile::NoteProgress();
    m_Store.SaveAllRecords();
    m_Store.KeepGoodCopy();
    FireAnalyticsMessages({account.Service->Type(), SignInServiceAction::Login, account.DeviceZorvId, ZorvId()},
                          SignInServiceType::Default);
    // The result is not looked at: the link stands on the device even when the server has not
    // taken the profile yet.
    co_await m_Store.WriteToServerAsync(true);
    co_return true;
}

Engine::Task<bool> ProfileLinking::LoadProfileFromSingInService(Account account, UserData userData)
{
    const SignInServiceType type = account.Service->Type();
    const bool bringsZorvId = !userData.ZorvId.empty();
    // A profile without an id goes on under the device's. With "A" here and none there, the new id
    // is "A" and no change is published; with "B" there, the change from "A" to "B" is.
    const std::string newZorvId = bringsZorvId ? userData.ZorvId : account.DeviceZorvId;
    co_await WriteSignInfoToDeviceProfile(account, newZorvId);
    if (IsOver())
        co_return false;
    // Listeners may still save: before the records are replaced.
    FireAnalyticsMessages({type, SignInServiceAction::Login, account.DeviceZorvId, newZorvId},
                          bringsZorvId ? type : SignInServiceType::Default);
    if (!DeviceProfile::ParseProfileAndFillToPrefs(account.DataId, userData))
    {
        // WriteSignInfoToDeviceProfile has already set the new id, but the profile that it belongs
        // to was not taken over.
        m_Store.Service<IAnalyticsService>()->SetZorvId(account.DeviceZorvId, true);
        co_return co_await GiveUp(*account.Service, LocalizedTerms::SignIn::Failed_disk);
    }
    SwitchToSignInService(*account.Service, account.DataId);
    RestartWithLoadedProfile();
    co_return true;
}

/// The device's node remembers the account, for the day when the game is installed anew.
Engine::Task<> ProfileLinking::WriteSignInfoToDeviceProfile(Account account, std::string zorvId)
{
    // Filled for the upload to the device's node and forgotten after it, since the account is
    // about to be linked and is not a lost one. A failed upload does not stop the link.
    m_Store.m_PreviousProfileInfo = {account.Service->Type(), account.DataId, std::nullopt};
    m_Store.Service<IAnalyticsService>()->SetZorvId(zorvId, true);
    co_await m_Store.WriteAllDataAsync(true, DeviceProfile::DeviceId());
    m_Store.ForgetPreviousProfileInfo();
}

Engine::Task<> ProfileLinking::Unlink()
{
    while (m_IsBusy)
        co_await Engine::NextFrame();
    if (IsOver())
        co_return;
    const Turn turn(*this);
    m_Store.m_Nodes.DropUnsent();
    // Read before the switch below overwrites it.
    const SignInServiceType type = DeviceProfile::CurrentSignInServiceType();
    FireAnalyticsMessages({type, SignInServiceAction::Logout, ZorvId(), ZorvId()}, type);
    SwitchToSignInService(*m_Store.Service<IDefaultSignService>(), {});
    m_Store.SaveAllRecords();
    m_Store.KeepGoodCopy();
    co_await Engine::All(m_Store.m_Nodes.UnlinkAccount(), m_Store.WriteToServerAsync(true));
}

Engine::Task<> ProfileLinking::CheckOnResume()
{
    const ISignInService* service = m_Store.m_SignInService;
    // Does not wait for its turn: this is a check that can be left out when another flow is under
    // way or another game is already noted.
    if (m_IsBusy || m_Store.m_OtherGame || !m_Store.m_Nodes.IsSignedIn() || !service || !service->LoggedIn())
        co_return;
    const Turn turn(*this);
    const std::string network(Engine::EnumName(service->Type()));
    const std::string dataId = m_Store.DataId();
    const std::optional<CloudNode> node = co_await m_Store.m_Nodes.LoadAllAsync(dataId);
    if (IsOver() || !node || !FirebaseService::HoldsOtherGame(*node, dataId) || !Screens())
        co_return;
    // The newer game is loaded without a question only if nothing was played here since and no
    // battle is on. Otherwise progress could be lost, so it is noted and left to the player's
    // choice.
    if (DeviceProfile::HasProgressSince(dataId) || IsInBattle(*Screens()))
        co_return m_Store.NoteOtherGame(*node);

    m_Store.m_OtherGame = node->Profile->Info; // the notice itself is a change of screens, and would upload
    const std::string summary = m_Store.Describe(GameInfo(node->Profile->Info));
    co_await TellOfSaving(Screens(), LocalizedTerms::SignIn::New_data_caption,
                          Engine::Format(LocalizedTerms::SignIn::New_data, network, summary), "Icons/cloud-download");
    if (!IsOver() && DeviceProfile::ParseProfileAndFillToPrefs(dataId, *node->Profile))
        RestartWithLoadedProfile();
}

Engine::Task<> ProfileLinking::ChooseGame()
{
    m_IsChoiceDue = true;
    while (m_IsBusy)
        co_await Engine::NextFrame();
    // ShowAskDialog clears m_IsChoiceDue, so a call that waited while another flow put the
    // question ends here, and the player is not asked twice.
    if (!m_IsChoiceDue || IsOver() || !m_Store.m_OtherGame)
        co_return;
    const Turn turn(*this);
    const std::optional<Choice> choice = co_await ShowAskDialog(*m_Store.m_OtherGame);
    if (IsOver() || !choice)
        co_return;
    const std::string dataId = m_Store.DataId();
    const std::optional<CloudNode> node = co_await m_Store.m_Nodes.LoadAllAsync(dataId);
    if (IsOver())
        co_return;
    if (!node || !node->Profile)
        co_return co_await TellOfFailure(LocalizedTerms::SignIn::New_data_caption,
                                         LocalizedTerms::SignIn::Failed_unreachable);
    if (choice == Choice::Load && DeviceProfile::ParseProfileAndFillToPrefs(dataId, *node->Profile))
        co_return RestartWithLoadedProfile();
    // Load gets this far only when the records could not be replaced, so both halves of the
    // condition are told as a failure of the disk.
    if (choice == Choice::Load || !node->KeepAside("replaced"))
        co_return co_await TellOfFailure(LocalizedTerms::SignIn::New_data_caption, LocalizedTerms::SignIn::Failed_disk);
    m_Store.GoOnWithThisGame(dataId, *node);
    DeviceProfile::NoteProgress();
    m_Store.WriteToServerAsync(true).Forget();
}

// Changes service, name and type together, so that they describe the same account. An empty name
// stands for no account, and the deliveries are then not moved.
void ProfileLinking::SwitchToSignInService(ISignInService& service, const std::string& newDataId)
{
    m_Store.m_SignInService = &service;
    DeviceProfile::SetDataId(newDataId);
    DeviceProfile::SetCurrentSignInServiceType(service.Type());
    if (!newDataId.empty())
        m_Store.Service<IDeliveryService>()->MoveToAccount(newDataId);
    m_Store.m_OtherGame.reset(); // the next upload compares anew
}

/// What the running game still saves belongs to the replaced profile.
void ProfileLinking::RestartWithLoadedProfile()
{
    // The order matters: the loaded records are flushed first, then Close makes the store drop
    // whatever is still saved on the way to the restart. From Close on IsOver is true, so flows
    // that wake up later end without touching the new records.
    SaveRecovery::AcceptStandIns();
    Engine::Preferences::Flush();
    m_Store.Close();
    m_Store.Service<IPlayerSettingsService>()->RestartGame();
}

void ProfileLinking::FireAnalyticsMessages(const SignInServiceInfo& info, SignInServiceType originType)
{
    Orlamet::Messages::Publish(ChannelId::SIGN_IN_SERVICE, info);
    if (info.FromZorvId != info.ToZorvId)
        Orlamet::Messages::Publish(ChannelId::ZORV_ID_CHANGED, ZorvIdChangeInfo{info, originType});
}

/// The game has ended or begun anew while a flow waited, and its services are gone.
bool ProfileLinking::IsOver() const
{
    // Has to be asked after a wait and before Service, which gives null once the context is gone.
    return !m_Store.Initialized() || !m_Store.m_Context;
}

std::string ProfileLinking::ZorvId() const
{
    return m_Store.Service<IAnalyticsService>()->ZorvId();
}

Orlamet::IScreenHolder* ProfileLinking::Screens() const
{
    const auto* locator = m_Store.Service<IScreenHolderLocator>();
    return locator ? locator->GetScreenHolder().Get() : nullptr;
}

}
