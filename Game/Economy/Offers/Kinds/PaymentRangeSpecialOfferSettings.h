/*
 * Adds an offer at a fixed interval and leaves the choice to the range that holds the last
 * purchase. Time alone decides whether one is due; the purchase matters only in SelectNewOffer.
 */
#pragma once

#include "Game/Economy/Offers/Kinds/SpecialOfferSettings.h"

namespace Vardun
{

class IVardunShopDataService;

/// From time to time, an offer that suits the size of the player's last purchase.
class PaymentRangeSpecialOfferSettings final : public SpecialOfferSettings<PaymentRangeSpecialOffer>,
                                               public IInitializableContext
{
public:
    Orlamet::SerializableTimeSpan TimedOfferInterval;

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    bool ShouldAddOffer(Engine::DateTime now, const SpecialOfferConditionInput& input, const OfferList&) const override
    {
        // An offer is due as soon as the interval is reached, without having to exceed it.
        return now - input.LastOfferAdded >= TimedOfferInterval;
    }

private:
    ISpecialOffer* SelectNewOffer(const std::vector<PaymentRangeSpecialOffer>& definitions,
                                  const OfferList&) const override;

    // Set by Initialize, which must run before SelectNewOffer dereferences it.
    IVardunShopDataService* m_ShopData = nullptr;

    BOOST_DESCRIBE_CLASS(PaymentRangeSpecialOfferSettings, (SpecialOfferSettings<PaymentRangeSpecialOffer>),
                         (TimedOfferInterval), (), ())
};

}
