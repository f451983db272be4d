#include "Game/Core/Conditions/ConditionTopScreenView.h"

#include "Packages/Screens/IScreenStack.h"
#include "Packages/Utilities/Collections/Searches.h"

namespace Vardun
{

std::vector<const Engine::Type*> ScreenCondition::Screens() const
{
    const auto holder = Service().GetScreenHolder();
    const auto* stack = dynamic_cast<const Orlamet::IScreenStack*>(holder.Get());
    return stack ? stack->GetStackToBe() : std::vector<const Engine::Type*>();
}

bool ConditionTopScreenView::IsTrue()
{
    const std::vector<const Engine::Type*> stack = Screens();
    const bool isListed = !stack.empty() && Orlamet::Contains(m_Screens, stack.front());
    return m_ConditionScreenType == (isListed ? ConditionScreenType::Prerequisite : ConditionScreenType::Limit);
}

}
