/*
 * Fills a stack's card on screen, passes taps on, and works out the number by which a list of
 * stacks compares its cards.
 */
#include "Game/Cards/Screens/Army/UnitStackCardPrefab.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Screens/Faces/UnitLevelPanel.h"
#include "Game/Cards/Screens/OptionalViews.h"
#include "Game/Cards/Screens/Stacks/CombatModifiersPanel.h"

ENGINE_TYPE(Vardun::UnitStackCardPrefab);

namespace Vardun
{

void UnitStackCardPrefab::SetUnitCard(const ArmyStackCard& card)
{
    SetCard(card.Card);
    SetStack(card);
    // These badges belong to the stack shown before; those of the new one have to be added after
    // this call.
    if (CombatModifiers)
        CombatModifiers->Clear();
    ShowIf(PromotionIcon, card.Card->Card().IsVariant());
}

void UnitStackCardPrefab::AddCombatModificator(const ICombatModification& modificator)
{
    if (CombatModifiers)
        CombatModifiers->Add(modificator);
}

void UnitStackCardPrefab::Click()
{
    OnCardClick(*this);
    ConcreteCardPrefab::Click();
}

std::int64_t SortKeyOf(const UnitStackCardPrefab& card, CardOrder order)
{
    switch (order)
    {
    case CardOrder::Level:
        return UnitLevelPanel::GetVisualLevel(*card.Card());
    case CardOrder::Rarity:
        return card.Card()->Rarity()->Value;
    default:
        // The cast cuts off the fraction, so powers of 12.9 and 12.2 both count as 12.
        return static_cast<std::int64_t>(card.CardPower());
    }
}

}
