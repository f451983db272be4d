#pragma once

#include "Engine/Objects/Component.h"
#include "Engine/Platform/ConsentForm.h"
#include "Engine/Tasks/Task.h"
#include "Game/Core/RemoteConfiguration.h"
#include "Game/Startup/VardunGameState.h"

namespace Engine
{
class Camera;
}

namespace Orlamet
{
class PrioritizedDependencyManager;
}

namespace Vardun
{

class FirebaseBoothstrap;
class ISceneRoot;
class IServiceInstaller;
class SceneLoader;
class VardunRemoteConfigService;

/// The running game: it leads all services from their making to their end, with a frame for each update between. The
/// installers are components on its object and below; their order there is the order in which services are registered,
/// initialised and, at equal priority, started. It lives as long as the loading scene, so a restart makes a new one.
class VardunGameContext final : public Engine::Component, public IVardunGameContext
{
public:
    VardunGameContext();
    ~VardunGameContext() override;

    /// Given the object of each new context before its installers are gathered: the developer's program adds its own.
    static inline void (*Extension)(Engine::SceneObject& context) = nullptr;

    /// For code that is given no context; none before the first one.
    static VardunGameContext* Instance();

    Orlamet::ILocator& ServiceLocator() override;
    Orlamet::IDependencyManager& DependencyManager() override;
    VardunGameState& GameState() override { return *m_GameState; }
    /// Its services can be used.
    bool IsInitialised() const { return m_GameState && m_GameState->GameInitialised(); }
    /// The player can act.
    bool HasStarted() const { return m_GameState && m_GameState->GameRunning(); }

private:
    void Created() override;
    void FirstFrame() override;
    void EachFrame() override;
    void ApplicationPaused(bool paused) override;
    void ApplicationQuit() override;
    void Destroyed() override;

    /// Runs the flow; when it fails, the player is told.
    Engine::Task<> Start();
    Engine::Task<> GameStartFlow();
    Engine::Task<> ShowCmpDialog() const;
    Engine::Task<> StartOnlineServices() const;
    Engine::Task<> LoadRemoteConfig();
    void StartServices(const std::vector<ISceneRoot*>& sceneRoots);
    Engine::Task<> LoadFirstScreen();

    Engine::Ref<Engine::Camera> m_MainCamera;
    Engine::Ref<FirebaseBoothstrap> FirebaseBootstrap;
    Engine::Ref<SceneLoader> Loader;
    int LoadingClearDelayMilliseconds = 500;
    RemoteConfiguration m_defaultConfig;
    Engine::ConsentDebugSettings m_ConsentDebug;

    std::unique_ptr<Orlamet::PrioritizedDependencyManager> m_DependencyManager;
    std::unique_ptr<VardunRemoteConfigService> m_RemoteConfig;
    std::vector<IServiceInstaller*> m_IndependentServicesInstaller;
    std::vector<IInitializableContext*> m_InitializedInstallers;
    std::vector<Orlamet::IUpdateable*> m_Updates;
    std::unique_ptr<VardunGameState> m_GameState;

    BOOST_DESCRIBE_CLASS(VardunGameContext, (Engine::Component), (), (),
                         (m_MainCamera, FirebaseBootstrap, Loader, LoadingClearDelayMilliseconds, m_defaultConfig,
                          m_ConsentDebug))
};

}
