/*
 * Keeps the state of offers: when they started, whether they were shown, how much time is left and
 * what was bought. Load and ToFLatData carry that state from and to a saved record, and the
 * derived kinds call the base version first, then add their own fields. The remaining time is not
 * saved: Update works it out, so it is out of date after Start or Load until Update runs.
 */
#include "Game/Economy/Offers/SpecialOffer.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Types/Describe.h"
#include "Game/Economy/Offers/Screens/SpecialOfferPrefabs.h"
#include "Game/Economy/Shop/Products/GameProduct.h"
#include "Game/Economy/Shop/Store/PurchaseTierService.h"
#include "Packages/Services/Guard.h"
#include "Packages/Services/Require.h"
#include "Packages/Utilities/Collections/Searches.h"

namespace Vardun
{

ENGINE_TYPE(SpecialOffer);
ENGINE_TYPE(VardunSpecialOffer);
ENGINE_TYPE(SpecialOfferWithPrefab);
ENGINE_TYPE(MultipleProductsSpecialOfferWithPrefab);
ENGINE_TYPE(ProductTier);
ENGINE_TYPE(ProductSelector);
ENGINE_TYPE(PurchaseTierSpecialOfferWithPrefab);
ENGINE_TYPE(SpecialOfferConfig);

const std::string& SpecialOffer::Id() const
{
    Orlamet::Guard::ThrowIfNull(Product);
    return Product->ProductId();
}

const IGameProduct* SpecialOffer::GetProduct() const
{
    // Going through the virtual OfferProduct lets the purchase tier kind change the product
    // without overriding this method too.
    return OfferProduct();
}

void SpecialOffer::Start(Engine::DateTime startedAt)
{
    Started = true;
    Showed = false;
    StartedIn = startedAt;
}

void SpecialOffer::Update(Engine::DateTime now)
{
    // A start that lies ahead of the clock by no more than LongestFlight is accepted. One further
    // ahead, or no start at all, gives minus one second, whatever OfferTime is.
    const bool isBelieved = Started && StartedIn - now <= LongestFlight;
    // With an OfferTime of 60 minutes, a start 10 minutes ago leaves 50, and an accepted start 5
    // minutes ahead leaves 60, not 65, because max keeps the elapsed time from being negative.
    m_RemainingTime =
        isBelieved ? OfferTime - std::max(now - StartedIn, Engine::TimeSpan()) : Engine::TimeSpan::FromSeconds(-1);
}

void SpecialOffer::Load(const SpecialOfferData& data)
{
    Started = data.Started;
    Showed = data.Showed;
    StartedIn = data.StartedIn;
}

SpecialOfferData SpecialOffer::ToFLatData() const
{
    return {.ProductId = Id(), .StartedIn = StartedIn, .Started = Started, .Showed = Showed};
}

SpecialOfferPrefab* SpecialOfferWithPrefab::Prefab() const
{
    return m_Prefab.Get();
}

void SpecialOfferWithPrefab::SetDefaultPrefab(SpecialOfferPrefab* prefab)
{
    if (!m_Prefab)
        m_Prefab = prefab;
}

std::vector<const IGameProduct*> MultipleProductsSpecialOfferWithPrefab::OfferProducts() const
{
    return {Products.begin(), Products.end()};
}

void MultipleProductsSpecialOfferWithPrefab::SetProductBought(const IGameProduct& product)
{
    Orlamet::AddUnique(m_BoughtProducts, product.ProductId());
}

bool MultipleProductsSpecialOfferWithPrefab::AllBought() const
{
    // True for an empty product list as well.
    return std::ranges::all_of(Products, [this](const GameProduct* product) {
        return Orlamet::Contains(m_BoughtProducts, product->ProductId());
    });
}

void MultipleProductsSpecialOfferWithPrefab::Start(Engine::DateTime startedAt)
{
    SpecialOffer::Start(startedAt);
    m_BoughtProducts.clear();
}

void MultipleProductsSpecialOfferWithPrefab::Load(const SpecialOfferData& data)
{
    SpecialOffer::Load(data);
    if (data.BoughtProducts && !data.BoughtProducts->empty())
        m_BoughtProducts = *data.BoughtProducts;
}

SpecialOfferData MultipleProductsSpecialOfferWithPrefab::ToFLatData() const
{
    SpecialOfferData data = SpecialOffer::ToFLatData();
    data.BoughtProducts = m_BoughtProducts;
    return data;
}

const GameProduct* ProductSelector::SelectProduct(int tier) const
{
    // Widened to 64 bits so that the difference of two extreme tiers cannot overflow. For tier 4
    // among 0, 2 and 5 the distances are 4, 2 and 1, and the product of tier 5 is taken.
    const auto distance = [tier](const ProductTier& entry) { return std::abs(std::int64_t{entry.Tier} - tier); };
    const auto nearest = std::ranges::min_element(m_Tiers, {}, distance);
    return nearest == m_Tiers.end() ? nullptr : nearest->Product;
}

void PurchaseTierSpecialOfferWithPrefab::Initialize(IVardunGameContext& context)
{
    Require(context.ServiceLocator(), m_PurchaseTierService);
}

const GameProduct* PurchaseTierSpecialOfferWithPrefab::OfferProduct() const
{
    // A negative tier means that none is fixed. The first call stores the player's tier, so
    // Initialize must have run by then, unless Load has already brought a tier.
    if (m_PurchaseTier < 0)
    {
        Orlamet::Guard::ThrowIfNull(m_PurchaseTierService);
        m_PurchaseTier = m_PurchaseTierService->GetPurchaseTier();
    }
    return m_ProductSelector.SelectProduct(m_PurchaseTier);
}

void PurchaseTierSpecialOfferWithPrefab::Load(const SpecialOfferData& data)
{
    SpecialOffer::Load(data);
    m_PurchaseTier = data.PurchaseTier;
}

SpecialOfferData PurchaseTierSpecialOfferWithPrefab::ToFLatData() const
{
    SpecialOfferData data = SpecialOffer::ToFLatData();
    // Saving does not fix the tier: if no product has been asked for, the negative mark is written
    // and still means unfixed after loading.
    data.PurchaseTier = m_PurchaseTier;
    return data;
}

}
