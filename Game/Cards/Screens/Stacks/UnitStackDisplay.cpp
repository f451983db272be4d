/*
 * Shows a stack by giving its unit to the slot and writing its count. The version with badges
 * drops them in SetUnit, so rules have to be added after the stack is set.
 */
#include "Game/Cards/Screens/Stacks/UnitStackDisplay.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/Units/IUnitStack.h"
#include "Game/Cards/Screens/OptionalViews.h"
#include "Game/Cards/Screens/Stacks/CombatModifiersPanel.h"
#include "Game/Cards/Screens/Stacks/UnitSlot.h"

ENGINE_TYPE(Vardun::UnitStackDisplay);
ENGINE_TYPE(Vardun::UnitTemplateStackDisplay);
ENGINE_TYPE(Vardun::HeroArmyUnitSlot);

namespace Vardun
{

void UnitStackDisplay::SetUnit(StackPtr stack)
{
    m_Stack = std::move(stack);
    Slot->SetUnit(m_Stack->UnitTemplate());
    WriteOn(CountText, m_Stack->Count);
}

void UnitTemplateStackDisplay::SetUnit(StackPtr stack)
{
    UnitStackDisplay::SetUnit(std::move(stack));
    // The old badges held for the previous stack.
    if (CombatModifiers)
        CombatModifiers->Clear();
}

void UnitTemplateStackDisplay::AddCombatModificator(const ICombatModification& modification)
{
    // Without a badge panel the rule is dropped silently.
    if (CombatModifiers)
        CombatModifiers->Add(modification);
}

}
