/*
 * Reports the purchases that the store has completed, and the products that failed in the shop. A
 * purchase of an offer comes in two steps: the offer is remembered when its purchase is announced,
 * and the store's completion, which names only a product and a token, is joined to it by the
 * product id. Where the ids differ, the offer event is asked for an impression with that product.
 */
#include "Game/Analytics/Events/PurchaseEvents.h"

#include "Engine/Platform/CrashReports.h"
#include "Engine/Platform/Platform.h"
#include "Game/Economy/Offers/ISpecialOffersAggregator.h"
#include "Game/Economy/Shop/Products/ShopProduct.h"
#include "Game/Economy/Shop/Screens/ShopScreen.h"
#include "Game/Economy/Shop/Store/IPurchaser.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Analytics/AnalyticsProduct.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

void InAppPurchaseAnalyticsEvent::Initialize(Orlamet::IGameContext& context)
{
    auto& offers = Orlamet::Require<IVardunSpecialOffersAggregator>(context.ServiceLocator());
    auto& purchaser = Orlamet::Require<IPurchaser>(context.ServiceLocator());
    Orlamet::Require(context.ServiceLocator(), m_BattleProgress);
    Listen(purchaser.OnPurchaseCompleted, this, &InAppPurchaseAnalyticsEvent::OnInAppBought);
    Listen(offers.OnSpecialOfferPurchase, this, &InAppPurchaseAnalyticsEvent::HandleSpecialOfferPurchase);
}

void InAppPurchaseAnalyticsEvent::HandleSpecialOfferPurchase(ISpecialOffer& offer, const std::string& placement)
{
    // The strings are copied into m_Offer, because the pointer does not stay valid until the store
    // answers. An offer without a product gets an empty ProductId, and the completion then has to
    // find its impression by product.
    const OfferImpressionData* impression = m_SpecialOfferEvent.GetOfferImpressionData(offer, placement);
    const IGameProduct* product = offer.GetProduct();
    m_Offer = {.ImpressionId = impression ? impression->ImpressionId : ISpecialOfferAnalyticsEvent::NoImpression,
               .OfferId = offer.Id(),
               .OfferSource = placement,
               .ProductId = product ? product->ProductId() : ""};
}

void InAppPurchaseAnalyticsEvent::OnInAppBought(const Engine::StoreProduct& product, const std::string&)
{
    // A product that is not available sends nothing and leaves the remembered offer alone.
    if (!product.IsAvailable)
        return;
    // If the offer remembered is for product A and the store delivers B, the impression of B takes
    // its place. If B has none, m_Offer stays as it was, and is empty if no offer has been named
    // yet.
    if (product.Id != m_Offer.ProductId)
        if (const OfferImpressionData* impression = m_SpecialOfferEvent.GetOfferImpressionData(product.Id))
            m_Offer = *impression;

    // Stays false unless SendInAppEvent returns true, and a crash report then names the event and
    // the product.
    bool isSent = false;
    Orlamet::Harmlessly([&] {
        isSent = SendInAppEvent(Orlamet::AnalyticsProduct(product), {{"arena_id", m_BattleProgress->ArenaRank()},
                                                                     {"placement", m_Offer.OfferSource},
                                                                     {"offer_id", m_Offer.OfferId},
                                                                     {"impression_guid", m_Offer.ImpressionId}});
    });
    if (!isSent)
        Engine::Platform::Current().CrashReports->Report(EventName() + " was not sent for " + product.Id);
}

void InAppFailedAnalyticsEvent::Initialize(Orlamet::IGameContext&)
{
    Listen(ShopScreen::OnInAppProductFail, this, &InAppFailedAnalyticsEvent::OnInAppProductFail);
}

void InAppFailedAnalyticsEvent::OnInAppProductFail(const ShopProduct& product)
{
    SendEvent({{"product_id", product.ProductName()}});
}

}
