/*
 * Joins several conditions into one answer. SetContexts makes a live condition from each
 * definition, Prepare is passed on to them, and IsTrue compares each with the value it should have
 * and combines the results by ConditionType.
 */
#include "Game/Core/Conditions/ConditionCollection.h"

#include <algorithm>

#include "Engine/Types/Describe.h"
#include "Packages/Services/Guard.h"

namespace Vardun
{

ENGINE_TYPE(ConditionDefinition);
ENGINE_TYPE(ConditionEvaluation);
ENGINE_TYPE(ConditionCollection);
ENGINE_TYPE(CompositeConditionDefinition);

ConditionCollection ConditionCollection::GetInstance() const
{
    // The live conditions are left out, because copied pointers would make both collections share
    // them.
    ConditionCollection instance;
    instance.ConditionType = ConditionType;
    instance.Conditions = Conditions;
    return instance;
}

void ConditionCollection::SetContexts(Orlamet::ILocator& locator)
{
    // Without this, a second call would add every condition again.
    m_RealConditions.clear();
    for (const auto& [definition, shouldBe] : Conditions)
    {
        Orlamet::Guard::ThrowIfNull(definition);
        m_RealConditions.push_back({definition->GetCondition(), shouldBe});
        m_RealConditions.back().Condition->SetContexts(locator);
    }
}

void ConditionCollection::Prepare()
{
    for (const RealCondition& real : m_RealConditions)
        real.Condition->Prepare();
}

bool ConditionCollection::IsTrue() const
{
    // any_of is false for an empty list, so that case goes to all_of, which is true. An entry with
    // ShouldBe false is met while its condition is false.
    if (ConditionType == Vardun::ConditionType::And || m_RealConditions.empty())
        return std::ranges::all_of(m_RealConditions, &RealCondition::IsMet);
    return std::ranges::any_of(m_RealConditions, &RealCondition::IsMet);
}

}
