/*
 * Fills the occupied slots and forwards their taps through the panel's own events, so a listener
 * subscribes once on the panel and learns from the argument which stack or spell was tapped.
 */
#include "Game/Cards/Screens/Stacks/HeroSlotsPanels.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::EmptyArmySlot);
ENGINE_TYPE(Vardun::HeroArmyPanel);
ENGINE_TYPE(Vardun::HeroSpellsPanel);

namespace Vardun
{

void HeroArmyPanel::SetupPrefab(const UnitStackDisplay::StackPtr& stack, HeroArmyUnitSlot& slot)
{
    slot.SetUnit(stack);
    // The panel's event is read at the moment of the tap, so listeners added after the slot was
    // filled are reached too.
    slot.OnRemoveClick.Add(this, [this](const UnitStackDisplay::StackPtr& tapped) { OnRemoveClick(tapped); });
    slot.OnUnitClick.Add(this, [this](const UnitStackDisplay::StackPtr& tapped) { OnUnitClick(tapped); });
}

void HeroSpellsPanel::SetupPrefab(const DynamicHeroSpell& spell, HeroSpellSlot& slot)
{
    slot.SetSpell(spell);
    slot.OnRemoveClick.Add(this, [this](const DynamicHeroSpell& tapped) { OnRemoveClick(tapped); });
    slot.OnSpellClick.Add(this, [this](const DynamicHeroSpell& tapped) { OnSpellClick(tapped); });
}

}
