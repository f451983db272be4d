/*
 * Binds the slots of the hero's army to the power calculator, so that a slot can draw a stack
 * together with its power.
 */
#include "Game/Cards/Screens/Army/HeroArmyCardsPanel.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Units/IPowerCalculatorService.h"
#include "Packages/Services/Require.h"

ENGINE_TYPE(Vardun::HeroArmyCardSlot);
ENGINE_TYPE(Vardun::HeroArmyCardsPanel);

namespace Vardun
{

void HeroArmyCardSlot::FillCard(const ArmyStackCard& card)
{
    CardFill->SetUnitCard(card);
    CardFill->ShowPower(*PowerCalculator);
}

void HeroArmyCardsPanel::Initialize(IVardunGameContext& context)
{
    SlotsPanel::Initialize(context);
    // FillCard dereferences this pointer, so a slot can be filled only after this loop.
    for (const Engine::Ref<HeroArmyCardSlot>& slot : Slots)
        slot->PowerCalculator = &Orlamet::Require<IPowerCalculatorService>(context.ServiceLocator());
}

}
