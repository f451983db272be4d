/*
 * Fills the cards of the army list with stack, power and healing timer, and puts them in order.
 * SetupPrefab prepares a card and hooks up its tap, while UpdatePrefab redraws it and also serves
 * Refresh.
 */
#include "Game/Cards/Screens/Army/UnitArmyCardPanel.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/DropDown.h"
#include "Game/Cards/Units/IPowerCalculatorService.h"
#include "Game/Player/Army/IPlayerArmy.h"
#include "Packages/Services/Require.h"

ENGINE_TYPE(Vardun::UnitArmyCardPanel);

namespace Vardun
{

void UnitArmyCardPanel::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_PlayerArmy, m_PowerCalculator);
}

void UnitArmyCardPanel::OrderCards(CardOrder order)
{
    // Pairs compare by their first part, and true is greater than false: an enabled card with key
    // 5 comes before a disabled one with key 9. Equal cards keep their order.
    std::ranges::stable_sort(m_Instances, std::greater(), [order](const Engine::Ref<UnitStackCardPrefab>& card) {
        return std::pair(!card->Disabled(), SortKeyOf(*card, order));
    });
    // Sorting the vector moves nothing on the screen; the scene objects have to follow it.
    for (int i = 0; i < std::ssize(m_Instances); i++)
        m_Instances[i]->Owner().SetIndex(i);
    if (SortMode)
        SortMode->Owner().ToFront();
}

void UnitArmyCardPanel::Refresh(const ArmyStackCard& stack)
{
    if (UnitStackCardPrefab* card = GetPrefabInstance(stack))
        UpdatePrefab(stack, *card);
}

void UnitArmyCardPanel::RefreshFilled(const ArmyStackCard& stack, bool filled)
{
    if (UnitStackCardPrefab* card = GetPrefabInstance(stack))
        RefreshFilled(*card, filled);
}

void UnitArmyCardPanel::SetupPrefab(const ArmyStackCard& stack, UnitStackCardPrefab& card)
{
    UpdatePrefab(stack, card);
    // Added here and not in UpdatePrefab, or each refresh would add another tap handler.
    card.OnCardClick.Add(this, [this](UnitStackCardPrefab& tapped) { OnUnitClick(tapped); });
}

void UnitArmyCardPanel::UpdatePrefab(const ArmyStackCard& stack, UnitStackCardPrefab& card)
{
    card.SetUnitCard(stack);
    card.ShowPower(*m_PowerCalculator);
    card.SetHealingTimer(m_PlayerArmy->GetUnitHealing(*stack.Stack));
}

}
