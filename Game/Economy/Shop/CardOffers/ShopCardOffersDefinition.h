#pragma once

#include <memory>

#include "Engine/Content/Asset.h"
#include "Game/Core/Conditions/ConditionCollection.h"
#include "Packages/Persistence/SerializableTime.h"

namespace Vardun
{

class IShopCardOffersService;
class ShopCardOfferCardSelectionStrategy;
class ShopCardOfferCountingStrategy;
class ShopCardOfferPricingStrategy;

/// A row of cards on sale that changes after a while.
class ShopCardOffersDefinition : public Engine::Asset
{
public:
    std::string PersistentDataKey; // of its saved record, and of its timer
    int SlotsCount = 0;
    Orlamet::SerializableTimeSpan CardOfferInterval;
    ConditionCollection UnlockCondition;
    const ShopCardOfferCountingStrategy* OfferCounting = nullptr;
    const ShopCardOfferPricingStrategy* OfferPricing = nullptr;
    const ShopCardOfferCardSelectionStrategy* OfferCardSelector = nullptr;

    /// A new one, which sells them.
    std::unique_ptr<IShopCardOffersService> GetService() const;

private:
    BOOST_DESCRIBE_CLASS(ShopCardOffersDefinition, (Engine::Asset),
                         (PersistentDataKey, SlotsCount, CardOfferInterval, UnlockCondition, OfferCounting,
                          OfferPricing, OfferCardSelector),
                         (), ())
};

}
