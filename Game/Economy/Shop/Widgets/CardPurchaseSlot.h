#pragma once

#include "Engine/Time/DateTime.h"
#include "Engine/UI/Button.h"
#include "Game/Core/Currencies/Screens/CurrencyViews.h"
#include "Game/Economy/Shop/CardOffers/ShopCardOffersService.h"

namespace Vardun
{

class GameCardHeader;

/// A card offer with its price ("Shop/CardSlot"). All but the card and its count may be left out.
class CardPurchaseSlot final : public Engine::Component
{
public:
    Engine::Event<CardPurchaseSlot&> OnClick;

    /// None until it has been given one.
    const std::shared_ptr<ShopCardOffer>& Offer() const { return m_Offer; }
    bool Locked() const { return m_Locked; }
    int UnlockCost() const { return m_UnlockCost; }

    void SetCard(std::shared_ptr<ShopCardOffer> offer);
    void Refresh();
    /// Level and cost are written from level 1 on.
    void SetLocked(bool locked, int unlockLevel, int unlockCost);
    void Click() { OnClick(*this); }

private:
    void SetTexts(const ShopCardOffer& offer);

    Engine::Ref<Engine::Button> PurchaseButton;
    Engine::Ref<GameCardHeader> CardHeader;
    Engine::Ref<GameCardHeader> SpellHeader; // where spells have a face of their own
    Engine::Ref<CurrencyChangeView> Cost;
    Engine::Ref<Engine::Label> RarityText;
    Engine::Ref<Engine::Label> CountText;
    Engine::Ref<Engine::SceneObject> LockedPanel;
    Engine::Ref<Engine::SceneObject> PurchasedPanel;
    Engine::Ref<Engine::Label> LockedLevelText;
    Engine::Ref<Engine::Label> UnlockCostText;

    std::shared_ptr<ShopCardOffer> m_Offer;
    bool m_Locked = false;
    int m_UnlockCost = 0;

    BOOST_DESCRIBE_CLASS(CardPurchaseSlot, (Engine::Component), (Click), (),
                         (PurchaseButton, CardHeader, SpellHeader, Cost, RarityText, CountText, LockedPanel,
                          PurchasedPanel, LockedLevelText, UnlockCostText))
};

/// The slots of a card-offer service, and the time until it has new ones.
class CardPurchaseSlotPanel final : public Engine::Component
{
public:
    Engine::Event<CardPurchaseSlot&> OnClick;

    const std::vector<Engine::Ref<CardPurchaseSlot>>& Slots() const { return m_Slots; }

    /// Makes the slots, unless there are just so many.
    void Init(int slotCount);
    /// A slot for which there is no offer stays as it is.
    void SetupOffers(const ShopCardOffers& offers, int unlockedSlots);
    void Refresh();
    void UpdateTimer(Engine::TimeSpan remaining);
    void ShowTimer(bool isShown);

private:
    void RefreshLocks();
    void HandleClick(CardPurchaseSlot& slot) { OnClick(slot); }

    Engine::Ref<CardPurchaseSlot> Prefab;
    Engine::Ref<Engine::Label> RefreshTimer;
    Engine::Ref<Engine::SceneObject> Timer;        // what is hidden with the label, if anything
    Engine::Ref<Engine::SceneObject> PanelContent; // where the slots lie; its own object when none is named

    std::vector<Engine::Ref<CardPurchaseSlot>> m_Slots;
    int m_SlotsUnlocked = 0;

    BOOST_DESCRIBE_CLASS(CardPurchaseSlotPanel, (Engine::Component), (), (),
                         (Prefab, RefreshTimer, Timer, PanelContent))
};

}
