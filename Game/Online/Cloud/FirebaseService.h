#pragma once

#include <memory>

#include "Engine/Numbers/OrderedSet.h"
#include "Engine/Tasks/Task.h"
#include "Game/Online/Cloud/IFirebaseDBService.h"
#include "Game/Online/Cloud/UserData.h"
#include "Packages/FirebaseBridge/IFirebaseService.h"
#include "Packages/Persistence/IPersistentService.h"
#include "Packages/Services/IGameContext.h"
#include "Packages/Services/Lifecycle.h"

namespace Engine
{
class CloudBackend;
}

namespace Vardun
{

/// The game's store for saved records. They live in the device's preferences, where every read finds them; at save
/// points they are also sent, all in one, to the player's node in the cloud.
///
/// The game never waits for the cloud for long, and the cloud never loses a profile to a device that does not know it:
/// nothing is sent until the node has been read, and nothing over a profile that is newer than the device's or cannot
/// be read. What arrives late takes its place by a restart of the game.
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

    bool HasKey(std::string_view key) const override;
    std::string GetData(std::string_view key) const override;
    void SaveData(std::string_view key, std::string_view text,
                  Orlamet::PersistentDataDestination destination = Orlamet::PersistentDataDestination::Online) override;
    /// The key stays, with an empty text.
    void Delete(std::string_view key) override;

    /// When the game is paused or ends: to the disk, not to the cloud.
    void WriteAllData();
    /// At a save point: sends the profile, at most once a minute.
    Engine::Task<bool> WriteToServerAsync(bool force) { return WriteAllDataAsync(force, DataId()); }
    /// A forced call saves all records and sends them at any time. True when the server has them.
    Engine::Task<bool> WriteAllDataAsync(bool force, std::string dataId);

    /// Deletes the profile here and in the cloud. The game has to restart, or to quit; when this fails before anything
    /// was deleted, it can go on.
    Engine::Task<> Clear(bool quitApp);
    void OnPause(bool pauseStatus);

    std::string DataId() const override;
    /// Empty: the device's own again.
    void SetDataId(const std::string& id);
    ISignInService* GetSignInService() const override { return m_SignInService; }
    const std::optional<SignInServiceProfileInfo>& GetPreviousProfileInfo() const override
    {
        return m_PreviousProfileInfo;
    }
    void ForgetPreviousProfileInfo() override { m_PreviousProfileInfo.reset(); }
    GameInfo GetCurrentGameInfo() const override;

    /// Grows with every save point; the larger one belongs to the newer profile.
    static std::int64_t DataCounter();
    /// The name of a node, from what the device or an account is known by.
    static std::string GetMd5(std::string_view text);

    /// None when it could not be read, whatever the reason. An empty profile when there is nothing.
    Engine::Task<std::optional<UserData>> LoadAllAsync(std::string dataId);
    /// The whole node as it is sent.
    Engine::Task<std::string> GetProfileJson(std::string dataId);

private:
    enum class State
    {
        Created,
        Starting,
        Open,
        Closed
    };

    bool IsSignedIn() const;
    void Begin();
    Engine::Task<> Connect();
    Engine::Task<bool> SignIn();
    Engine::Task<bool> ReadOwnNode();
    Engine::Task<bool> Send(std::string dataId);

    bool LoadProfileToPrefsAndRestartGame(const UserData& server);
    void ParseProfileAndFillToPrefs(const UserData& server);
    Engine::Task<> FindPreviousProfile(SignInServiceType type, std::string profileId);
    /// The text of a node or of what is in it. None when it could not be read in time.
    Engine::Task<std::optional<std::string>> Read(std::string path, float seconds);
    Engine::Task<bool> Write(std::string dataId, std::string json, float seconds);
    Engine::Task<> ClearProfile(std::string dataId);

    template <class T>
    T* Service() const
    {
        return m_Context ? m_Context->ServiceLocator().Get<T>() : nullptr;
    }

    State m_State = State::Created;
    bool m_IsNodeKnown = false;     // read, and not newer than what the device has
    std::int64_t m_NodeCounter = 0; // of the node when it was read
    std::optional<double> m_LastWriteTime;
    Engine::OrderedSet<std::string> m_DataKeys; // of the records that go to the cloud
    std::optional<SignInServiceProfileInfo> m_PreviousProfileInfo;

    std::shared_ptr<Engine::CloudBackend> m_Cloud;
    Orlamet::IGameContext* m_Context = nullptr;
    ISignInService* m_SignInService = nullptr;
    bool m_WasSignedIn = false; // when the services went
};

}
