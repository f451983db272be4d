/*
 * Chooses hero offers in two ways: at random among the heroes of a list, or for the hero whom the
 * player has chosen. Both take their timing from OffersByDays and look the services up in
 * Initialize, which also builds the list that Offers returns. The second way borrows its offers
 * from other settings and relies on those to set ids and default prefabs.
 */
#include "Game/Economy/Offers/Kinds/HeroSpecialOfferSettings.h"

#include "Engine/Types/Describe.h"
#include "Game/Economy/Offers/Screens/SpecialOfferPrefabs.h"
#include "Game/Economy/Rewards/IVardunRewardService.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Packages/Services/Require.h"
#include "Packages/Utilities/Collections/RandomPicks.h"

namespace Vardun
{

ENGINE_TYPE(HeroSpecialOfferDefinition);
ENGINE_TYPE(HeroSpecialOfferSettings);
ENGINE_TYPE(HeroUpgradeSpecialOffersSettings);

namespace
{

/// In either form.
bool IsOnOffer(const HeroSpecialOfferDefinition& hero, const OfferList& activeOffers)
{
    // The upgrade's id contains the new hero's, so one search finds both: "hero_7" matches
    // "hero_7" and "hero_7_multi". It would match "hero_70" as well.
    return std::ranges::any_of(activeOffers, [&](const ISpecialOffer* offer) {
        return offer->Id().find(hero.NewHeroOffer->Id()) != std::string::npos;
    });
}

}

void HeroSpecialOfferSettings::CheckFields()
{
    for (const HeroSpecialOfferDefinition& definition : m_HeroOffers)
    {
        if (!definition.Hero || !definition.NewHeroOffer || !definition.UpgradeHeroOffer)
            throw std::invalid_argument("each entry needs its hero and both offers");
        // Each entry counts itself once, so only a count above 1 means a repeated hero.
        if (std::ranges::count(m_HeroOffers, definition.Hero, &HeroSpecialOfferDefinition::Hero) > 1)
            throw std::invalid_argument(definition.Hero->AssetName() + " has several entries");
    }
}

void HeroSpecialOfferSettings::Initialize(IVardunGameContext& context)
{
    OffersByDays::Initialize(context);
    Require(context.GeneralLocator(), m_PlayerVardun, m_Rewards);
    // Cleared so that a second Initialize does not list the offers twice.
    m_AllOffers.clear();
    for (const auto& [hero, newHero, upgrade] : m_HeroOffers)
    {
        // Built from the other offer's id, not its own, so repeating this gives the same result.
        // IsOnOffer depends on the shared part.
        upgrade->SetId(newHero->Id() + "_multi");
        newHero->SetDefaultPrefab(m_SingleDefaultPrefab.Get());
        upgrade->SetDefaultPrefab(m_MultiDefaultPrefab.Get());
        m_AllOffers.push_back(newHero.get());
        m_AllOffers.push_back(upgrade.get());
    }
}

ISpecialOffer* HeroSpecialOfferSettings::GetNewOffer(const OfferList& activeOffers) const
{
    std::vector<const HeroSpecialOfferDefinition*> free;
    for (const HeroSpecialOfferDefinition& definition : m_HeroOffers)
        if (!IsOnOffer(definition, activeOffers) && m_Rewards->HasUseFor(*definition.Hero))
            free.push_back(&definition);
    // Null when every hero is on offer already or of no use to the player.
    const HeroSpecialOfferDefinition* chosen = Orlamet::SelectRandom(free);
    if (!chosen)
        return nullptr;
    const bool isOwned = m_PlayerVardun->TryToGetHero(chosen->Hero->Id()) != nullptr;
    return isOwned ? chosen->UpgradeHeroOffer.get() : chosen->NewHeroOffer.get();
}

void HeroUpgradeSpecialOffersSettings::Initialize(IVardunGameContext& context)
{
    // Calls OffersByDays directly, since the parent's Initialize would rebuild the list from this
    // object's own entries.
    OffersByDays::Initialize(context);
    Require(context.GeneralLocator(), m_PlayerVardun, m_Rewards);
    m_AllOffers.clear();
    m_MultiOffers.clear();
    for (const HeroSpecialOfferSettings* settings : HerroOffersDefinitions)
        for (const auto& [hero, newHero, upgrade] : settings->HeroOffers())
        {
            // The map holds one offer per hero; emplace refuses a second one for the same id, and
            // that stops the initialisation.
            if (!m_MultiOffers.emplace(hero->Id(), upgrade.get()).second)
                throw std::invalid_argument(Name() + " has several offers for " + hero->AssetName());
            m_AllOffers.push_back(upgrade.get());
        }
}

ISpecialOffer* HeroUpgradeSpecialOffersSettings::GetNewOffer(const OfferList& activeOffers) const
{
    const auto& hero = m_PlayerVardun->PlayerHero();
    const bool isNeeded = hero && m_Rewards->HasUseFor(*hero->Hero());
    const auto offer = isNeeded ? m_MultiOffers.find(hero->Id()) : m_MultiOffers.end();
    // The id is read only now, so the settings that own the offer must have been initialised by
    // this time to have given it its "_multi" ending.
    return offer == m_MultiOffers.end() || FindOffer(activeOffers, offer->second->Id()) ? nullptr : offer->second;
}

}
