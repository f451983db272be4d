#include "Game/Cards/Screens/Army/HeroArmyCardsPanel.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Units/IPowerCalculatorService.h"
#include "Packages/Services/Guard.h"

ENGINE_TYPE(Vardun::HeroArmyCardSlot);
ENGINE_TYPE(Vardun::HeroArmyCardsPanel);

namespace Vardun
{

void HeroArmyCardSlot::FillCard(const ArmyStackCard& card)
{
    CardFill->SetUnitCard(card);
    CardFill->SetCardPower(PowerCalculator->ComputeUnitScore(*card.Stack, card.Card->CurrentState().Level));
}

void HeroArmyCardsPanel::Initialize(IVardunGameContext& context)
{
    const auto* powerCalculator = context.ServiceLocator().Get<IPowerCalculatorService>();
    Orlamet::Guard::ThrowIfNull(powerCalculator);
    SlotsPanel::Initialize(context);
    for (const Engine::Ref<HeroArmyCardSlot>& slot : Slots)
        slot->PowerCalculator = powerCalculator;
}

}
