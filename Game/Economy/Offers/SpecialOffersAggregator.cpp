/*
 * Decides when new offers start, and keeps the times of that for each kind of offer. OnUpdate
 * refreshes the running offers, then asks each system's settings whether one is due; AddOffer
 * starts it, stamps the times and saves. The saved times are matched to the systems by index, so
 * the settings must come in the same order from one run to the next. The time service comes from
 * Initialize, which must precede updates and loading.
 */
#include "Game/Economy/Offers/SpecialOffersAggregator.h"

#include "Engine/Types/Describe.h"
#include "Packages/Services/Require.h"
#include "Packages/Timers/ITimeService.h"

namespace Vardun
{

ENGINE_TYPE(SpecialOffersAggregateData);

SpecialOffersAggregator::SpecialOffersAggregator(const std::vector<const ISpecialOffersSetting*>& settings)
{
    for (const ISpecialOffersSetting* kind : settings)
        AddOfferSystem(*kind);
}

void SpecialOffersAggregator::AddOfferSystem(const ISpecialOffersSetting& settings, Engine::DateTime lastOfferAdded)
{
    m_OfferSystems.push_back({{lastOfferAdded}, &settings, {}});
}

Engine::DateTime SpecialOfferSystem::LastAddedBy(Engine::DateTime now) const
{
    // GetFirstOfferAdded may lie ahead of now, and OnLoadUnSuccessful stores it as the last time,
    // so it has to count as believable here.
    const Engine::DateTime latest = std::max(now, Settings->GetFirstOfferAdded(now));
    if (LastOfferAdded - latest <= LongestFlight)
        return LastOfferAdded;
    // Reached when the last time is too far ahead, as after the clock was set back. If offers were
    // added on days 3 and 10 and it is now day 5, day 3 is used, provided that LongestFlight is
    // under five days and the first offer time is not later than now. On day 2 both lie ahead, and
    // day 2 itself is used.
    const bool hasOneBefore = OfferAddedBefore > Engine::DateTime() && OfferAddedBefore <= latest;
    return hasOneBefore ? OfferAddedBefore : latest;
}

void SpecialOffersAggregator::Initialize(IVardunGameContext& context)
{
    Require(context.ServiceLocator(), m_TimeService);
    RegisterToManagerOf(context);
}

void SpecialOffersAggregator::OnUpdate()
{
    UpdateOfferTimes();
    const Engine::DateTime now = m_TimeService->Now();
    m_Offers.TakeUp(now);
    // GetActive is asked again for each system, so a later one decides on the list as the earlier
    // ones left it.
    for (SpecialOfferSystem& system : m_OfferSystems)
        if (system.Settings->ShouldAddOffer(now, {system.LastAddedBy(now)}, GetActive()))
            AddNewOffer(system);
}

void SpecialOffersAggregator::UpdateOfferTimes()
{
    if (!GetActive().empty())
        m_Offers.Update(m_TimeService->Now());
}

void SpecialOffersAggregator::AddNewOffer(SpecialOfferSystem& system)
{
    // When there is no offer to give, no time is stamped, so the system can be asked again at the
    // next update.
    if (ISpecialOffer* offer = system.Settings->GetNewOffer(GetActive()))
        AddOffer(*offer, system);
}

void SpecialOffersAggregator::AddOffer(ISpecialOffer& offer, SpecialOfferSystem& system)
{
    const Engine::DateTime now = m_TimeService->Now();
    system.Settings->StartOffer(offer, now);
    // Must precede the next line, which overwrites the time that LastAddedBy reads. It keeps the
    // believed time, not the raw one.
    system.OfferAddedBefore = system.LastAddedBy(now);
    LastOfferAdded = system.LastOfferAdded = now;
    m_Offers.Add(offer, now);
    OnOfferAdded(offer);
    Save();
}

void SpecialOffersAggregator::OfferBought(ISpecialOffer& offer)
{
    if (auto* several = dynamic_cast<IMultipleProductsSpecialOffer*>(&offer); several && several->AllowBuyEachProduct())
    {
        Orlamet::Guard::ThrowIfNull(offer.GetProduct());
        several->SetProductBought(*offer.GetProduct());
        // With three products that can each be bought, the first two purchases return here and the
        // third removes the offer.
        if (!several->AllBought())
            return;
    }
    m_Offers.Remove(offer);
}

std::optional<SpecialOffersAggregateData> SpecialOffersAggregator::OnSave()
{
    SpecialOffersAggregateData data{m_Offers.Save(LastOfferAdded), {}, {}};
    for (const SpecialOfferSystem& system : m_OfferSystems)
    {
        data.LastOfferAddedBySystem.push_back(system.LastOfferAdded);
        data.OfferAddedBeforeBySystem.push_back(system.OfferAddedBefore);
    }
    return data;
}

void SpecialOffersAggregator::OnLoadSuccessful(SpecialOffersAggregateData data)
{
    m_Offers.Load(data, GetLoadedOffers(data), m_TimeService->Now());
    LastOfferAdded = data.LastOfferShow;
    if (data.LastOfferAddedBySystem.empty())
        return;
    // With two saved times and three systems, the third gets the overall last time. Its time
    // before is a default DateTime, which LastAddedBy takes as none. Surplus saved entries are cut
    // off.
    data.LastOfferAddedBySystem.resize(m_OfferSystems.size(), data.LastOfferShow);
    data.OfferAddedBeforeBySystem.resize(m_OfferSystems.size());
    for (std::size_t i = 0; i < m_OfferSystems.size(); i++)
    {
        m_OfferSystems[i].LastOfferAdded = data.LastOfferAddedBySystem[i];
        m_OfferSystems[i].OfferAddedBefore = data.OfferAddedBeforeBySystem[i];
    }
}

OfferList SpecialOffersAggregator::GetLoadedOffers(const SpecialOffersData& saved) const
{
    std::vector<std::string> ids;
    // Resting offers are looked up as well as active ones, since the list restores both from the
    // record.
    for (const auto* records : {&saved.ActiveOffers, &saved.RestingOffers})
        std::ranges::transform(*records, std::back_inserter(ids), &SpecialOfferData::ProductId);
    OfferList offers;
    for (const SpecialOfferSystem& system : m_OfferSystems)
        std::ranges::copy(system.Settings->GetOffers(ids), std::back_inserter(offers));
    return offers;
}

void SpecialOffersAggregator::OnLoadUnSuccessful()
{
    LastOfferAdded = m_TimeService->Now();
    // Each kind starts from its own first offer time rather than from now, so kinds can begin at
    // different moments.
    for (SpecialOfferSystem& system : m_OfferSystems)
        system.LastOfferAdded = system.Settings->GetFirstOfferAdded(LastOfferAdded);
}

}
