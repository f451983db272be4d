/*
 * A condition that holds while some special offer is active or, when built with false, while none
 * is.
 */
#pragma once

#include "Game/Core/Conditions/ServiceCondition.h"
#include "Game/Economy/Offers/ISpecialOffersAggregator.h"

namespace Vardun
{

class HaveActiveSpecialOffer final : public ServiceCondition<ISpecialOffersAggregator>
{
public:
    explicit HaveActiveSpecialOffer(bool shouldHaveOffer) : m_ShouldHaveOffer(shouldHaveOffer) {}

    /* With one offer active, false != true holds and false != false does not. */
    bool IsTrue() override { return Service().GetActive().empty() != m_ShouldHaveOffer; }

private:
    bool m_ShouldHaveOffer;
};

}
