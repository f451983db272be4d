#pragma once

#include "Game/Economy/Shop/Screens/ShopItemDetails.h"
#include "Packages/Screens/ScreenView.h"

namespace Vardun
{

/// The first of the three that is set is shown.
struct ShopItemDetailScreenData
{
    const InGameExchangeProduct* CurrencyOffer = nullptr;
    const InGameChestProduct* ChestOffer = nullptr;
    std::shared_ptr<ShopCardOffer> CardOffer;
    bool UseMultiplication = false; // the player may take several of a currency offer
};

/// Asks before a currency is spent. Whoever shows it waits until it is hidden, and buys when `BuyClicked`.
class SchopItemDetailPopup final : public Orlamet::ScreenView<SchopItemDetailPopup, ShopItemDetailScreenData>,
                                   public IInitializableContext
{
public:
    /// At every close, also by a buy button.
    Engine::Event<SchopItemDetailPopup&> OnBackClick;

    Engine::Ref<Vardun::CardOfferDetail> CardOfferDetail;
    Engine::Ref<CurrencyOfferDetail> CurrencyProductDetail;
    Engine::Ref<Vardun::ShopChestOfferDetail> ShopChestOfferDetail;

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}
    bool OnCanHideScreen(bool isTopScreen) override;

    bool BuyClicked() const { return m_BuyClicked; }
    void BuyClick();

    void WithParams(const InGameExchangeProduct& currencyOffer, bool useMultiplication);
    void WithParams(const InGameChestProduct& chestOffer);
    void WithParams(std::shared_ptr<ShopCardOffer> cardOffer);

private:
    Engine::Task<> OnSetupBeforeShow(ShopItemDetailScreenData data) override;
    void ShowOnly(const OfferDetail& shown);

    bool m_BuyClicked = false;

    BOOST_DESCRIBE_CLASS(SchopItemDetailPopup, (View),
                         (CardOfferDetail, CurrencyProductDetail, ShopChestOfferDetail, BuyClick), (), ())
};

/// Shows the popup, and says how many of the item the player wants: 0 when he has closed it.
Engine::Task<int> AskToBuy(Orlamet::IScreenHolder& screens, ShopItemDetailScreenData item);

}
