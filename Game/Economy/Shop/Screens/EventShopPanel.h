#pragma once

#include <optional>
#include <ranges>

#include "Game/Core/IVardunGameContext.h"
#include "Game/Economy/Offers/Screens/SpecialOffersPresenter.h"
#include "Game/Economy/Shop/Screens/EventShopPanelsSetup.h"
#include "Game/Economy/Shop/Screens/ShopScreenVisibleResolver.h"
#include "Packages/Screens/ScreenWidget.h"

namespace Vardun
{

class CardPurchaseSlot;
class IScreenHolderLocator;
class IVideoRewardsService;
class ShopVideoRewardPrefab;
class TimedEventSpecialOfferSettings;
class VideoRewardWithDelayPortion;

/// Sells what events have for their currencies, and shows their special offers: "Shop/EventShop" in the shop,
/// "Shop/EventShopPopup" over an event. Who holds it sets it up, and tells it when his screen comes and goes.
class EventShopPanel final : public Orlamet::ScreenWidget, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

    /// In place of what it had. Shops for which it has no section left are not shown.
    void SetupEventShop(const std::vector<const TimedEventSpecialOfferSettings*>& offerSources,
                        const std::vector<const TimedEventShopSettings*>& eventShops);

    // These also switch its object on and off.
    void Show();
    void Hide();
    // Its screen is shown or hidden.
    void Shown();
    void Hidden();
    /// Its card offers and videos.
    void Refresh();

private:
    void SwitchedOn() override;
    void SwitchedOff() override;
    void EachFrame() override;

    auto ActiveShops() { return EventShopPanelsSetup | std::views::filter(&Vardun::EventShopPanelsSetup::EventShop); }
    Orlamet::IScreenHolder& Screens() const;
    void SetupSection(Vardun::EventShopPanelsSetup& section, const TimedEventShopSettings& shop);
    void CreateVideoReward(VideoRewardWithDelayPortion& portion, Engine::SceneObject& shelf);
    void Clear();
    bool IsEventOffer(const ISpecialOffer& offer) const;
    void HideOffers();
    void RefreshPrices();

    Engine::Task<> CardClick(CardPurchaseSlot& slot);
    Engine::Task<> ChestClick(const InGameChestProduct& product);
    Engine::Task<> ExchangeClick(const InGameExchangeProduct& product);

    std::vector<Vardun::EventShopPanelsSetup> EventShopPanelsSetup;
    Engine::Ref<VardunSpecialOfferPanel> SpecialOffers;
    Engine::Ref<ShopVideoRewardPrefab> VideoRewardPrefab; // none: no videos

    IVardunGameContext* m_Context = nullptr;
    IScreenHolderLocator* m_ScreenHolderLocator = nullptr;
    IVideoRewardsService* m_VideoRewardsService = nullptr;
    std::vector<Engine::Ref<ShopVideoRewardPrefab>> m_VideoRewards;
    std::vector<std::string> m_EventOfferIds;
    std::optional<SpecialOffersPresenter> m_SpecialOffersPresenter;
    ShopScreenVisibleResolver m_ShopVisibleResolver;
    bool m_ShowsOffers = false;

    BOOST_DESCRIBE_CLASS(EventShopPanel, (Orlamet::ScreenWidget), (Show, Hide), (),
                         (EventShopPanelsSetup, SpecialOffers, VideoRewardPrefab))
};

}
