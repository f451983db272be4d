#pragma once

#include "Game/Economy/Offers/SpecialOffer.h"

namespace Vardun
{

/// Offers that designers have put together.
class ISpecialOffersDefinition
{
public:
    virtual ~ISpecialOffersDefinition() = default;

    virtual OfferList SpecialOffers() const = 0;
};

template <class TOffer>
OfferList ListOf(const std::vector<std::shared_ptr<TOffer>>& offers)
{
    OfferList list;
    for (const std::shared_ptr<TOffer>& offer : offers)
        list.push_back(offer.get());
    return list;
}

/// Those of all definitions, in order.
template <std::derived_from<ISpecialOffersDefinition> TDefinition>
OfferList ListOf(const std::vector<TDefinition>& definitions)
{
    OfferList list;
    for (const TDefinition& definition : definitions)
        std::ranges::copy(definition.SpecialOffers(), std::back_inserter(list));
    return list;
}

/// Any of them whose id is not active; none when all are.
ISpecialOffer* SelectFresh(OfferList offers, const OfferList& activeOffers);

struct SingleSpecialOffer final : ISpecialOffersDefinition
{
    std::vector<std::shared_ptr<SpecialOfferWithPrefab>> Offers;

    OfferList SpecialOffers() const override { return ListOf(Offers); }

    BOOST_DESCRIBE_CLASS(SingleSpecialOffer, (), (Offers), (), ())
};

struct MultipleSpecialOffer final : ISpecialOffersDefinition
{
    std::vector<std::shared_ptr<MultipleProductsSpecialOfferWithPrefab>> Offers;

    OfferList SpecialOffers() const override { return ListOf(Offers); }

    BOOST_DESCRIBE_CLASS(MultipleSpecialOffer, (), (Offers), (), ())
};

/// What reaching an arena brings.
struct ArenaSpecialOffer final : ISpecialOffersDefinition
{
    int Rank = 0;
    std::vector<std::shared_ptr<PurchaseTierSpecialOfferWithPrefab>> NewOffers;

    OfferList SpecialOffers() const override { return ListOf(NewOffers); }

    /// Any of the first definition of this rank, or none.
    static SpecialOffer* Select(const std::vector<ArenaSpecialOffer>& definitions, int rank);
    /// The first arena's offer comes with a score that is within 4 of the wanted one.
    static bool IsNear(int score, int firstOfferScore);

    BOOST_DESCRIBE_CLASS(ArenaSpecialOffer, (), (Rank, NewOffers), (), ())
};

/// For players whose last purchase was of a certain size.
struct PaymentRangeSpecialOffer final : ISpecialOffersDefinition
{
    double From = 0.0;
    double To = 0.0;
    std::vector<std::shared_ptr<SpecialOfferWithPrefab>> TimedSpecialOffers;

    OfferList SpecialOffers() const override { return ListOf(TimedSpecialOffers); }
    bool InRange(double score) const { return From <= score && score <= To; }
    /// Any of them, or none.
    SpecialOffer* GetOffer() const;

    /// Any of the first definition whose range holds the amount, or none.
    static SpecialOffer* Select(const std::vector<PaymentRangeSpecialOffer>& definitions, double lastPurchase);

    BOOST_DESCRIBE_CLASS(PaymentRangeSpecialOffer, (), (From, To, TimedSpecialOffers), (), ())
};

}
