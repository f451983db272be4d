/*
 * Joins the offer panel, the offers manager and the purchaser. Show hands the filtered active
 * offers to the panel, and a tap there leads to SpecialOfferClick, which records the click and
 * listens to the product before it asks the store. The product's answer ends the click in
 * HandleBought or HandleFailed, and the manager is told the result. The list m_Clicks is the
 * shared state: while it holds anything, the panel is neither refilled nor hidden. Initialize must
 * run before the other calls, as it fetches the services.
 */
#include "Game/Economy/Offers/Screens/SpecialOffersPresenter.h"

#include "Game/Economy/Offers/ISpecialOffersAggregator.h"
#include "Game/Economy/Offers/Screens/SpecialOfferPanels.h"
#include "Game/Economy/Shop/Products/ShopProduct.h"
#include "Game/Economy/Shop/Store/IPurchaser.h"
#include "Packages/Services/Guard.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

SpecialOffersPresenter::SpecialOffersPresenter(VardunSpecialOfferPanel& panel) : m_OffersPanel(&panel) {}

void SpecialOffersPresenter::Initialize(IVardunGameContext& context)
{
    Require(context.ServiceLocator(), m_OffersManager, m_Purchaser);
    m_OffersPanel->OnProductClick.Add(this, &SpecialOffersPresenter::SpecialOfferClick);
    m_OffersPanel->OnTimeUp.Add(this, &SpecialOffersPresenter::HandleTimeUp);
}

void SpecialOffersPresenter::DeInitialize()
{
    // Each EndClick erases one entry and takes the handlers off its product, so the loop ends and
    // no late answer reaches this object.
    while (!m_Clicks.empty())
        EndClick(*m_Clicks.back().Product);
    if (m_OffersPanel)
    {
        m_OffersPanel->OnProductClick.Remove(this, &SpecialOffersPresenter::SpecialOfferClick);
        m_OffersPanel->OnTimeUp.Remove(this, &SpecialOffersPresenter::HandleTimeUp);
    }
    m_OffersPanel = nullptr;
    m_OffersManager = nullptr;
}

void SpecialOffersPresenter::Show(const std::string& showSource,
                                  const std::function<bool(const ISpecialOffer&)>& predicate)
{
    if (!m_Clicks.empty())
        return;
    if (!showSource.empty())
        m_ShowSource = showSource;

    std::vector<ISpecialOfferWithPrefab*> offers;
    for (ISpecialOffer* active : m_OffersManager->GetActive())
        if (auto* offer = dynamic_cast<ISpecialOfferWithPrefab*>(active); offer && (!predicate || predicate(*offer)))
            offers.push_back(offer);
    // Without a known placement the offers are displayed but not reported as shown, whereas the
    // other reports fall back to "Unknown".
    if (!m_ShowSource.empty())
        for (ISpecialOfferWithPrefab* offer : offers)
            m_OffersManager->Show(*offer, m_ShowSource);
    m_OffersPanel->Owner().SetActive(!offers.empty());
    m_OffersPanel->Create(offers);
}

void SpecialOffersPresenter::Hide()
{
    if (!m_Clicks.empty())
        return;
    for (const auto& place : m_OffersPanel->Instances())
        m_OffersManager->Hide(*place->CurrentOffer, Placement());
}

void SpecialOffersPresenter::SpecialOfferClick(ISpecialOffer& offer)
{
    Orlamet::Guard::ThrowIfNull(offer.GetProduct());
    // The cast to a reference throws std::bad_cast when the product is not a ShopProduct, before
    // anything has been reported or recorded.
    const auto& product = dynamic_cast<const ShopProduct&>(*offer.GetProduct());
    // A purchaser that is busy with something else refuses without a word.
    const bool isRefused = m_Purchaser->IsPurchaseInProgress() && !IsWaitingFor(product);
    m_OffersManager->Purchase(offer, Placement());
    // No answer will follow a refusal, so the purchase is closed as failed here. A recorded click
    // would wait forever and block Show and Hide.
    if (isRefused)
        return m_OffersManager->PurchaseCompleted(offer, false, Placement());

    // Recording and subscribing come before TryToPurchase, so an answer given during that very
    // call still finds its click.
    m_Clicks.push_back({&offer, &product});
    product.OnProductBought.Add(this, &SpecialOffersPresenter::HandleBought);
    product.OnProductBuyFailed.Add(this, &SpecialOffersPresenter::HandleFailed);
    product.TryToPurchase(*m_Purchaser);
}

void SpecialOffersPresenter::HandleBought(const GameProductEventArgs& bought)
{
    ISpecialOffer* offer = EndClick(*bought.Product);
    if (!offer)
        return;
    ChooseAgain(*offer, *bought.Product);
    m_OffersManager->PurchaseCompleted(*offer, true, Placement());
    TakeAway(*offer);
}

void SpecialOffersPresenter::HandleFailed(const GameProductEventArgs& failure)
{
    if (ISpecialOffer* offer = EndClick(*failure.Product))
        m_OffersManager->PurchaseCompleted(*offer, false, Placement());
}

void SpecialOffersPresenter::HandleTimeUp(ISpecialOffer& offer)
{
    // An offer that runs out while any click is waiting keeps its place, so the panel does not
    // change under a purchase.
    if (m_Clicks.empty())
        TakeAway(offer);
}

void SpecialOffersPresenter::TakeAway(ISpecialOffer& offer)
{
    m_OffersPanel->Remove(offer);
    m_OffersManager->Hide(offer, Placement());
}

bool SpecialOffersPresenter::IsWaitingFor(const IGameProduct& product) const
{
    return std::ranges::count(m_Clicks, &product, &Click::Product) > 0;
}

ISpecialOffer* SpecialOffersPresenter::EndClick(const IGameProduct& product)
{
    const auto click = std::ranges::find(m_Clicks, &product, &Click::Product);
    if (click == m_Clicks.end())
        return nullptr;
    // The offer is read before the erase, which makes the iterator invalid.
    ISpecialOffer* offer = click->Offer;
    m_Clicks.erase(click);
    product.OnProductBought.Remove(this, &SpecialOffersPresenter::HandleBought);
    product.OnProductBuyFailed.Remove(this, &SpecialOffersPresenter::HandleFailed);
    return offer;
}

}
