/*
 * Lets the player put another stack into one army slot, or empty that slot. ShowSelectorFor
 * remembers the slot, fills the cards from the card army and opens the panel; a click on a card or
 * on the empty button changes the remembered slot, then hides the panel and forgets it. Initialize
 * must run first, because it supplies the army and player that the cards are built from.
 */
#include "Game/Battle/Screens/Road/UnitCardSelector.h"

#include "Engine/Objects/Place.h"
#include "Engine/Types/Describe.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Screens/Army/HeroArmyCardsPanel.h"
#include "Game/Cards/Screens/Army/UnitArmyCardPanel.h"
#include "Game/Player/Army/IPlayerArmy.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(UnitCardSelector);

void UnitCardSelector::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_PlayerArmy, m_PlayerVardun);
    UnitCards->Initialize(context);
    UnitCards->OnUnitClick.Add(this, &UnitCardSelector::SelectorUnitClick);
}

void UnitCardSelector::ShowSelectorFor(HeroArmyCardSlot& slot,
                                       const std::function<void(UnitStackCardPrefab&)>& refreshed)
{
    m_SlotChosen = &slot;
    SelectorGraphic->GetPlace().SetPosition({glm::vec2(slot.Owner().GetPlace().Position()), 0.0f});

    UnitCards->Create(m_PlayerArmy->GetCardArmy());
    bool hasOthers = false;
    for (const auto& view : UnitCards->Cards())
    {
        // A stack counts as led when the hero's units contain its id; a single card that is not
        // led keeps m_NoOthers hidden.
        const bool isLed = m_PlayerVardun->PlayerHero()->Units->Find(view->Id()) != nullptr;
        UnitCards->RefreshFilled(*view, isLed);
        refreshed(*view);
        hasOthers |= !isLed;
    }
    UnitCards->OrderCards(CardOrder::Power);
    m_NoOthers->SetActive(!hasOthers);
    EmptyCardButton->ToFront();
    Owner().SetActive(true);
}

void UnitCardSelector::SelectorUnitClick(UnitStackCardPrefab& view)
{
    if (view.Disabled())
        return;
    if (m_SlotChosen)
    {
        m_SlotChosen->EmptySlot();
        m_SlotChosen->FillSlot(view.StackCard());
    }
    Hide();
}

void UnitCardSelector::OnEmptyClick()
{
    if (m_SlotChosen)
        m_SlotChosen->EmptySlot();
    Hide();
}

void UnitCardSelector::Hide()
{
    m_SlotChosen = nullptr;
    Owner().SetActive(false);
}

}
