/*
 * Starts special offers directly on the aggregator, by kind or by id.
 */
#include "Game/Developer/Offers/OfferCheats.h"

#include "Game/Developer/Cheats/Cheats.h"
#include "Game/Developer/DeveloperTools.h"

namespace Vardun
{

VardunSpecialOffersAggregator& OfferCheats::Scheduler()
{
    // The cast is to a reference, so another implementation of the service throws std::bad_cast
    // and never comes back as null.
    return dynamic_cast<VardunSpecialOffersAggregator&>(DeveloperTools::Service<ISpecialOffersAggregator>());
}

void OfferCheats::AddOffer(OfferType offerType)
{
    // The kind serves as an index into `m_OfferSystems`, so values outside this range are dropped
    // first.
    if (offerType < OfferType::Arena || offerType > OfferType::Payment)
        return;
    Scheduler().AddNewOffer(Scheduler().m_OfferSystems.at(static_cast<std::size_t>(offerType)));
}

void OfferCheats::AddOffer(const std::string& offerId)
{
    VardunSpecialOffersAggregator& scheduler = Scheduler();
    SpecialOfferSystem& payment = scheduler.m_OfferSystems.at(static_cast<std::size_t>(OfferType::Payment));
    // The systems are asked in their order, and the first that knows the id ends the search.
    for (const SpecialOfferSystem& system : scheduler.m_OfferSystems)
        if (const OfferList offers = system.Settings->GetOffers({offerId}); !offers.empty())
            return scheduler.AddOffer(*offers.front(), payment);
    throw std::invalid_argument("There is no offer " + offerId);
}

void Cheats::AddOffer(std::string offerId)
{
    OfferCheats::AddOffer(offerId);
}

}
