#pragma once

#include <algorithm>
#include <memory>

#include "Engine/Events/Event.h"
#include "Packages/Goals/Goal.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Orlamet
{

/// A goal with its progress: what every goal manager works on.
template <class T>
class GoalValue : public std::enable_shared_from_this<GoalValue<T>>
{
public:
    explicit GoalValue(const T& goal) : Goal(&goal), Value{.Id = goal.Id()} {}
    GoalValue(const T& goal, const GoalDynamicValue& value) : Goal(&goal), Value(value)
    {
        if (value.Id == goal.Id())
            return;
        LogOf<Orlamet::Goal>().Error("Goal and value not same Id ", goal.AssetName(), " setting to ", goal.Id());
        Value.Id = goal.Id();
    }

    const T* Goal;
    GoalDynamicValue Value;
    Engine::Event<GoalValue&> OnFinished;

    int Id() const { return Goal->Id(); }

    /// Asks the goal's condition.
    void Update()
    {
        const bool wasFinished = Value.IsFinished;
        Goal->UpdateGoal(Value);
        if (Value.IsFinished && !wasFinished)
            OnFinished(*this);
    }
    void Reset() { Goal->Reset(Value); }
};

template <class T>
using GoalValues = std::vector<std::shared_ptr<GoalValue<T>>>;

/// Among goals, or goals with their progress. An empty pointer when none has this id.
template <class Pointer>
Pointer FindGoal(const std::vector<Pointer>& goals, int id)
{
    const auto found = std::ranges::find_if(goals, [id](const Pointer& goal) { return goal && goal->Id() == id; });
    return found == goals.end() ? nullptr : *found;
}

/// The saved entries in their order, without those whose goal is gone.
template <class T>
GoalValues<T> RestoreGoals(const std::vector<const T*>& goals, const std::vector<GoalData>& saved)
{
    GoalValues<T> values;
    for (const GoalData& data : saved)
        if (const T* goal = FindGoal(goals, data.Id))
            values.push_back(std::make_shared<GoalValue<T>>(*goal, data.Progress()));
    return values;
}

/// All goals in their order, each with its saved progress or a fresh one.
template <class T>
GoalValues<T> ResumeGoals(const std::vector<const T*>& goals, const std::vector<GoalDynamicValue>& saved = {})
{
    GoalValues<T> values;
    for (const T* goal : goals)
    {
        if (!goal)
            continue;
        values.push_back(std::make_shared<GoalValue<T>>(*goal));
        if (const auto progress = std::ranges::find(saved, goal->Id(), &GoalDynamicValue::Id); progress != saved.end())
            values.back()->Value = *progress;
    }
    return values;
}

template <class T>
std::vector<GoalData> GoalDataOf(const GoalValues<T>& goals)
{
    std::vector<GoalData> data;
    for (const auto& goal : goals)
        data.push_back(GoalData::Of(goal->Value));
    return data;
}

}
