#pragma once

#include "Game/Analytics/Events/OfferEvents.h"

namespace Vardun
{

class ShopProduct;

/// The player has paid money. It names the offer whose product that was, and otherwise the last one that was named.
class InAppPurchaseAnalyticsEvent final : public Orlamet::AnalyticsEventBase
{
public:
    InAppPurchaseAnalyticsEvent(Orlamet::IAnalyticsEventProvider& provider,
                                const ISpecialOfferAnalyticsEvent& specialOfferEvent, std::string eventName,
                                Orlamet::ParameterDefinitions definitions)
        : AnalyticsEventBase(provider, std::move(eventName), std::move(definitions)),
          m_SpecialOfferEvent(specialOfferEvent)
    {
    }

    void Initialize(Orlamet::IGameContext& context) override;

private:
    void HandleSpecialOfferPurchase(ISpecialOffer& offer, const std::string& placement);
    void OnInAppBought(const Engine::StoreProduct& product, const std::string& purchaseToken);

    const ISpecialOfferAnalyticsEvent& m_SpecialOfferEvent;
    IBattleProgressService* m_BattleProgress = nullptr;
    OfferImpressionData m_Offer;
};

/// The store has not sold what the player wanted in the shop. It is not in the table.
class InAppFailedAnalyticsEvent final : public Orlamet::AnalyticsEventBase
{
public:
    using AnalyticsEventBase::AnalyticsEventBase;
    void Initialize(Orlamet::IGameContext& context) override;

private:
    void OnInAppProductFail(const ShopProduct& product);
};

}
