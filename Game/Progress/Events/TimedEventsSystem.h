#pragma once

#include "Game/Core/Conditions/ConditionCollection.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Progress/Events/ITimedEventsSystem.h"
#include "Game/Progress/Events/TimedEventData.h"
#include "Packages/Persistence/PersistentObjectBase.h"

namespace Orlamet
{
class ITimeService;
}

namespace Vardun
{

class DefaultTimedEventsSettingsCollection;
class IScreenHolderLocator;

/// Looks at conditions and schedules only now and then; in between it lets the running games follow the clock.
class TimedEventsSystem final : public ITimedEventsSystem,
                                public IInitializableContext,
                                public Orlamet::IStarteable,
                                public Orlamet::IUpdateable,
                                public Orlamet::PersistentObjectBase<TimedEventsData>
{
public:
    explicit TimedEventsSystem(const DefaultTimedEventsSettingsCollection& settings) : m_Settings(settings) {}

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}
    void OnStart() override { Load(); }
    void OnUpdate() override;
    /// Ends all events whose time is up, and begins at most one.
    void DoUpdate();

    const std::vector<std::shared_ptr<ITimedEvent>>& ActiveEvents() const override { return m_ActiveEvents; }
    const TimedEventSetting* GetSettings(int id) const override;
    TimedEventCalendar GetCalendar() const override;
    void EnterEvent(int eventId) override;
    void FinishEvent(std::shared_ptr<ITimedEvent> event) override;

    std::string Key() const override;
    void OnLoadSuccessful(TimedEventsData saved) override;
    void OnLoadUnSuccessful() override { OnLoadSuccessful({}); }
    std::optional<TimedEventsData> OnSave() override;

private:
    /// None when it does not run.
    std::shared_ptr<ITimedEvent> Running(int eventId) const;
    std::shared_ptr<ITimedEvent> FirstFinished() const;
    auto EventsToSchedule() const;
    ITimedEvent& AddEvent(const TimedEventSetting& setting, const TimedEventData& data);
    bool IsStillToCome(Engine::DateTime start) const;
    void SetAsideThoseToCome();
    void StartTimedEvent(const TimedEventSetting& setting, Engine::DateTime scheduledIn);
    void Rest(TimedEventData data);
    Engine::Task<> Visit(std::shared_ptr<ITimedEvent> event);

    const DefaultTimedEventsSettingsCollection& m_Settings;
    std::vector<ConditionCollection> m_Conditions; // in the order of the settings
    std::vector<std::shared_ptr<ITimedEvent>> m_ActiveEvents;
    std::vector<TimedEventData> m_Resting; // the last two of each: a wrong clock may have begun one

    IVardunGameContext* m_Context = nullptr;
    Orlamet::ITimeService* m_TimeService = nullptr;
    IScreenHolderLocator* m_ScreenHolderLocator = nullptr;
    float m_LastRefreshed = 0.0f;
};

}
