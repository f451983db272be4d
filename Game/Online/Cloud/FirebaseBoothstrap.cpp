/*
 * Ties the cloud and the game's store to the life of one scene object. CheckBackend repeats the
 * platform check until it succeeds, while InitializeAsync holds the start back until the store is
 * open or the time is up. Pause, quit and destruction are handed on to the FirebaseService, and
 * touches and battle results are noted as progress of this device's game. CreateFirebaseServices
 * must have run before those calls come, because they use the service without asking whether it
 * exists.
 */
#include "Game/Online/Cloud/FirebaseBoothstrap.h"

#include "Engine/Input/Input.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Platform/CloudBackend.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Platform/RemoteSettings.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/Screens/Road/BattleResult.h"
#include "Game/Core/ChannelId.h"
#include "Game/Online/Cloud/DeviceProfile.h"
#include "Game/Online/Cloud/FirebaseAnalyticsBridge.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Messages/Messages.h"

namespace Vardun
{

namespace
{

/// How long a start waits for the cloud, and the pause between two checks of a device that is not ready for it.
constexpr float LongestStart = 20.0f;
constexpr float CheckPause = 30.0f;

Engine::Ref<FirebaseBoothstrap> g_Instance;

class FirebaseInitialisationBridge final : public Orlamet::IFirebaseInitialisationBridge
{
public:
    Engine::Task<Orlamet::FirebaseResult> CheckAndFixDependenciesAsync() override
    {
        const auto cloud = Engine::Platform::Current().Cloud;
        co_return co_await cloud->Check() ? Orlamet::FirebaseResult::Sucess : Orlamet::FirebaseResult::Fail;
    }
};

/// Marks in the log where the cloud services begin.
class FirebaseInitCheckService final : public Orlamet::IFirebaseService
{
public:
    void OnFirebaseInitialised() override { Orlamet::LogOf<FirebaseBoothstrap>().Debug("Firebase Initialised"); }
};

}

FirebaseBoothstrap* FirebaseBoothstrap::Instance()
{
    return g_Instance.Get();
}

std::unique_ptr<Orlamet::IFirebaseInitialisationBridge> FirebaseBoothstrap::GetProjectBridge()
{
    return std::make_unique<FirebaseInitialisationBridge>();
}

void FirebaseBoothstrap::CreateFirebaseServices()
{
    // The services are added by reference, so something must keep them alive: this one is static,
    // the other two are held by members.
    static FirebaseInitCheckService check;
    m_InitializationService->AddService(check);
    m_FirebaseAnalytics = std::make_shared<FirebaseAnalyticsServiceImpl>(std::make_unique<FirebaseAnalyticsBridge>());
    m_InitializationService->AddService(*m_FirebaseAnalytics);
    m_FirebasePersistentService = std::make_shared<FirebaseService>();
    m_InitializationService->AddService(*m_FirebasePersistentService);
}

void FirebaseBoothstrap::Created()
{
    FirebaseMonoBootstrap::Created();
    m_RemoteConfig = Engine::Platform::Current().RemoteSettings;
    g_Instance = this;
    Engine::Scenes::SurviveScenes(Owner());
    Orlamet::Messages::Subscribe(ChannelId::Combat::BATTLE_RESULTED, this, &FirebaseBoothstrap::NoteProgress);
}

void FirebaseBoothstrap::EachFrame()
{
    FirebaseMonoBootstrap::EachFrame();
    if (Engine::Input::WentDown())
        NoteProgress();
}

/// Whatever the player does begins with a finger. Only a battle may end long after it.
void FirebaseBoothstrap::NoteProgress()
{
    // Touches while the store is still closed do not count. If they did, a tap on the loading
    // screen would look like progress, and CheckDataAfterGameStart would refuse to load the
    // cloud's newer profile.
    if (m_FirebasePersistentService->Initialized())
        DeviceProfile::NoteProgress();
}

void FirebaseBoothstrap::Destroyed()
{
    // Closing also ends the loop in FirebaseService::Connect, which holds the service alive until
    // it sees the closed state.
    m_FirebasePersistentService->Close();
}

void FirebaseBoothstrap::ApplicationPaused(bool paused)
{
    m_FirebasePersistentService->OnPause(paused);
}

void FirebaseBoothstrap::ApplicationQuit()
{
    m_FirebasePersistentService->OnQuit();
}

Engine::Task<> FirebaseBoothstrap::InitializeAsync()
{
    // Runs beside the wait below and goes on after it, so the cloud can still be reached once the
    // game has started without it.
    Engine::RunOn(*this, CheckBackend());
    Engine::CancelSource limit;
    limit.CancelAfter(LongestStart);
    co_await Engine::WaitUntil([this] { return m_FirebasePersistentService->Initialized(); }, limit.Token());
    // The wait ends either way, by an open store or by the limit, so the state has to be asked
    // again.
    if (m_FirebasePersistentService->Initialized())
        co_return;
    Orlamet::LogOf<FirebaseBoothstrap>().Warn("The cloud does not answer: the game starts without it");
    // From here on the cloud's profile is no longer loaded over the local one in this run, because
    // that needs the Starting state. If another game turns up later, it is noted instead.
    m_FirebasePersistentService->Open();
}

Engine::Task<> FirebaseBoothstrap::CheckBackend()
{
    while (true)
    {
        try
        {
            if (co_await m_InitializationService->Initialise() == Orlamet::FirebaseResult::Sucess)
                co_return;
        }
        catch (const std::exception& error)
        {
            Orlamet::LogOf<FirebaseBoothstrap>().Error("The cloud backend cannot be checked: ", error.what());
        }
        // A failed check opens the store at once, so the start does not sit out its 20 seconds.
        // Later rounds may call this again without harm, since Open changes nothing once the store
        // has left Starting.
        m_FirebasePersistentService->Open();
        co_await Engine::WaitReal(CheckPause);
    }
}

Engine::Task<> FirebaseBoothstrap::ClearData(bool quit)
{
    try
    {
        co_await m_FirebasePersistentService->Clear(quit);
    }
    catch (const std::exception& error)
    {
        Orlamet::LogOf<FirebaseBoothstrap>().Error("Can not clear data ", error.what());
    }
}

}

ENGINE_TYPE(Vardun::FirebaseBoothstrap);
