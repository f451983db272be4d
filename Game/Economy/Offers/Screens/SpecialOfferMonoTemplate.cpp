/*
 * Fills a place with an offer's poster and passes taps, purchases and expiry on as events.
 * SetOffer picks the poster and must come first; from then on each frame updates the time. A tap
 * makes OfferClick listen to the product until the store answers or the component is switched off.
 */
#include "Game/Economy/Offers/Screens/SpecialOfferMonoTemplate.h"

#include "Engine/Types/Describe.h"
#include "Game/Economy/Offers/Screens/SpecialOfferPrefabs.h"
#include "Game/Economy/Shop/Products/GameProduct.h"

namespace Vardun
{

ENGINE_TYPE(SpecialOfferMonoTemplate);
ENGINE_TYPE(VardunSpecialOfferMonoTemplate);

void SpecialOfferMonoTemplate::SetOffer(ISpecialOffer& offer)
{
    m_offer = &offer;
    const auto* withPrefab = dynamic_cast<const ISpecialOfferWithPrefab*>(&offer);
    // An offer with its own prefab replaces the present view. One without keeps that view, or, if
    // there is none yet, takes one found below the parent.
    if (withPrefab && withPrefab->Prefab())
    {
        if (m_OfferView)
            Engine::Destroy(&m_OfferView->Owner());
        TakeView(&Engine::MakeCopy(*withPrefab->Prefab(), OfferViewParent.Get(), Engine::Keep::LocalPlace));
    }
    else if (!m_OfferView)
        TakeView(OfferViewParent->GetBelow<SpecialOfferPrefab>());

    if (m_OfferView)
        m_OfferView->Show(offer);
    m_Countdown = {};
    ShowTime();
    ShowFailure(false);
}

void SpecialOfferMonoTemplate::TakeView(SpecialOfferPrefab* view)
{
    m_OfferView = view;
    // Done only when a view is taken, not when it is reused, or one tap would be heard several
    // times.
    if (view)
        view->OnSpecialOfferClick.Add(this, &SpecialOfferMonoTemplate::OfferClick);
}

void SpecialOfferMonoTemplate::EachFrame()
{
    ShowTime();
    if (m_offer && m_offer->Expired())
        OnTimeUp(*m_offer);
}

void SpecialOfferMonoTemplate::ShowTime()
{
    // The offer needs no check of its own: a view is taken only in SetOffer, after the offer has
    // been set.
    if (m_OfferView && m_OfferView->RemainingTimeLabel)
        m_Countdown.Show(*m_OfferView->RemainingTimeLabel, m_offer->RemainingTime());
}

void SpecialOfferMonoTemplate::Click()
{
    if (m_offer)
        OnProductClick(*m_offer);
}

void SpecialOfferMonoTemplate::OfferClick(const IGameProduct& product)
{
    ShowFailure(false);
    m_Watched.push_back(&product);
    // Listens before Click, whose listeners may start a purchase that is answered at once.
    product.OnProductBought.Add(this, &SpecialOfferMonoTemplate::ProductBought);
    product.OnProductBuyFailed.Add(this, &SpecialOfferMonoTemplate::BuyFailed);
    Click();
}

void SpecialOfferMonoTemplate::ProductBought(const GameProductEventArgs& bought)
{
    StopWatching(*bought.Product);
    OnProductBought(*m_offer);
}

void SpecialOfferMonoTemplate::BuyFailed(const GameProductEventArgs& failure)
{
    StopWatching(*failure.Product);
    // A player who backs out of the purchase sees no failure notice.
    ShowFailure(failure.Message != "User_Canceled");
}

void SpecialOfferMonoTemplate::SwitchedOff()
{
    // StopWatching erases from this list, so the loop takes the last entry until none is left
    // instead of iterating.
    while (!m_Watched.empty())
        StopWatching(*m_Watched.back());
}

void SpecialOfferMonoTemplate::StopWatching(const IGameProduct& product)
{
    if (const auto watched = std::ranges::find(m_Watched, &product); watched != m_Watched.end())
        m_Watched.erase(watched);
    product.OnProductBought.Remove(this, &SpecialOfferMonoTemplate::ProductBought);
    product.OnProductBuyFailed.Remove(this, &SpecialOfferMonoTemplate::BuyFailed);
}

void SpecialOfferMonoTemplate::ShowFailure(bool isShown)
{
    if (m_Failure)
        m_Failure->SetActive(isShown);
}

}
