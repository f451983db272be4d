#pragma once

#include "Engine/Events/Event.h"
#include "Engine/Numbers/OrderedMap.h"
#include "Engine/Objects/Component.h"
#include "Packages/Persistence/SerializableTime.h"

namespace Orlamet
{

struct TimerInfoVO
{
    std::string Id;
    SerializableDateTime ExpirateDateTime;
    std::string ExpirateDateTimeString;
    float SecondsRemaining = 0.0f;
    float Duration = 0.0f;
    bool IsExpired = false;
};

/// Timers by their ids.
struct TimeManagerVO
{
    using Timers = Engine::OrderedMap<std::string, TimerInfoVO>;

    Timers ExpiredTimer;
    Timers RunningTimer;
    Timers FirstTimeExpiredRequestTimer;
};

/// Lists of timers to be looked at; it runs none of them. The one that lives is the instance.
class TimeManager
{
public:
    explicit TimeManager(TimeManagerVO timers);
    ~TimeManager();
    TimeManager(const TimeManager&) = delete;
    TimeManager& operator=(const TimeManager&) = delete;

    /// Throws std::logic_error when there is none.
    static TimeManager& Instance();

    std::vector<TimerInfoVO> GetExpiredIds() const { return ValuesOf(m_TimeManagerVO.ExpiredTimer); }
    std::vector<TimerInfoVO> GetRunningIds() const { return ValuesOf(m_TimeManagerVO.RunningTimer); }
    std::vector<TimerInfoVO> GetViewFirstTimeExpiredRequest() const
    {
        return ValuesOf(m_TimeManagerVO.FirstTimeExpiredRequestTimer);
    }

    Engine::Event<> SignalRefresh;

private:
    static std::vector<TimerInfoVO> ValuesOf(const TimeManagerVO::Timers& timers);

    static inline TimeManager* m_Instance = nullptr;
    TimeManagerVO m_TimeManagerVO;
};

/// Keeps copies of the time manager's lists.
class TimerManagerView : public Engine::Component
{
public:
    std::vector<TimerInfoVO> ExpiredItems;
    std::vector<TimerInfoVO> RunningItems;
    std::vector<TimerInfoVO> FirstTimeExpiredRequest;

    void RefreshView();
    void FirstFrame() override;

private:
    BOOST_DESCRIBE_CLASS(TimerManagerView, (Engine::Component), (), (), ())
};

}
