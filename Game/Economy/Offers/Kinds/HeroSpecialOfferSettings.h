#pragma once

#include <map>

#include "Game/Economy/Offers/Kinds/IntervalOfferSettings.h"

namespace Vardun
{

class Hero;
class IPlayerVardun;
class IVardunRewardService;
class MultipleSpecialOfferPrefab;

struct HeroSpecialOfferDefinition
{
    const Vardun::Hero* Hero = nullptr;
    /// Its id must not be a part of any other offer's: that one would keep this hero away while it runs.
    std::shared_ptr<SpecialOfferWithPrefab> NewHeroOffer;
    /// For those who have the hero. It takes the other's id, with "_multi".
    std::shared_ptr<MultipleProductsSpecialOfferWithPrefab> UpgradeHeroOffer;

    BOOST_DESCRIBE_CLASS(HeroSpecialOfferDefinition, (), (Hero, NewHeroOffer, UpgradeHeroOffer), (), ())
};

/// Offers any of its heroes, or more cards of him to a player who has him and can use them.
class HeroSpecialOfferSettings : public Engine::Asset, public OffersByDays
{
public:
    HeroSpecialOfferSettings() { FirstOfferSafeZone = 3; }

    const std::vector<HeroSpecialOfferDefinition>& HeroOffers() const { return m_HeroOffers; }

    void Initialize(IVardunGameContext& context) override;
    OfferList Offers() const final { return m_AllOffers; }
    ISpecialOffer* GetNewOffer(const OfferList& activeOffers) const override;

protected:
    OfferList m_AllOffers;
    IPlayerVardun* m_PlayerVardun = nullptr;
    const IVardunRewardService* m_Rewards = nullptr;

private:
    void CheckFields() override;

    std::vector<HeroSpecialOfferDefinition> m_HeroOffers;
    Engine::Ref<SpecialOfferPrefab> m_SingleDefaultPrefab;
    Engine::Ref<MultipleSpecialOfferPrefab> m_MultiDefaultPrefab;

    BOOST_DESCRIBE_CLASS(HeroSpecialOfferSettings, (Engine::Asset, OffersByDays), (), (),
                         (m_HeroOffers, m_SingleDefaultPrefab, m_MultiDefaultPrefab))
};

/// Offers cards of the hero whom the player has chosen. The offers are those of other settings, which name them.
class HeroUpgradeSpecialOffersSettings final : public HeroSpecialOfferSettings
{
public:
    std::vector<const HeroSpecialOfferSettings*> HerroOffersDefinitions;

    /// Throws when two offers are for one hero.
    void Initialize(IVardunGameContext& context) override;
    ISpecialOffer* GetNewOffer(const OfferList& activeOffers) const override;

private:
    std::map<int, ISpecialOffer*> m_MultiOffers; // by the id of the hero

    BOOST_DESCRIBE_CLASS(HeroUpgradeSpecialOffersSettings, (HeroSpecialOfferSettings), (HerroOffersDefinitions), (), ())
};

}
