/*
 * Fills each view from its stack and subscribes to none of its events.
 */
#include "Game/Cards/Screens/Stacks/ArmyPanel.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::ArmyPanel);

namespace Vardun
{

void ArmyPanel::SetupPrefab(const UnitStackDisplay::StackPtr& stack, UnitTemplateStackDisplay& view)
{
    view.SetUnit(stack);
}

}
