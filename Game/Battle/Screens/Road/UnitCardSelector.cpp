#include "Game/Battle/Screens/Road/UnitCardSelector.h"

#include "Engine/Objects/Place.h"
#include "Engine/Types/Describe.h"
#include "Game/Cards/Fraction.h"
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

    std::vector<ArmyStackCard> army = m_PlayerArmy->GetCardArmy();
    std::ranges::stable_sort(army, {}, [](const ArmyStackCard& entry) {
        return std::pair(entry.Stack->CardTemplate().UnitFraction()->Id(), entry.Card->Rarity()->Value);
    });
    UnitCards->Create(std::move(army));
    for (const auto& view : UnitCards->Cards())
    {
        UnitCards->RefreshFilled(*view, m_PlayerVardun->PlayerHero()->Units->Find(view->Id()) != nullptr);
        refreshed(*view);
    }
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
