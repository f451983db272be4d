/*
 * Asks the player whether he wants an item of the shop and turns his choice into a count. AskToBuy
 * shows the popup, the setup picks the one detail panel that fits the data, and a press on its buy
 * button notes the yes and closes the screen.
 */
#include "Game/Economy/Shop/Screens/SchopItemDetailPopup.h"

#include "Engine/Types/Describe.h"
#include "Packages/Screens/IScreenHolder.h"

namespace Vardun
{

ENGINE_TYPE(SchopItemDetailPopup);

void SchopItemDetailPopup::Initialize(IVardunGameContext&)
{
    CardOfferDetail->OnBuyClick.Add(this, &SchopItemDetailPopup::BuyClick);
    ShopChestOfferDetail->OnBuyClick.Add(this, &SchopItemDetailPopup::BuyClick);
    CurrencyProductDetail->OnBuyClick.Add(this, &SchopItemDetailPopup::BuyClick);
}

Engine::Task<> SchopItemDetailPopup::OnSetupBeforeShow(ShopItemDetailScreenData data)
{
    // A yes from an earlier showing would otherwise be taken for an answer to this one.
    m_BuyClicked = false;
    if (data.CurrencyOffer)
        WithParams(*data.CurrencyOffer, data.UseMultiplication);
    else if (data.ChestOffer)
        WithParams(*data.ChestOffer);
    else if (data.CardOffer)
        WithParams(data.CardOffer);
    return {};
}

void SchopItemDetailPopup::WithParams(const InGameExchangeProduct& currencyOffer, bool useMultiplication)
{
    CurrencyProductDetail->SetProduct(currencyOffer, useMultiplication);
    ShowOnly(*CurrencyProductDetail);
}

void SchopItemDetailPopup::WithParams(const InGameChestProduct& chestOffer)
{
    ShopChestOfferDetail->SetChestOffer(chestOffer);
    ShowOnly(*ShopChestOfferDetail);
}

void SchopItemDetailPopup::WithParams(std::shared_ptr<ShopCardOffer> cardOffer)
{
    CardOfferDetail->SetOffer(std::move(cardOffer));
    ShowOnly(*CardOfferDetail);
}

void SchopItemDetailPopup::ShowOnly(const OfferDetail& shown)
{
    // Compared by address, so exactly the panel just filled stays active.
    for (OfferDetail* detail : std::initializer_list<OfferDetail*>{CardOfferDetail.Get(), CurrencyProductDetail.Get(),
                                                                   ShopChestOfferDetail.Get()})
        detail->Owner().SetActive(detail == &shown);
}

void SchopItemDetailPopup::BuyClick()
{
    // Set before closing, since AskToBuy reads it once the popup is hidden.
    m_BuyClicked = true;
    CloseScreen();
}

bool SchopItemDetailPopup::OnCanHideScreen(bool)
{
    OnBackClick(*this);
    return true;
}

Engine::Task<int> AskToBuy(Orlamet::IScreenHolder& screens, ShopItemDetailScreenData item)
{
    const auto popup = co_await screens.Show(SchopItemDetailPopup::ID, item).WaitForHide();
    if (!popup->BuyClicked())
        co_return 0;
    // Cards and chests count as 1; a currency offer gives the multiplier chosen, such as 3.
    co_return item.CurrencyOffer ? popup->CurrencyProductDetail->MultiplyBy() : 1;
}

}
