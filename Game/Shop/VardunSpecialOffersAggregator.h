#pragma once

#include <vector>

#include "Engine/Events/Event.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

class ISpecialOffer;

/// All offers that run for a while.
class ISpecialOffersAggregator : public virtual Orlamet::IService
{
public:
    Engine::Event<ISpecialOffer&> OnOfferAdded;

    virtual std::vector<ISpecialOffer*> GetActive() const = 0;
};

/// There are none yet.
class VardunSpecialOffersAggregator final : public ISpecialOffersAggregator
{
public:
    std::vector<ISpecialOffer*> GetActive() const override { return {}; }
};

}
