#include "Game/Economy/Offers/SpecialOffersAggregator.h"

#include "Engine/Types/Describe.h"
#include "Packages/Services/Require.h"
#include "Packages/Timers/ITimeService.h"

namespace Vardun
{

ENGINE_TYPE(SpecialOffersData);
ENGINE_TYPE(SpecialOffersAggregateData);

SpecialOffersAggregator::SpecialOffersAggregator(const std::vector<const ISpecialOffersSetting*>& settings)
{
    for (const ISpecialOffersSetting* kind : settings)
        AddOfferSystem(*kind);
}

void SpecialOffersAggregator::AddOfferSystem(const ISpecialOffersSetting& settings, Engine::DateTime lastOfferAdded)
{
    m_OfferSystems.push_back({{lastOfferAdded}, &settings});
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
    for (SpecialOfferSystem& system : m_OfferSystems)
    {
        // A clock that was ahead then keeps no offer away now.
        system.LastOfferAdded =
            std::min(system.LastOfferAdded, std::max(now, system.Settings->GetFirstOfferAdded(now)));
        if (system.Settings->ShouldAddOffer(now, system, m_ActiveOffers))
            AddNewOffer(system);
    }
}

void SpecialOffersAggregator::UpdateOfferTimes()
{
    if (!m_ActiveOffers.empty())
        DropExpired(m_ActiveOffers, m_TimeService->Now());
}

void SpecialOffersAggregator::AddNewOffer(SpecialOfferSystem& system)
{
    if (ISpecialOffer* offer = system.Settings->GetNewOffer(m_ActiveOffers))
        AddOffer(*offer, system);
}

void SpecialOffersAggregator::AddOffer(ISpecialOffer& offer, SpecialOfferSystem& system)
{
    const Engine::DateTime now = m_TimeService->Now();
    system.Settings->StartOffer(offer, now);
    LastOfferAdded = system.LastOfferAdded = now;
    m_ActiveOffers.push_back(&offer);
    offer.Update(now);
    OnOfferAdded(offer);
    Save();
}

void SpecialOffersAggregator::OfferBought(ISpecialOffer& offer)
{
    if (auto* several = dynamic_cast<IMultipleProductsSpecialOffer*>(&offer); several && several->AllowBuyEachProduct())
    {
        Orlamet::Guard::ThrowIfNull(offer.GetProduct());
        several->SetProductBought(*offer.GetProduct());
        if (!several->AllBought())
            return;
    }
    const auto active = std::ranges::find(m_ActiveOffers, offer.Id(), &ISpecialOffer::Id);
    if (active != m_ActiveOffers.end())
        m_ActiveOffers.erase(active);
}

std::optional<SpecialOffersAggregateData> SpecialOffersAggregator::OnSave()
{
    SpecialOffersAggregateData data{{Flatten(m_ActiveOffers), LastOfferAdded}, {}};
    for (const SpecialOfferSystem& system : m_OfferSystems)
        data.LastOfferAddedBySystem.push_back(system.LastOfferAdded);
    return data;
}

void SpecialOffersAggregator::OnLoadSuccessful(SpecialOffersAggregateData data)
{
    m_ActiveOffers = Restore(data.ActiveOffers, GetLoadedOffers(data.ActiveOffers), m_TimeService->Now());
    LastOfferAdded = data.LastOfferShow;
    if (data.LastOfferAddedBySystem.empty())
        return;
    data.LastOfferAddedBySystem.resize(m_OfferSystems.size(), data.LastOfferShow);
    for (std::size_t i = 0; i < m_OfferSystems.size(); i++)
        m_OfferSystems[i].LastOfferAdded = data.LastOfferAddedBySystem[i];
}

OfferList SpecialOffersAggregator::GetLoadedOffers(const std::vector<SpecialOfferData>& saved) const
{
    std::vector<std::string> ids;
    std::ranges::transform(saved, std::back_inserter(ids), &SpecialOfferData::ProductId);
    OfferList offers;
    for (const SpecialOfferSystem& system : m_OfferSystems)
        std::ranges::copy(system.Settings->GetOffers(ids), std::back_inserter(offers));
    return offers;
}

void SpecialOffersAggregator::OnLoadUnSuccessful()
{
    LastOfferAdded = m_TimeService->Now();
    for (SpecialOfferSystem& system : m_OfferSystems)
        system.LastOfferAdded = system.Settings->GetFirstOfferAdded(LastOfferAdded);
}

}
