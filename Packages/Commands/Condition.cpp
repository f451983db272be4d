/*
 * Lets conditions be joined into trees that answer as one. An operation passes services and
 * Prepare on to all its operands, while IsTrue may stop early.
 */
#include "Packages/Commands/Condition.h"

#include "Packages/Logging/ClassName.h"

namespace Orlamet
{

void Condition::GetStatus(std::vector<ConditionInfo>& status)
{
    status.push_back({ClassName(typeid(*this)), IsTrue(), {}});
}

void ConditionOperation::SetContexts(ILocator& locator)
{
    for (const auto& operand : m_Operands)
        operand->SetContexts(locator);
}

void ConditionOperation::Prepare()
{
    for (const auto& operand : m_Operands)
        operand->Prepare();
}

void ConditionOperation::GetStatus(std::vector<ConditionInfo>& status)
{
    std::vector<ConditionInfo> childs;
    // Reports all operands, even those that IsTrue would skip. IsTrue then evaluates them anew, so
    // evaluating should change nothing.
    for (const auto& operand : m_Operands)
        operand->GetStatus(childs);
    status.push_back({ClassName(typeid(*this)), IsTrue(), std::move(childs)});
}

bool ANDCondition::IsTrue()
{
    return std::ranges::all_of(m_Operands, [](const auto& operand) { return operand->IsTrue(); });
}

bool ORCondition::IsTrue()
{
    return std::ranges::any_of(m_Operands, [](const auto& operand) { return operand->IsTrue(); });
}

}
