/*
 * Runs the screen on which a player picks the units that a hero leads. The list shows the whole
 * army, the slots show the hero's part of it, and one detail card is laid over whichever card is
 * chosen and is also the one dragged. Clicks and drags end in filling or emptying a slot;
 * SlotFilled and SlotEmptied then pass the change on to the player's hero and renumber the cards.
 * Initialize has to run first, then FillCards, since the slots are filled by way of the cards in
 * the list.
 */
#include "Game/Cards/Screens/Army/CardArmyPanel.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/DropDown.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Heroes/HeroConfigurations.h"
#include "Game/Cards/Screens/Army/UnitArmyCardPanel.h"
#include "Game/Cards/Screens/Army/UnitArmyDragPanel.h"
#include "Game/Cards/Screens/Details/CardInfoPopup.h"
#include "Game/Cards/Screens/Details/CardNavigationPanel.h"
#include "Game/Cards/Screens/Lists/LockedCardsPanel.h"
#include "Game/Cards/Units/IPowerCalculatorService.h"
#include "Game/Cards/Units/IVardunUnitCardService.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Core/Texts/LocalizedTerms.h"
#include "Game/Core/Widgets/ITooltipService.h"
#include "Game/Player/Army/IPlayerArmy.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Packages/Services/Require.h"

ENGINE_TYPE(Vardun::CardArmyPanel);

namespace Vardun
{

void CardArmyPanel::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_PlayerArmy, m_PlayerVardun, m_UnitCardService, m_PowerCalculator,
                     m_Configuration, m_TooltipService, m_Screens);
    UnitCards->Initialize(context);
    HeroArmy->Initialize(context);

    SelectDetailObject->OnCardClick.Add(this, &CardArmyPanel::Deselect);
    SelectDetailObject->OnUseClick.Add(this, &CardArmyPanel::UseOrDrop);
    SelectDetailObject->OnInfoClick.Add(this, &CardArmyPanel::ShowInfo);
    UnitDrag->OnDragStartedEvent.Add(this, &CardArmyPanel::DragStarted);
    UnitDrag->OnDragFinishedEvent.Add(this, &CardArmyPanel::DragFinished);
    UnitCards->OnUnitClick.Add(this, &CardArmyPanel::ListClicked);
    HeroArmy->OnSlotFilled.Add(this, &CardArmyPanel::SlotFilled);
    HeroArmy->OnEmptied.Add(this, &CardArmyPanel::SlotEmptied);
    HeroArmy->OnSlotClick.Add(this, &CardArmyPanel::SlotClicked);
    LockedUnits->OnCardClick.Add(this, &CardArmyPanel::ShowLockedInfo);

    FillSortOptions();
    // The default order is set before OnChange is bound, so it cannot start a sort before
    // FillCards has made the cards.
    UnitCards->SortMode->SetSilently(static_cast<int>(CardOrder::Power));
    UnitCards->SortMode->OnChange.Add(this, &CardArmyPanel::SortCards);
}

// The order matters: FillArmy looks up each stack's card in the list made here, and SortCards
// comes last because it numbers the cards by the slots and the list as they then stand.
void CardArmyPanel::FillCards()
{
    UnitCards->Create(m_PlayerArmy->GetCardArmy());
    LockedUnits->CreateInOrder(m_UnitCardService->GetUnOwnedCards());
    FillArmy();
    FillSortOptions();
    SortCards();
}

// The list keeps its cards and their sorting; only the slots change. The numbers must follow,
// because cards in slots are counted first.
void CardArmyPanel::OnHeroChanged()
{
    FillArmy();
    Renumber();
}

void CardArmyPanel::FillArmy()
{
    HeroArmy->Clear();
    HeroArmy->Init(m_PlayerVardun->HeroUnitSlots(),
                   [this](int slot) { return m_Configuration->HeroConfig()->GetUnitSlotUnlockRank(slot); });

    // Stacks that know their slot come first, or one that does not could take it.
    const std::map<int, int>& positions = m_PlayerVardun->PlayerHero()->StackPositions();
    std::vector<ArmyStackCard> led = m_PlayerVardun->GetHeroCardArmy();
    std::ranges::stable_partition(led, [&](const ArmyStackCard& stack) { return positions.contains(stack.Id); });

    // Every mark is taken off first, or the units of the hero shown before would stay marked as in
    // use.
    for (const Engine::Ref<UnitStackCardPrefab>& card : UnitCards->Cards())
        UnitCards->RefreshFilled(*card, false);
    for (const ArmyStackCard& stack : led)
    {
        const auto position = positions.find(stack.Id);
        // A stack with a stored position gets exactly that slot, any other the next free one.
        HeroArmyCardSlot* slot =
            position == positions.end() ? HeroArmy->GetFreeSlot() : HeroArmy->GetSlot(position->second);
        UnitStackCardPrefab* card = UnitCards->GetPrefabInstance(stack);
        // A stack without a slot or without a card in the list is left out of the display; the
        // hero's army itself is not changed.
        if (!slot || !card)
            continue;
        ShowInSlot(*slot, card->StackCard());
        UnitCards->RefreshFilled(*card, true);
    }
}

// Only shows the stack and its healing time. The hero's army is changed in SlotFilled and
// SlotEmptied, not here.
void CardArmyPanel::ShowInSlot(HeroArmyCardSlot& slot, const ArmyStackCard& stack)
{
    slot.SetCard(stack);
    slot.CardFill->SetHealingTimer(m_PlayerArmy->GetUnitHealing(*stack.Stack));
}

// The same stack may be on show twice, in the list and in a slot, and both must be brought up to
// date.
void CardArmyPanel::Refresh(const ArmyStackCard& stack)
{
    UnitCards->Refresh(stack);
    if (HeroArmyCardSlot* slot = HeroArmy->GetSlot(stack))
        ShowInSlot(*slot, stack);
}

void CardArmyPanel::FillSortOptions()
{
    namespace Label = LocalizedTerms::Label;
    std::vector<Engine::DropDownOption> options;
    for (const Orlamet::LocalizedTerm& key : {Label::stats_Power, Label::Level, Label::rarity})
        options.push_back({std::string(LocalizedTerms::Info::sort_by) + " " + std::string(key)});
    // The position of an option is its value: SortCards casts it to CardOrder, so the labels have
    // to stay in the order of that enum.
    UnitCards->SortMode->SetOptions(std::move(options));
}

void CardArmyPanel::SortCards()
{
    Deselect();
    UnitCards->OrderCards(static_cast<CardOrder>(UnitCards->SortMode->Value()));
    Renumber();
}

// Gives each unit one number, slots first and then the rest of the list. With A and B in slots and
// a list of C, A, D, B, the numbers are A 0, B 1, C 2, D 3. A unit in a slot has the same number
// on both its cards, so the popup can page through the army without meeting it twice.
void CardArmyPanel::Renumber()
{
    int next = 0;
    for (const Engine::Ref<HeroArmyCardSlot>& slot : HeroArmy->Slots)
        if (slot->Filled)
            slot->CardFill->OrderIndex = next++;
    for (const Engine::Ref<UnitStackCardPrefab>& card : UnitCards->Cards())
    {
        const HeroArmyCardSlot* slot = HeroArmy->GetSlot(card->StackCard());
        card->OrderIndex = slot ? slot->CardFill->OrderIndex : next++;
    }
}

// The way back from a number of Renumber to its unit. A number that no card has gives an empty
// ListedCard.
ListedCard CardArmyPanel::OnIndexChanged(int index)
{
    for (const Engine::Ref<UnitStackCardPrefab>& card : UnitCards->Cards())
        if (card->OrderIndex == index)
            return card->StackCard();
    return {};
}

UnitArmyCardPrefab& CardArmyPanel::SelectCard(const ArmyStackCard& card, UnitStackCardPrefab& instance, int slotIndex)
{
    UnitDrag->BreakOff(); // of another card, by a second finger
    UnitArmyCardPrefab& chosen = *SelectDetailObject;
    chosen.SetUnitCard(card);
    chosen.ShowPower(*m_PowerCalculator);
    chosen.SetHealingTimer(m_PlayerArmy->GetUnitHealing(*card.Stack));
    // Index is where ShowInfo opens the popup. SlotIndex tells the drag handlers which slot the
    // card came from, with NoSlot for the list.
    chosen.Index = instance.OrderIndex;
    chosen.SlotIndex = slotIndex;
    chosen.LayOver(instance.Owner());
    chosen.Select();
    OnSelectedCard(instance);
    return chosen;
}

// Fills the detail card and lays it over the unit's card in the list, but does not select it.
// Index and SlotIndex keep their former values.
UnitArmyCardPrefab& CardArmyPanel::SelectCard(const ArmyStackCard& card)
{
    SelectDetailObject->SetUnitCard(card);
    SelectDetailObject->ShowPower(*m_PowerCalculator);
    if (const UnitStackCardPrefab* listed = UnitCards->GetPrefabInstance(card))
        SelectDetailObject->LayOver(listed->Owner());
    return *SelectDetailObject;
}

void CardArmyPanel::Deselect()
{
    // A drag that is broken off is settled in DragFinished, which still reads SlotIndex; the reset
    // below must therefore come after this.
    UnitDrag->BreakOff();
    SelectDetailObject->Deselect();
    SelectDetailObject->SlotIndex = SelectableCardPrefab::NoSlot;
    SelectDetailObject->Park();
}

void CardArmyPanel::ListClicked(UnitStackCardPrefab& card)
{
    SelectCard(card.StackCard(), card, SelectableCardPrefab::NoSlot);
}

void CardArmyPanel::SlotClicked(HeroArmyCardSlot& slot)
{
    SelectCard(slot.FilledCard(), *slot.CardFill, slot.Index);
}

void CardArmyPanel::SlotFilled(HeroArmyCardSlot& slot)
{
    const ArmyStackCard& stack = slot.FilledCard();
    m_PlayerVardun->AddUnitToHero(stack.Id, slot.Index);
    slot.CardFill->SetHealingTimer(m_PlayerArmy->GetUnitHealing(*stack.Stack));
    UnitCards->RefreshFilled(stack, true);
    Renumber();
}

void CardArmyPanel::SlotEmptied(HeroArmyCardSlot& slot)
{
    // FilledCard is read after the slot was emptied, here and in Drop, so a slot has to keep its
    // last card until it is filled again.
    m_PlayerVardun->RemoveUnitFromHero(slot.FilledCard().Id);
    UnitCards->RefreshFilled(slot.FilledCard(), false);
    Renumber();
}

// Takes the unit out if it is in a slot, or else puts it into a free one. With all slots taken it
// shows a tooltip and returns early, so the card stays selected.
void CardArmyPanel::UseOrDrop()
{
    const ArmyStackCard& stack = SelectDetailObject->StackCard();
    if (HeroArmyCardSlot* own = HeroArmy->GetSlot(stack))
        own->EmptySlot();
    else if (HeroArmyCardSlot* free = HeroArmy->GetFreeSlot())
        free->FillSlot(stack);
    else
        return m_TooltipService->Show(LocalizedTerms::Info::Slots_full,
                                      SelectDetailObject->UseButton->Owner().GetPlace(), false, false);
    Deselect();
}

void CardArmyPanel::DragStarted()
{
    // Deselects the card alone. The panel's own Deselect would break off the drag that has just
    // begun and lose SlotIndex.
    SelectDetailObject->Deselect();
    if (HeroArmyCardSlot* source = HeroArmy->GetSlot(SelectDetailObject->SlotIndex))
        source->Clear(); // the hero still leads it, until it is dropped
    UnitCards->RefreshFilled(SelectDetailObject->StackCard(), true);
}

void CardArmyPanel::DragFinished(const CardDragFinished& drag)
{
    const ArmyStackCard& dragged = drag.Card.StackCard();
    HeroArmyCardSlot* source = HeroArmy->GetSlot(drag.Card.SlotIndex);
    // First everything is put back as it was before the drag. A broken-off drag is thereby undone,
    // and Drop starts from slots that match the hero's army.
    if (source)
        ShowInSlot(*source, dragged);
    else
        UnitCards->RefreshFilled(dragged, false);
    if (!drag.IsBrokenOff)
        Drop(dragged, source, drag.Slot);
    Deselect();
}

// With A dragged from slot 0 onto B in slot 2, slot 0 is emptied, then slot 2, B goes to slot 0
// and A to slot 2. Dropped on a locked slot or beside them all, a unit from a slot leaves the
// hero, and one from the list stays there.
void CardArmyPanel::Drop(const ArmyStackCard& dragged, HeroArmyCardSlot* source, HeroArmyCardSlot* target)
{
    if (source)
        source->EmptySlot();
    if (!target || target->Locked)
        return;
    if (target->Filled)
    {
        // It takes the place that the dragged one came from: a slot, or the list.
        target->EmptySlot();
        HeroArmy->FillSlot(source, target->FilledCard());
    }
    target->FillSlot(dragged);
}

void CardArmyPanel::ShowInfo()
{
    // The index and the stack are copied before Deselect, which resets and parks the detail card.
    CardInfoScreenData data{{true, SelectDetailObject->Index, static_cast<int>(UnitCards->Cards().size()), this}};
    data.ArmyStackCard = SelectDetailObject->StackCard();
    Deselect();
    CardInfoPopup::Open(*m_Screens->GetScreenHolder(), data);

    // The popup's events belong to the class, not to one popup, and outlast it. Removing the
    // handlers first keeps a second opening from adding them twice.
    StopListeningToPopup();
    CardInfoPopup::OnBackClick.Add(this, &CardArmyPanel::StopListeningToPopup);
    CardInfoPopup::OnUpgradeUnitClick.Add(this, &CardArmyPanel::Upgraded);
}

void CardArmyPanel::StopListeningToPopup()
{
    CardInfoPopup::OnBackClick.Remove(this, &CardArmyPanel::StopListeningToPopup);
    CardInfoPopup::OnUpgradeUnitClick.Remove(this, &CardArmyPanel::Upgraded);
}

void CardArmyPanel::Upgraded(const ArmyStackCard& stack)
{
    Refresh(stack);
    // An upgrade can move the card in the sorting, so the cards are sorted and numbered again
    // before the popup is told the new number.
    SortCards();

    // The popup's neighbours are those of the card's new place.
    auto* popup = m_Screens->GetScreenHolder()->GetOnStack<CardInfoPopup>(false);
    const UnitStackCardPrefab* card = UnitCards->GetPrefabInstance(stack);
    if (popup && card)
        popup->Navigation->SetNavigation(card->OrderIndex, static_cast<int>(UnitCards->Cards().size()),
                                         CardDetailType::Unit);
}

// Works from the unit's id alone, as a locked unit has no stack in the army and no number in the
// list.
void CardArmyPanel::ShowLockedInfo(const std::shared_ptr<const IGameCard>& card)
{
    Deselect();
    CardInfoPopup::Open(*m_Screens->GetScreenHolder(),
                        {.UnitTemplate = m_UnitCardService->GetPlayerUnitTemplate(card->Id()),
                         .HeroUnitCard = m_UnitCardService->GetVardunCard(card->Id())});
}

}
