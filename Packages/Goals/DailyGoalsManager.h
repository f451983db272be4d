#pragma once

#include <cmath>

#include "Engine/Time/Time.h"
#include "Packages/Goals/GoalSetManager.h"

namespace Orlamet
{

/// Keeps all its goals active, and begins them anew every day at the same time, claimed or not.
template <class T>
class DailyGoalsManager : public GoalSetManager<T, DailyGoalsData>
{
public:
    SerializableDateTime ResetTime; // only its time of day counts
    std::vector<const T*> DailyGoals;

    void OnStart() override
    {
        this->Load();
        this->GetTimer().Start();
        for (const auto& goal : this->activeGoals)
            this->Watch(*goal);
    }

    /// The goals are looked at once a second.
    void OnUpdate() override
    {
        if (Engine::Time::Game() < nextUpdate)
            return;
        nextUpdate = static_cast<int>(Engine::Time::Game()) + 1;
        this->UpdateGoals();
    }

    /// Until the next reset, by the device's clock.
    Engine::TimeSpan GetReamining() const
    {
        const Engine::TimeSpan today = ResetTime.Value().TimeOfDay() - Engine::DateTime::Now().TimeOfDay();
        return today > Engine::TimeSpan() ? today : today + Engine::TimeSpan::FromDays(1);
    }

    void OnLoadSuccessful(DailyGoalsData record) override
    {
        std::vector<GoalDynamicValue> saved;
        std::ranges::transform(record.Data, std::back_inserter(saved), &GoalData::Progress);
        this->activeGoals = ResumeGoals(DailyGoals, saved);
    }
    void OnLoadUnSuccessful() override { this->activeGoals = ResumeGoals(DailyGoals); }
    std::optional<DailyGoalsData> OnSave() override { return DailyGoalsData{GoalDataOf(this->activeGoals)}; }

private:
    std::shared_ptr<ITimer> CreateTimer(ITimersManager& timers) override
    {
        return timers.CreateTimer("DailyRewardTimer", GetReamining());
    }

    void TimerExpired(ITimer& timer, Engine::TimeSpan) override
    {
        this->Reset();
        timer.Restart(GetReamining());
    }

    int nextUpdate = 1; // a second of game time

    BOOST_DESCRIBE_CLASS(DailyGoalsManager, (Engine::Component), (ResetTime, DailyGoals), (), ())
};

}
