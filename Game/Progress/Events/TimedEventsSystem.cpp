/*
 * Runs the timed events: it starts them by their schedules, ends them, and saves and restores
 * them. An event is either active, as a live object, or resting, as a bare record that can be
 * taken up again if the same occurrence returns. OnUpdate drives the active ones and looks at the
 * schedules at intervals; each look first sets aside events from the future, then finishes those
 * that are over, and then starts at most one. Changes are saved before listeners hear of them.
 */
#include "Game/Progress/Events/TimedEventsSystem.h"

#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Progress/Events/Screens/TimedEventPopup.h"
#include "Game/Progress/Events/TimedEventSetting.h"
#include "Game/Progress/Events/TimedGameEvent.h"
#include "Packages/Screens/IScreenHolder.h"
#include "Packages/Services/Require.h"
#include "Packages/Utilities/Collections/Searches.h"

namespace Vardun
{

void TimedEventsSystem::Initialize(IVardunGameContext& context)
{
    m_Context = &context;
    Orlamet::Require(context.ServiceLocator(), m_TimeService, m_ScreenHolderLocator);
    // One condition for each setting, in the same order: EventsToSchedule uses one index for both
    // lists, so neither may be reordered or shortened alone.
    for (const TimedEventSetting* setting : m_Settings.Events)
        m_Conditions.emplace_back(setting->Condition.GetInstance()).SetContexts(context.GeneralLocator());
    // Comes last, as loading needs what is set above: AddEvent uses the context, and IsStillToCome
    // the clock.
    RegisterToManagerOf(context);
}

const TimedEventSetting* TimedEventsSystem::GetSettings(int id) const
{
    return m_Settings.Get(id);
}

std::shared_ptr<ITimedEvent> TimedEventsSystem::Running(int eventId) const
{
    const auto found = std::ranges::find(m_ActiveEvents, eventId, &ITimedEvent::Id);
    return found == m_ActiveEvents.end() ? nullptr : *found;
}

/// Not one that is being played: its end pays for the battle, too.
std::shared_ptr<ITimedEvent> TimedEventsSystem::FirstFinished() const
{
    const auto found = std::ranges::find_if(m_ActiveEvents, [](const std::shared_ptr<ITimedEvent>& event) {
        const auto* gameEvent = dynamic_cast<const TimedGameEvent*>(event.get());
        return event->Finished() && !(gameEvent && gameEvent->IsBeingPlayed());
    });
    return found == m_ActiveEvents.end() ? nullptr : *found;
}

/// Those that do not run, and whose condition holds.
auto TimedEventsSystem::EventsToSchedule() const
{
    const auto mayBegin = [this](std::size_t i) {
        return m_Conditions[i].IsTrue() && !Running(m_Settings.Events[i]->Id());
    };
    // The view is lazy and tests each event only when the loop gets to it, against the active list
    // as it is then. A loop over it should therefore not go on after starting an event.
    return std::views::iota(std::size_t(0), m_Conditions.size()) | std::views::filter(mayBegin) |
           std::views::transform([this](std::size_t i) { return m_Settings.Events[i]; });
}

// Beginning and ending.

void TimedEventsSystem::OnUpdate()
{
    for (const std::shared_ptr<ITimedEvent>& event : m_ActiveEvents)
        event->OnUpdate();

    if (m_TimeService->Time() - m_LastRefreshed >= m_Settings.UpdateInterval.Value().TotalSeconds())
    {
        // Noted before the work, so that a look that throws is repeated only after a full interval
        // and not at the next update.
        m_LastRefreshed = m_TimeService->Time();
        DoUpdate();
    }
}

void TimedEventsSystem::DoUpdate()
{
    // Setting aside and finishing come first, as both free places that the check below counts. The
    // loop ends because FinishEvent removes the event it is given.
    SetAsideThoseToCome();
    // Who hears of an end may end others: the list is searched anew.
    while (std::shared_ptr<ITimedEvent> event = FirstFinished())
        FinishEvent(std::move(event));

    if (std::ssize(m_ActiveEvents) >= m_Settings.ConsucutiveEventsRunning)
        return;
    const Engine::DateTime now = m_TimeService->Now();
    // Returns after the first start. With room for two events and none active, the second begins
    // one interval later, and the order of the settings decides which goes first.
    for (const TimedEventSetting* setting : EventsToSchedule())
        if (const ScheduleAnswer answer = setting->Schedule->ShouldRun(*setting, now); answer.Run)
            return StartTimedEvent(*setting, answer.ScheduledIn);
}

/// One that a clock that was ahead has let begin. Clocks that are set right by minutes end nothing.
bool TimedEventsSystem::IsStillToCome(Engine::DateTime start) const
{
    // With a start at 12:00, a clock showing 11:10 leaves the event alone, while one showing 10:50
    // has it set aside.
    return start > m_TimeService->Now().AddHours(1);
}

void TimedEventsSystem::SetAsideThoseToCome()
{
    const auto isSetAside = [this](const std::shared_ptr<ITimedEvent>& event) {
        auto* gameEvent = dynamic_cast<TimedGameEvent*>(event.get());
        if (!gameEvent || gameEvent->IsBeingPlayed() || !IsStillToCome(event->ScheduledIn()))
            return false;
        // The record lets StartTimedEvent carry on when the time comes. This is no end, so
        // OnEventFinished is not raised.
        Rest(gameEvent->GetData());
        gameEvent->SetAside();
        return true;
    };
    if (std::erase_if(m_ActiveEvents, isSetAside) > 0)
        Save();
}

/// One whose game fails to start is not added.
ITimedEvent& TimedEventsSystem::AddEvent(const TimedEventSetting& setting, const TimedEventData& data)
{
    const auto event = std::make_shared<TimedGameEvent>(data, setting, *m_Context);
    // Added before it starts, so that Running already finds it while its game is being set up. The
    // handler below takes it out again if that fails, and passes the error on.
    m_ActiveEvents.push_back(event);
    try
    {
        event->StartEvent(data.ScheduledIn);
    }
    catch (const std::exception&)
    {
        std::erase(m_ActiveEvents, event);
        throw;
    }
    event->SetProgress(data.Progress);
    return *event;
}

void TimedEventsSystem::StartTimedEvent(const TimedEventSetting& setting, Engine::DateTime scheduledIn)
{
    // Both id and start must match: the same event in another year or week is a new occurrence and
    // begins from nothing.
    const auto resting = std::ranges::find_if(m_Resting, [&](const TimedEventData& data) {
        return data.Id == setting.Id() && data.ScheduledIn == scheduledIn;
    });
    TimedEventData data{.Id = setting.Id(), .ScheduledIn = scheduledIn, .IsUnseen = true};
    if (resting != m_Resting.end())
    {
        data = *resting;
        // The saved progress, game record and unseen flag are kept, and only the mark of its end
        // is removed.
        data.IsOver = false;
        m_Resting.erase(resting);
    }
    ITimedEvent& event = AddEvent(setting, data);
    Save();
    OnEventStart(event);
}

void TimedEventsSystem::FinishEvent(std::shared_ptr<ITimedEvent> event)
{
    // Guards against ending an event twice, which would pay twice. The pointer is taken by value,
    // so the event lives on through the calls below although the list has let go of it.
    if (std::erase(m_ActiveEvents, event) == 0)
        return;
    event->EventFinished();
    if (auto* gameEvent = dynamic_cast<TimedGameEvent*>(event.get()))
    {
        // Read after EventFinished, so the record holds the state the end has left. IsOver then
        // keeps a later load from making the event active again.
        TimedEventData data = gameEvent->GetData();
        data.IsOver = true;
        Rest(std::move(data));
    }
    Save();
    OnEventFinished(*event);
}

/// One that is still to come, and in which the player has done nothing, is better measured by his army when its time
/// comes.
void TimedEventsSystem::Rest(TimedEventData data)
{
    // An event the player has seen is kept even when it lies ahead, so a wrong clock costs no
    // progress.
    if (!data.IsUnseen || !IsStillToCome(data.ScheduledIn))
        Orlamet::KeepLastTwo(m_Resting, std::move(data), &TimedEventData::Id);
}

// For the player.

TimedEventCalendar TimedEventsSystem::GetCalendar() const
{
    if (m_ActiveEvents.empty())
        return {};

    TimedEventCalendar calendar{.Active = m_ActiveEvents.front()};
    const Engine::DateTime now = m_TimeService->Now();
    Engine::DateTime latest;
    Engine::DateTime soonest(Engine::DateTime::LastTick);
    for (const TimedEventSetting* setting : EventsToSchedule())
    {
        const Engine::DateTime last = setting->Schedule->GetLastTimeScheduled(*setting, now);
        // The start and its event change together. As the comparison is strict, the earlier
        // setting in the list wins a tie.
        if (latest < last && last <= now)
            std::tie(calendar.Previous, latest) = std::pair(setting, last);

        const Engine::DateTime next = setting->Schedule->GetClosestScheduleTime(*setting, now);
        // A schedule may answer with a start already past: a yearly window from 1 March still
        // gives this year's 1 March in June. Such an answer is passed over.
        if (now <= next && next < soonest)
            std::tie(calendar.Next, soonest) = std::pair(setting, next);
    }
    return calendar;
}

void TimedEventsSystem::EnterEvent(int eventId)
{
    if (std::shared_ptr<ITimedEvent> event = Running(eventId))
        Visit(std::move(event)).Forget();
}

Engine::Task<> TimedEventsSystem::Visit(std::shared_ptr<ITimedEvent> event)
{
    // The coroutine holds its own shared pointer, so the event outlives its removal from the
    // active list while the popup is open, and OnEventExit can still be given it.
    if (auto* gameEvent = dynamic_cast<TimedGameEvent*>(event.get()))
        gameEvent->SetSeen();
    OnEventEnter(*event);
    const auto popup =
        co_await m_ScreenHolderLocator->GetScreenHolder()->Show(TimedEventPopup::ID, event).WaitForShow();
    co_await popup->WaitForExit();
    OnEventExit(*event);
}

// Saving.

std::string TimedEventsSystem::Key() const
{
    return m_Settings.DatKey;
}

void TimedEventsSystem::OnLoadSuccessful(TimedEventsData saved)
{
    // Cleared first, so that a second load replaces the events and does not add to them.
    m_ActiveEvents.clear();
    m_Resting.clear();
    for (const TimedEventData& data : saved.Events)
    {
        // Records without a setting are dropped and will be missing from the next save. If two
        // records that could both go on share an id, the first becomes active and the second
        // rests. Restored events raise no OnEventStart, and one whose time ran out meanwhile is
        // ended by the next look at the schedules.
        const TimedEventSetting* setting = GetSettings(data.Id);
        if (!setting)
            Orlamet::LogOf<TimedEventsSystem>().Warn("The saved event ", data.Id, " cannot go on");
        else if (data.IsOver || IsStillToCome(data.ScheduledIn) || Running(data.Id))
            Rest(data);
        else
            AddEvent(*setting, data);
    }
}

std::optional<TimedEventsData> TimedEventsSystem::OnSave()
{
    TimedEventsData record{m_Resting}; // first: a start that lets all of them rest forgets the first ones
    for (const std::shared_ptr<ITimedEvent>& event : m_ActiveEvents)
        if (auto* gameEvent = dynamic_cast<TimedGameEvent*>(event.get()))
            record.Events.push_back(gameEvent->GetData());
    return record;
}

}
