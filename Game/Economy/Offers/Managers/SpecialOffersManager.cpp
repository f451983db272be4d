/*
 * Keeps a scheduler's offers in step with the device's clock. OnUpdate and GetActive both lead to
 * RefreshActiveOffers, which ends and revives offers and, once the interval has passed, adds what
 * the subclass picks. LastOfferShow is saved with the offers, so the interval runs on across
 * sessions.
 */
#include "Game/Economy/Offers/Managers/SpecialOffersManager.h"

#include "Engine/Numbers/Rounding.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(SpecialOffersManager);

namespace
{

std::vector<ISpecialOfferWithPrefab*> WithPrefabs(const OfferList& offers)
{
    std::vector<ISpecialOfferWithPrefab*> converted;
    for (ISpecialOffer* offer : offers)
        converted.push_back(&dynamic_cast<ISpecialOfferWithPrefab&>(*offer));
    return converted;
}

}

std::vector<ISpecialOfferWithPrefab*> IVardunSpecialOfferManager::GetActiveWithPrefabs()
{
    return WithPrefabs(GetActive());
}

std::vector<ISpecialOfferWithPrefab*> IVardunSpecialOfferManager::GetNotShownWithPrefabs()
{
    return WithPrefabs(GetNotShown());
}

void SpecialOffersManager::Initialize(IVardunGameContext& context)
{
    m_Context = &context;
    if (HasManager())
        RegisterToManager(*PersistenceManager());
}

void SpecialOffersManager::OnUpdate()
{
    const int second = Engine::Truncate(Engine::Time::Game());
    if (second < nextUpdate)
        return;
    // A refresh in second 7 puts the next timed one at 12; GetActive does not wait for it.
    nextUpdate = second + 5;
    RefreshActiveOffers();
}

const OfferList& SpecialOffersManager::GetActive()
{
    RefreshActiveOffers();
    return m_Offers.Active();
}

void SpecialOffersManager::RefreshActiveOffers()
{
    const Engine::DateTime now = Engine::DateTime::Now();
    // Ended offers must leave the active list first, since TakeUp passes over a resting one whose
    // id is still active.
    m_Offers.Update(now);
    m_Offers.TakeUp(now);
    if (now - LastOfferShow >= TimedOfferInterval)
        AddOffer(GetNewOffer());
}

void SpecialOffersManager::AddOffer(ISpecialOffer* offer)
{
    if (!offer)
        return;
    // Set before the event, so that a listener who calls GetActive finds the interval already
    // restarted.
    LastOfferShow = Engine::DateTime::Now();
    offer->Start(LastOfferShow);
    m_Offers.Add(*offer, LastOfferShow);
    OnOfferAdded(*offer);
}

void SpecialOffersManager::OnLoadSuccessful(SpecialOffersData data)
{
    m_Offers.Load(data, AllOffers(), Engine::DateTime::Now());
    LastOfferShow = data.LastOfferShow;
}

}
