#pragma once

#include "Game/Core/Conditions/ConditionCollection.h"
#include "Game/Economy/Offers/Kinds/SpecialOfferSettings.h"

namespace Vardun
{

/// The rule of kinds that add an offer when more than so many days have passed since their last, and their conditions
/// hold.
class OffersByDays : public virtual ISpecialOffersSetting, public IInitializableContext
{
public:
    int DaysFromLastOffer = 3;
    std::optional<int> FirstOfferSafeZone; // the days before a new player's first; without it, as between all others

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    bool ShouldAddOffer(Engine::DateTime now, const SpecialOfferConditionInput& input,
                        const OfferList& activeOffers) const final;
    Engine::DateTime GetFirstOfferAdded(Engine::DateTime now) const final;

private:
    ConditionCollection m_Conditions;
    ConditionCollection m_LiveConditions;

    BOOST_DESCRIBE_CLASS(OffersByDays, (), (DaysFromLastOffer, FirstOfferSafeZone), (), (m_Conditions))
};

class SingleSpecialOfferSettings final : public SpecialOfferSettings<SingleSpecialOffer>, public OffersByDays
{
public:
    SingleSpecialOfferSettings() { FirstOfferSafeZone = 0; }

private:
    BOOST_DESCRIBE_CLASS(SingleSpecialOfferSettings, (SpecialOfferSettings<SingleSpecialOffer>, OffersByDays), (), (),
                         ())
};

class MultipleSpecialOfferSettings final : public SpecialOfferSettings<MultipleSpecialOffer>, public OffersByDays
{
public:
    MultipleSpecialOfferSettings() { FirstOfferSafeZone = 0; }

private:
    BOOST_DESCRIBE_CLASS(MultipleSpecialOfferSettings, (SpecialOfferSettings<MultipleSpecialOffer>, OffersByDays), (),
                         (), ())
};

/// An entry of a cycle, passed over while its conditions do not hold.
struct CyclicalSpecialOffer final : ISpecialOffersDefinition
{
    std::vector<std::shared_ptr<MultipleProductsSpecialOfferWithPrefab>> Offers;
    ConditionCollection Conditions;

    OfferList SpecialOffers() const override { return ListOf(Offers); }

    BOOST_DESCRIBE_CLASS(CyclicalSpecialOffer, (), (Offers, Conditions), (), ())
};

/// Goes round its `offers`, taking the first of each entry. The device remembers how far it has come.
class CyclicalMultipleSpecialOfferSettings final : public SpecialOfferSettings<MultipleSpecialOffer>,
                                                   public OffersByDays
{
public:
    static constexpr std::string_view INDEX_KEY = "cyclical_offer_index";

    void Initialize(IVardunGameContext& context) override;
    OfferList Offers() const override { return ListOf(m_Offers); }

    /// For designers. Logs an error for each id among the first six entries that breaks the scheme: the offer of the
    /// second ends in "_2", its products in "_low_2", "_middle_2" and "_high_2".
    void CheckAllOffers() const;

private:
    ISpecialOffer* SelectNewOffer(const std::vector<MultipleSpecialOffer>&, const OfferList&) const override;

    std::vector<CyclicalSpecialOffer> m_Offers;
    std::vector<ConditionCollection> m_LiveEntryConditions;
    mutable int m_CurrentIndex = 0;

    BOOST_DESCRIBE_CLASS(CyclicalMultipleSpecialOfferSettings,
                         (SpecialOfferSettings<MultipleSpecialOffer>, OffersByDays), (), (), (m_Offers))
};

}
