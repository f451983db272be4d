/*
 * Fills offer posters with names, pictures, prices and rewards, and passes a tap on as
 * OnSpecialOfferClick. The base class handles the name, the pictures and the tap. The single
 * product poster asks by dynamic_cast what its product holds and fills the matching views. The
 * poster of several products gives one product to each place and, when a place is tapped, records
 * the choice in the offer before raising its own click. Products and offers are kept as plain
 * pointers, so they must outlive their use by the poster.
 */
#include "Game/Economy/Offers/Screens/SpecialOfferPrefabs.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Core/Texts/LocalizedTerms.h"
#include "Game/Economy/Offers/SpecialOffer.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Economy/Rewards/Views/RewardPrefab.h"
#include "Game/Economy/Shop/Products/ShopProduct.h"
#include "Packages/Utilities/Collections/Searches.h"
#include "Packages/Utilities/Text/NumberTexts.h"

namespace Vardun
{

ENGINE_TYPE(SpecialOfferPrefab);
ENGINE_TYPE(SingleProductSpecialOfferPrefab);
ENGINE_TYPE(MultipleSpecialOfferPrefab);
ENGINE_TYPE(VardunSpecialOfferPrefab);

void SpecialOfferPrefab::Show(ISpecialOffer& offer)
{
    if (NameLabel)
        NameLabel->SetText(offer.Name());
    for (const auto& image : Graphics)
    {
        image->SetPicture(offer.Graphic());
        image->Owner().SetActive(offer.Graphic() != nullptr);
    }
}

void SpecialOfferPrefab::OnOfferClick()
{
    // GetProduct gives null while nothing is set or chosen, and the tap is then dropped.
    if (const IGameProduct* product = GetProduct())
        OnSpecialOfferClick(*product);
}

void SingleProductSpecialOfferPrefab::Show(ISpecialOffer& offer)
{
    SpecialOfferPrefab::Show(offer);
    // An offer of another kind, or one without a product, still gets its name and pictures from
    // the base call.
    if (const auto* single = dynamic_cast<const ISingleProductSpecialOffer*>(&offer); single && single->OfferProduct())
        SetProduct(*single->OfferProduct(), false);
    if (Background && offer.Graphic())
        Background->SetPicture(offer.Graphic());
}

void SingleProductSpecialOfferPrefab::SetProduct(const IGameProduct& product, bool isBought)
{
    // A place can be given one product after another. The handler must leave the former product
    // before m_Product is overwritten, or a refresh of that product would still call this poster.
    if (const auto* former = dynamic_cast<const IIAPShopProduct*>(m_Product))
        former->OnProductDetailsRefreshed.Remove(this, &SingleProductSpecialOfferPrefab::RefreshPrice);
    m_Product = &product;
    m_IsBought = isBought;
    if (const auto* sold = dynamic_cast<const IIAPShopProduct*>(m_Product))
        sold->OnProductDetailsRefreshed.Add(this, &SingleProductSpecialOfferPrefab::RefreshPrice);

    // Called directly for the first text; the subscription above calls it again when the store
    // details are refreshed, as the price string can change with them.
    RefreshPrice();
    ShowChest();
    ShowCard();
    if (const auto* currencies = dynamic_cast<const IGameRewardsProduct*>(m_Product))
    {
        const std::vector<CurrencyChange>& changes = currencies->Rewards().Rewards;
        m_CurrencyGenerated ? SetGeneratedCurrencies(changes) : SetCurrencies(changes);
    }
    if (m_CurrencyPrefab)
        m_CurrencyPrefab->Owner().SetActive(false);
}

void SingleProductSpecialOfferPrefab::OnOfferClick()
{
    // SetUsable only guards the button. This check also stops a call that reaches the method by
    // another way.
    if (!m_IsBought)
        SpecialOfferPrefab::OnOfferClick();
}

void SingleProductSpecialOfferPrefab::RefreshPrice()
{
    if (ProductPrice)
        ProductPrice->SetText(m_IsBought ? std::string(LocalizedTerms::Info::Bought) : m_Product->PriceString());
    if (m_BuyButton)
        m_BuyButton->SetUsable(!m_IsBought);
}

void SingleProductSpecialOfferPrefab::ShowChest()
{
    const auto* product = dynamic_cast<const IRewardChestProduct*>(m_Product);
    const RewardChestType* chest = product ? product->RewardChest() : nullptr;
    if (!chest)
        return;
    for (const auto& image : ChestIcon)
        image->SetPicture(chest->Icon);
    if (ChestName)
        ChestName->SetText(chest->Name());
}

void SingleProductSpecialOfferPrefab::ShowCard()
{
    const auto* product = dynamic_cast<const IRewardUnitCardProduct*>(m_Product);
    if (!product)
        return;
    const auto cards = product->RewardCards();
    // The cards are repeated until the views are full: two cards on five views give 0, 1, 0, 1, 0.
    // With more cards than views the rest are not shown. The empty test also keeps the modulo from
    // dividing by zero.
    for (std::size_t i = 0; i < m_RewardPrefabs.size() && !cards.empty(); i++)
        m_RewardPrefabs[i]->SetReward(*cards[i % cards.size()]);
}

void SingleProductSpecialOfferPrefab::SetCurrencies(const std::vector<CurrencyChange>& changes)
{
    for (const auto& [currency, label, additionalObjects] : CurenciiesLabels)
    {
        const auto change = std::ranges::find(changes, currency, &CurrencyChange::Currency);
        // A currency that is missing from the changes, or whose value is zero or less, has its
        // label and additional objects switched off, so nothing of a former product stays visible.
        const bool isGiven = change != changes.end() && change->Value > 0;
        label->Owner().SetActive(isGiven);
        for (const auto& object : additionalObjects)
            object->SetActive(isGiven);
        if (isGiven)
            label->SetText(Orlamet::WhiteSpaceFormat(change->Value));
    }
}

void SingleProductSpecialOfferPrefab::SetGeneratedCurrencies(const std::vector<CurrencyChange>& changes)
{
    // The exchange empties the member before the old copies are destroyed, so the list holds only
    // the views of the present product once the loop below has filled it.
    for (const auto& view : std::exchange(m_CurrencyViews, {}))
        Engine::Destroy(&view->Owner());
    if (m_ExceptLabels)
        SetCurrencies(changes);
    for (const CurrencyChange& change : changes)
    {
        // With m_ExceptLabels set, a change in gold and gems and a label for gold alone make one
        // copy, for gems. Without it both get a copy.
        if (!m_CurrencyPrefab || (m_ExceptLabels && HasLabel(*change.Currency)))
            continue;
        CurrencyView& view = Engine::MakeCopy(*m_CurrencyPrefab, m_CurrencyContent.Get(), Engine::Keep::LocalPlace);
        // SetProduct switches the prefab off when it ends, so on a later call the copy is made
        // from an inactive object and has to be switched on.
        view.Owner().SetActive(true);
        view.SetCurrency(change);
        m_CurrencyViews.push_back(&view);
    }
}

bool SingleProductSpecialOfferPrefab::HasLabel(const GameCurrency& currency) const
{
    return std::ranges::count(CurenciiesLabels, &currency, &GameCurrencyText::Currency) > 0;
}

void MultipleSpecialOfferPrefab::FirstFrame()
{
    for (const auto& place : Offers)
        place->OnSpecialOfferClick.Add(this, &MultipleSpecialOfferPrefab::ProductClick);
}

void MultipleSpecialOfferPrefab::Show(ISpecialOffer& offer)
{
    SpecialOfferPrefab::Show(offer);
    // An offer of another kind clears m_offer, so that GetProduct gives null rather than a product
    // of the offer shown before.
    m_offer = dynamic_cast<IMultipleProductsSpecialOffer*>(&offer);
    if (!m_offer)
        return;
    const std::vector<const IGameProduct*> products = m_offer->OfferProducts();
    for (std::size_t i = 0; i < Offers.size(); i++)
        Offers[i]->Owner().SetActive(i < products.size());
    for (std::size_t i = 0; i < products.size(); i++)
    {
        // A bought product is marked only when each can be bought by itself. Otherwise the first
        // purchase ends the whole offer.
        const bool isBought = Orlamet::Contains(m_offer->BoughtProducts(), products[i]->ProductId());
        Offers.at(i)->SetProduct(*products[i], m_offer->AllowBuyEachProduct() && isBought);
    }
}

void MultipleSpecialOfferPrefab::ProductClick(const IGameProduct& product)
{
    // The choice must come first: OnOfferClick reads the product back through m_offer, and would
    // otherwise send the one chosen before, or none.
    m_offer->ChoseProduct(product);
    OnOfferClick();
}

void VardunSpecialOfferPrefab::Show(const SpecialOffer& offer)
{
    // The cast of a null product gives null too, so an offer without a product ends here like one
    // of another product type.
    const auto* product = dynamic_cast<const ChestAndCurrencyShopProduct*>(offer.Product);
    if (!product || !product->Chest)
        return;
    if (chestImage)
        chestImage->SetPicture(product->Chest->Icon);
    if (ChestName)
        ChestName->SetText(product->Chest->Name());
}

}
