#include "Game/Online/Cloud/FirebaseService.h"

#include "Engine/Platform/CloudBackend.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Storage/Digest.h"
#include "Engine/Storage/Packing.h"
#include "Engine/Storage/Preferences.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/DateTime.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"
#include "Engine/Types/Json.h"
#include "Game/Core/IAnalyticsService.h"
#include "Game/Core/IGameStatsTrackingService.h"
#include "Game/Economy/Shop/IVardunShopDataService.h"
#include "Game/Player/Settings/IGameSessionService.h"
#include "Game/Player/Settings/IPlayerSettingsService.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Persistence/IPersistenceManager.h"

namespace Vardun
{

using Engine::Preferences;

namespace
{

// The store's own preferences. No downloaded profile touches what ends like them.
constexpr std::string_view OwnEnding = "_gvMygD";
constexpr std::string_view DataCounterPrefName = "firebaseDataCounter_gvMygD";
constexpr std::string_view DataIdPrefName = "firebaseDataId_gvMygD";
constexpr std::string_view DeviceIdPrefName = "firebaseDeviceId_gvMygD";
constexpr std::string_view SignInServicePrefName = "frbSignInSrv_gvMygD";
constexpr std::string_view ForceClearFlagPrefName = "frbClrFlag_gvMygD";
constexpr std::string_view ForceClearCounterPrefName = "frbClrCounter_gvMygD";
constexpr std::string_view ForceClearSignedInPrefName = "frbClrSignedIn_gvMygD";
/// The player's id for analytics.
constexpr std::string_view ZorvIdPrefName = "sk_myv_sdEsxB";
/// The records of the first version, and all that later ones keep of them.
constexpr std::string_view OldProgressKey = "Battle_Progress";
constexpr std::string_view OldArenaPrefName = "Old_Battle_Progress";

/// Every tool that looks for a player's node needs the same.
constexpr std::string_view Salt = "v7#Lq2!wZr9&Tm4x";

// Seconds.
constexpr double SaveInterval = 60.0;
constexpr float SignInLimit = 10.0f;
constexpr float ReadAllLimit = 15.0f;
constexpr float ReadValueLimit = 10.0f;
constexpr float WriteLimit = 10.0f;
constexpr float ClearLimit = 6.0f;
constexpr float FirstPause = 5.0f;
constexpr float LongestPause = 300.0f;

struct OldArenaProgress
{
    int ArenaRank = 0;
    int MaxArenaReached = 0;
    BOOST_DESCRIBE_CLASS(OldArenaProgress, (), (ArenaRank, MaxArenaReached), (), ())
};

struct OldBattleProgress
{
    std::optional<OldArenaProgress> ArenaProgres;
    BOOST_DESCRIBE_CLASS(OldBattleProgress, (), (ArenaProgres), (), ())
};

/// The first version's records are of no use any more, except for the highest arena, which still earns a reward.
void ReplaceOldProgress()
{
    const std::string text = Preferences::GetText(OldProgressKey);
    if (text.empty())
        return;
    std::optional<OldBattleProgress> old;
    try
    {
        old = Engine::Json::Read<OldBattleProgress>(text);
    }
    catch (const Engine::JsonError& error)
    {
        Orlamet::LogOf<FirebaseService>().Error("Cannot read ", OldProgressKey, ": ", error.what());
    }
    Preferences::DeleteAll();
    if (old && old->ArenaProgres)
        Preferences::SetNumber(OldArenaPrefName, old->ArenaProgres->MaxArenaReached);
    Preferences::Flush();
}

void SetDataCounter(std::int64_t counter)
{
    Preferences::SetFloat(DataCounterPrefName, static_cast<float>(std::min(counter, UserData::LastCounter)));
}

/// After a clear the counter goes on from where it was, so that no copy of the old profile is newer than the new one.
void RestoreCounterAfterClear()
{
    if (Preferences::GetNumber(ForceClearFlagPrefName) != 1)
        return;
    const auto before = static_cast<std::int64_t>(Preferences::GetFloat(ForceClearCounterPrefName));
    SetDataCounter(std::max(before, FirebaseService::DataCounter()));
    Preferences::Delete(ForceClearFlagPrefName);
    Preferences::Delete(ForceClearCounterPrefName);
    Preferences::Flush();
}

/// The name of a node in a downloaded profile becomes part of a path.
bool IsDataId(std::string_view text)
{
    return text.size() == 32 && text.find_first_not_of("0123456789abcdef") == text.npos;
}

std::string DeviceId()
{
    std::string id = Preferences::GetText(DeviceIdPrefName);
    if (id.empty())
    {
        Engine::Device& device = *Engine::Platform::Current().Device;
        id = FirebaseService::GetMd5(device.HardwareId.empty() ? device.InstallationId() : device.HardwareId);
        Preferences::SetText(DeviceIdPrefName, id);
    }
    return id;
}

}

FirebaseService::FirebaseService() : m_Cloud(Engine::Platform::Current().Cloud) {}

void FirebaseService::Begin()
{
    if (m_State != State::Created)
        return;
    ReplaceOldProgress();
    m_State = State::Starting;
}

void FirebaseService::Open()
{
    Begin();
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
    for (float pause = FirstPause; m_State != State::Closed; pause = std::min(2 * pause, LongestPause))
    {
        if (co_await ReadOwnNode())
            break;
        if (m_State == State::Starting)
            Orlamet::LogOf<FirebaseService>().Warn(
                "The cloud profile was not read: the game starts with what this device has");
        Open();
        co_await Engine::WaitReal(pause);
    }
    Open();
}

Engine::Task<bool> FirebaseService::SignIn()
{
    if (m_Cloud->IsSignedIn())
        co_return true;
    const Engine::Task<> signIn = m_Cloud->SignIn();
    if (co_await Engine::Within(signIn, SignInLimit))
        co_await signIn;
    co_return m_Cloud->IsSignedIn();
}

/// False when it has to be tried again.
Engine::Task<bool> FirebaseService::ReadOwnNode()
{
    try
    {
        if (!co_await SignIn())
            co_return false;
        m_Cloud->DropUnsent();
        const std::string dataId = DataId();
        const std::optional<UserData> server = co_await LoadAllAsync(dataId);
        if (!server || m_State == State::Closed || dataId != DataId())
            co_return false;

        RestoreCounterAfterClear();
        if (DataCounter() < server->Counter && !server->SavedRecords().empty())
        {
            if (m_State == State::Open)
                co_return LoadProfileToPrefsAndRestartGame(*server);
            ParseProfileAndFillToPrefs(*server);
            Orlamet::LogOf<FirebaseService>().Info("The cloud had a newer profile: ", server->SavedRecords().size(),
                                                   " records");
            co_await FindPreviousProfile(static_cast<SignInServiceType>(server->PreviouslySignIn),
                                         server->PreviouslySignInProfileId);
        }
        m_NodeCounter = server->Counter;
        m_IsNodeKnown = true;
    }
    catch (const std::exception& error)
    {
        Orlamet::LogOf<FirebaseService>().Warn("The cloud profile cannot be read: ", error.what());
    }
    co_return m_IsNodeKnown;
}

Engine::Task<> FirebaseService::FindPreviousProfile(SignInServiceType type, std::string profileId)
{
    if ((type != SignInServiceType::Facebook && type != SignInServiceType::Apple) || !IsDataId(profileId))
        co_return;
    const std::optional<std::string> info = co_await Read(profileId + "/gi", ReadValueLimit);
    if (info && !info->empty())
        m_PreviousProfileInfo = {type, profileId, GameInfo(Engine::Json::Parse(*info).Text())};
}

/// What another device has saved, or what arrived too late for the start. False when the game cannot restart yet.
bool FirebaseService::LoadProfileToPrefsAndRestartGame(const UserData& server)
{
    auto* settings = Service<IPlayerSettingsService>();
    if (!settings)
        return false;
    Orlamet::LogOf<FirebaseService>().Info("The cloud has a newer profile: the game restarts with it");
    ParseProfileAndFillToPrefs(server);
    Close();
    settings->RestartGame();
    return true;
}

void FirebaseService::ParseProfileAndFillToPrefs(const UserData& server)
{
    if (!server.ZorvId.empty())
        Preferences::SetText(ZorvIdPrefName, server.ZorvId);
    for (const auto& [key, text] : server.SavedRecords())
        if (!text.empty() && !key.ends_with(OwnEnding) && key != ZorvIdPrefName)
            Preferences::SetText(key, text);
    SetDataCounter(server.Counter);
    Preferences::Flush();
}

void FirebaseService::DeInitialize()
{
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
    switch (static_cast<SignInServiceType>(Preferences::GetNumber(SignInServicePrefName)))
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
    if (m_SignInService && Preferences::GetNumber(ForceClearSignedInPrefName) == 1)
    {
        m_SignInService->SetLinked();
        Preferences::Delete(ForceClearSignedInPrefName);
    }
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
    if (key.empty() || !Initialized())
        return;
    Preferences::SetText(key, text);
    if (text.empty())
        m_DataKeys.erase(std::string(key));
    else if (destination == Orlamet::PersistentDataDestination::Online)
        m_DataKeys.insert(std::string(key));
}

void FirebaseService::Delete(std::string_view key)
{
    SaveData(key, {});
}

void FirebaseService::WriteAllData()
{
    if (!Initialized())
        return;
    SetDataCounter(DataCounter() + 1);
    Preferences::Flush();
}

Engine::Task<bool> FirebaseService::WriteAllDataAsync(bool force, std::string dataId)
{
    const auto self = shared_from_this();
    if (!Initialized())
        co_return false;
    if (auto* manager = force ? Service<Orlamet::IPersistenceManager>() : nullptr)
        manager->SaveAll();
    WriteAllData();
    const double now = Engine::Time::Real();
    if (!m_IsNodeKnown || (!force && m_LastWriteTime && now - *m_LastWriteTime < SaveInterval))
        co_return false;
    m_LastWriteTime = now;
    co_return co_await Send(dataId);
}

Engine::Task<bool> FirebaseService::Send(std::string dataId)
{
    m_Cloud->DropUnsent();
    const std::optional<std::string> text = co_await Read(dataId + "/c", ReadValueLimit);
    if (!text)
        co_return false;
    // Another device may have written meanwhile. What is no number was not written by this version.
    const Engine::JsonValue value = text->empty() ? Engine::JsonValue(0) : Engine::Json::Parse(*text);
    const std::int64_t counter = value.If<std::int64_t>() ? value.Whole() : UserData::LastCounter;
    if (counter > DataCounter() && (counter != m_NodeCounter || dataId != DataId()))
    {
        Orlamet::LogOf<FirebaseService>().Warn("The cloud has a newer profile than this device: nothing was sent");
        m_IsNodeKnown = false;
        Connect().Forget();
        co_return false;
    }
    std::string json = co_await GetProfileJson(dataId);
    co_return Initialized() && co_await Write(std::move(dataId), std::move(json), WriteLimit);
}

Engine::Task<std::string> FirebaseService::GetProfileJson(std::string dataId)
{
    const auto self = shared_from_this();
    UserData::Records records;
    for (const std::string& key : m_DataKeys)
        records.emplace_back(key, Preferences::GetText(key));

    Engine::JsonValue::Members node;
    const auto addText = [&node](const char* name, std::string text) {
        if (!text.empty())
            node.emplace_back(name, std::move(text));
    };
    node.emplace_back("c", DataCounter());
    addText("id", dataId);
    if (auto* analytics = Service<IAnalyticsService>())
        addText("zid", analytics->ZorvId());
    node.emplace_back("d",
                      co_await Engine::OnWorkerFor([records = std::move(records)] { return UserData::Pack(records); }));
    node.emplace_back("t", static_cast<std::int64_t>(Engine::DateTime::UtcNow().UnixSeconds()));
    const auto* shop = Service<IVardunShopDataService>();
    node.emplace_back("p", shop && shop->Data().Purchases > 0 ? 1 : 0);
    if (m_SignInService && m_SignInService->LoggedIn())
        node.emplace_back("sn", static_cast<int>(m_SignInService->Type()));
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
    if (const auto* stats = Service<IGameStatsTrackingService>())
        info.BattlesPlayed = stats->GameStats().BattlesWon + stats->GameStats().BattlesLost;
    info.Version = Engine::Platform::Current().Device->Version;
    return info;
}

Engine::Task<> FirebaseService::Clear(bool quitApp)
{
    const auto self = shared_from_this();
    if (!Initialized())
        co_return;
    Close(); // what the game still saves belongs to the old profile
    const std::string dataId = DataId();
    const bool isSignedIn = IsSignedIn();
    try
    {
        m_Cloud->DropUnsent();
        if (isSignedIn)
        {
            co_await ClearProfile(dataId);
            SetDataId({});
        }
        co_await ClearProfile(DataId());
    }
    catch (...)
    {
        SetDataId(dataId);
        m_State = State::Open;
        throw;
    }

    const std::int64_t counter = DataCounter();
    const std::string zorvId = Preferences::GetText(ZorvIdPrefName);
    const std::int32_t signInService = Preferences::GetNumber(SignInServicePrefName);
    Preferences::DeleteAll();
    Preferences::SetNumber(ForceClearFlagPrefName, 1);
    Preferences::SetFloat(ForceClearCounterPrefName, static_cast<float>(counter));
    Preferences::SetNumber(ForceClearSignedInPrefName, isSignedIn);
    Preferences::SetNumber(SignInServicePrefName, signInService);
    Preferences::SetText(ZorvIdPrefName, zorvId);
    if (isSignedIn)
        SetDataId(dataId);
    Preferences::Flush();
    if (quitApp)
        Engine::Platform::Current().Device->Quit();
}

Engine::Task<> FirebaseService::ClearProfile(std::string dataId)
{
    const Engine::JsonValue::Members marker = {{"id", dataId}, {"clr", "1"}};
    co_await Write(std::move(dataId), Engine::Json::Write(Engine::JsonValue(marker)), ClearLimit);
}

void FirebaseService::OnPause(bool pauseStatus)
{
    if (pauseStatus)
        Preferences::Flush();
}

std::string FirebaseService::DataId() const
{
    std::string id = Preferences::GetText(DataIdPrefName);
    if (id.empty())
    {
        id = DeviceId();
        Preferences::SetText(DataIdPrefName, id);
    }
    return id;
}

void FirebaseService::SetDataId(const std::string& id)
{
    Preferences::SetText(DataIdPrefName, id);
}

std::int64_t FirebaseService::DataCounter()
{
    return static_cast<std::int64_t>(Preferences::GetFloat(DataCounterPrefName));
}

std::string FirebaseService::GetMd5(std::string_view text)
{
    std::string salted(Salt.rbegin(), Salt.rend());
    salted.append(text).append(text.rbegin(), text.rend()).append(Salt);
    return Engine::ToHex(Engine::Md5(Engine::BytesOf(salted)));
}

Engine::Task<std::optional<UserData>> FirebaseService::LoadAllAsync(std::string dataId)
{
    const auto self = shared_from_this();
    const std::optional<std::string> json = co_await Read(std::move(dataId), ReadAllLimit);
    co_return json ? UserData::Parse(*json) : std::nullopt;
}

Engine::Task<std::optional<std::string>> FirebaseService::Read(std::string path, float seconds)
{
    const Engine::Task<std::optional<std::string>> read = m_Cloud->Read(std::move(path));
    std::optional<std::string> text;
    if (co_await Engine::Within(read, seconds))
        text = co_await read;
    if (!text)
        Orlamet::LogOf<FirebaseService>().Warn("The cloud did not answer in time");
    co_return text;
}

Engine::Task<bool> FirebaseService::Write(std::string dataId, std::string json, float seconds)
{
    const Engine::Task<bool> write = m_Cloud->Write(std::move(dataId), std::move(json));
    const bool isWritten = co_await Engine::Within(write, seconds) && co_await write;
    if (!isWritten)
        Orlamet::LogOf<FirebaseService>().Warn("The cloud did not take what was sent");
    co_return isWritten;
}

}

ENGINE_TYPE(Vardun::OldArenaProgress);
ENGINE_TYPE(Vardun::OldBattleProgress);
