/*
 * Holds the selection rules that the kinds of offers share: by id, arena rank or purchase range,
 * then at random among what is left.
 */
#include "Game/Economy/Offers/Kinds/SpecialOfferDefinitions.h"

#include "Engine/Types/Describe.h"
#include "Packages/Utilities/Collections/RandomPicks.h"

namespace Vardun
{

ENGINE_TYPE(SingleSpecialOffer);
ENGINE_TYPE(MultipleSpecialOffer);
ENGINE_TYPE(ArenaSpecialOffer);
ENGINE_TYPE(PaymentRangeSpecialOffer);

ISpecialOffer* SelectFresh(OfferList offers, const OfferList& activeOffers)
{
    // Works on its own copy of the list and compares ids, not pointers.
    std::erase_if(offers, [&](const ISpecialOffer* offer) { return FindOffer(activeOffers, offer->Id()); });
    return Orlamet::SelectRandom(offers);
}

SpecialOffer* ArenaSpecialOffer::Select(const std::vector<ArenaSpecialOffer>& definitions, int rank)
{
    const auto definition = std::ranges::find(definitions, rank, &ArenaSpecialOffer::Rank);
    return definition == definitions.end() ? nullptr : Orlamet::SelectRandom(definition->NewOffers).get();
}

bool ArenaSpecialOffer::IsNear(int score, int firstOfferScore)
{
    // Widening to 64 bits keeps the subtraction from overflowing. For a wanted score of 100, 96 to
    // 104 pass.
    return std::abs(std::int64_t{score} - firstOfferScore) < 5;
}

SpecialOffer* PaymentRangeSpecialOffer::GetOffer() const
{
    return Orlamet::SelectRandom(TimedSpecialOffers).get();
}

SpecialOffer* PaymentRangeSpecialOffer::Select(const std::vector<PaymentRangeSpecialOffer>& definitions,
                                               double lastPurchase)
{
    // Both ends of a range belong to it, so an amount on a shared border goes to the earlier
    // definition.
    for (const PaymentRangeSpecialOffer& definition : definitions)
        if (definition.InRange(lastPurchase))
            return definition.GetOffer();
    return nullptr;
}

}
