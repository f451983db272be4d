/*
 * Moves offers between an active and a resting list as the clock says. One that expires leaves a
 * record of its state at rest, and TakeUp brings it back if the clock later gives it time again.
 * Neither list owns its offers, so they must outlive this object.
 */
#include "Game/Economy/Offers/RunningOffers.h"

#include "Engine/Types/Describe.h"
#include "Packages/Utilities/Collections/Searches.h"

namespace Vardun
{

ENGINE_TYPE(SpecialOffersData);

void RunningOffers::Add(ISpecialOffer& offer, Engine::DateTime now)
{
    m_Active.push_back(&offer);
    offer.Update(now);
}

void RunningOffers::Remove(const ISpecialOffer& offer)
{
    const auto active = std::ranges::find(m_Active, offer.Id(), &ISpecialOffer::Id);
    if (active != m_Active.end())
        m_Active.erase(active);
}

void RunningOffers::Update(Engine::DateTime now)
{
    for (ISpecialOffer* offer : m_Active)
    {
        offer->Update(now);
        if (offer->Expired())
            Orlamet::KeepLastTwo(m_Resting, {offer, offer->ToFLatData()}, &Record::Offer);
    }
    // Erased after the loop, as erasing within it would invalidate its iterators.
    std::erase_if(m_Active, std::mem_fn(&ISpecialOffer::Expired));
}

void RunningOffers::TakeUp(Engine::DateTime now)
{
    // True means that the record has moved to the active list. With two records of one offer, the
    // first in its time is taken up and the second then rests on.
    std::erase_if(m_Resting, [&](const Record& record) {
        ISpecialOffer& offer = *record.Offer;
        // An offer holds the state of one run, so loading a record here would overwrite the one
        // that is running.
        if (FindOffer(m_Active, offer.Id()))
            return false;
        offer.Start(record.Data.StartedIn); // it forgets what was bought in another time
        offer.Load(record.Data);
        offer.Update(now);
        if (offer.RemainingTime() <= Engine::TimeSpan())
            return false;
        m_Active.push_back(&offer);
        return true;
    });
}

void RunningOffers::Load(const SpecialOffersData& data, const OfferList& known, Engine::DateTime now)
{
    m_Active.clear();
    m_Resting.clear();
    // Active records go in last and so count as the newest: of two resting and one active, the
    // oldest resting one is dropped.
    for (const auto* records : {&data.RestingOffers, &data.ActiveOffers})
        for (const SpecialOfferData& record : *records)
            if (ISpecialOffer* offer = FindOffer(known, record.ProductId))
                Orlamet::KeepLastTwo(m_Resting, {offer, record}, &Record::Offer);
    TakeUp(now);
}

SpecialOffersData RunningOffers::Save(Engine::DateTime lastAdded) const
{
    SpecialOffersData data{.LastOfferShow = lastAdded};
    std::ranges::transform(m_Active, std::back_inserter(data.ActiveOffers), &ISpecialOffer::ToFLatData);
    // Saves the recorded state, since the offer itself may by now be in another run.
    std::ranges::transform(m_Resting, std::back_inserter(data.RestingOffers), &Record::Data);
    return data;
}

}
