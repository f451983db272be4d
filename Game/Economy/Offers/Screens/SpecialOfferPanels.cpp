/*
 * Connects the places of two offer panels to the panels' own events and, for the posters, keeps
 * the pager's count in step. SetupPrefab fills a place and hands it the panel's listeners; the
 * poster panel can later drop single posters by id or clear them all.
 */
#include "Game/Economy/Offers/Screens/SpecialOfferPanels.h"

#include "Engine/Types/Describe.h"
#include "Packages/Scrolling/SnapScroller.h"

namespace Vardun
{

ENGINE_TYPE(SpecialOffersPanel);
ENGINE_TYPE(VardunSpecialOfferPanel);

void SpecialOffersPanel::SetupPrefab(ISpecialOffer* const& offer, SpecialOfferMonoTemplate& place)
{
    place.SetOffer(*offer);
    // Goes through ProductClick, which raises the panel's event at the time of the tap, so
    // listeners added later hear it too. Purchases use listeners copied here.
    place.OnProductClick.Add(this, &SpecialOffersPanel::ProductClick);
    OnProductBought.CopyTo(place.OnProductBought);
}

void VardunSpecialOfferPanel::SetupPrefab(ISpecialOfferWithPrefab* const& offer, VardunSpecialOfferMonoTemplate& place)
{
    place.SetOffer(*offer);
    place.CurrentOffer = offer;
    // Remove finds the poster by this id.
    place.OfferId = offer->Id();
    OnProductClick.CopyTo(place.OnProductClick);
    OnProductBought.CopyTo(place.OnProductBought);
    OnTimeUp.CopyTo(place.OnTimeUp);
}

void VardunSpecialOfferPanel::SetupPrefab(ISpecialOfferWithPrefab* const& offer, VardunSpecialOfferMonoTemplate& place,
                                          int index)
{
    SetupPrefab(offer, place);
    // The poster is moved to its position before the pages are counted again.
    place.Owner().SetIndex(index);
    CountPages();
}

void VardunSpecialOfferPanel::Clear()
{
    // The list is emptied first, so it never holds a poster that is already discarded.
    for (const auto& place : std::exchange(m_Instances, {}))
        Discard(*place);
}

void VardunSpecialOfferPanel::Remove(const ISpecialOffer& offer)
{
    const auto shown = std::ranges::find(m_Instances, offer.Id(), [](const auto& place) { return place->OfferId; });
    if (shown == m_Instances.end())
        return;
    Discard(**shown);
    m_Instances.erase(shown);
    // Switches the whole panel off once its last poster is gone.
    Owner().SetActive(!m_Instances.empty());
}

void VardunSpecialOfferPanel::Discard(VardunSpecialOfferMonoTemplate& place)
{
    place.Owner().SetParent(&Owner(), Engine::Keep::LocalPlace); // or it would count as a page until the frame ends
    Engine::Destroy(&place.Owner());
    CountPages();
}

void VardunSpecialOfferPanel::CountPages()
{
    if (m_Pages)
        m_Pages->Init(0);
}

}
