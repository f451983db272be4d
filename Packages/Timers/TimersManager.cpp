/*
 * Counts named timers down to their end dates and carries them from one session to the next
 * through a saved record. A timer lives in m_ActiveTimers under the hash of its name; once started
 * it also stands in m_RunningTimers. StartTimer and Refresh both pass through UpdateTimer, which
 * queues ends by id, and Refresh then works off ends and cancellations. Listeners may change the
 * lists meanwhile, so these are walked by index and removed timers leave null slots.
 */
#include "Packages/Timers/TimersManager.h"

#include "Engine/Text/Unicode.h"
#include "Engine/Types/Describe.h"

namespace Orlamet
{

ENGINE_TYPE(TimeComponentData);
ENGINE_TYPE(TimeComponentsCollection);

using Engine::DateTime;
using Engine::TimeSpan;

namespace
{

constexpr float UpdatePeriod = 0.1f;
constexpr double DaysKept = 30.0;

bool Holds(const std::vector<std::int32_t>& ids, std::int32_t id)
{
    return std::ranges::find(ids, id) != ids.end();
}

/// Stays within the calendar: the dates may come from a damaged record.
DateTime Later(DateTime date, TimeSpan span)
{
    return DateTime(std::clamp<std::int64_t>(date.Ticks() + span.Ticks(), 0, DateTime::LastTick));
}

/// When the clock was set back, no timer has more time left than its whole length.
void FollowClockBack(BasicManagedTimer& timer, DateTime now)
{
    // A paused timer keeps its dates; ResumeTimer calls this again after moving them.
    if (timer.Paused || timer.StartedTime <= now)
        return;
    // A timer from 12:00 to 13:00, with the clock now at 11:00, becomes one from 11:00 to 12:00.
    timer.ExpireIn = now + std::max(timer.ExpireIn - timer.StartedTime, TimeSpan());
    timer.StartedTime = now;
}

}

void TimersManager::Initialize(IGameContext& context)
{
    if (!m_TimeService)
        context.ServiceLocator().Get(m_TimeService);
    Guard::ThrowIfNull(m_TimeService);
    if (m_GivenManager)
        RegisterToManager(*m_GivenManager);
    else
        RegisterToManagerOf(context);
}

void TimersManager::Load()
{
    if (!Manager().IsLoaded(*this))
        Manager().Load(*this);
}

void TimersManager::OnLoadSuccessful(TimeComponentsCollection collection)
{
    for (const TimeComponentData& data : collection.TimeComponents)
    {
        // The lookup creates a missing entry. It is not running until its owner calls StartTimer.
        std::shared_ptr<BasicManagedTimer>& timer = m_ActiveTimers[Engine::StableHash(data.Id)].Timer;
        if (!timer) // else the record is loaded once more, and the timer has its owner
            timer = std::make_shared<BasicManagedTimer>(data.Id, *this);
        timer->ExpireIn = data.ExpireIn;
        timer->StartedTime = data.StartedTime;
        timer->LastRefreshed = data.LastRefreshed;
        timer->PauseTime = data.PausedTime;
        timer->Paused = data.Paused;
        FollowClockBack(*timer, m_TimeService->Now());
    }
    m_Initialised = true;
}

std::optional<TimeComponentsCollection> TimersManager::OnSave()
{
    if (!m_Initialised) // an empty record would wipe all timers
        return {};
    TimeComponentsCollection collection;
    const DateTime now = m_TimeService->Now();
    for (const auto& [id, entry] : m_ActiveTimers)
    {
        const BasicManagedTimer& timer = *entry.Timer;
        const bool mayHaveOwner = entry.IsRunning || !m_HasRefreshed; // who will still hear of its end
        // An end still to come gives a negative number of days and is kept. A timer that ended 31
        // days ago and was not started is dropped, but only after the first refresh.
        if (mayHaveOwner || (now - timer.ExpireIn).TotalDays() <= DaysKept)
            collection.TimeComponents.push_back({timer.Identification(), id, timer.ExpireIn, timer.LastRefreshed,
                                                 timer.StartedTime, timer.PauseTime, timer.Paused});
    }
    return collection;
}

void TimersManager::RequireInitialised(const char* attempt) const
{
    if (!m_Initialised)
        throw std::logic_error("Trying to " + std::string(attempt) + " timer before manger was initialised");
}

TimersManager::Entry* TimersManager::Find(const ITimer& timer)
{
    // Goes by id, so another timer object with the same name finds this entry too.
    const auto found = m_ActiveTimers.find(timer.Id());
    return found == m_ActiveTimers.end() ? nullptr : &found->second;
}

bool TimersManager::IsRunning(const ITimer& timer) const
{
    const auto found = m_ActiveTimers.find(timer.Id());
    return found != m_ActiveTimers.end() && found->second.IsRunning;
}

std::shared_ptr<ITimer> TimersManager::GetTimer(std::string_view timerId) const
{
    RequireInitialised("load");
    const auto found = m_ActiveTimers.find(Engine::StableHash(timerId));
    return found == m_ActiveTimers.end() ? nullptr : found->second.Timer;
}

std::shared_ptr<ITimer> TimersManager::GetOrCreateTimer(std::string_view identification, TimeSpan interval)
{
    if (std::shared_ptr<ITimer> present = GetTimer(identification))
        return present;
    const auto timer = std::make_shared<BasicManagedTimer>(identification, *this);
    AddTimer(timer, interval);
    return timer;
}

std::shared_ptr<ITimer> TimersManager::CreateTimer(std::string_view timerId, TimeSpan interval)
{
    RequireInitialised("add");
    return GetOrCreateTimer(timerId, interval);
}

void TimersManager::AddCustomTimer(std::shared_ptr<BasicManagedTimer> timer, TimeSpan interval)
{
    RequireInitialised("add");
    AddTimer(std::move(timer), interval);
}

/// Whatever was about to happen to a timer of that name is off. One whose end is being told now has had it, and ends
/// again at the next refresh at the earliest.
void TimersManager::AddTimer(std::shared_ptr<BasicManagedTimer> timer, TimeSpan interval)
{
    const std::int32_t id = timer->Id();
    const DateTime now = m_TimeService->Now();
    const DateTime end = now + interval;
    std::erase(m_CanceledTimers, id);
    // Ids before m_Expired have been handled and must stay, or the index would be off. With {5, 7,
    // 9} and m_Expired at 1, adding 9 leaves {5, 7}, while adding 5 changes nothing.
    m_ExpiredTimers.erase(std::remove(m_ExpiredTimers.begin() + m_Expired, m_ExpiredTimers.end(), id),
                          m_ExpiredTimers.end());
    RemoveTimer(id);
    timer->StartedTime = now;
    timer->ExpireIn = end;
    m_ActiveTimers[id].Timer = std::move(timer);
}

bool TimersManager::LoadCustomTimer(std::shared_ptr<BasicManagedTimer> timer)
{
    Entry* entry = Find(*timer);
    if (!entry)
        return false;
    timer->StartedTime = entry->Timer->StartedTime;
    timer->ExpireIn = entry->Timer->ExpireIn;
    timer->Paused = entry->Timer->Paused;
    timer->PauseTime = entry->Timer->PauseTime;
    // Swapping in place keeps a running timer running and in its order; for one that isn't
    // running, nothing is found.
    std::ranges::replace(m_RunningTimers, entry->Timer, timer);
    entry->Timer = std::move(timer);
    return true;
}

void TimersManager::StartTimer(const ITimer& timer)
{
    Entry* entry = Find(timer);
    if (!entry)
        throw std::logic_error("Trying to start non existing timer");
    // A timer that runs already must not enter the list twice; starting it again merely updates
    // it.
    if (!std::exchange(entry->IsRunning, true))
        m_RunningTimers.push_back(entry->Timer);
    const auto started = entry->Timer; // a listener may remove it
    // If its time is already over, this only queues the end; OnExpired follows at the next
    // refresh, not inside this call.
    UpdateTimer(*started, m_TimeService->Now());
}

void TimersManager::PauseTimer(const ITimer& timer)
{
    if (Entry* entry = Find(timer))
    {
        entry->Timer->Paused = true;
        entry->Timer->PauseTime = m_TimeService->Now();
        entry->Timer->OnPause();
    }
}

bool TimersManager::ResumeTimer(const ITimer& timer)
{
    Entry* entry = Find(timer);
    if (!entry || !entry->Timer->Paused)
        return false;
    BasicManagedTimer& paused = *entry->Timer;
    const DateTime now = m_TimeService->Now();
    const TimeSpan pause = now - paused.PauseTime;
    // Both dates move by the pause, so the length stays the same: paused at 10:00 and resumed at
    // 10:20, an end at 10:30 becomes 10:50.
    paused.ExpireIn = Later(paused.ExpireIn, pause);
    paused.StartedTime = Later(paused.StartedTime, pause);
    paused.Paused = false;
    FollowClockBack(paused, now);
    paused.OnResume();
    return true;
}

void TimersManager::CancelTimer(const ITimer& timer)
{
    // Only notes the id, once; the timer stays active until Refresh removes it.
    if (Find(timer) && !Holds(m_CanceledTimers, timer.Id()))
        m_CanceledTimers.push_back(timer.Id());
}

/// None when there is none.
std::shared_ptr<BasicManagedTimer> TimersManager::RemoveTimer(std::int32_t id)
{
    const auto found = m_ActiveTimers.find(id);
    if (found == m_ActiveTimers.end())
        return nullptr;
    std::shared_ptr<BasicManagedTimer> timer = std::move(found->second.Timer);
    // The search result is used unchecked, which relies on IsRunning being true only while the
    // timer is in the list. Erasing the slot here would shift the timers that Refresh has yet to
    // visit.
    if (found->second.IsRunning)
        *std::ranges::find(m_RunningTimers, timer) = nullptr; // the list may be walked just now
    m_ActiveTimers.erase(found);
    return timer;
}

void TimersManager::UpdateTimer(BasicManagedTimer& timer, DateTime now)
{
    timer.LastRefreshed = now;
    if (timer.Paused)
        return;
    FollowClockBack(timer, now);
    const TimeSpan remaining = timer.ExpireIn - now;
    // An end that StartTimer has queued must not be queued again by the refresh that follows.
    if (remaining <= TimeSpan() && !Holds(m_ExpiredTimers, timer.Id()))
    {
        // Queued before the listeners are told: if one restarts the timer, AddTimer can take the
        // id out again. In the other order the new run would end at once.
        m_ExpiredTimers.push_back(timer.Id());
        timer.UpdateRemainingTime(TimeSpan());
    }
    else
        timer.UpdateRemainingTime(remaining);
}

void TimersManager::OnUpdate()
{
    if (!m_Initialised)
        return;
    // Developers can take back a shift of the clock; nobody should have to wait for as long.
    const float time = m_TimeService->Time();
    // Waits for the next period unless time has jumped back by more than that: with the next
    // update at 50.0, a time of 49.95 waits, but 20.0 refreshes at once.
    if (time < m_NextUpdate && time >= m_NextUpdate - 2.0f * UpdatePeriod)
        return;
    m_NextUpdate = time + UpdatePeriod;
    Refresh();
}

void TimersManager::Refresh()
{
    m_HasRefreshed = true;
    const DateTime now = m_TimeService->Now();
    std::erase(m_RunningTimers, nullptr);
    // Drops what the last refresh has handled; ends queued by StartTimer since then remain for
    // this one.
    m_ExpiredTimers.erase(m_ExpiredTimers.begin(), m_ExpiredTimers.begin() + std::exchange(m_Expired, 0));
    // Listeners may start timers and so grow the list, which would invalidate iterators. The
    // copied pointer keeps a timer alive if its listener removes it.
    for (std::size_t i = 0; i < m_RunningTimers.size(); i++)
        if (const auto timer = m_RunningTimers[i])
            UpdateTimer(*timer, now);

    // The index moves on and the timer leaves the manager before its event, so a listener can
    // restart it under the same name without the new run being removed.
    while (m_Expired < std::ssize(m_ExpiredTimers))
        if (const auto timer = RemoveTimer(m_ExpiredTimers[static_cast<std::size_t>(m_Expired++)]))
            timer->OnExpired(now - timer->ExpireIn);

    // A timer that ended above is no longer found and gets no cancel event. Cancellations that
    // listeners add are handled in this same loop.
    while (!m_CanceledTimers.empty())
    {
        const std::int32_t id = m_CanceledTimers.front();
        m_CanceledTimers.erase(m_CanceledTimers.begin());
        if (const auto timer = RemoveTimer(id))
            timer->OnCancel();
    }
}

}
