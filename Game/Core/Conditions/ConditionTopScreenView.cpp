#include "Game/Core/Conditions/ConditionTopScreenView.h"

#include "Packages/Screens/IScreenHolder.h"
#include "Packages/Utilities/Collections/Searches.h"

namespace Vardun
{

std::vector<const Engine::Type*> ScreenCondition::Screens() const
{
    const auto holder = Service().GetScreenHolder();
    return holder ? holder->GetStackToBe() : std::vector<const Engine::Type*>();
}

bool ConditionTopScreenView::IsTrue()
{
    const std::vector<const Engine::Type*> stack = Screens();
    const bool isListed = !stack.empty() && Orlamet::Contains(m_Screens, stack.front());
    return m_ConditionScreenType == (isListed ? ConditionScreenType::Prerequisite : ConditionScreenType::Limit);
}

}
