/*
 * Runs the game from the loading scene to its end. The first frame starts a chain of tasks: save,
 * consent, online services, remote configuration, settings, scenes, services, first screen. Each
 * step relies on those before it, and only at the end of the chain does the game state let the
 * frame updates through. An exception on the way ends in the loader's failure display, with the
 * updates still held back.
 */
#include "Game/Startup/VardunGameContext.h"

#include "Engine/Drawing/Camera.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/OnlineServices.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/Beginning.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/ICommandService.h"
#include "Game/Core/ITutorialManager.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Core/VardunRemoteConfigService.h"
#include "Game/Home/VardunScreenHolder.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Game/Map/State/IMapDataManager.h"
#include "Game/Map/State/IMapService.h"
#include "Game/Online/Cloud/FirebaseBoothstrap.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Game/Startup/SceneLoader.h"
#include "Game/Startup/Scenes/ISceneRoot.h"
#include "Game/Startup/Updates/ProfileRepairCommands.h"
#include "Game/Tutorials/Map/FirstMap.h"
#include "Packages/Consent/GoogleConsentService.h"
#include "Packages/Logging/DevelopmentLog.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/DependencyManager.h"
#include "Packages/Services/Guard.h"
#include "Packages/Settings/SettingsManagerBase.h"

namespace Vardun
{

ENGINE_TYPE(VardunGameContext);

namespace
{

constexpr float OnlineServicesLimit = 5.0f;

Engine::Ref<VardunGameContext> g_Instance;

/// Calls something of each of the objects that has the interface.
template <class T, class Object, class Call>
void ForEach(const std::vector<Object*>& objects, Call call)
{
    // The cast goes across from one interface to another on the same object; objects without the
    // wanted one are passed over.
    for (Object* object : objects)
        if (T* part = dynamic_cast<T*>(object))
            call(*part);
}

}

// Constructor and destructor stand here because the header only declares some of the types held by
// unique_ptr, and destroying those needs the full types.
VardunGameContext::VardunGameContext() = default;
VardunGameContext::~VardunGameContext() = default;

VardunGameContext* VardunGameContext::Instance()
{
    return g_Instance.Get();
}

Orlamet::ILocator& VardunGameContext::ServiceLocator()
{
    return *m_DependencyManager;
}

Orlamet::IDependencyManager& VardunGameContext::DependencyManager()
{
    return *m_DependencyManager;
}

void VardunGameContext::Created()
{
    const Engine::Device& device = *Engine::Platform::Current().Device;
    Orlamet::Development::Log::ENABLED = device.IsTool || device.IsDeveloperBuild;
    // Made before the extension and the installers are touched, since both locator methods
    // dereference it without a check.
    m_DependencyManager =
        std::make_unique<Orlamet::PrioritizedDependencyManager>(static_cast<IVardunGameContext&>(*this), false);
    if (Extension)
        Extension(Owner());
    m_IndependentServicesInstaller = Owner().GetAllBelow<IServiceInstaller>();
    // Set last, so whoever gets this context through Instance finds its dependency manager in
    // place.
    g_Instance = this;
}

void VardunGameContext::FirstFrame()
{
    Engine::Platform::Current().Device->KeepAwake(true);
    m_GameState = std::make_unique<VardunGameState>(*this);
    Engine::RunOn(*this, Start());
}

void VardunGameContext::EachFrame()
{
    // False until the start flow has ended and again during a pause, so services get no update
    // while they are still being set up.
    if (!m_GameState->GameRunning())
        return;
    m_DependencyManager->OnUpdate();
    for (Orlamet::IUpdateable* part : m_Updates)
        part->OnUpdate();
}

void VardunGameContext::ApplicationPaused(bool paused)
{
    // A pause can come before the first frame, when there is no state yet.
    if (m_GameState)
        m_GameState->OnPause(paused);
    // A mobile system may end a paused app without a further call, so this can be the last chance
    // for listeners to act on an exit.
    if (paused)
        Orlamet::Messages::Publish(ChannelId::APPLICATION_EXIT);
}

void VardunGameContext::ApplicationQuit()
{
    Orlamet::Messages::Publish(ChannelId::APPLICATION_EXIT);
}

void VardunGameContext::Destroyed()
{
    // The reverse of the start, where installers are initialised before the services: the services
    // end while their installers are still up.
    m_DependencyManager->Deinitialize();
    for (IInitializableContext* installer : m_InitializedInstallers)
        installer->DeInitialize();
}

Engine::Task<> VardunGameContext::Start()
{
    // The flow runs as a task of its own with no caller to catch for it, so its exceptions are
    // turned into a log entry and the failure display here.
    try
    {
        co_await GameStartFlow();
    }
    catch (const std::exception& error)
    {
        Orlamet::LogOf<VardunGameContext>().Error("The game cannot start: ", error.what());
        Loader->ShowFailure();
    }
}

Engine::Task<> VardunGameContext::GameStartFlow()
{
    Loader->SetHintDetails();
    // This way out throws nothing, so Start shows no failure, and the game state never begins to
    // run.
    if (!Loader->OpenSave())
        co_return;
    co_await ShowCmpDialog();
    Loader->ShowBeginning(0.2f);
    co_await StartOnlineServices();
    Loader->ShowBeginning(0.4f);
    co_await FirebaseBootstrap->InitializeAsync();
    Loader->ShowBeginning(0.7f);
    co_await LoadRemoteConfig();
    Loader->ShowBeginning(1.0f);
    // Read only now, after the bootstrap's InitializeAsync has been awaited.
    Loader->SetUserId(FirebaseBootstrap->FirebasePersistentService().DataId());

    const RemoteConfiguration& config = m_RemoteConfig->Config();
    Orlamet::LogOf<VardunGameContext>().Info("#### roi 360: ", config.Roi360Enabled);
    Orlamet::LogOf<VardunGameContext>().Info("Loading settings for group ", config.TestingGroup);
    // The group comes from the remote configuration, so that must be loaded first; scenes and
    // services come later and find the settings of their group.
    Orlamet::SettingsManagerBase::LoadSetting(config.TestingGroup, true);

    // Each of these fills a frame.
    const std::vector<ISceneRoot*> sceneRoots = co_await Loader->LoadScenes();
    co_await Engine::NextFrame();
    StartServices(sceneRoots);
    co_await Engine::NextFrame();
    co_await LoadFirstScreen();
    auto* commands = m_DependencyManager->Get<ICommandService>();
    Orlamet::Guard::ThrowIfNull(commands);
    // Commands are told only once the first screen is up, but before the updates begin.
    commands->GameStarted();

    // The default of 500 waits half a second.
    co_await Engine::WaitReal(static_cast<float>(LoadingClearDelayMilliseconds) / 1000.0f);
    // Not awaited: the game starts to run while the loader is still finishing.
    Loader->Finish().Forget();
    m_MainCamera->SetLayers(0);
    m_GameState->Start();
}

Engine::Task<> VardunGameContext::ShowCmpDialog() const
{
    if (Engine::Platform::Current().Device->IsTool)
        co_return;
    Orlamet::GoogleConsentService consent(m_ConsentDebug);
    co_await consent.InitializeAsync();
    co_await consent.TryShowDialogAsync();
}

/// The game does without them.
Engine::Task<> VardunGameContext::StartOnlineServices() const
{
    // An exception let out of here would reach Start and end the whole start, though these
    // services are optional.
    try
    {
        const auto services = Engine::Platform::Current().OnlineServices;
        const Engine::Task<> start = services->Start("production");
        // Waits five seconds at most. A start that ended in time is awaited once more, which
        // brings out its exception; a slower one is no longer waited for.
        if (co_await Engine::Within(start, OnlineServicesLimit))
            co_await start;
    }
    catch (const std::exception&)
    {
    }
}

/// The first of all services: whoever comes later can ask it while registering.
Engine::Task<> VardunGameContext::LoadRemoteConfig()
{
    m_RemoteConfig = std::make_unique<VardunRemoteConfigService>(m_defaultConfig);
    co_await m_RemoteConfig->Initialize(FirebaseBootstrap->RemoteConfig());
    // Registered only after its Initialize has been awaited, so services never find it without its
    // configuration.
    m_DependencyManager->Register(m_RemoteConfig.get());
}

void VardunGameContext::StartServices(const std::vector<ISceneRoot*>& sceneRoots)
{
    const std::vector<IServiceInstaller*>& installers = m_IndependentServicesInstaller;
    // Registration is finished for installers and scene roots alike before anything is
    // initialised, so an Initialize can look up services from either.
    for (IServiceInstaller* installer : installers)
        installer->RegisterServices(*this);
    for (ISceneRoot* root : sceneRoots)
        root->RegisterServices(*this);

    ForEach<IInitializableContext>(installers, [this](IInitializableContext& installer) {
        // Noted only after Initialize has returned: an installer that throws is not deinitialised
        // in Destroyed.
        installer.Initialize(*this);
        m_InitializedInstallers.push_back(&installer);
    });
    // Services come between the installers and the scene roots, so a root can use initialised
    // services.
    m_DependencyManager->Initialize();
    ForEach<IInitializableContext>(sceneRoots, [this](IInitializableContext& root) { root.Initialize(*this); });
    // Looks up services, so it must follow their registration; being ahead of the start, it lets
    // OnStart code see the game as initialised.
    m_GameState->Initialised();

    const auto start = [](Orlamet::IStarteable& part) { part.OnStart(); };
    // Here the installers come last, unlike in the initialisation.
    m_DependencyManager->Start();
    ForEach<Orlamet::IStarteable>(sceneRoots, start);
    ForEach<Orlamet::IStarteable>(installers, start);

    // Only gathered here. EachFrame calls them in this order, after the dependency manager's own
    // update.
    const auto update = [this](Orlamet::IUpdateable& part) { m_Updates.push_back(&part); };
    ForEach<Orlamet::IUpdateable>(installers, update);
    ForEach<Orlamet::IUpdateable>(sceneRoots, update);
}

namespace
{

/// New players, and those who were stopped before their castle was repaired. They begin on the first map.
bool IsOnHisWayHome(Orlamet::ILocator& services)
{
    auto* tutorials = services.Get<ITutorialManager>();
    auto* battles = services.Get<IBattleProgressService>();
    Orlamet::Guard::ThrowIfNull(tutorials);
    Orlamet::Guard::ThrowIfNull(battles);
    // Both records must be empty: arena 0 with three battles fought is not new.
    const bool isNew = battles->MaxArenaReached() == 0 && battles->Progress().BattlesFought <= 0;
    // A finished entry tutorial rules it out whatever else holds. A player with battles but no
    // finished entry tutorial still counts if he has begun the introduction.
    return !tutorials->EntryTutorialCompleted() && (isNew || HasBegunIntroduction(*tutorials));
}

/// The map tells it also where the count of battles was lost.
bool HasFought(Orlamet::ILocator& services)
{
    const MapData* firstMap = services.Get<IMapDataManager>()->LoadMap(Beginning::MapId);
    // If the map cannot be loaded, the count of battles decides alone.
    return services.Get<IBattleProgressService>()->Progress().BattlesFought > 0 ||
           (firstMap && !firstMap->IsActive(FirstMap::Skeletons));
}

}

Engine::Task<> VardunGameContext::LoadFirstScreen()
{
    auto* locator = m_DependencyManager->Get<IScreenHolderLocator>();
    Orlamet::Guard::ThrowIfNull(locator);
    auto* screens = dynamic_cast<VardunScreenHolder*>(locator->GetScreenHolder().Get());
    Orlamet::Guard::ThrowIfNull(screens);
    // Shown to everybody first; the map is then opened on top for those who still need it.
    co_await screens->ShowFirstScreen();
    if (Beginning::IsSkipped || !IsOnHisWayHome(ServiceLocator()))
        co_return;
    // Until his first fight nothing shall distract him. Where the game ended before that, he begins anew.
    const TutorialData* opening = m_DependencyManager->Get<ITutorialManager>()->GetTutorialData(Beginning::Tutorial);
    // A missing opening tutorial counts as not completed, so the player is led unless he has
    // fought.
    const bool isLed = !(opening && opening->Completed) && !HasFought(ServiceLocator());
    if (isLed)
        co_await m_DependencyManager->Get<IMapService>()->ClearMap(Beginning::MapId);
    // A led player sees the tutorial frame and no other interface; one who has fought gets the
    // reverse. Neither can navigate away or go back.
    const MapScreenData firstMap{.MapSetup = MapLoadSetup{.MapId = Beginning::MapId},
                                 .ForceMapReload = true,
                                 .Navigation = false,
                                 .BackButton = false,
                                 .SetUiVisible = !isLed,
                                 .SetPlusButtonsVisible = false,
                                 .SetTutorialFrameVisible = isLed};
    // Waits until the map is shown, not until it is closed, or the start flow would never reach
    // its end while the player is on it.
    co_await screens->Show(MapScreen::ID, firstMap).WaitForShow();
}

}
