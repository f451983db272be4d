#pragma once

#include "Packages/Analytics/AnalyticsEventWithStorageBase.h"

namespace Engine
{
struct StoreProduct;
}

namespace Vardun
{

class IBattleProgressService;
class IGameProduct;
class ISpecialOffer;

/// An offer that the player has seen at a placement, and has neither closed nor bought.
struct OfferImpressionData
{
    std::string ImpressionId;
    std::string OfferId;
    std::string OfferSource; // the placement
    std::string ProductId;   // empty while the offer has none

    BOOST_DESCRIBE_CLASS(OfferImpressionData, (), (ImpressionId, OfferId, OfferSource, ProductId), (), ())
};

struct OfferImpressionsData
{
    std::vector<OfferImpressionData> Impressions; // the oldest first

    BOOST_DESCRIBE_CLASS(OfferImpressionsData, (), (Impressions), (), ())
};

/// Tells which sight of an offer has led to a purchase.
class ISpecialOfferAnalyticsEvent
{
public:
    /// Stands for the id when there was none.
    static constexpr const char* NoImpression = "No Impression";

    virtual ~ISpecialOfferAnalyticsEvent() = default;

    // The newest, or none. Valid until the player's next step with an offer.
    virtual const OfferImpressionData* GetOfferImpressionData(const ISpecialOffer& offer,
                                                              const std::string& placement) const = 0;
    virtual const OfferImpressionData* GetOfferImpressionData(const std::string& productId) const = 0;
};

/// Follows a special offer from its being seen to its being closed or bought, under one impression id. The ids outlive
/// the game, since the store may deliver at a later start.
class SpecialOfferAnalyticsEvent final : public Orlamet::AnalyticsEventWithStorageBase,
                                         public ISpecialOfferAnalyticsEvent
{
public:
    using AnalyticsEventWithStorageBase::AnalyticsEventWithStorageBase;
    void Initialize(Orlamet::IGameContext& context) override;

    const OfferImpressionData* GetOfferImpressionData(const ISpecialOffer& offer,
                                                      const std::string& placement) const override;
    const OfferImpressionData* GetOfferImpressionData(const std::string& productId) const override;

private:
    void HandleOfferShow(ISpecialOffer& offer, const std::string& placement);
    void HandleOfferHide(ISpecialOffer& offer, const std::string& placement);
    void HandleOfferPurchase(ISpecialOffer& offer, const std::string& placement);
    void HandleOfferResult(ISpecialOffer& offer, bool bought, const std::string& placement);
    void OnInAppBought(const Engine::StoreProduct& product, const std::string& purchaseToken);

    /// With all that can still be bought of the offer.
    void SendSight(const char* name, const OfferImpressionData& impression, const ISpecialOffer& offer);
    /// With the one product that is being bought.
    void SendSale(const char* name, const OfferImpressionData& impression, const char* result = nullptr);
    /// In these events the definitions come last.
    void SetupEventParams(Orlamet::AnalyticsEvent& event, Orlamet::AnalyticsParams own) const override;

    OfferImpressionData* Find(const ISpecialOffer& offer, const std::string& placement);
    void Forget(const OfferImpressionData& impression);
    void SaveData();

    IBattleProgressService* m_BattleProgress = nullptr;
    OfferImpressionsData m_ImpressionsStorage;
    bool m_PurchaseInProgress = false;
};

/// What the shop has to show, place by place.
class ShopOpenAnalyticsEvent final : public Orlamet::AnalyticsEventBase
{
public:
    using AnalyticsEventBase::AnalyticsEventBase;
    void Initialize(Orlamet::IGameContext& context) override;

private:
    void HandleShopOpened(const std::vector<ISpecialOffer*>& specialOffers,
                          const std::vector<const IGameProduct*>& products);
};

/// The player is asked to pay for an offer. It listens to nothing, and is not in the table.
class PaymentDialogueAnalyticsEvent final : public Orlamet::AnalyticsEventBase
{
public:
    using AnalyticsEventBase::AnalyticsEventBase;
    void Initialize(Orlamet::IGameContext&) override {}

    void HandlePaymentDialogue(const ISpecialOffer& offer, const std::string& placement);
};

}
