#include "Game/Core/Conditions/ConditionTopScreenView.h"

#include "Packages/Screens/Screen.h"
#include "Packages/Utilities/Collections/Searches.h"

namespace Vardun
{

bool ConditionTopScreenView::IsTrue()
{
    const auto holder = Service().GetScreenHolder();
    const Orlamet::Screen* top = holder ? holder->GetTopOnStack() : nullptr;
    const bool isListed = top && Orlamet::Contains(m_Screens, &top->GetType());
    return m_ConditionScreenType == (isListed ? ConditionScreenType::Prerequisite : ConditionScreenType::Limit);
}

}
