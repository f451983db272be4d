#pragma once

#include <map>
#include <set>

#include <boost/describe/enum.hpp>

#include "Game/Economy/Offers/SpecialOffersAggregator.h"

namespace Vardun
{

class IPurchaser;
struct GameProductEventArgs;

/// The first three kinds, by their places.
enum class OfferType
{
    Arena,
    Multiple,
    Payment
};
BOOST_DESCRIBE_ENUM(OfferType, Arena, Multiple, Payment)

/// The game's scheduler. Offers end on time, but new ones are looked for only every five seconds.
class VardunSpecialOffersAggregator final : public SpecialOffersAggregator, public IVardunSpecialOffersAggregator
{
public:
    using SpecialOffersAggregator::SpecialOffersAggregator;

    std::string Key() const override { return "Special_Offers"; }
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;
    void OnUpdate() override;

    using SpecialOffersAggregator::Show;
    void Show(ISpecialOffer& offer, const std::string& placement) override;
    bool HasShownAt(const std::string& placement) const override { return m_Placements.contains(placement); }
    void Hide(ISpecialOffer& offer, const std::string& placement) override;
    void Purchase(ISpecialOffer& offer, const std::string& placement) override;
    void PurchaseCompleted(ISpecialOffer& offer, bool successful, const std::string& placement) override;

    /// Each once, in the order of the kinds.
    std::vector<std::string> ListAllOfferIds() const;
    /// Those that sell one of these products.
    std::vector<std::string> ListAllOfferIdsWithFilter(const std::vector<std::string>& filter) const;
    /// For each of these products that an offer sells, the id of the first that does.
    std::map<std::string, std::string> GenerateAllProductsWithOffers(const std::vector<std::string>& filter) const;

private:
    friend class OfferCheats; // only the developer's program starts offers out of turn

    std::vector<IInitializableContext*> InitializableSettings() const;
    OfferList AllOffers() const;
    void HandleProductBought(const GameProductEventArgs& bought);

    int nextUpdate = 1; // seconds of game time
    std::set<std::string> m_Placements;
    IPurchaser* m_Purchaser = nullptr;
    OfferList m_BeingBought; // a screen waits for the store's answer, and will tell of it
};

}
