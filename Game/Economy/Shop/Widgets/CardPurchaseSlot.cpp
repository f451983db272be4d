/*
 * Shows card offers in a row of slots, of which the first are unlocked and the others state what
 * unlocking takes. The panel copies its prefab once for each slot, passes their clicks on and
 * hands them the offers; a slot then draws its own from the shared offer. Init has to come before
 * SetupOffers, since offers go only to slots that exist.
 */
#include "Game/Economy/Shop/Widgets/CardPurchaseSlot.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/CardInstance.h"
#include "Game/Cards/Screens/Faces/GameCardHeader.h"
#include "Game/Core/Texts/LocalizedTerms.h"
#include "Packages/Utilities/Dates/Countdowns.h"
#include "Packages/Utilities/Text/NumberTexts.h"

namespace Vardun
{

ENGINE_TYPE(CardPurchaseSlot);
ENGINE_TYPE(CardPurchaseSlotPanel);

void CardPurchaseSlot::SetCard(std::shared_ptr<ShopCardOffer> offer)
{
    m_Offer = std::move(offer);
    Refresh();
}

void CardPurchaseSlot::Refresh()
{
    // A slot without an offer is left as it is, so the panel can refresh all of them.
    if (!m_Offer)
        return;
    // Where there is no SpellHeader, a spell is shown in the CardHeader like any other card.
    const bool hasSpellFace = SpellHeader && m_Offer->IsSpell();
    CardHeader->Owner().SetActive(!hasSpellFace);
    if (SpellHeader)
        SpellHeader->Owner().SetActive(hasSpellFace);
    (hasSpellFace ? SpellHeader : CardHeader)->ShowOwned(*m_Offer->Card);
    if (RarityText)
    {
        RarityText->SetText(m_Offer->Card->Rarity()->Name());
        RarityText->SetTint(m_Offer->Card->Rarity()->Color);
    }
    SetTexts(*m_Offer);
}

void CardPurchaseSlot::SetTexts(const ShopCardOffer& offer)
{
    CountText->SetText(std::to_string(offer.Count) + "x");
    if (PurchaseButton)
        PurchaseButton->SetUsable(!offer.Purchased);
    if (PurchasedPanel)
        PurchasedPanel->SetActive(offer.Purchased);
    if (!Cost)
        return;
    Cost->SetCurrencyChange(offer.Cost);
    Cost->Icon->Owner().SetActive(!offer.Purchased);
    // Comes after SetCurrencyChange, so that the words are what the view is given last.
    if (offer.Purchased)
        Cost->ShowWords(LocalizedTerms::Button::Purchased);
}

void CardPurchaseSlot::SetLocked(bool locked, int unlockLevel, int unlockCost)
{
    m_Locked = locked;
    m_UnlockCost = unlockCost;
    if (LockedPanel)
        LockedPanel->SetActive(locked);
    CardHeader->Owner().SetActive(!locked);
    if (LockedLevelText && unlockLevel >= 1)
        LockedLevelText->SetText(std::to_string(unlockLevel));
    if (UnlockCostText && unlockLevel >= 1)
        UnlockCostText->SetText(Orlamet::WhiteSpaceFormat(unlockCost));
}

void CardPurchaseSlotPanel::Init(int slotCount)
{
    // With the same count the slots stay, together with their offers and click handlers.
    if (std::ssize(m_Slots) == slotCount)
        return;
    // The list is emptied before the old slots are destroyed, so it holds none of them while the
    // new ones are made.
    for (const Engine::Ref<CardPurchaseSlot>& slot : std::exchange(m_Slots, {}))
        Engine::Destroy(&slot->Owner());
    for (int i = 0; i < slotCount; i++)
    {
        CardPurchaseSlot& slot = Engine::MakeCopy(*Prefab, PanelContent ? PanelContent.Get() : &Owner());
        slot.Owner().Name = "Slot" + std::to_string(i);
        slot.OnClick.Add(this, &CardPurchaseSlotPanel::HandleClick);
        m_Slots.push_back(&slot);
    }
    // New slots know nothing of locks yet; they get them from the last m_SlotsUnlocked.
    RefreshLocks();
}

void CardPurchaseSlotPanel::RefreshLocks()
{
    // With three slots unlocked, slot 3 asks for level 5 and 500, slot 4 for level 10 and 1000.
    // Were slot 2 locked, it would get level 0, for which SetLocked leaves both texts as they are.
    for (int i = 0; i < std::ssize(m_Slots); i++)
        if (i < m_SlotsUnlocked)
            m_Slots[i]->SetLocked(false, 0, 0);
        else
            m_Slots[i]->SetLocked(true, 5 * i - 10, 500 * i - 1000);
}

void CardPurchaseSlotPanel::SetupOffers(const ShopCardOffers& offers, int unlockedSlots)
{
    m_SlotsUnlocked = unlockedSlots;
    RefreshLocks();
    // With three slots unlocked and two offers, only slots 0 and 1 are given a card.
    for (int i = 0; i < unlockedSlots && i < std::ssize(m_Slots) && i < std::ssize(offers); i++)
        m_Slots[i]->SetCard(offers[i]);
}

void CardPurchaseSlotPanel::Refresh()
{
    for (const Engine::Ref<CardPurchaseSlot>& slot : m_Slots)
        slot->Refresh();
}

void CardPurchaseSlotPanel::UpdateTimer(Engine::TimeSpan remaining)
{
    RefreshTimer->SetText(Orlamet::FormatTimeIntervalCountdown(remaining));
}

void CardPurchaseSlotPanel::ShowTimer(bool isShown)
{
    (Timer ? *Timer : RefreshTimer->Owner()).SetActive(isShown);
}

}
