#pragma once

#include "Game/Economy/Shop/Widgets/ProductPanels.h"

namespace Vardun
{

class CardPurchaseSlotPanel;
class CurrencyDisplay;
class IShopCardOffersService;
class TimedEventShopSettings;

/// The shelves for one shop of an event; those that it has nothing for are hidden.
class EventShopPanelsSetup
{
public:
    Engine::Ref<Vardun::CurrencyDisplay> CurrencyDisplay; // may be left out
    Engine::Ref<CardPurchaseSlotPanel> CardOffersPanel;
    Engine::Ref<InGameChestProductPanel> ChestProducts;
    Engine::Ref<InGameExchangeProductPanel> InGameProducts; // the videos lie here, too

    /// Both are none while it is not in use; the service also for a shop without cards.
    const TimedEventShopSettings* EventShop() const { return m_EventShop; }
    IShopCardOffersService* CardOfferService() const { return m_CardOfferService; }

    void Initialize(const TimedEventShopSettings& shop, IShopCardOffersService* cardOffers);
    void Deactivate();
    void RefreshCardOffersUI();
    /// Also whether the player can pay them.
    void RefreshPrices() const;
    void OnUpdate();

private:
    const TimedEventShopSettings* m_EventShop = nullptr;
    IShopCardOffersService* m_CardOfferService = nullptr;
    std::int64_t m_ShownSeconds = -1;

    BOOST_DESCRIBE_CLASS(EventShopPanelsSetup, (), (CurrencyDisplay, CardOffersPanel, ChestProducts, InGameProducts),
                         (), ())
};

}
