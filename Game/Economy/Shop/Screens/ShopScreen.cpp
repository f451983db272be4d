/*
 * Runs the shop screen: it builds the shelves once, refreshes them at each showing, and carries a
 * click through to a purchase. Clicks on cards, chests and currencies go through AskToBuy, then to
 * the offer service or the product itself; a refusal scrolls to where the missing currency is
 * sold. In-app products go to the purchaser instead, and their panels report the outcome. The
 * event shop shares the screen with the ordinary shelves, and SwitchShelves keeps one of the two
 * in view. Listeners to timers and messages are added in OnShow and removed in OnHide.
 */
#include "Game/Economy/Shop/Screens/ShopScreen.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Sound/Sounds.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/ScrollArea.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Economy/Offers/Screens/SpecialOfferPanels.h"
#include "Game/Economy/Rewards/Gifts/OfferWallRewardService.h"
#include "Game/Economy/Rewards/Gifts/VideoRewardsManager.h"
#include "Game/Economy/Rewards/IVardunRewardService.h"
#include "Game/Economy/Shop/Screens/EventShopPanel.h"
#include "Game/Economy/Shop/Screens/PurchaseFailure.h"
#include "Game/Economy/Shop/Store/IPurchaser.h"
#include "Game/Economy/Shop/Widgets/CardPurchaseSlot.h"
#include "Game/Economy/Shop/Widgets/OfferwallRewardPrefab.h"
#include "Game/Economy/Shop/Widgets/ShopVideoRewardPrefab.h"
#include "Game/Online/Ads/AdEventRequest.h"
#include "Game/Progress/Events/ITimedEventsSystem.h"
#include "Game/Progress/Events/TimedEventSetting.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Screens/IWidgetProvider.h"
#include "Packages/Services/Require.h"
#include "Packages/Timers/ITimersManager.h"

namespace Vardun
{

ENGINE_TYPE(CurrencyScrollPosition);
ENGINE_TYPE(ShopScreen);

namespace
{

// The events are static and outlive the screen, so listeners from before a restart would stay in
// them unless cleared here.
const Engine::RestartStep g_ForgetShopListeners([] {
    ShopScreen::OnChesProductBought.Clear();
    ShopScreen::OnCardProductBought.Clear();
    ShopScreen::OnCurrencyProductBought.Clear();
    ShopScreen::OnInAppProductBought.Clear();
    ShopScreen::OnInAppProductFail.Clear();
});

}

void ShopScreen::Initialize(IVardunGameContext& context)
{
    // Comes first, for the steps below already use these services.
    Require(context.ServiceLocator(), m_CardOfferManager, m_VideoRewards, m_Purchaser, m_AdRequestorService,
            m_OfferwallRewards, m_TimedEvents, m_Rewards);
    EventShopDisplayCondition.SetContexts(context.ServiceLocator());
    ListenToPanels();
    CardOffersPanel->Init(m_CardOfferManager->SlotCount());
    m_SpecialOffersPresenter.emplace(*SpecialOffers).Initialize(context);
    // Comes before Fill, so the offerwall tile is in the first in-app row before any video or
    // product is put there.
    CreateOfferwallReward();
    Fill(InAppSetups);
    Fill(InGameProductSetups);
    Fill(ChestProductSetups);
}

void ShopScreen::DeInitialize()
{
    // The presenter exists only once Initialize has run.
    if (m_SpecialOffersPresenter)
        m_SpecialOffersPresenter->DeInitialize();
}

void ShopScreen::ListenToPanels()
{
    CardOffersPanel->OnClick.Add(this, &ShopScreen::CardClick);
    // The three kinds of panel share a pattern of click, failure and success, but only in-app
    // products have a failure handler of their own, as theirs is not a matter of a missing
    // currency.
    for (const InGameProductsPanel& section : InGameProductSetups)
    {
        section.Panel->OnProductClick.Add(this, &ShopScreen::ExchangeClick);
        section.Panel->OnProductBuyFailed.Add(this, &ShopScreen::ProductBuyFail);
        section.Panel->OnProductBought.Add(this, &ShopScreen::OnIngameBought);
    }
    for (const InGameChestsPanel& section : ChestProductSetups)
    {
        section.Panel->OnProductClick.Add(this, &ShopScreen::ChestClick);
        section.Panel->OnProductBuyFailed.Add(this, &ShopScreen::ProductBuyFail);
        section.Panel->OnProductBought.Add(this, &ShopScreen::OnChestBought);
    }
    for (const InAppShopPanel& section : InAppSetups)
    {
        section.Panel->OnProductClick.Add(this, &ShopScreen::IAPClick);
        section.Panel->OnProductBuyFailed.Add(this, &ShopScreen::OnIInAppFail);
        section.Panel->OnProductBought.Add(this, &ShopScreen::OnIInAppBought);
    }
}

void ShopScreen::CreateOfferwallReward()
{
    // There must be at least one in-app section; with none, at() throws.
    Engine::SceneObject& row = InAppSetups.at(0).Panel->Container();
    m_OfferwallReward = &Engine::MakeCopy(*OfferwallPrefab, &row, Engine::Keep::LocalPlace);
    m_OfferwallReward->OnRewardAction = {this, &ShopScreen::ShowOfferwallReward};
}

template <class TPanel>
void ShopScreen::Fill(const std::vector<ShopSection<TPanel>>& sections)
{
    for (const auto& [panel, hasVideo, video] : sections)
    {
        // A section without a video, or whose video has no portion, just gets its products. When
        // the flag is set the definition must be set too, as its id is read.
        if (VideoRewardWithDelayPortion* portion = hasVideo ? m_VideoRewards->GetPortion(video->id) : nullptr)
        {
            m_VideoWidgets.push_back(&m_WidgetProvider->InstantiateWidget(*VideoRewardPrefab, &panel->Container()));
            m_VideoWidgets.back()->SetPortion(*portion, "shop_");
        }
        // After the video, so that the video stands before the products in the row.
        panel->Init();
    }
}

Engine::Task<> ShopScreen::OnSetupBeforeShow()
{
    NavigationPanel->RefreshNavigators();
    NavigationPanel->Show(true);
    for (const InAppShopPanel& section : InAppSetups)
        for (const ShopProduct* product : section.Panel->Products)
            product->ShowProduct("ShopScreen");
    // A tile stays if at least one of its rewards is of use to the player. With rewards in two
    // currencies, one useful currency is enough; a product with no rewards is hidden.
    for (const InGameProductsPanel& section : InGameProductSetups)
        for (const auto& tile : section.Panel->Instances())
            tile->Owner().SetActive(std::ranges::any_of(tile->Product().Rewards().Rewards, [this](const auto& reward) {
                return m_Rewards->HasUseFor(*reward.Currency);
            }));
    for (const auto& video : m_VideoWidgets)
        video->RefreshValue();
    m_OfferwallReward->Refresh(m_AdRequestorService->IsOfferWallReady(m_OfferwallReward->OfferwallType));
    m_CardOfferManager->TryToInit();
    Scroller->StopMoving();
    // The second number is the height, and 1 is the top.
    Scroller->SetNormalisedPosition({0.0f, 1.0f});
    // Each setup starts from the ordinary shelves, even if the event shop was open last time.
    SwitchShelves(false);
    SetupEventShop();
    return {};
}

// Gathers what the market events offer and decides whether the way into the event shop is shown.
// It can be called again at any time, as the lists are built from nothing on each call.
void ShopScreen::SetupEventShop()
{
    std::vector<const TimedEventSpecialOfferSettings*> offerSources;
    std::vector<const TimedEventShopSettings*> shops;
    for (const TimedEventSetting* event : MarketEvents)
    {
        // Offers are taken from every market event with such a mode, running or not; the check for
        // running events below concerns the shops alone.
        if (const auto* mode = dynamic_cast<const ISpecialOfferEventGameMode*>(event->GameDefinition))
            offerSources.push_back(mode->SpecialOffersSetup());
        const auto* mode = dynamic_cast<const IShopEventGameMode*>(event->GameDefinition);
        // Matched by id against the running events. If two market events are listed and one runs,
        // only that one's shops are added.
        if (mode && std::ranges::count(m_TimedEvents->ActiveEvents(), event->Id(), &ITimedEvent::Id) > 0)
            for (const TimedEventShopSettings* shop : mode->EventShopSettings())
                if (std::ranges::count(shops, shop) == 0) // events may share one
                    shops.push_back(shop);
    }
    // Without a running shop the condition is not even asked.
    const bool isAvailable = !shops.empty() && EventShopDisplayCondition.IsTrue();
    EventShopToggle->SetActive(isAvailable);
    // When nothing is available the panel keeps its old content, but the buttons that lead to it
    // are hidden.
    if (isAvailable)
        EventShop->SetupEventShop(offerSources, shops);
}

void ShopScreen::OnEventStarted(ITimedEvent&)
{
    // Must come first, since the state of the toggle read below is set by it.
    SetupEventShop();
    if (!EventShop->Owner().IsActive())
        return;
    if (EventShopToggle->IsActive())
        EventShop->Refresh();
    else
        HideEventShop(); // its event is over, and the way back has gone with it
}

void ShopScreen::ShowEventShop()
{
    // The posters belong to the ordinary shelves and go away with them; HideEventShop brings them
    // back.
    m_SpecialOffersPresenter->Hide();
    SwitchShelves(true);
}

void ShopScreen::HideEventShop()
{
    SwitchShelves(false);
    m_SpecialOffersPresenter->Show("ShopScreen");
}

void ShopScreen::SwitchShelves(bool toEventShop)
{
    // These switches are exact opposites, so one set of shelves and one button are active at a
    // time. The posters of the presenter are not touched here, and callers see to them.
    Scroller->Owner().SetActive(!toEventShop);
    m_Poster->SetActive(!toEventShop);
    EventShopButton->SetActive(!toEventShop);
    EventShopBackButton->SetActive(toEventShop);
    if (toEventShop)
        EventShop->Show();
    else
        EventShop->Hide();
}

void ShopScreen::OnShow(bool)
{
    // Each of these four has its counterpart in OnHide, and a new one needs the same, or the
    // hidden screen would go on listening.
    m_CardOfferManager->GetTimer().OnRemainingTimeUpdate.Add(this, &ShopScreen::ShowCardOffersTime);
    m_CardOfferManager->OnOffersRefreshed.Add(this, &ShopScreen::ShowCardOffers);
    Orlamet::Messages::Subscribe(ChannelId::CURRENCY_CHANGE, this, &ShopScreen::RefreshPrices);
    Orlamet::Messages::Subscribe(ChannelId::TimedEvents::EVENT_STARTED, this, &ShopScreen::OnEventStarted);
    // Catches up with offers and currencies that changed while nobody listened.
    ShowCardOffers();
    RefreshPrices();
    if (EventShop->Owner().IsActive())
        EventShop->Shown();
    else if (m_ShopVisibleResolver.WasShopExited())
        m_SpecialOffersPresenter->Show("ShopScreen");
}

void ShopScreen::OnHide(bool, bool)
{
    m_CardOfferManager->GetTimer().OnRemainingTimeUpdate.Remove(this, &ShopScreen::ShowCardOffersTime);
    m_CardOfferManager->OnOffersRefreshed.Remove(this, &ShopScreen::ShowCardOffers);
    Orlamet::Messages::Unsubscribe(ChannelId::CURRENCY_CHANGE, this, &ShopScreen::RefreshPrices);
    Orlamet::Messages::Unsubscribe(ChannelId::TimedEvents::EVENT_STARTED, this, &ShopScreen::OnEventStarted);
    // The resolver must hear of the hiding before it is asked below.
    m_ShopVisibleResolver.OnScreenHide(*m_ScreenHolder);
    if (EventShop->Owner().IsActive())
        EventShop->Hidden();
    else if (m_ShopVisibleResolver.WasShopExited())
        m_SpecialOffersPresenter->Hide();
}

void ShopScreen::ShowCardOffers()
{
    // The timer is written too, so new offers do not stand beside the old time until the next
    // tick.
    CardOffersPanel->SetupOffers(m_CardOfferManager->GetOffers(), m_CardOfferManager->UnlockedSlotCount());
    ShowCardOffersTime();
}

void ShopScreen::ShowCardOffersTime()
{
    CardOffersPanel->UpdateTimer(m_CardOfferManager->GetTimer().TimeRemaining());
}

void ShopScreen::RefreshPrices()
{
    // Generic, because the three lists hold sections of different panel types.
    const auto refresh = [](const auto& section) { section.Panel->Refresh(); };
    std::ranges::for_each(InAppSetups, refresh);
    std::ranges::for_each(InGameProductSetups, refresh);
    std::ranges::for_each(ChestProductSetups, refresh);
    CardOffersPanel->Refresh();
}

Engine::Task<> ShopScreen::CardClick(CardPurchaseSlot& slot)
{
    // Held by its own pointer, as the slot may be given another offer while the popup is open.
    const std::shared_ptr<ShopCardOffer> offer = slot.Offer();
    // Read from left to right: an empty slot asks nothing, a closed popup ends it, and the last
    // check comes after the wait because the offer may have been bought meanwhile.
    if (!offer || co_await AskToBuy(*m_ScreenHolder, {.CardOffer = offer}) == 0 || offer->Purchased)
        co_return;
    // Nothing is announced or redrawn on failure; the player is led to the currency the card
    // costs.
    if (!m_CardOfferManager->TryToBuy(*offer, "Card_Buy"))
        co_return Refuse(*offer->Cost.Currency);
    Engine::Sounds::Play("Coins");
    OnCardProductBought(*offer);
    CardOffersPanel->Refresh();
}

Engine::Task<> ShopScreen::ChestClick(const InGameChestProduct& product)
{
    // The purchase is tried only after a yes, and success is announced through the panel's event,
    // not here.
    if (co_await AskToBuy(*m_ScreenHolder, {.ChestOffer = &product}) > 0 && !product.TryToPurchase())
        Refuse(*product.BuyingCurrency());
}

Engine::Task<> ShopScreen::ExchangeClick(const InGameExchangeProduct& product)
{
    // The popup lets the player choose several, so the answer is a count and not a mere yes: 3
    // means the product is bought three times in one call.
    const int count = co_await AskToBuy(*m_ScreenHolder, {.CurrencyOffer = &product, .UseMultiplication = true});
    if (count == 0)
        co_return;
    if (!product.TryToPurchaseMany(count))
        co_return Refuse(*product.BuyingCurrency());
    OnCurrencyProductBought(product);
}

void ShopScreen::ShowOfferwallReward()
{
    m_OfferwallRewards->CheckOfferWallCredits(); // so that what he earns now awaits him at home
    m_AdRequestorService->ShowOfferwall(m_OfferwallReward->OfferwallType, {});
}

void ShopScreen::Refuse(const GameCurrency& missing)
{
    // For a refusal after the popup; failures told by the panels go to ProductBuyFail, which
    // scrolls without this sound.
    Engine::Sounds::Play("Denied");
    ScrollToCurrency(missing);
}

void ShopScreen::OnChestBought(const InGameChestProduct& product)
{
    // Direct listeners hear of it before the message channel does.
    OnChesProductBought(product);
    Orlamet::Messages::Publish(ChannelId::CHEST_BOUGHT, product);
}

void ShopScreen::OnIInAppFail(const GameProductEventArgs& failure)
{
    // The product must be set and be a ShopProduct, for the cast to a reference throws on any
    // other kind. Listeners are told even when the player called it off himself; only the popup is
    // left out then.
    OnInAppProductFail(dynamic_cast<const ShopProduct&>(*failure.Product));
    TellOfPurchaseFailure(*m_ScreenHolder, failure);
}

void ShopScreen::ProductBuyFail(const GameProductEventArgs& failure)
{
    // A cast to a pointer, so a failure without an in-game product is passed over quietly.
    if (const auto* product = dynamic_cast<const InGameProduct*>(failure.Product))
        ScrollToCurrency(*product->BuyingCurrency());
}

void ShopScreen::ScrollToCurrency(const GameCurrency& currency)
{
    // Currencies are compared by address, and the first entry that fits wins.
    const auto section = std::ranges::find(CurrnecyPositions, &currency, &CurrencyScrollPosition::Currency);
    // The scroller is inactive while the event shop is open, so the shelves must come back before
    // it can scroll.
    if (EventShop->Owner().IsActive())
        HideEventShop();
    // Ends any movement still under way, which would otherwise pull against the new one.
    Scroller->StopMoving();
    // An entry of 0.75 scrolls to three quarters of the height from the bottom; with no entry the
    // target is 0, the very bottom.
    Engine::ScrollTo(*Scroller, Engine::Axis::Y, section == CurrnecyPositions.end() ? 0.0f : section->ScrollValue,
                     0.5f);
}

ShopScreen& ShopScreen::ScrollTo(const GameCurrency& currency)
{
    // Returns the screen itself, so a caller can go on with it in the same expression.
    ScrollToCurrency(currency);
    return *this;
}

}
