/*
 * Tests the front of the holder's coming stack against a list of screen types; without a holder,
 * or with an empty stack, no screen counts as listed and Limit holds.
 */
#include "Game/Core/Conditions/ConditionTopScreenView.h"

#include "Packages/Screens/IScreenHolder.h"
#include "Packages/Utilities/Collections/Searches.h"

namespace Vardun
{

bool ConditionTopScreenView::IsTrue()
{
    const auto screens = Service().GetScreenHolder();
    const std::vector stack = screens ? screens->GetStackToBe() : std::vector<const Engine::Type*>();
    const bool isListed = !stack.empty() && Orlamet::Contains(m_Screens, stack.front());
    return m_ConditionScreenType == (isListed ? ConditionScreenType::Prerequisite : ConditionScreenType::Limit);
}

}
