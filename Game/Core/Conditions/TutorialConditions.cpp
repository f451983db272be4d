/*
 * Carries out the tests on tutorials and describes them as status text with their present result.
 * GetStatus calls IsTrue, so it fails in the same way while the service or manager is not set.
 */
#include "Game/Core/Conditions/TutorialConditions.h"

#include "Engine/Text/Format.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Vardun
{

namespace
{

const char* TrueOrFalse(bool value)
{
    return value ? "True" : "False";
}

}

void IsTutorialRunning::GetStatus(std::vector<Orlamet::ConditionInfo>& status)
{
    status.push_back({Engine::Format("{0} {1}", "IsTutorialRunning", TrueOrFalse(m_ShouldBeRunning)), IsTrue(), {}});
}

void TutorialCompletedCondition::SetContexts(Orlamet::ILocator& locator)
{
    if (!m_Manager)
        m_Manager = locator.Get<ITutorialManager>();
    Orlamet::Guard::ThrowIfNull(m_Manager);
    // Only a warning, since IsTrue can deal with an id that has no data.
    if (!m_Manager->IsDefined(m_TutorialId))
        Orlamet::LogOf<TutorialCompletedCondition>().Warn("There is no tutorial ", m_TutorialId);
}

bool TutorialCompletedCondition::IsTrue()
{
    Orlamet::Guard::ThrowIfNull(m_Manager);
    const TutorialData* data = m_Manager->GetTutorialData(m_TutorialId);
    // Null data counts as not completed, so the condition then holds if m_ShouldBeCompleted is
    // false.
    return (data && data->Completed) == m_ShouldBeCompleted;
}

void TutorialCompletedCondition::GetStatus(std::vector<Orlamet::ConditionInfo>& status)
{
    status.push_back(
        {Engine::Format("{0} Completed == {1}", m_TutorialId, TrueOrFalse(m_ShouldBeCompleted)), IsTrue(), {}});
}

}
