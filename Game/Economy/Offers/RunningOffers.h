#pragma once

#include "Game/Economy/Offers/ISpecialOffer.h"

namespace Vardun
{

/// The offers as they are saved.
struct SpecialOffersData
{
    std::vector<SpecialOfferData> ActiveOffers;
    Orlamet::SerializableDateTime LastOfferShow; // when the last one was added
    std::vector<SpecialOfferData> RestingOffers;

    BOOST_DESCRIBE_CLASS(SpecialOffersData, (), (ActiveOffers, LastOfferShow, RestingOffers), (), ())
};

/// The offers that run. Those that are over rest, so that a clock that is set right finds them as they were.
class RunningOffers
{
public:
    /// Oldest first. The list itself, which changes.
    const OfferList& Active() const { return m_Active; }

    void Add(ISpecialOffer& offer, Engine::DateTime now);
    /// The first with its id, if it runs.
    void Remove(const ISpecialOffer& offer);

    /// Brings all up to date, and ends those whose time is up.
    void Update(Engine::DateTime now);
    /// Takes up those that rest in their time.
    void TakeUp(Engine::DateTime now);

    /// What is no longer known is left out.
    void Load(const SpecialOffersData& data, const OfferList& known, Engine::DateTime now);
    SpecialOffersData Save(Engine::DateTime lastAdded) const;

private:
    struct Record
    {
        ISpecialOffer* Offer;
        SpecialOfferData Data;
    };

    OfferList m_Active;
    std::vector<Record> m_Resting; // the last two of each: a wrong clock may have begun one
};

}
