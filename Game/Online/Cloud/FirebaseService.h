#pragma once

#include <map>
#include <memory>

#include "Engine/Numbers/OrderedSet.h"
#include "Engine/Tasks/Task.h"
#include "Game/Online/Cloud/CloudNodes.h"
#include "Game/Online/Cloud/IFirebaseDBService.h"
#include "Game/Online/Cloud/ProfileLinking.h"
#include "Packages/FirebaseBridge/IFirebaseService.h"
#include "Packages/Persistence/IPersistentService.h"
#include "Packages/Services/IGameContext.h"
#include "Packages/Services/Lifecycle.h"

namespace Vardun
{

/// The game's store for saved records. They live in the device's preferences, where every read finds them; now and then
/// they are also sent, all in one, to the player's node in the cloud.
///
/// The game never waits for the cloud for long, and nothing is sent over a node that is newer than the device's profile
/// or that could not be read. A newer one is loaded at the start; found later, it waits for the player's choice.
///
/// Made with `std::make_shared`, because calls that are on their way keep it. It opens once: a restart needs a new one.
class FirebaseService final : public IFirebaseDBService,
                              public Orlamet::IFirebaseService,
                              public Orlamet::IPersistentService,
                              public Orlamet::IInitializable<Orlamet::IGameContext>,
                              public std::enable_shared_from_this<FirebaseService>
{
public:
    using IPersistentService::GetData;
    using IPersistentService::SaveData;

    FirebaseService();

    /// Reads the player's node, opens, and in case of need goes on trying to read.
    void OnFirebaseInitialised() override;
    /// Opens with what the device has.
    void Open();
    /// Whether it is open. Before and after, everything written is dropped.
    bool Initialized() const { return m_State == State::Open; }
    /// For good.
    void Close() { m_State = State::Closed; }

    void Initialize(Orlamet::IGameContext& context) override;
    /// The other services go; a profile can still be cleared.
    void DeInitialize() override;
    /// All records have been read without damage. This state, and that of every pause and of the end, is the good copy.
    void OnCleanStart();
    void OnPause(bool pauseStatus);
    /// Takes no more records, and holds the end of the process for a last upload.
    void OnQuit();

    bool HasKey(std::string_view key) const override;
    std::string GetData(std::string_view key) const override;
    void SaveData(std::string_view key, std::string_view text,
                  Orlamet::PersistentDataDestination destination = Orlamet::PersistentDataDestination::Online) override;
    /// The key stays, with an empty text.
    void Delete(std::string_view key) override;
    /// Closes, goes back to the last whole state and restarts the game.
    void ReportDamage(const std::string& key) override;

    /// Raises the counter and flushes: to the disk, not to the cloud.
    void WriteAllData();
    /// Sends the profile. Unless forced it does so at most once a minute, and only when the player has gone on with it:
    /// to his other devices it would look like another game. True when the server has it.
    Engine::Task<bool> WriteToServerAsync(bool force) { return WriteAllDataAsync(force, DataId()); }
    Engine::Task<bool> WriteAllDataAsync(bool force, std::string dataId);
    /// The whole node as it is sent.
    Engine::Task<std::string> GetProfileJson(std::string dataId);

    /// Deletes the profile here and in the cloud. The game has to restart, or to quit. A node that cannot be cleared
    /// now is cleared before it is next read. What another device has played on, unseen here, stays in it: the new game
    /// finds it, and the player chooses.
    Engine::Task<> Clear(bool quitApp);

    bool HasOtherGame() const override { return m_OtherGame.has_value(); }
    Engine::Task<> ChooseGame() override;
    std::string DataId() const override;
    ISignInService* GetSignInService() const override { return m_SignInService; }
    Engine::Task<bool> LinkWithSignInService(ISignInService& service, std::string token) override;
    Engine::Task<> UnLinkFromSignInService() override;
    const std::optional<SignInServiceProfileInfo>& GetPreviousProfileInfo() const override
    {
        return m_PreviousProfileInfo;
    }
    void ForgetPreviousProfileInfo() override;
    GameInfo GetCurrentGameInfo() const override;
    std::string Describe(GameInfo game) const override;

private:
    friend class ProfileLinking;

    enum class State
    {
        Created,
        Starting,
        Open,
        Leaving, // takes no more records, but still sends
        Closed
    };

    bool IsSignedIn() const;
    bool MaySend() const { return m_State == State::Open || m_State == State::Leaving; }
    void Begin();
    Engine::Task<> Connect();
    Engine::Task<bool> ReadOwnNode();
    Engine::Task<> CheckDataAfterGameStart(CloudNode server);
    Engine::Task<> FindPreviousProfile();
    Engine::Task<> CheckForNewerProfile();
    /// For a player who waits: ends after a few seconds, also when the cloud is slow.
    Engine::Task<bool> TryToClear(std::string dataId);
    Engine::Task<bool> ClearNode(std::string dataId);
    /// False while the node still holds a profile that the player has cleared.
    Engine::Task<bool> FinishClearing(std::string dataId);

    static bool HoldsOtherGame(const CloudNode& node, const std::string& dataId);
    void NoteOtherGame(const CloudNode& node);
    void GoOnWithThisGame(const std::string& dataId, const CloudNode& node);
    Engine::Task<bool> MayWriteOver(std::string dataId);
    void SaveAllRecords();
    void KeepGoodCopy() const;
    Engine::Task<> Recover();

    template <class T>
    T* Service() const
    {
        return m_Context ? m_Context->ServiceLocator().Get<T>() : nullptr;
    }

    State m_State = State::Created;
    bool m_HasStartedCleanly = false;
    bool m_IsClearing = false;
    /// What is told of the other game in the player's node, until he has chosen.
    std::optional<std::string> m_OtherGame;
    std::optional<double> m_LastWriteTime;
    Engine::OrderedSet<std::string> m_DataKeys; // of the records that go to the cloud
    std::optional<SignInServiceProfileInfo> m_PreviousProfileInfo;
    std::optional<CloudNode> m_LoadedNode;        // at this start, until its records have proved sound
    std::map<std::string, std::string> m_Damaged; // texts by key

    CloudNodes m_Nodes;
    ProfileLinking m_Linking{*this};
    Orlamet::IGameContext* m_Context = nullptr;
    ISignInService* m_SignInService = nullptr;
    bool m_WasSignedIn = false; // when the services went
};

}
