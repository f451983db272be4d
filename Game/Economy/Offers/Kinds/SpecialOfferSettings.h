#pragma once

#include "Game/Economy/Offers/ISpecialOffersSetting.h"
#include "Game/Economy/Offers/Kinds/SpecialOfferDefinitions.h"

namespace Vardun
{

/// A kind of offers that designers fill with groups of them. Unless it knows better, it adds any that is not active.
template <std::derived_from<ISpecialOffersDefinition> TDefinition>
class SpecialOfferSettings : public Engine::Asset, public virtual ISpecialOffersSetting
{
public:
    const std::vector<TDefinition>& Definitions() const { return m_OffersDefinitions; }

    OfferList Offers() const override { return ListOf(m_OffersDefinitions); }
    ISpecialOffer* GetNewOffer(const OfferList& activeOffers) const override
    {
        return SelectNewOffer(m_OffersDefinitions, activeOffers);
    }

protected:
    virtual ISpecialOffer* SelectNewOffer(const std::vector<TDefinition>& definitions,
                                          const OfferList& activeOffers) const
    {
        return SelectFresh(ListOf(definitions), activeOffers);
    }

private:
    std::vector<TDefinition> m_OffersDefinitions;

    BOOST_DESCRIBE_CLASS(SpecialOfferSettings, (Engine::Asset), (), (), (m_OffersDefinitions))
};

}
