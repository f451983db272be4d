#pragma once

#include "Game/Economy/Offers/ISpecialOffer.h"

namespace Vardun
{

/// What a kind of offers is told about its own past.
struct SpecialOfferConditionInput
{
    Engine::DateTime LastOfferAdded;
};

class ISpecialOfferCondition
{
public:
    virtual ~ISpecialOfferCondition() = default;

    virtual bool ShouldAddOffer(Engine::DateTime now, const SpecialOfferConditionInput& input,
                                const OfferList& activeOffers) const = 0;
};

/// A kind of offers: when one is due, and which. One that is also an `IInitializableContext` is initialised by the
/// game's scheduler.
class ISpecialOffersSetting : public ISpecialOfferCondition
{
public:
    /// All that it can add.
    virtual OfferList Offers() const = 0;
    /// The one to add now, or none.
    virtual ISpecialOffer* GetNewOffer(const OfferList& activeOffers) const = 0;
    virtual void StartOffer(ISpecialOffer& offer, Engine::DateTime startedAt) const { offer.Start(startedAt); }
    /// What counts as its last addition for a new player.
    virtual Engine::DateTime GetFirstOfferAdded(Engine::DateTime now) const { return now; }

    /// Those that a saved game names.
    virtual OfferList GetOffers(const std::vector<std::string>& offerIds) const
    {
        OfferList offers = Offers();
        std::erase_if(offers, [&](const ISpecialOffer* offer) { return !std::ranges::count(offerIds, offer->Id()); });
        return offers;
    }
};

}
