/*
 * Runs the event shops: it gives each shop a section of the panel, shows the special offers of the
 * events, and carries out purchases. Initialize connects the clicks of the sections,
 * SetupEventShop replaces the contents, and Show brings up the offers and refreshes cards and
 * videos. Card, chest and exchange clicks ask the player first and buy only on a yes. A section
 * counts as active while it has an event shop, and price updates and the frame update run over
 * active sections alone.
 */
#include "Game/Economy/Shop/Screens/EventShopPanel.h"

#include "Engine/Sound/Sounds.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Economy/Offers/Kinds/TimedEventSpecialOfferSettings.h"
#include "Game/Economy/Offers/Screens/SpecialOfferPanels.h"
#include "Game/Economy/Rewards/Gifts/VideoRewardsManager.h"
#include "Game/Economy/Shop/CardOffers/ShopCardOffersDefinition.h"
#include "Game/Economy/Shop/Widgets/CardPurchaseSlot.h"
#include "Game/Economy/Shop/Widgets/ShopVideoRewardPrefab.h"
#include "Game/Progress/Events/TimedEventSetting.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(EventShopPanel);

void EventShopPanel::Initialize(IVardunGameContext& context)
{
    // Only the first call does the work; a second one would add the click handlers again.
    if (std::exchange(m_Context, &context))
        return; // by its screen, and by who holds it
    Orlamet::Require(context.ServiceLocator(), m_ScreenHolderLocator, m_VideoRewardsService);
    // Show uses the presenter without a test, so it needs this call to have run.
    m_SpecialOffersPresenter.emplace(*SpecialOffers).Initialize(context);
    for (const auto& section : EventShopPanelsSetup)
    {
        section.CardOffersPanel->OnClick.Add(this, &EventShopPanel::CardClick);
        section.ChestProducts->OnProductClick.Add(this, &EventShopPanel::ChestClick);
        section.InGameProducts->OnProductClick.Add(this, &EventShopPanel::ExchangeClick);
    }
}

void EventShopPanel::DeInitialize()
{
    // Mirrors Initialize: a repeated call, or one without Initialize before it, stops here and
    // does not touch a presenter that was never made.
    if (!std::exchange(m_Context, nullptr))
        return;
    m_SpecialOffersPresenter->DeInitialize();
    Clear();
    for (const auto& section : EventShopPanelsSetup)
    {
        section.CardOffersPanel->OnClick.Remove(this, &EventShopPanel::CardClick);
        section.ChestProducts->OnProductClick.Remove(this, &EventShopPanel::ChestClick);
        section.InGameProducts->OnProductClick.Remove(this, &EventShopPanel::ExchangeClick);
    }
}

Orlamet::IScreenHolder& EventShopPanel::Screens() const
{
    return *m_ScreenHolderLocator->GetScreenHolder();
}

// What it has.

void EventShopPanel::SetupEventShop(const std::vector<const TimedEventSpecialOfferSettings*>& offerSources,
                                    const std::vector<const TimedEventShopSettings*>& eventShops)
{
    // The old contents go first, because offer ids and videos are only appended below, and the
    // former card services must be let go before their sections get new ones.
    Clear();
    for (const TimedEventSpecialOfferSettings* source : offerSources)
        if (source)
            for (const ISpecialOffer* offer : source->Offers())
                m_EventOfferIds.push_back(offer->Id());
    // Shops and sections are paired by position, up to the end of the shorter list. With 3 shops
    // and 2 sections the third shop is dropped; with 1 shop and 2 sections the second section
    // stays switched off, as Clear left it.
    for (std::size_t index = 0; index < std::min(eventShops.size(), EventShopPanelsSetup.size()); index++)
        SetupSection(EventShopPanelsSetup[index], *eventShops[index]);
}

void EventShopPanel::SetupSection(Vardun::EventShopPanelsSetup& section, const TimedEventShopSettings& shop)
{
    // A video for which the service has no portion gets no view.
    for (const VideoRewardDefinition* video : shop.VideoRewards)
        if (VideoRewardWithDelayPortion* portion = m_VideoRewardsService->GetPortion(video->id))
            CreateVideoReward(*portion, section.InGameProducts->Container());

    const ShopCardOffersDefinition* cards = shop.CardOfferManager;
    // Null when the shop has no card definition; the section then hides its card panel and has no
    // timer to show.
    auto* cardOffers = cards ? m_Context->ServiceLocator().Get<IShopCardOffersService>(cards->Name()) : nullptr;
    if (cardOffers)
    {
        // The service is made ready before the section reads its offers and slot counts in
        // Initialize, further down.
        cardOffers->TryToInit();
        cardOffers->OnOffersRefreshed.Add(this, &EventShopPanel::Refresh);
    }
    section.Initialize(shop, cardOffers);
}

void EventShopPanel::CreateVideoReward(VideoRewardWithDelayPortion& portion, Engine::SceneObject& shelf)
{
    if (!VideoRewardPrefab)
        return;
    ShopVideoRewardPrefab& video = Engine::MakeCopy(*VideoRewardPrefab, &shelf);
    video.Initialize(*m_Context);
    video.SetPortion(portion, "shop_");
    m_VideoRewards.push_back(&video);
}

bool EventShopPanel::IsEventOffer(const ISpecialOffer& offer) const
{
    return std::ranges::count(m_EventOfferIds, offer.Id()) > 0;
}

void EventShopPanel::Clear()
{
    m_EventOfferIds.clear();
    // The member list is emptied before the loop starts, so code reached while a video is taken
    // down cannot find it there any more.
    for (const Engine::Ref<ShopVideoRewardPrefab>& video : std::exchange(m_VideoRewards, {}))
    {
        video->DeInitialize();
        Engine::Destroy(&video->Owner());
    }
    for (auto& section : EventShopPanelsSetup)
    {
        // The section still knows its service here. After Deactivate that pointer is null, and the
        // service would go on calling Refresh with no way left to unsubscribe through the section.
        if (IShopCardOffersService* cardOffers = section.CardOfferService())
            cardOffers->OnOffersRefreshed.Remove(this, &EventShopPanel::Refresh);
        section.Deactivate();
    }
}

// Coming and going.

void EventShopPanel::Show()
{
    Owner().SetActive(true);
    // The filter looks at the id list when it is called and holds no copy, so it goes by the
    // latest SetupEventShop.
    m_SpecialOffersPresenter->Show("EventShop", [this](const ISpecialOffer& offer) { return IsEventOffer(offer); });
    m_ShowsOffers = true;
    Refresh();
}

void EventShopPanel::Hide()
{
    HideOffers();
    Owner().SetActive(false);
}

void EventShopPanel::HideOffers()
{
    // Hide and Hidden can both lead here, one after the other; the flag lets the presenter be
    // hidden once for each Show.
    if (std::exchange(m_ShowsOffers, false))
        m_SpecialOffersPresenter->Hide();
}

void EventShopPanel::Shown()
{
    // A panel that was switched off stays off. Without an exit from the shop, Hidden has left the
    // offers showing, so there is nothing to bring back.
    if (Owner().IsActive() && m_ShopVisibleResolver.WasShopExited())
        Show();
}

void EventShopPanel::Hidden()
{
    // The resolver has to hear of the hiding first, as the question in the next line, and the one
    // in Shown later, depend on it.
    m_ShopVisibleResolver.OnScreenHide(Screens());
    if (m_ShopVisibleResolver.WasShopExited())
        HideOffers();
}

void EventShopPanel::SwitchedOn()
{
    Orlamet::Messages::Subscribe(ChannelId::CURRENCY_CHANGE, this, &EventShopPanel::RefreshPrices);
    // Currency changes go unheard while the panel is switched off, so the prices are brought up to
    // date at once.
    RefreshPrices();
}

void EventShopPanel::SwitchedOff()
{
    Orlamet::Messages::Unsubscribe(ChannelId::CURRENCY_CHANGE, this, &EventShopPanel::RefreshPrices);
}

void EventShopPanel::EachFrame()
{
    for (auto& section : ActiveShops())
        section.OnUpdate();
}

void EventShopPanel::Refresh()
{
    for (auto& section : ActiveShops())
        section.RefreshCardOffersUI();
    for (const Engine::Ref<ShopVideoRewardPrefab>& video : m_VideoRewards)
        video->Refresh();
}

void EventShopPanel::RefreshPrices()
{
    for (const auto& section : ActiveShops())
        section.RefreshPrices();
}

// Buying.

Engine::Task<> EventShopPanel::CardClick(CardPurchaseSlot& slot)
{
    // The click brings only the slot. Its section, and with it the service that sells the card, is
    // found by where the slot lies in the object tree.
    const auto hasSlot = [&slot](const auto& section) {
        return slot.Owner().IsBelow(section.CardOffersPanel->Owner());
    };
    IShopCardOffersService* seller = std::ranges::find_if(EventShopPanelsSetup, hasSlot)->CardOfferService();
    // Shared ownership keeps the offer alive while the player is being asked, even if a refresh
    // gives the slot another one meanwhile.
    const std::shared_ptr<ShopCardOffer> offer = slot.Offer();
    // The tests run from left to right, so an empty slot or a card already bought never brings up
    // the question.
    if (!offer || offer->Purchased || co_await AskToBuy(Screens(), {.CardOffer = offer}) == 0)
        co_return;
    Engine::Sounds::Play(seller->TryToBuy(*offer, "Event_shop_card_buy") ? "Coins" : "Denied");
    RefreshPrices();
}

Engine::Task<> EventShopPanel::ChestClick(const InGameChestProduct& product)
{
    // Zero means that the player declined, which ends the matter without a sound.
    if (co_await AskToBuy(Screens(), {.ChestOffer = &product}) == 0)
        co_return;
    // Not on the product's word: two panels may have it, the shop's and an event's.
    if (product.TryToPurchase())
        Orlamet::Messages::Publish(ChannelId::CHEST_BOUGHT, product);
    else
        Engine::Sounds::Play("Denied");
}

Engine::Task<> EventShopPanel::ExchangeClick(const InGameExchangeProduct& product)
{
    // The purchase is tried only after a yes, so the sound is heard when an accepted exchange
    // fails, not when the player declines.
    if (co_await AskToBuy(Screens(), {.CurrencyOffer = &product}) > 0 && !product.TryToPurchase())
        Engine::Sounds::Play("Denied");
}

}
