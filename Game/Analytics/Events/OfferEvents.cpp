/*
 * Follows special offers from being shown to being closed or bought, and reports the opening of
 * the shop and of the payment dialogue. Each showing is kept as a stored impression, found again
 * by offer and placement, so that its guid ties the later events to it. A close or a result ends
 * the impression. While a purchase runs, a flag keeps the close and the store's own notice from
 * ending it early. The other two events keep no state.
 */
#include "Game/Analytics/Events/OfferEvents.h"

#include "Engine/Random/Random.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/ChannelId.h"
#include "Game/Economy/Offers/ISpecialOffersAggregator.h"
#include "Game/Economy/Shop/Products/GameProduct.h"
#include "Game/Economy/Shop/Store/IPurchaser.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Services/Require.h"
#include "Packages/Utilities/Text/TextParts.h"

ENGINE_TYPE(Vardun::OfferImpressionData);
ENGINE_TYPE(Vardun::OfferImpressionsData);

namespace Vardun
{

namespace
{

// The limit on stored impressions, applied by SaveData, which drops the oldest.
constexpr std::size_t MostImpressions = 15;

// Of the shop.
constexpr std::size_t SpecialOffersMaxCount = 5;
constexpr std::size_t ProductsMaxCount = 10;
constexpr std::size_t MaxParamLength = 100;

// The fallback covers both an offer without a product and a product with an empty id.
std::string ProductIdOf(const ISpecialOffer& offer, const char* otherwise = "")
{
    const IGameProduct* product = offer.GetProduct();
    return product && !product->ProductId().empty() ? product->ProductId() : otherwise;
}

// An empty text becomes a default value, so that it differs from a real but empty string.
Orlamet::AnalyticsValue MissingIfEmpty(const std::string& text)
{
    return text.empty() ? Orlamet::AnalyticsValue() : text;
}

/// Of an offer of several products those that are not bought, of any other its one.
std::vector<std::string> ProductIdsOnSale(const ISpecialOffer& offer)
{
    // The cast is the test for an offer of several products. If all of them are bought, the list
    // comes back empty, whereas an offer of one product always gives one entry, even an empty one.
    const auto* several = dynamic_cast<const IMultipleProductsSpecialOffer*>(&offer);
    if (!several)
        return {ProductIdOf(offer)};
    std::vector<std::string> ids;
    for (const IGameProduct* product : several->OfferProducts())
        if (std::ranges::count(several->BoughtProducts(), product->ProductId()) == 0)
            ids.push_back(product->ProductId());
    return ids;
}

/// What is told of a purchase when nobody knows where the player saw the offer.
OfferImpressionData Unseen(const ISpecialOffer& offer, const std::string& placement)
{
    return {ISpecialOfferAnalyticsEvent::NoImpression, offer.Id(), placement, ProductIdOf(offer, "no product")};
}

Orlamet::AnalyticsParams ImpressionParams(const OfferImpressionData& impression)
{
    return {{"impression_guid", impression.ImpressionId},
            {"offer_id", impression.OfferId},
            {"placement", impression.OfferSource}};
}

// New impressions are added at the end, so searching from the back finds the newest match. The
// result points into the vector and is good only until that changes; it is const when the vector
// is.
template <class Impressions, class Test>
auto* NewestOf(Impressions& impressions, Test isIt)
{
    const auto found = std::find_if(impressions.rbegin(), impressions.rend(), isIt);
    return found == impressions.rend() ? nullptr : &*found;
}

// The test holds references to both arguments, so it must be used while they live and not be
// stored.
auto IsSightOf(const ISpecialOffer& offer, const std::string& placement)
{
    return [&](const OfferImpressionData& one) { return one.OfferId == offer.Id() && one.OfferSource == placement; };
}

/// "product", or "offer:product,product" for one of several.
std::string ShopEntryOf(const ISpecialOffer& offer)
{
    if (!dynamic_cast<const IMultipleProductsSpecialOffer*>(&offer))
        return ProductIdOf(offer);
    // The first exchange gives the colon and later ones the comma: offer "pack" with "a" and "b"
    // on sale becomes "pack:a,b". With nothing left on sale it is just "pack". The result is then
    // cut to MaxParamLength.
    std::string entry = offer.Id();
    char separator = ':';
    for (const std::string& id : ProductIdsOnSale(offer))
        entry += std::exchange(separator, ',') + id;
    return Orlamet::FirstLetters(entry, MaxParamLength);
}

}

void SpecialOfferAnalyticsEvent::Initialize(Orlamet::IGameContext& context)
{
    auto& offers = Orlamet::Require<IVardunSpecialOffersAggregator>(context.ServiceLocator());
    auto& purchaser = Orlamet::Require<IPurchaser>(context.ServiceLocator());
    Orlamet::Require(context.ServiceLocator(), m_BattleProgress);
    // Impressions of an earlier run are restored before listening, so a purchase that completes
    // after a restart can still find its offer.
    m_ImpressionsStorage = LoadData<OfferImpressionsData>().value_or(OfferImpressionsData());

    Listen(offers.OnSpecialOfferImpression, this, &SpecialOfferAnalyticsEvent::HandleOfferShow);
    Listen(offers.OnSpecialOfferImpressionClose, this, &SpecialOfferAnalyticsEvent::HandleOfferHide);
    Listen(offers.OnSpecialOfferPurchase, this, &SpecialOfferAnalyticsEvent::HandleOfferPurchase);
    Listen(offers.OnSpecialOfferResult, this, &SpecialOfferAnalyticsEvent::HandleOfferResult);
    Listen(purchaser.OnPurchaseCompleted, this, &SpecialOfferAnalyticsEvent::OnInAppBought);
}

void SpecialOfferAnalyticsEvent::HandleOfferShow(ISpecialOffer& offer, const std::string& placement)
{
    // Showing the same offer again in the same place reuses its record but gives it a new guid, so
    // each showing counts as its own impression. The event goes out before SaveData, which may
    // erase from the front and leave this pointer stale.
    OfferImpressionData* impression = Find(offer, placement);
    if (!impression)
        impression = &m_ImpressionsStorage.Impressions.emplace_back(
            OfferImpressionData{.OfferId = offer.Id(), .OfferSource = placement, .ProductId = ProductIdOf(offer)});
    impression->ImpressionId = Engine::Random::NewUuid();
    SendSight("offer_impression", *impression, offer);
    SaveData();
}

void SpecialOfferAnalyticsEvent::HandleOfferHide(ISpecialOffer& offer, const std::string& placement)
{
    const OfferImpressionData* impression = Find(offer, placement);
    // Closing during a purchase must not drop the record, because HandleOfferResult still needs
    // its guid.
    if (m_PurchaseInProgress || !impression)
        return;
    SendSight("offer_impression_close", *impression, offer);
    Forget(*impression);
}

void SpecialOfferAnalyticsEvent::HandleOfferPurchase(ISpecialOffer& offer, const std::string& placement)
{
    // Set before the lookup, so that the purchase counts as running even when no impression is
    // known.
    m_PurchaseInProgress = true;
    OfferImpressionData* impression = Find(offer, placement);
    if (!impression)
        return SendSale("offer_conversion", Unseen(offer, placement));
    // The product is read again because an offer may have changed it since it was shown, and a
    // delayed purchase is matched by this id alone.
    impression->ProductId = ProductIdOf(offer);
    SendSale("offer_conversion", *impression);
    SaveData();
}

void SpecialOfferAnalyticsEvent::HandleOfferResult(ISpecialOffer& offer, bool bought, const std::string& placement)
{
    // Cleared whatever the outcome, so later closings and store notices are handled again. A
    // failed purchase sends nothing but still ends the impression. The sale is sent before Forget,
    // which destroys the record.
    m_PurchaseInProgress = false;
    const OfferImpressionData* impression = Find(offer, placement);
    if (bought)
        SendSale("offer_purchase", impression ? *impression : Unseen(offer, placement), "buy");
    if (impression)
        Forget(*impression);
}

void SpecialOfferAnalyticsEvent::OnInAppBought(const Engine::StoreProduct& product, const std::string&)
{
    // Handles a store purchase that completes outside the flow of an offer. During that flow
    // HandleOfferResult reports the sale, and sending it here too would count it twice. Only the
    // product id is known here, so the newest impression with that id is taken.
    const OfferImpressionData* impression = GetOfferImpressionData(product.Id);
    if (m_PurchaseInProgress || !impression)
        return;
    SendSale("offer_purchase", *impression, "delayed buy");
    Forget(*impression);
}

void SpecialOfferAnalyticsEvent::SendSight(const char* name, const OfferImpressionData& impression,
                                           const ISpecialOffer& offer)
{
    Orlamet::AnalyticsParams params = ImpressionParams(impression);
    params.push_back({"arena_id", m_BattleProgress->ArenaRank()});
    // Numbering starts at 1: two products on sale give product_id_1 and product_id_2, and none
    // gives no such parameter.
    int position = 0;
    for (const std::string& id : ProductIdsOnSale(offer))
        params.push_back({"product_id_" + std::to_string(++position), id});
    SendEvent(name, std::move(params));
}

void SpecialOfferAnalyticsEvent::SendSale(const char* name, const OfferImpressionData& impression, const char* result)
{
    Orlamet::AnalyticsParams params = ImpressionParams(impression);
    // A null result leaves the parameter out, as for a conversion whose outcome is still open.
    if (result)
        params.push_back({"result", result});
    params.push_back({"product_id", MissingIfEmpty(impression.ProductId)});
    params.push_back({"arena_id", m_BattleProgress->ArenaRank()});
    SendEvent(name, std::move(params));
}

void SpecialOfferAnalyticsEvent::SetupEventParams(Orlamet::AnalyticsEvent& event, Orlamet::AnalyticsParams own) const
{
    event.AddParams(std::move(own));
    AddDefinitions(event);
}

const OfferImpressionData* SpecialOfferAnalyticsEvent::GetOfferImpressionData(const ISpecialOffer& offer,
                                                                              const std::string& placement) const
{
    return NewestOf(m_ImpressionsStorage.Impressions, IsSightOf(offer, placement));
}

const OfferImpressionData* SpecialOfferAnalyticsEvent::GetOfferImpressionData(const std::string& productId) const
{
    return NewestOf(m_ImpressionsStorage.Impressions,
                    [&](const OfferImpressionData& one) { return one.ProductId == productId; });
}

OfferImpressionData* SpecialOfferAnalyticsEvent::Find(const ISpecialOffer& offer, const std::string& placement)
{
    return NewestOf(m_ImpressionsStorage.Impressions, IsSightOf(offer, placement));
}

// The argument must be an element of the stored vector, since its index is worked out from its
// address: the third record gives 2. The reference is dead after the erase, so callers use it for
// the last time here.
void SpecialOfferAnalyticsEvent::Forget(const OfferImpressionData& impression)
{
    std::vector<OfferImpressionData>& impressions = m_ImpressionsStorage.Impressions;
    impressions.erase(impressions.begin() + (&impression - impressions.data()));
    SaveData();
}

void SpecialOfferAnalyticsEvent::SaveData()
{
    std::vector<OfferImpressionData>& impressions = m_ImpressionsStorage.Impressions;
    // With 16 records and a limit of 15 the first one goes. Trimming moves the rest, so pointers
    // from Find must not be used after this call.
    if (impressions.size() > MostImpressions)
        impressions.erase(impressions.begin(), impressions.end() - MostImpressions);
    UpdateData(m_ImpressionsStorage);
}

void ShopOpenAnalyticsEvent::Initialize(Orlamet::IGameContext&)
{
    Listen(ChannelId::Shop::SHOP_OPENED, this, &ShopOpenAnalyticsEvent::HandleShopOpened);
}

// Sends a fixed set of 15 placements, five for offers and ten for products, so a number means the
// same kind of place each time. With two offers, places 3 to 5 are empty and the first product is
// still the sixth. Entries beyond either limit are left out.
void ShopOpenAnalyticsEvent::HandleShopOpened(const std::vector<ISpecialOffer*>& specialOffers,
                                              const std::vector<const IGameProduct*>& products)
{
    Orlamet::AnalyticsParams params;
    const auto add = [&](std::string entry) {
        // The number comes from the size before the push, so the first entry is 1.
        params.push_back({Engine::Format("placement_{0:00}", params.size() + 1), std::move(entry)});
    };
    for (std::size_t place = 0; place < SpecialOffersMaxCount; place++)
        add(place < specialOffers.size() ? ShopEntryOf(*specialOffers[place]) : "");
    for (std::size_t place = 0; place < ProductsMaxCount; place++)
        add(place < products.size() ? products[place]->ProductId() : "");
    SendEvent(std::move(params));
}

void PaymentDialogueAnalyticsEvent::HandlePaymentDialogue(const ISpecialOffer& offer, const std::string& placement)
{
    // An offer without a product id is still reported, with that value missing.
    SendEvent({{"product_id", MissingIfEmpty(ProductIdOf(offer))},
               {"placement", placement},
               {"offer_name", offer.Name()},
               {"offer_id", offer.Id()}});
}

}
