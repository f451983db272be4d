#pragma once

#include <vector>

#include "Packages/Persistence/SerializableTime.h"

namespace Orlamet
{

/// How far one goal has come.
struct GoalDynamicValue
{
    int Id = 0;
    bool _initialised = false; // the base value is taken
    int _baseValue = 0;        // what its condition said when it began
    int Value = 0;
    bool IsFinished = false;
    bool IsClaimed = false;

    bool IsClaimable() const { return IsFinished && !IsClaimed; }

    BOOST_DESCRIBE_CLASS(GoalDynamicValue, (), (Id, _initialised, _baseValue, Value, IsFinished, IsClaimed), (), ())
};

/// The same, as the goal managers save it.
struct GoalData
{
    int Id = 0;
    bool Initialised = false;
    bool Finished = false;
    int BaseValue = 0;
    int Value = 0;
    bool IsClaimed = false;

    static GoalData Of(const GoalDynamicValue& progress)
    {
        return {progress.Id,         progress._initialised, progress.IsFinished,
                progress._baseValue, progress.Value,        progress.IsClaimed};
    }
    GoalDynamicValue Progress() const { return {Id, Initialised, BaseValue, Value, Finished, IsClaimed}; }

    BOOST_DESCRIBE_CLASS(GoalData, (), (Id, Initialised, Finished, BaseValue, Value, IsClaimed), (), ())
};

/// The record of a goal chain, and of a multiple goal manager.
struct GoalSystem
{
    int ActiveGoalId = 0; // -1 when the chain has ended
    std::vector<GoalData> Data;

    BOOST_DESCRIBE_CLASS(GoalSystem, (), (ActiveGoalId, Data), (), ())
};

struct DailyGoalsData
{
    std::vector<GoalData> Data;

    BOOST_DESCRIBE_CLASS(DailyGoalsData, (), (Data), (), ())
};

enum class GoalCreationState
{
    None,
    NotCreated,
    Created
};
BOOST_DESCRIBE_ENUM(GoalCreationState, None, NotCreated, Created)

/// The record of a timed goal system.
struct TimedGoalData
{
    SerializableDateTime LastCompleted; // when the period began, in local time
    GoalCreationState CreationState = GoalCreationState::None;
    std::vector<GoalDynamicValue> GoalValues;

    BOOST_DESCRIBE_CLASS(TimedGoalData, (), (LastCompleted, CreationState, GoalValues), (), ())
};

}
