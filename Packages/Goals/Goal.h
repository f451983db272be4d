#pragma once

#include "Engine/Content/Asset.h"
#include "Packages/Goals/GoalRecords.h"
#include "Packages/Utilities/Text/TextReference.h"

namespace Engine
{
class Sprite;
}

namespace Orlamet
{

/// Measures one thing that the player does. It is asked again and again, and changes nothing.
class GoalCondition : public Engine::Asset
{
public:
    virtual int GetGoalConditionValue() const = 0;

private:
    BOOST_DESCRIBE_CLASS(GoalCondition, (Engine::Asset), (), (), ())
};

/// Something to achieve, as designers wrote it.
class Goal : public Engine::Asset
{
public:
    int ValueToAchieve = 0;
    const GoalCondition* Condition = nullptr;
    const Engine::Sprite* Graphic = nullptr;
    bool IsIntervalContition = false; // it counts from its first update on, not from the beginning of the game
    bool IsRecuring = false;          // a chain may offer it again

    int Id() const { return m_Id; }
    std::string Name() const { return m_Name.Value(); }
    /// With the value to achieve in its place.
    std::string Description() const;
    /// The same in every language.
    const std::string& AssetName() const { return Asset::Name(); }

    /// What is finished stays so, whatever the condition says later.
    void UpdateGoal(GoalDynamicValue& values) const;
    void Reset(GoalDynamicValue& values) const;

    /// Two goals that count from their first update are never the same.
    bool Equals(const Goal* other) const;
    int GetHashCode() const;

private:
    int m_Id = 0;
    TextReference m_Name;
    TextReference m_Description;

    BOOST_DESCRIBE_CLASS(Goal, (Engine::Asset), (ValueToAchieve, Condition, Graphic, IsIntervalContition, IsRecuring),
                         (), (m_Id, m_Name, m_Description))
};

/// For games that keep the rewards of a goal apart from it.
class GoalRewards : public Engine::Asset
{
public:
    int GoalId = 0;

    static constexpr Engine::StoredName StoredNames[] = {{"GoalId", "_GoalId"}};

private:
    BOOST_DESCRIBE_CLASS(GoalRewards, (Engine::Asset), (GoalId), (), ())
};

}
