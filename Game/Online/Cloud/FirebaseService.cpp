/*
 * Keeps the game's records in the preferences and matches them with a profile node in the cloud.
 * The state goes from Created through Starting to Open, and records are saved from the game while
 * the store is open. Connect reads the player's node once and either loads it, goes on with the
 * local game or notes that the two differ. An upload first asks the node whether another device
 * has written, then raises the counter, notes what is sent and writes it. The counters and
 * meetings in DeviceProfile decide which game is known, and the coroutines ask the state again
 * after waiting because it may have changed.
 */
#include "Game/Online/Cloud/FirebaseService.h"

#include "Engine/Numbers/Saturation.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Storage/Preferences.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/DateTime.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Json.h"
#include "Game/Core/IAnalyticsService.h"
#include "Game/Core/IGameStatsTrackingService.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Economy/Shop/Store/IVardunShopDataService.h"
#include "Game/Online/Cloud/DeviceProfile.h"
#include "Game/Online/Cloud/SaveRecovery.h"
#include "Game/Player/Settings/IGameSessionService.h"
#include "Game/Player/Settings/IPlayerSettingsService.h"
#include "Game/Progress/Arena/ArenaConfiguration.h"
#include "Game/Progress/Arena/ArenaRankConfiguration.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Persistence/IPersistenceManager.h"

namespace Vardun
{

using Engine::Preferences;

namespace
{

// Seconds.
constexpr double SaveInterval = 60.0;
// Connect doubles its pause up to the limit below: 5, 10, 20, 40, 80, 160 and then 300 seconds.
constexpr float FirstPause = 5.0f;
constexpr float LongestPause = 300.0f;
constexpr float LongestClear = 6.0f;

/// A deleted record leaves an empty text, as damage may. This preference tells the two apart.
std::string DeletedMarkOf(std::string_view key)
{
    return std::string(key) + "_deleted_gvMygD";
}

/// By the text of a node's counter alone.
bool IsSurelyKnown(const std::string& dataId, const std::string& counter)
{
    // An empty text counts as 0. Anything but a whole number from 0 up is not surely known, and
    // MayWriteOver then loads the whole node. With 9 as the met counter, "7" is known and "12" is
    // not.
    const Engine::JsonValue value = counter.empty() ? Engine::JsonValue(0) : Engine::Json::Parse(counter);
    return value.If<std::int64_t>() && value.Whole() >= 0 && DeviceProfile::HasMet(dataId, value.Whole()) &&
           !SaveRecovery::HasStandIns();
}

}

FirebaseService::FirebaseService() : m_Nodes(Engine::Platform::Current().Cloud) {}

void FirebaseService::Begin()
{
    // Both Open and OnFirebaseInitialised come through here, in either order, and the preparation
    // must run once, before the store opens.
    if (m_State != State::Created)
        return;
    SaveRecovery::CheckFile();
    DeviceProfile::Prepare();
    m_State = State::Starting;
}

void FirebaseService::Open()
{
    Begin();
    // A store that is closed or leaving stays so; there is no way back to Open.
    if (m_State == State::Starting)
        m_State = State::Open;
}

void FirebaseService::OnFirebaseInitialised()
{
    Begin();
    Connect().Forget();
}

Engine::Task<> FirebaseService::Connect()
{
    const auto self = shared_from_this();
    bool isRead = false;
    for (float pause = FirstPause; m_State != State::Closed; pause = std::min(2 * pause, LongestPause))
    {
        // Once the node has been read, later rounds skip this and only try to finish the clear of
        // the device's node.
        isRead = isRead || co_await ReadOwnNode();
        // Said once at most, because the Open below ends the Starting state after the first
        // attempt, whether or not it succeeded.
        if (!isRead && m_State == State::Starting)
            Orlamet::LogOf<FirebaseService>().Warn(
                "The cloud profile was not read: the game starts with what this device has");
        Open();
        if (isRead && co_await FinishClearing(DeviceProfile::DeviceId())) // an account's player has that node, too
            break;
        co_await Engine::WaitReal(pause);
    }
}

/// False when it has to be tried again.
Engine::Task<bool> FirebaseService::ReadOwnNode()
{
    try
    {
        if (!co_await m_Nodes.LoginAsync())
            co_return false;
        if (m_State == State::Starting)
            m_Nodes.DropUnsent();
        const std::string dataId = DataId();
        // A clear that is still owed comes before the read, or the profile that the player has
        // thrown away would be loaded again.
        if (!co_await FinishClearing(dataId))
            co_return false;
        std::optional<CloudNode> server = co_await m_Nodes.LoadAllAsync(dataId);
        // The player may have signed in or out during the wait. The answer then belongs to another
        // node and must not be loaded, so Connect tries again with the new one.
        if (!server || m_State == State::Closed || dataId != DataId())
            co_return false;
        co_await CheckDataAfterGameStart(std::move(*server));
        co_return true;
    }
    catch (const std::exception& error)
    {
        Orlamet::LogOf<FirebaseService>().Warn("The cloud profile cannot be read: ", error.what());
        co_return false;
    }
}

Engine::Task<> FirebaseService::CheckDataAfterGameStart(CloudNode server)
{
    const std::string dataId = DataId();
    // There are three ways from here: go on with the local game, load the node in its place, or
    // leave both as they are and stop sending until the player has chosen.
    if (!HoldsOtherGame(server, dataId))
    {
        if (!server.Profile)
            server.KeepAside("damaged");
        GoOnWithThisGame(dataId, server);
        co_return co_await FindPreviousProfile();
    }
    // What he has played without that game is not thrown away unasked.
    const bool mayReplace = !DeviceProfile::HasProgressSince(dataId) || SaveRecovery::HasStandIns();
    // Records are replaced only while the store is still starting. After that the game may have
    // read the old ones and would save them over the new.
    const bool mayLoad = m_State == State::Starting && mayReplace;
    // The order matters: the parse changes the preferences, so it must not run when loading is not
    // allowed. If it fails, nothing has been replaced and the node is treated as another game.
    if (!mayLoad || !DeviceProfile::ParseProfileAndFillToPrefs(dataId, *server.Profile))
        co_return NoteOtherGame(server);
    SaveRecovery::Restored();
    Preferences::Flush();
    // Kept until OnCleanStart, so that Recover can pass it on if the loaded records turn out to be
    // damaged.
    m_LoadedNode = server;
    Orlamet::LogOf<FirebaseService>().Info("The cloud had a newer profile: ", server.Profile->SavedRecords().size(),
                                           " records");
    co_await FindPreviousProfile();
}

Engine::Task<> FirebaseService::FindPreviousProfile()
{
    const auto account = DeviceProfile::PreviousAccount();
    if (!account)
        co_return;
    const std::optional<std::string> info = co_await m_Nodes.LoadValueAsync(account->second, "gi");
    const bool isStillLost = DeviceProfile::PreviousAccount() == account; // he may have signed in meanwhile
    if (isStillLost && info && !info->empty())
        m_PreviousProfileInfo = {account->first, account->second, GameInfo(Engine::Json::Parse(*info).Text())};
}

void FirebaseService::ForgetPreviousProfileInfo()
{
    m_PreviousProfileInfo.reset();
    DeviceProfile::ForgetPreviousAccount();
}

/// One that was played on elsewhere, or one from before this device's.
bool FirebaseService::HoldsOtherGame(const CloudNode& node, const std::string& dataId)
{
    // HasRecords comes first: a node without records is no other game, and its profile may not be
    // there to be compared.
    return node.HasRecords() && (!DeviceProfile::Knows(dataId, *node.Profile) || SaveRecovery::HasStandIns());
}

void FirebaseService::NoteOtherGame(const CloudNode& node)
{
    DeviceProfile::NoteProgress(); // so that no later start decides for him
    // The newest info is stored each time, but the warning and the call to OnOtherGameFound come
    // only on the first find. While m_OtherGame is set, WriteAllDataAsync sends nothing;
    // GoOnWithThisGame resets it.
    if (std::exchange(m_OtherGame, node.Profile->Info))
        return;
    Orlamet::LogOf<FirebaseService>().Warn("The cloud has another game than this device: nothing more is sent");
    OnOtherGameFound();
}

/// Whatever the node has held. What the player has done here is still to be sent, also when the counter leaps.
void FirebaseService::GoOnWithThisGame(const std::string& dataId, const CloudNode& node)
{
    SaveRecovery::AcceptStandIns();
    // Asked before Meet, which starts a new reckoning of progress; what was there is noted again
    // afterwards.
    const bool hasProgress = DeviceProfile::HasProgressSince(dataId);
    const std::int64_t counter = node.Profile ? node.Profile->Counter : 0; // a cleared node has one, too
    // The larger counter wins, so that the next upload lies above the node. With 12 in the cloud
    // and 9 here, the device goes to 12 and the upload carries 13. With 5 and 9 it stays at 9,
    // while 5 is what has been met.
    DeviceProfile::SetDataCounter(std::max(counter, DeviceProfile::DataCounter()));
    DeviceProfile::Meet(dataId, counter);
    if (hasProgress)
        DeviceProfile::NoteProgress();
    m_OtherGame.reset();
}

void FirebaseService::DeInitialize()
{
    // Clear still has to know this after the service pointer is gone, so the answer is taken
    // before the pointer is dropped.
    m_WasSignedIn = IsSignedIn();
    m_SignInService = nullptr;
    m_Context = nullptr;
}

bool FirebaseService::IsSignedIn() const
{
    return m_SignInService ? m_SignInService->LoggedIn() : m_WasSignedIn;
}

void FirebaseService::Initialize(Orlamet::IGameContext& context)
{
    m_Context = &context;
    switch (DeviceProfile::CurrentSignInServiceType())
    {
    case SignInServiceType::Facebook:
        m_SignInService = Service<IFacebookService>();
        break;
    case SignInServiceType::Apple:
        m_SignInService = Service<IAppleSignService>();
        break;
    default:
        m_SignInService = Service<IDefaultSignService>();
    }
    // The service is tested first because the flag can be taken only once; without a service it
    // stays for a later call.
    if (m_SignInService && DeviceProfile::TakeForceClearSignedIn())
        m_SignInService->SetLinked();
}

void FirebaseService::OnCleanStart()
{
    m_HasStartedCleanly = true;
    m_LoadedNode.reset();
    KeepGoodCopy();
}

void FirebaseService::KeepGoodCopy() const
{
    // Before a clean start the records may still prove damaged, and copying them would overwrite
    // the good copy that recovery may need.
    if (m_HasStartedCleanly && Initialized())
        Preferences::KeepGoodCopy();
}

void FirebaseService::OnPause(bool pauseStatus)
{
    if (!Initialized())
        return;
    if (pauseStatus)
    {
        Preferences::Flush();
        KeepGoodCopy();
    }
    else
        CheckForNewerProfile().Forget();
}

void FirebaseService::OnQuit()
{
    if (!m_HasStartedCleanly || !Initialized())
        return;
    // Must come before the state changes, since saving is refused unless the store is open.
    SaveAllRecords();
    Preferences::Flush();
    KeepGoodCopy();
    m_State = State::Leaving;
    // Without a last time the 60 seconds between uploads do not hold this one back.
    m_LastWriteTime.reset(); // there is no later time
    // Shared, because the callback must keep the task alive after this method has returned.
    const auto upload = std::make_shared<Engine::Task<bool>>(WriteToServerAsync(false));
    Engine::Frames::AwaitAtEnd([upload] { return upload->IsDone(); });
}

bool FirebaseService::HasKey(std::string_view key) const
{
    return Preferences::Has(key);
}

std::string FirebaseService::GetData(std::string_view key) const
{
    return Preferences::GetText(key);
}

void FirebaseService::SaveData(std::string_view key, std::string_view text,
                               Orlamet::PersistentDataDestination destination)
{
    // After Close, late saves are dropped here. Clear and ReportDamage rely on that to keep the
    // game from writing old records back.
    if (key.empty() || !Initialized())
        return;
    Preferences::SetText(key, text);
    // Saving an empty text is how a record is deleted. The empty entry stays with its mark, and
    // the key leaves the set that is uploaded.
    if (text.empty())
    {
        Preferences::SetNumber(DeletedMarkOf(key), 1);
        m_DataKeys.erase(std::string(key));
        return;
    }
    // A mark left behind would make ReportDamage take a later loss of this record for a deletion.
    Preferences::Delete(DeletedMarkOf(key));
    if (destination == Orlamet::PersistentDataDestination::Online)
        m_DataKeys.insert(std::string(key));
}

void FirebaseService::Delete(std::string_view key)
{
    SaveData(key, {});
}

void FirebaseService::ReportDamage(const std::string& key)
{
    if (GetData(key).empty() && Preferences::Has(DeletedMarkOf(key)))
        return;
    // The first report closes the store and starts the recovery. Those that follow find it closed
    // and just add their key to m_Damaged.
    if (Initialized())
    {
        Close();
        Recover().Forget();
    }
    m_Damaged[key] = GetData(key);
}

Engine::Task<> FirebaseService::Recover()
{
    const auto self = shared_from_this();
    // The wait also lets the report that started this recovery enter its own key, which happens
    // after the call.
    co_await Engine::NextTurn(); // the other services of this start may find more
    SaveRecovery::GoBack(m_Damaged, m_LoadedNode ? &*m_LoadedNode : nullptr);
    if (auto* settings = Service<IPlayerSettingsService>())
        settings->RestartGame();
}

void FirebaseService::SaveAllRecords()
{
    if (auto* manager = Service<Orlamet::IPersistenceManager>(); manager && Initialized())
        manager->SaveAll();
}

void FirebaseService::WriteAllData()
{
    if (!MaySend())
        return;
    DeviceProfile::SetDataCounter(DeviceProfile::DataCounter() + 1);
    Preferences::Flush();
}

Engine::Task<bool> FirebaseService::WriteAllDataAsync(bool force, std::string dataId)
{
    const auto self = shared_from_this();
    const double now = Engine::Time::Real();
    const bool isTime = !m_LastWriteTime || now - *m_LastWriteTime >= SaveInterval;
    // Force overrides both the interval and the need for progress. Otherwise, after an upload at
    // second 100, a call at 130 is too early, and one at 160 goes on if the player has progressed.
    const bool isDue = force || (isTime && DeviceProfile::HasProgressSince(dataId));
    bool maySend = MaySend() && isDue && !m_OtherGame && m_Nodes.IsSignedIn();
    if (maySend)
    {
        // Set before the first wait, so that an unforced call arriving meanwhile is turned away,
        // and a failed attempt is not repeated at once.
        m_LastWriteTime = now;
        m_Nodes.DropUnsent();
        maySend = co_await MayWriteOver(dataId);
    }
    // Frames have passed: the profile must be whole as it is now.
    SaveAllRecords();
    // Runs even when nothing may be sent to the cloud: the records still reach the disk and the
    // counter still grows.
    WriteAllData();
    if (!maySend || !MaySend())
        co_return false;
    std::string json = co_await GetProfileJson(dataId);
    const bool isStillHis = dataId == DataId() || dataId == DeviceProfile::DeviceId(); // he may have signed out
    // Packing the profile took time as well, so the state and the owner are checked once more
    // before anything is noted as sent.
    if (!MaySend() || !isStillHis)
        co_return false;
    // Read back from the text itself, so that what is noted is what the node will hold.
    const UserData sent = Engine::Json::Read<UserData>(json).value();
    DeviceProfile::NoteSending(dataId, sent);
    Preferences::Flush();
    Preferences::Sync(); // what a power cut leaves must know this upload
    const bool isWritten = co_await m_Nodes.Write(dataId, std::move(json));
    // A higher counter may have been met during the write. If 15 has been met while 13 was on its
    // way, meeting 13 would take that back.
    if (isWritten && !DeviceProfile::HasMet(dataId, sent.Counter))
        DeviceProfile::Meet(dataId, sent.Counter);
    co_return isWritten;
}

/// Another device may have written meanwhile. Asked before the counter is raised for this upload.
Engine::Task<bool> FirebaseService::MayWriteOver(std::string dataId)
{
    if (!co_await FinishClearing(dataId))
        co_return false;
    // The counter alone is a small read and mostly settles the question; the whole node is loaded
    // only when it does not.
    const std::optional<std::string> counter = co_await m_Nodes.LoadValueAsync(dataId, "c");
    if (!counter || IsSurelyKnown(dataId, *counter))
        co_return counter.has_value();
    const std::optional<CloudNode> node = co_await m_Nodes.LoadAllAsync(dataId);
    if (!node || !MaySend())
        co_return false;
    if (HoldsOtherGame(*node, dataId))
    {
        // The choice between two games concerns the player's current node. For another one, such
        // as the device's after signing in, the upload is just refused.
        if (dataId == DataId())
            NoteOtherGame(*node);
        co_return false;
    }
    GoOnWithThisGame(dataId, *node);
    // A node without a usable profile may be overwritten only after its content has been kept
    // aside.
    co_return node->Profile || node->KeepAside("damaged");
}

Engine::Task<std::string> FirebaseService::GetProfileJson(std::string dataId)
{
    const auto self = shared_from_this();
    UserData::Records records;
    // Collected together with the counter below before the first wait, so the two belong to the
    // same moment. Records that were never saved for online use are not in this set.
    for (const std::string& key : m_DataKeys)
        records.emplace_back(key, Preferences::GetText(key));

    Engine::JsonValue::Members node;
    const auto addText = [&node](const char* name, std::string text) {
        if (!text.empty())
            node.emplace_back(name, std::move(text));
    };
    node.emplace_back("c", DeviceProfile::DataCounter());
    addText("id", dataId);
    if (auto* analytics = Service<IAnalyticsService>())
        addText("zid", analytics->ZorvId());
    // Packing runs on a worker, which gets the records moved into the lambda and so shares nothing
    // with the game thread.
    node.emplace_back("d",
                      co_await Engine::OnWorkerFor([records = std::move(records)] { return UserData::Pack(records); }));
    node.emplace_back("t", static_cast<std::int64_t>(Engine::DateTime::UtcNow().UnixSeconds()));
    const auto* shop = Service<IVardunShopDataService>();
    node.emplace_back("p", shop && shop->Data().Purchases > 0 ? 1 : 0);
    if (m_SignInService && m_SignInService->LoggedIn())
        node.emplace_back("sn", static_cast<int>(m_SignInService->Type()));
    // The earlier account travels with the profile for as long as the player has not settled it,
    // so another device that loads this node can ask as well.
    if (m_PreviousProfileInfo && m_PreviousProfileInfo->HasInfo())
    {
        node.emplace_back("snp", static_cast<int>(m_PreviousProfileInfo->Type));
        addText("snid", m_PreviousProfileInfo->ProfileId);
    }
    addText("gi", GetCurrentGameInfo().ToText());
    node.emplace_back("v", UserData::ProfileVersion);
    co_return Engine::Json::Write(Engine::JsonValue(std::move(node)));
}

GameInfo FirebaseService::GetCurrentGameInfo() const
{
    GameInfo info;
    if (auto* progress = Service<IBattleProgressService>())
        info.ArenaRank = progress->ArenaRank();
    if (const auto* session = Service<IGameSessionService>())
        info.LastSessionEnded = session->Session().LastSessionEnded;
    if (info.LastSessionEnded == Engine::DateTime()) // this is the first session
        info.LastSessionEnded = Engine::DateTime::Now();
    // The sum stops at the largest value instead of overflowing.
    if (const auto* stats = Service<IGameStatsTrackingService>())
        info.BattlesPlayed = Engine::SaturatedAdd(stats->GameStats().BattlesWon, stats->GameStats().BattlesLost);
    info.Version = Engine::Platform::Current().Device->Version;
    return info;
}

std::string FirebaseService::Describe(GameInfo game) const
{
    const ArenaConfiguration& arenas = *Service<IVardunConfiguration>()->ArenaConfig();
    const std::int64_t last = arenas.RankConfiguration->LastArena().Rank; // stays his who has left it
    // With 7 as the last arena's rank, a stored 9 is described as 7.
    game.ArenaRank = std::min(game.ArenaRank, last);
    return game.GetGameInfoDesc();
}

Engine::Task<> FirebaseService::Clear(bool quitApp)
{
    const auto self = shared_from_this();
    // A second call while the first is running ends here, because the first has closed the store.
    if (!Initialized())
        co_return;
    Close(); // what the game still saves belongs to the old profile
    const bool isSignedIn = IsSignedIn();
    m_Nodes.DropUnsent();
    std::map<std::string, Engine::Task<bool>> clears; // at once: a silent cloud is waited for only once
    clears.emplace(DeviceProfile::DeviceId(), TryToClear(DeviceProfile::DeviceId()));
    if (isSignedIn)
        clears.emplace(DataId(), TryToClear(DataId()));
    std::vector<std::string> uncleared;
    for (auto& [node, clear] : clears)
        if (!co_await clear)
            uncleared.push_back(node);
    // Nodes that failed or ran out of time are marked, and FinishClearing takes them up at a later
    // start, resume or upload.
    DeviceProfile::Clear(isSignedIn, uncleared);
    if (quitApp)
        Engine::Platform::Current().Device->Quit();
}

Engine::Task<bool> FirebaseService::TryToClear(std::string dataId)
{
    Engine::Task<bool> clear = ClearNode(std::move(dataId));
    // Within tells whether the task ended in time; its own result is fetched by the second
    // co_await.
    if (co_await Engine::Within(clear, LongestClear))
        co_return co_await clear;
    clear.Drop(); // or it might clear what comes next
    co_return false;
}

Engine::Task<bool> FirebaseService::ClearNode(std::string dataId)
{
    try
    {
        if (!co_await m_Nodes.LoginAsync()) // what nobody has written is nobody's for ever
            co_return false;
        const std::optional<CloudNode> node = co_await m_Nodes.LoadAllAsync(dataId);
        // An unread node gives false and is tried again. One with another game gives true and is
        // left untouched, because what the player cleared was this device's game.
        if (!node || HoldsOtherGame(*node, dataId))
            co_return node.has_value();
        const std::int64_t counter = node->Profile ? node->Profile->Counter : 0;
        // The cleared node keeps the higher of the two counters: 12 in the cloud and 9 here leave
        // 12.
        if (!co_await m_Nodes.ClearProfile(dataId, std::max(counter, DeviceProfile::DataCounter())))
            co_return false;
        // With 0 as the met counter, any higher one makes MayWriteOver look at the whole node
        // before the next upload.
        DeviceProfile::Meet(dataId, 0);
        co_return true;
    }
    catch (const std::exception& error)
    {
        Orlamet::LogOf<FirebaseService>().Warn("The cloud profile cannot be cleared: ", error.what());
        co_return false;
    }
}

Engine::Task<bool> FirebaseService::FinishClearing(std::string dataId)
{
    const auto isPending = [&] { return DeviceProfile::ClearOf(dataId) != PendingClear::None; };
    // The mark is asked again in each round, so a caller that waited for the same node finds it
    // done and returns true below.
    while (m_IsClearing && isPending()) // a second one might clear what has come since
        co_await Engine::NextFrame();
    if (!isPending())
        co_return true;
    m_IsClearing = true;
    // At a start the player is waiting, so the attempt is limited to 6 seconds; later it may take
    // as long as the cloud needs. ClearNode turns exceptions into false, so the flag below is
    // reset after a failure, too.
    const bool isCleared = co_await (m_State == State::Starting ? TryToClear(dataId) : ClearNode(dataId));
    m_IsClearing = false;
    if (isCleared)
        DeviceProfile::SetClearOf(dataId, PendingClear::None);
    co_return isCleared;
}

Engine::Task<> FirebaseService::ChooseGame()
{
    const auto self = shared_from_this();
    co_await m_Linking.ChooseGame();
}

std::string FirebaseService::DataId() const
{
    return DeviceProfile::DataId();
}

Engine::Task<bool> FirebaseService::LinkWithSignInService(ISignInService& service, std::string token)
{
    const auto self = shared_from_this();
    co_return co_await m_Linking.Link(service, std::move(token));
}

Engine::Task<> FirebaseService::UnLinkFromSignInService()
{
    const auto self = shared_from_this();
    co_await m_Linking.Unlink();
}

Engine::Task<> FirebaseService::CheckForNewerProfile()
{
    const auto self = shared_from_this();
    // While a clear is still owed, the node may hold the profile that was thrown away, so it is
    // not offered as a newer one.
    if (co_await FinishClearing(DataId()))
        co_await m_Linking.CheckOnResume();
}

}
