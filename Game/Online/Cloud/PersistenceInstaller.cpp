/*
 * Sets up the store, the optional overrides, the manager and the save point, then drives them
 * along two paths. A change of screens goes through SaveAllAsync, which waits between its steps
 * and may end in an upload; a pause goes through SaveManager, which runs through without waiting
 * and stays on the disk. The save point's condition holds from OnStart to DeInitialize. With
 * overrides m_CloudStore stays null, and the steps that need it are skipped.
 */
#include "Game/Online/Cloud/PersistenceInstaller.h"

#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/Screens/IScreenChange.h"
#include "Game/Online/Cloud/FirebaseBoothstrap.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Vardun
{

ENGINE_TYPE(PersistentCurrencySetup);
ENGINE_TYPE(PersistenceInstaller);

void PersistenceInstaller::CheckFields()
{
    // The others are saved all the same.
    std::string incomplete;
    // Incomplete entries are taken out before the throw, so the list that remains can still be
    // loaded and saved. With a complete "gold" and a "gems" without its asset, gold stays and the
    // message names "gems".
    std::erase_if(m_PersistentCurrencies, [&](const PersistentCurrencySetup& currency) {
        const bool isComplete = !currency.DataKey.empty() && currency.PeristenceTarget;
        if (!isComplete)
            incomplete += " \"" + currency.DataKey + "\"";
        return !isComplete;
    });
    if (!incomplete.empty())
        throw std::invalid_argument("A saved currency needs its key and its asset:" + incomplete);
}

void PersistenceInstaller::RegisterServices(IVardunGameContext& context)
{
    // The store itself comes first: only the records of the manager see the overrides.
    FirebaseService& store = FirebaseBoothstrap::Instance()->FirebasePersistentService();
    context.DependencyManager().Register(&store);
    if (UseOverrides)
    {
        m_Overrides = std::make_unique<OverridablePersistenceService>(store, m_DataOverride);
        context.DependencyManager().Register(m_Overrides.get());
        m_PersistenceManager = std::make_unique<Orlamet::PersistenceManager>(*m_Overrides);
    }
    else
    {
        m_CloudStore = &store;
        m_PersistenceManager = std::make_unique<Orlamet::PersistenceManager>(store);
    }
    context.DependencyManager().Register(m_PersistenceManager.get());

    // The shared pointer keeps the store alive for the condition below, which turns false when the
    // store closes or DeInitialize clears m_HasStarted.
    m_Store = store.shared_from_this();
    m_SavePoint =
        std::make_unique<SavePoint>(*m_PersistenceManager, [this] { return m_HasStarted && m_Store->Initialized(); });
    context.DependencyManager().Register(m_SavePoint.get());
    context.DependencyManager().Register(&m_Deliveries);
}

void PersistenceInstaller::Initialize(IVardunGameContext& context)
{
    m_Context = &context;
    for (PersistentCurrencySetup& currency : m_PersistentCurrencies)
    {
        currency.Initialize(context);
        currency.Load();
    }
    RefreshInterval();
    context.ServiceLocator().Get(m_ScreenChange);
    if (m_ScreenChange)
        m_ScreenChange->OnScreenChange.Add(this, &PersistenceInstaller::ScreenChange);
}

void PersistenceInstaller::OnStart()
{
    m_HasStarted = true;
    m_SavePoint->SaveSoon();
    Engine::RunOn(*this, EndStart());
}

/// The installers after this one load their records, too; and the first save point looks into those that nobody loads.
Engine::Task<> PersistenceInstaller::EndStart()
{
    co_await Engine::NextFrame();
    m_SavePoint->SaveNow();
    // Damage reported during the save above closes the store, and such a state must not become the
    // good copy.
    if (m_CloudStore && m_CloudStore->Initialized())
        m_CloudStore->OnCleanStart();
}

void PersistenceInstaller::DeInitialize()
{
    m_HasStarted = false;
    for (PersistentCurrencySetup& currency : m_PersistentCurrencies)
        currency.DeInitialize();
    if (m_ScreenChange)
        m_ScreenChange->OnScreenChange.Remove(this, &PersistenceInstaller::ScreenChange);
}

void PersistenceInstaller::RefreshInterval()
{
    // With the default of 5 seconds, a save at game time 12 sets this to 17; ScreenChange compares
    // with >, so a change at exactly 17 still does nothing.
    m_NextUpdate = Engine::Time::Game() + SaveInterval.Value().TotalSeconds();
}

void PersistenceInstaller::ScreenChange()
{
    if (GameRunning() && Engine::Time::Game() > m_NextUpdate)
        Engine::RunOn(*this, SaveAllAsync()); // it must not outlive the services
}

Engine::Task<> PersistenceInstaller::SaveAllAsync()
{
    Orlamet::LogOf<PersistenceInstaller>().Debug("Saving persistence objects async");
    // Moved on before the first wait, so that another change of screens within the interval does
    // not start a second save.
    RefreshInterval();
    co_await Engine::NextFrame();
    co_await m_PersistenceManager->SaveAllAsync();
    // Unforced, so the store may decline: it uploads at most once a minute, while saves to the
    // device can come every few seconds.
    if (m_CloudStore)
        co_await m_CloudStore->WriteToServerAsync(false);
}

void PersistenceInstaller::SaveManager()
{
    Orlamet::LogOf<PersistenceInstaller>().Debug("Saving persistence objects");
    RefreshInterval();
    m_PersistenceManager->SaveAll();
    if (m_CloudStore)
        m_CloudStore->WriteAllData();
}

void PersistenceInstaller::ApplicationPaused(bool paused)
{
    if (paused && GameRunning())
        SaveManager();
}

void PersistenceInstaller::ApplicationQuit()
{
    if (GameRunning())
        m_SavePoint->SaveNow(); // the store's last upload raises the counter
}

}
