/*
 * Measures a goal's progress through its condition and compares goals by what they ask for. The
 * progress lives in the GoalDynamicValue that the caller passes in, so the goal itself stays
 * unchanged.
 */
#include "Packages/Goals/Goal.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Numbers/Rounding.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Packages/Goals/MonoGoalManager.h"
#include "Packages/Messages/HashString.h"
#include "Packages/Services/Guard.h"

namespace Orlamet
{

ENGINE_TYPE(GoalDynamicValue);
ENGINE_TYPE(GoalData);
ENGINE_TYPE(GoalSystem);
ENGINE_TYPE(DailyGoalsData);
ENGINE_TYPE(TimedGoalData);
ENGINE_TYPE(GoalCondition);
ENGINE_TYPE(Goal);
ENGINE_TYPE(GoalRewards);
ENGINE_TYPE(GoalManagerBase);

std::string Goal::Description() const
{
    return Engine::Format(m_Description.Value(), ValueToAchieve);
}

void Goal::UpdateGoal(GoalDynamicValue& values) const
{
    Guard::ThrowIfNull(Condition);
    const int current = Condition->GetGoalConditionValue();
    // An interval goal counts from the first value it sees: with 40 at the first update and 47
    // now, the progress is 7.
    if (IsIntervalContition && !values._initialised)
    {
        values._baseValue = current;
        values._initialised = true;
    }
    values.Value = Engine::WrapSubtract(current, IsIntervalContition ? values._baseValue : 0);
    // Once set, the flag stays even if the value falls again; Reset clears it.
    if (values.Value >= ValueToAchieve)
        values.IsFinished = true;
}

void Goal::Reset(GoalDynamicValue& values) const
{
    // Members not named here go back to their defaults.
    values = {.Id = values.Id, ._baseValue = values._baseValue};
}

bool Goal::Equals(const Goal* other) const
{
    if (other == this)
        return true;
    // An interval goal equals only itself, as its progress depends on where it began.
    if (!other || typeid(*other) != typeid(*this) || IsIntervalContition || other->IsIntervalContition)
        return false;
    const bool measureAlike = Condition && other->Condition && typeid(*Condition) == typeid(*other->Condition);
    return measureAlike && m_Id == other->m_Id && Name() == other->Name() && ValueToAchieve == other->ValueToAchieve &&
           IsRecuring == other->IsRecuring;
}

// Uses only what Equals compares, so equal goals share a hash. IsRecuring is left out, which
// merely lets some unequal goals collide. The class name differs between compilers, so the value
// should not be stored.
int Goal::GetHashCode() const
{
    // The condition counts by its class, as it does for equality.
    const int condition = Condition ? GetDeterministicHashCode(typeid(*Condition).name()) : 0;
    int hash = m_Id;
    for (const int part : {GetDeterministicHashCode(Name()), ValueToAchieve, condition})
        hash = Engine::WrapMultiply(hash, 397) ^ part;
    return hash;
}

}
