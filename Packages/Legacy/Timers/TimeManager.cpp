/*
 * Holds the one reachable time manager and copies its timer lists into a view. The constructor
 * registers the manager, and TimerManagerView fetches it through Instance, so a manager must exist
 * before the view's first frame. After that, each SignalRefresh replaces the view's three lists.
 */
#include "Packages/Legacy/Timers/TimeManager.h"

#include "Engine/Types/Describe.h"

namespace Orlamet
{

TimeManager::TimeManager(TimeManagerVO timers) : m_TimeManagerVO(std::move(timers))
{
    // The manager made last takes over as the instance.
    m_Instance = this;
}

TimeManager::~TimeManager()
{
    // An older manager that dies after a newer one registered must not unregister it.
    if (m_Instance == this)
        m_Instance = nullptr;
}

TimeManager& TimeManager::Instance()
{
    if (!m_Instance)
        throw std::logic_error("time manager is not initialised");
    return *m_Instance;
}

std::vector<TimerInfoVO> TimeManager::ValuesOf(const TimeManagerVO::Timers& timers)
{
    std::vector<TimerInfoVO> values;
    for (const auto& [id, timer] : timers)
        values.push_back(timer);
    return values;
}

void TimerManagerView::FirstFrame()
{
    TimeManager::Instance().SignalRefresh.Add(this, &TimerManagerView::RefreshView);
    // The signal brings only later changes, so the lists are filled once here.
    RefreshView();
}

void TimerManagerView::RefreshView()
{
    const TimeManager& manager = TimeManager::Instance();
    ExpiredItems = manager.GetExpiredIds();
    RunningItems = manager.GetRunningIds();
    FirstTimeExpiredRequest = manager.GetViewFirstTimeExpiredRequest();
}

}

ENGINE_TYPE(Orlamet::TimerManagerView);
