/*
 * Runs the offers during play: updates them on a timer, tells listeners what screens do with them,
 * and books what is bought. A purchase begun by a screen goes through Purchase and ends in
 * PurchaseCompleted; one with no screen behind it comes in through HandleProductBought.
 * m_BeingBought keeps the two apart, so that a sale a screen will report is not booked by the
 * store's event as well. The listing methods read the offers of all kinds, not the active list.
 */
#include "Game/Economy/Offers/VardunSpecialOffersAggregator.h"

#include "Engine/Numbers/Rounding.h"
#include "Engine/Numbers/Saturation.h"
#include "Game/Economy/Shop/Products/ShopProduct.h"
#include "Game/Economy/Shop/Store/IPurchaser.h"
#include "Packages/Services/Require.h"
#include "Packages/Timers/ITimeService.h"
#include "Packages/Utilities/Collections/Searches.h"

namespace Vardun
{

namespace
{

constexpr int SecondsBetweenPasses = 5;

/// The ids of those among an offer's products that are on a list.
std::vector<std::string> ProductsAmong(const ISpecialOffer& offer, const std::vector<std::string>& filter)
{
    std::vector<std::string> ids;
    for (const IGameProduct* product : ProductsOf(offer))
        if (Orlamet::Contains(filter, product->ProductId()))
            ids.push_back(product->ProductId());
    return ids;
}

}

void VardunSpecialOffersAggregator::Initialize(IVardunGameContext& context)
{
    SpecialOffersAggregator::Initialize(context);
    for (IInitializableContext* settings : InitializableSettings())
        settings->Initialize(context);
    // Must come before the loop below, which subscribes through m_Purchaser.
    Require(context.ServiceLocator(), m_Purchaser);
    for (const ShopProduct* product : m_Purchaser->Products())
        product->OnProductBought.Add(this, &VardunSpecialOffersAggregator::HandleProductBought);
}

void VardunSpecialOffersAggregator::DeInitialize()
{
    OnSpecialOfferImpression.Clear();
    OnSpecialOfferResult.Clear();
    for (IInitializableContext* settings : InitializableSettings())
        settings->DeInitialize();
    // Null if Initialize never got as far as finding the purchaser; then there is nothing to
    // unsubscribe.
    if (m_Purchaser)
        for (const ShopProduct* product : m_Purchaser->Products())
            product->OnProductBought.Remove(this, &VardunSpecialOffersAggregator::HandleProductBought);
}

// The cast finds the settings that also take part in initialization and passes over the others.
// The list is made anew at each call, from the kinds known then.
std::vector<IInitializableContext*> VardunSpecialOffersAggregator::InitializableSettings() const
{
    std::vector<IInitializableContext*> all;
    for (const SpecialOfferSystem& system : m_OfferSystems)
        if (const auto* settings = dynamic_cast<const IInitializableContext*>(system.Settings))
            all.push_back(const_cast<IInitializableContext*>(settings)); // settings are const to their readers only
    return all;
}

// A full pass at second 12 sets nextUpdate to 17, so calls in seconds 13 to 16 just update times,
// and the first call at 17 or later runs the next pass.
void VardunSpecialOffersAggregator::OnUpdate()
{
    const int second = Engine::Truncate(m_TimeService->Time());
    if (second < nextUpdate)
        return UpdateOfferTimes();
    nextUpdate = Engine::SaturatedAdd(second, SecondsBetweenPasses);
    SpecialOffersAggregator::OnUpdate();
}

void VardunSpecialOffersAggregator::Show(ISpecialOffer& offer, const std::string& placement)
{
    Show(offer);
    // Noted before the listeners are told, so HasShownAt is already true for them.
    m_Placements.insert(placement);
    for (const IGameProduct* product : ProductsOf(offer))
        product->ShowProduct(placement);
    OnSpecialOfferImpression(offer, placement);
}

void VardunSpecialOffersAggregator::Hide(ISpecialOffer& offer, const std::string& placement)
{
    OnSpecialOfferImpressionClose(offer, placement);
}

void VardunSpecialOffersAggregator::Purchase(ISpecialOffer& offer, const std::string& placement)
{
    // Until PurchaseCompleted, HandleProductBought leaves the products of this offer alone. Each
    // purchase begun adds an entry, even for the same offer.
    m_BeingBought.push_back(&offer);
    OnSpecialOfferPurchase(offer, placement);
}

void VardunSpecialOffersAggregator::PurchaseCompleted(ISpecialOffer& offer, bool successful,
                                                      const std::string& placement)
{
    // Takes out one entry, so two purchases begun for an offer need two completions. A failed one
    // is taken out too, or later deliveries of its products would be ignored.
    if (const auto begun = std::ranges::find(m_BeingBought, &offer); begun != m_BeingBought.end())
        m_BeingBought.erase(begun);
    if (successful)
        OfferBought(offer);
    OnSpecialOfferResult(offer, successful, placement);
}

/// What the store delivers at a later start has no screen that would tell of it.
void VardunSpecialOffersAggregator::HandleProductBought(const GameProductEventArgs& bought)
{
    const auto sellsIt = [&](const ISpecialOffer* offer) {
        return Orlamet::Contains(ProductsOf(*offer), bought.Product);
    };
    if (std::ranges::any_of(m_BeingBought, sellsIt))
        return;
    // With several sellers the first active one counts; with none the event is dropped.
    const auto offer = std::ranges::find_if(GetActive(), sellsIt);
    if (offer == GetActive().end())
        return;
    ChooseAgain(**offer, *bought.Product);
    OfferBought(**offer);
}

OfferList VardunSpecialOffersAggregator::AllOffers() const
{
    OfferList offers;
    for (const SpecialOfferSystem& system : m_OfferSystems)
        std::ranges::copy(system.Settings->Offers(), std::back_inserter(offers));
    return offers;
}

std::vector<std::string> VardunSpecialOffersAggregator::ListAllOfferIds() const
{
    std::vector<std::string> ids;
    for (const ISpecialOffer* offer : AllOffers())
        Orlamet::AddUnique(ids, offer->Id());
    return ids;
}

std::vector<std::string> VardunSpecialOffersAggregator::ListAllOfferIdsWithFilter(
    const std::vector<std::string>& filter) const
{
    std::vector<std::string> ids;
    for (const ISpecialOffer* offer : AllOffers())
        if (!ProductsAmong(*offer, filter).empty())
            Orlamet::AddUnique(ids, offer->Id());
    return ids;
}

std::map<std::string, std::string> VardunSpecialOffersAggregator::GenerateAllProductsWithOffers(
    const std::vector<std::string>& filter) const
{
    std::map<std::string, std::string> offerIds;
    // try_emplace leaves an existing entry alone: if offers A and B, in that order, both sell a
    // product, it stays with A.
    for (const ISpecialOffer* offer : AllOffers())
        for (const std::string& productId : ProductsAmong(*offer, filter))
            offerIds.try_emplace(productId, offer->Id());
    return offerIds;
}

}
