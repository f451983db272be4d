#pragma once

#include "Engine/Objects/Component.h"
#include "Game/Core/IServiceInstaller.h"
#include "Game/Core/Saving/OverridablePersistenceService.h"
#include "Game/Core/Saving/SavePoint.h"
#include "Game/Online/Cloud/DeliveryService.h"
#include "Packages/Persistence/PersistenceManager.h"
#include "Packages/Persistence/SerializableTime.h"
#include "Packages/ScriptableAssets/PersistentValueObjectSetup.h"

namespace Vardun
{

class FirebaseService;
class IScreenChange;

/// Saves a currency's balance under a key.
class PersistentCurrencySetup final
    : public Orlamet::PersistentValueObjectSetup<int, Orlamet::ValueStateScriptableObject<int>>
{
public:
    /// Nobody can owe anything.
    void OnLoadSuccessful(int balance) override { PeristenceTarget->Initialize(std::max(balance, 0)); }

private:
    BOOST_DESCRIBE_CLASS(PersistentCurrencySetup, (PersistentValueObjectSetup), (), (), ())
};

/// Sets up how the game saves, and decides when: to the disk after every frame that has saved something; with an upload
/// when the top screen changes and the last time is a while ago; at once when the application goes to the background or
/// quits. It lies below the game context, so that it still finds the game running then.
class PersistenceInstaller final : public Engine::Component,
                                   public IServiceInstaller,
                                   public Orlamet::IInitializable<IVardunGameContext>,
                                   public Orlamet::IStarteable
{
public:
    void RegisterServices(IVardunGameContext& context) override;
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;
    /// All services have loaded their records.
    void OnStart() override;

    /// All records, then the upload.
    Engine::Task<> SaveAllAsync();

private:
    void CheckFields() override;
    void ApplicationPaused(bool paused) override;
    void ApplicationQuit() override;

    bool GameRunning() const { return m_Context && m_Context->GameState().GameRunning(); }
    Engine::Task<> EndStart();
    void ScreenChange();
    void SaveManager();
    void RefreshInterval();

    std::vector<PersistentCurrencySetup> m_PersistentCurrencies;
    bool UseOverrides = false;
    std::vector<PersistentDataOverride> m_DataOverride;
    Orlamet::SerializableTimeSpan SaveInterval = Engine::TimeSpan(0, 0, 5);

    std::shared_ptr<FirebaseService> m_Store;
    FirebaseService* m_CloudStore = nullptr; // none while records are overridden: they do not belong in the cloud
    std::unique_ptr<OverridablePersistenceService> m_Overrides;
    std::unique_ptr<Orlamet::PersistenceManager> m_PersistenceManager;
    std::unique_ptr<SavePoint> m_SavePoint;
    DeliveryService m_Deliveries;
    bool m_HasStarted = false;
    IVardunGameContext* m_Context = nullptr;
    IScreenChange* m_ScreenChange = nullptr;
    double m_NextUpdate = 1.0; // in game time

    BOOST_DESCRIBE_CLASS(PersistenceInstaller, (Engine::Component), (), (),
                         (m_PersistentCurrencies, UseOverrides, m_DataOverride, SaveInterval))
};

}
