#pragma once

#include <vector>

#include "Engine/Events/Event.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

class ISpecialOffer;
class SpecialOfferSettings;

/// All offers that run for a while.
class ISpecialOffersAggregator : public virtual Orlamet::IService
{
public:
    Engine::Event<ISpecialOffer&> OnOfferAdded;

    virtual std::vector<ISpecialOffer*> GetActive() const = 0;
    /// Is asked for offers after all that came before it.
    virtual void AddOfferSystem(const SpecialOfferSettings& setting) = 0;
};

/// Knows the kinds of offers; none of them has any yet.
class VardunSpecialOffersAggregator final : public ISpecialOffersAggregator
{
public:
    std::vector<ISpecialOffer*> GetActive() const override { return {}; }
    void AddOfferSystem(const SpecialOfferSettings& setting) override { m_OfferSystems.push_back(&setting); }

    /// In the order in which they are asked.
    const std::vector<const SpecialOfferSettings*>& OfferSystems() const { return m_OfferSystems; }

private:
    std::vector<const SpecialOfferSettings*> m_OfferSystems;
};

}
