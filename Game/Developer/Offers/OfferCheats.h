#pragma once

#include <string>

#include "Game/Economy/Offers/VardunSpecialOffersAggregator.h"

namespace Vardun
{

/// Starts offers out of turn, which the scheduler lets nobody else do.
class OfferCheats
{
public:
    static VardunSpecialOffersAggregator& Scheduler();

    /// Whatever that kind has to give, due or not.
    static void AddOffer(OfferType offerType);
    /// It counts as an offer of the kind `Payment`, whichever kind has it. Throws when none has.
    static void AddOffer(const std::string& offerId);
};

}
