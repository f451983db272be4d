#pragma once

#include "Game/Online/Cloud/FirebaseService.h"
#include "Packages/FirebaseBridge/FirebaseAnalyticsService.h"
#include "Packages/FirebaseBridge/FirebaseMonoBootstrap.h"

namespace Engine
{
class RemoteSettings;
}

namespace Vardun
{

/// Brings up the cloud and with it the game's store. It outlives scene changes; a restart must destroy it, because a
/// store opens only once.
class FirebaseBoothstrap final : public Orlamet::FirebaseMonoBootstrap
{
public:
    /// None before the first scene.
    static FirebaseBoothstrap* Instance();

    /// Ends when the store is open: with the newest profile, or after a while with what the device has.
    Engine::Task<> InitializeAsync();
    /// Clears the profile here and in the cloud. Never fails; what goes wrong is logged.
    Engine::Task<> ClearData(bool quit);

    Orlamet::FirebaseAnalyticsService& FirebaseAnalytics() const { return *m_FirebaseAnalytics; }
    FirebaseService& FirebasePersistentService() const { return *m_FirebasePersistentService; }
    Engine::RemoteSettings& RemoteConfig() const { return *m_RemoteConfig; }

private:
    std::unique_ptr<Orlamet::IFirebaseInitialisationBridge> GetProjectBridge() override;
    void CreateFirebaseServices() override;
    void Created() override;
    void EachFrame() override;
    void Destroyed() override;
    void ApplicationPaused(bool paused) override;
    void ApplicationQuit() override;

    Engine::Task<> CheckBackend();
    void NoteProgress();

    std::shared_ptr<Orlamet::FirebaseAnalyticsService> m_FirebaseAnalytics;
    std::shared_ptr<FirebaseService> m_FirebasePersistentService;
    std::shared_ptr<Engine::RemoteSettings> m_RemoteConfig;

    BOOST_DESCRIBE_CLASS(FirebaseBoothstrap, (Orlamet::FirebaseMonoBootstrap), (), (), ())
};

}
