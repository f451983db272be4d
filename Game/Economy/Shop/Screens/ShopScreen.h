/*
 * Declares the shop screen and the sections it is built from. A section ties a panel of products
 * to an optional rewarded video, and one template serves in-game products, chests and in-app
 * products alike. The described members are set from outside, while the services and the widgets
 * made at run time are filled in by Initialize, which must therefore come before any showing.
 * Static events tell the rest of the game what was bought.
 */
#pragma once

#include "Game/Core/Conditions/ConditionCollection.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Economy/Offers/Screens/SpecialOffersPresenter.h"
#include "Game/Economy/Shop/Screens/ShopScreenVisibleResolver.h"
#include "Game/Economy/Shop/Widgets/ProductPanels.h"
#include "Game/Home/Navigation/NavigationPanel.h"
#include "Packages/Screens/ScreenView.h"

namespace Engine
{
class ScrollArea;
}

namespace Vardun
{

class CardPurchaseSlot;
class CardPurchaseSlotPanel;
class EventShopPanel;
class IAdEventRequest;
class IOfferWallRewardService;
class IPurchaser;
class IShopCardOffersService;
class ITimedEvent;
class ITimedEventsSystem;
class IVardunRewardService;
class IVideoRewardsService;
class OfferwallRewardPrefab;
class ShopVideoRewardPrefab;
class TimedEventSetting;
class VideoRewardDefinition;

/// A row of products, and the video that stands before them.
template <class TPanel>
struct ShopSection
{
    Engine::Ref<TPanel> Panel;
    bool HasRewardedVideo = false;
    // Must be set when HasRewardedVideo is, as its id is looked up without a check; otherwise it
    // may stay null.
    const VideoRewardDefinition* RewardDefinition = nullptr;

    BOOST_DESCRIBE_CLASS(ShopSection, (), (Panel, HasRewardedVideo, RewardDefinition), (), ())
};

using InGameProductsPanel = ShopSection<InGameExchangeProductPanel>;
using InGameChestsPanel = ShopSection<InGameChestProductPanel>;
using InAppShopPanel = ShopSection<InAppShopProductPanel>;

/// Where a currency is sold.
struct CurrencyScrollPosition
{
    // Matched by address, so it must point to the very object that the products use as their
    // currency.
    const GameCurrency* Currency = nullptr;
    float ScrollValue = 0.0f; // 1 is the top, 0 the bottom

    BOOST_DESCRIBE_CLASS(CurrencyScrollPosition, (), (Currency, ScrollValue), (), ())
};

/// Sells cards, chests and currencies. What costs a currency is first shown from near; who cannot pay is led to where
/// that currency is sold.
class ShopScreen final : public Orlamet::ScreenView<ShopScreen>,
                         public IInitializableContext,
                         public INavigationScreenView
{
public:
    // Static, so a listener needs no screen at hand and is not lost with one. It stays until it
    // removes itself or the restart step clears all five events.
    static inline Engine::Event<const InGameChestProduct&> OnChesProductBought;
    static inline Engine::Event<const ShopCardOffer&> OnCardProductBought;
    static inline Engine::Event<const InGameExchangeProduct&> OnCurrencyProductBought;
    static inline Engine::Event<const ShopProduct&> OnInAppProductBought;
    // Raised for a purchase the player called off as well.
    static inline Engine::Event<const ShopProduct&> OnInAppProductFail;

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;
    Vardun::NavigationPanel& Navigation() const override { return *NavigationPanel; }

    /// To the bottom for one that is not sold here.
    void ScrollToCurrency(const GameCurrency& currency);
    // Does the same as ScrollToCurrency, and gives back the screen for chaining.
    ShopScreen& ScrollTo(const GameCurrency& currency);

    // The event shop takes the place of the shelves and the posters.
    void ShowEventShop();
    // Also called by the screen itself, when the running shops are gone or when it must scroll to
    // a currency.
    void HideEventShop();

private:
    // Resets the scroll position and the shelves before the screen is seen; the listening starts
    // later, in OnShow.
    Engine::Task<> OnSetupBeforeShow() override;
    void OnShow(bool isOnTop) override;
    void OnHide(bool stayOnStack, bool isOnTop) override;

    void ListenToPanels();
    void CreateOfferwallReward();
    // Works for any section whose panel has Container and Init.
    template <class TPanel>
    void Fill(const std::vector<ShopSection<TPanel>>& sections);
    void SetupEventShop();
    // The event itself is not looked at: everything is worked out anew from the running events.
    void OnEventStarted(ITimedEvent& event);
    // Changes what is active and nothing more; the posters of the special offers are left to the
    // callers.
    void SwitchShelves(bool toEventShop);
    void ShowCardOffers();
    void ShowCardOffersTime();
    /// Also whether the player can pay them.
    void RefreshPrices();

    // A coroutine that waits for the popup, so things may have changed by the time it goes on. It
    // looks again at whether the offer has been bought.
    Engine::Task<> CardClick(CardPurchaseSlot& slot);
    // The product is held by reference across the wait, so it must live until the popup is closed.
    Engine::Task<> ChestClick(const InGameChestProduct& product);
    Engine::Task<> ExchangeClick(const InGameExchangeProduct& product);
    // Goes straight to the purchaser without the detail popup; the outcome comes back through
    // OnIInAppBought or OnIInAppFail.
    void IAPClick(const ShopProduct& product) { product.TryToPurchase(*m_Purchaser); }
    void ShowOfferwallReward();
    void Refuse(const GameCurrency& missing);

    void OnChestBought(const InGameChestProduct& product);
    void OnIngameBought(const InGameExchangeProduct& product) { OnCurrencyProductBought(product); }
    void OnIInAppBought(const ShopProduct& product) { OnInAppProductBought(product); }
    void OnIInAppFail(const GameProductEventArgs& failure);
    // Scrolls to the product's currency, if the failure carries an in-game product.
    void ProductBuyFail(const GameProductEventArgs& failure);

    Engine::Ref<Engine::ScrollArea> Scroller;
    Engine::Ref<CardPurchaseSlotPanel> CardOffersPanel;
    Engine::Ref<Engine::SceneObject> AdditionalCardsPanel; // around the card offers, with their heading
    // Sections are referred to by their panels, which Initialize connects once; a section added
    // later would be neither filled nor heard.
    std::vector<InGameProductsPanel> InGameProductSetups;
    std::vector<InGameChestsPanel> ChestProductSetups;
    std::vector<InAppShopPanel> InAppSetups; // the first has the offerwall
    Engine::Ref<VardunSpecialOfferPanel> SpecialOffers;
    Engine::Ref<ShopVideoRewardPrefab> VideoRewardPrefab;
    Engine::Ref<OfferwallRewardPrefab> OfferwallPrefab;
    Engine::Ref<Vardun::NavigationPanel> NavigationPanel;
    // If a currency is listed twice, the first entry counts.
    std::vector<CurrencyScrollPosition> CurrnecyPositions;
    std::vector<const TimedEventSetting*> MarketEvents; // while they run, the event shop has their shops
    Engine::Ref<EventShopPanel> EventShop;
    // Has a say only once a running event has a shop to show.
    ConditionCollection EventShopDisplayCondition;
    // Its active state also tells OnEventStarted whether the event shop may stay open.
    Engine::Ref<Engine::SceneObject> EventShopToggle; // holds both buttons
    Engine::Ref<Engine::SceneObject> EventShopButton;
    Engine::Ref<Engine::SceneObject> EventShopBackButton;
    Engine::Ref<Engine::SceneObject> m_Poster;

    // Made once by Fill, for sections that have a portion to show, and refreshed before each
    // showing.
    std::vector<Engine::Ref<ShopVideoRewardPrefab>> m_VideoWidgets;
    // A copy of OfferwallPrefab in the first in-app row; null until Initialize.
    Engine::Ref<OfferwallRewardPrefab> m_OfferwallReward;
    // Empty until Initialize, because it needs the SpecialOffers panel to be built.
    std::optional<SpecialOffersPresenter> m_SpecialOffersPresenter;
    // Told of each hiding, and asked on showing and hiding whether the special offers should
    // follow.
    ShopScreenVisibleResolver m_ShopVisibleResolver;
    // This and the service pointers below are not owned; Require fills them in Initialize, and
    // they are used without null checks afterwards.
    IShopCardOffersService* m_CardOfferManager = nullptr;
    IVideoRewardsService* m_VideoRewards = nullptr;
    IPurchaser* m_Purchaser = nullptr;
    IAdEventRequest* m_AdRequestorService = nullptr;
    IOfferWallRewardService* m_OfferwallRewards = nullptr;
    ITimedEventsSystem* m_TimedEvents = nullptr;
    const IVardunRewardService* m_Rewards = nullptr;

    BOOST_DESCRIBE_CLASS(ShopScreen, (View), (ShowEventShop, HideEventShop), (),
                         (Scroller, CardOffersPanel, AdditionalCardsPanel, InGameProductSetups, ChestProductSetups,
                          InAppSetups, SpecialOffers, VideoRewardPrefab, OfferwallPrefab, NavigationPanel,
                          CurrnecyPositions, MarketEvents, EventShop, EventShopDisplayCondition, EventShopToggle,
                          EventShopButton, EventShopBackButton, m_Poster))
};

}
