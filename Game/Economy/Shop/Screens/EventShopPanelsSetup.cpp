/*
 * Fills and hides the shelves for one event shop: currency display, cards, chests and exchanges.
 * Initialize stores the shop and its card service and then draws everything, OnUpdate keeps the
 * card timer current, and Deactivate drops both pointers and hides the shelves. The stored shop
 * marks the section as in use; without a card service the card panel stays hidden.
 */
#include "Game/Economy/Shop/Screens/EventShopPanelsSetup.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Core/Currencies/Screens/CurrencyDisplay.h"
#include "Game/Economy/Shop/Widgets/CardPurchaseSlot.h"
#include "Game/Progress/Events/TimedEventSetting.h"
#include "Packages/Timers/ITimersManager.h"

namespace Vardun
{

ENGINE_TYPE(EventShopPanelsSetup);

namespace
{

template <class TPanel, class TProduct>
void StockShelf(TPanel& shelf, const std::vector<const TProduct*>& products)
{
    // An empty list hides the shelf but is still handed over, so the products of a former shop do
    // not stay in it.
    shelf.Owner().SetActive(!products.empty());
    shelf.Products = products;
    shelf.Init();
}

}

void EventShopPanelsSetup::Initialize(const TimedEventShopSettings& shop, IShopCardOffersService* cardOffers)
{
    m_EventShop = &shop;
    m_CardOfferService = cardOffers;
    if (CurrencyDisplay)
    {
        CurrencyDisplay->Stat = shop.EventCurrency;
        CurrencyDisplay->Owner().SetActive(true);
        CurrencyDisplay->Refresh();
    }
    // This reads m_CardOfferService, so the member has to be set before.
    RefreshCardOffersUI();
    StockShelf(*ChestProducts, shop.InGameProducts);
    StockShelf(*InGameProducts, shop.InGameCurrencyProducts);
}

void EventShopPanelsSetup::Deactivate()
{
    m_EventShop = nullptr;
    m_CardOfferService = nullptr;
    if (CurrencyDisplay)
        CurrencyDisplay->Owner().SetActive(false);
    CardOffersPanel->Owner().SetActive(false);
    ChestProducts->Owner().SetActive(false);
    InGameProducts->Owner().SetActive(false);
}

void EventShopPanelsSetup::RefreshCardOffersUI()
{
    CardOffersPanel->Owner().SetActive(m_CardOfferService != nullptr);
    if (!m_CardOfferService)
        return;
    CardOffersPanel->Init(m_CardOfferService->SlotCount());
    CardOffersPanel->SetupOffers(m_CardOfferService->GetOffers(), m_CardOfferService->UnlockedSlotCount());
    // Forgets the second last shown, so that the OnUpdate below writes the time at once even if it
    // has not changed since.
    m_ShownSeconds = -1;
    OnUpdate();
}

void EventShopPanelsSetup::RefreshPrices() const
{
    CardOffersPanel->Refresh();
    ChestProducts->Refresh();
    InGameProducts->Refresh();
}

void EventShopPanelsSetup::OnUpdate()
{
    if (!m_CardOfferService)
        return;
    const Orlamet::ITimer& timer = m_CardOfferService->GetTimer();
    CardOffersPanel->ShowTimer(timer.Running());
    // The cast drops the fraction, and the text is rewritten only when the whole second changes,
    // although this runs every frame. With 12.9 and then 12.1 seconds left the value stays 12; at
    // 11.9 it becomes 11 and the text is updated.
    const auto seconds = static_cast<std::int64_t>(timer.TimeRemaining().TotalSeconds());
    if (std::exchange(m_ShownSeconds, seconds) != seconds)
        CardOffersPanel->UpdateTimer(timer.TimeRemaining());
}

}
