#pragma once

#include "Engine/Numbers/OrderedMap.h"
#include "Packages/Persistence/PersistentObjectBase.h"
#include "Packages/Services/Lifecycle.h"
#include "Packages/Timers/BasicManagedTimer.h"
#include "Packages/Timers/ITimeService.h"
#include "Packages/Timers/TimeComponentsCollection.h"

namespace Orlamet
{

/// Refreshes the running timers every tenth of a second of game time: first all updates, then all ends, then all
/// cancellations. Listeners may call back into it.
class TimersManager : public ITimersManager,
                      public PersistentObjectBase<TimeComponentsCollection>,
                      public IInitializable<IGameContext>,
                      public IPrioritizedStarteable,
                      public IUpdateable
{
public:
    /// What is not given is taken from the context.
    TimersManager(ITimeService* timeService, IPersistenceManager* persistenceManager, std::string persistenceKey)
        : m_TimeService(timeService), m_GivenManager(persistenceManager), m_Key(std::move(persistenceKey))
    {
    }

    bool IsRunning(const ITimer& timer) const override;
    std::shared_ptr<ITimer> GetTimer(std::string_view timerId) const override;
    std::shared_ptr<ITimer> GetOrCreateTimer(std::string_view identification, Engine::TimeSpan interval) override;
    std::shared_ptr<ITimer> CreateTimer(std::string_view timerId, Engine::TimeSpan interval) override;
    void AddCustomTimer(std::shared_ptr<BasicManagedTimer> timer, Engine::TimeSpan interval) override;
    bool LoadCustomTimer(std::shared_ptr<BasicManagedTimer> timer) override;
    void StartTimer(const ITimer& timer) override;
    void PauseTimer(const ITimer& timer) override;
    bool ResumeTimer(const ITimer& timer) override;
    void CancelTimer(const ITimer& timer) override;

    void Initialize(IGameContext& context) override;
    void DeInitialize() override { Save(); }
    int Priority() const override { return 10; }
    void OnStart() override { Load(); }
    void OnUpdate() override;

    std::string Key() const override { return m_Key; }
    void Load() override;
    void OnLoadSuccessful(TimeComponentsCollection collection) override;
    void OnLoadUnSuccessful() override { m_Initialised = true; }
    /// Without the timers that ended more than 30 days ago, and that nobody has started.
    std::optional<TimeComponentsCollection> OnSave() override;

private:
    struct Entry
    {
        std::shared_ptr<BasicManagedTimer> Timer;
        bool IsRunning = false;
    };

    Entry* Find(const ITimer& timer);
    void RequireInitialised(const char* attempt) const;
    void AddTimer(std::shared_ptr<BasicManagedTimer> timer, Engine::TimeSpan interval);
    std::shared_ptr<BasicManagedTimer> RemoveTimer(std::int32_t id);
    void UpdateTimer(BasicManagedTimer& timer, Engine::DateTime now);
    void Refresh();

    ITimeService* m_TimeService;
    IPersistenceManager* m_GivenManager;
    std::string m_Key;
    Engine::OrderedMap<std::int32_t, Entry> m_ActiveTimers;
    std::vector<std::shared_ptr<BasicManagedTimer>> m_RunningTimers; // in the order of their start
    std::vector<std::int32_t> m_ExpiredTimers;
    std::vector<std::int32_t> m_CanceledTimers;
    std::ptrdiff_t m_Expired = 0; // how many of the expired ones the last refresh has handled
    float m_NextUpdate = 0.1f;
    bool m_Initialised = false;
    bool m_HasRefreshed = false; // all owners have started theirs by then
};

}
