#pragma once

#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Units/VardunUnitCard.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

/// The player's heroes. Every change is saved, then announced. Heroes and abilities that are handed in must be the
/// roster's own, not copies.
class IPlayerVardun : public virtual Orlamet::IService
{
public:
    /// The chosen one.
    virtual const std::shared_ptr<CardsPlayerHero>& PlayerHero() const = 0;
    /// In the order in which they came.
    virtual const std::vector<std::shared_ptr<CardsPlayerHero>>& PlayerVardun() const = 0;
    /// None when the player does not have him.
    virtual std::shared_ptr<CardsPlayerHero> TryToGetHero(int heroId) const = 0;
    virtual void ChangeHero(const IPlayerHero& hero) = 0;
    /// So many of his cards; the first one brings the hero.
    virtual void AddHero(const Hero& hero, int count) = 0;

    /// How many stacks a hero can lead.
    virtual int HeroUnitSlots() const = 0;
    // These are about the chosen hero.
    virtual std::vector<ArmyStackCard> GetHeroCardArmy() const = 0;
    /// The first one; -1 when all are taken.
    virtual int GetFreeSlotPosition() const = 0;
    /// Or moves the stack, if he leads it already. The caller sees to it that the slot is free.
    virtual void AddUnitToHero(int unitId, int slotIndex) = 0;
    virtual void RemoveUnitFromHero(int unitId) = 0;
    virtual void AddHeroExperience(int experience) = 0;

    /// What goes beyond the highest level of his rank is lost.
    virtual void AddHeroExperience(CardsPlayerHero& hero, std::int64_t experience) = 0;
    virtual std::int64_t GetNextLevelExperience(const IPlayerHero& hero) const = 0;

    /// There is a next rank, and he has the cards for it.
    virtual bool CanUpgradeHeroRank(const CardsPlayerHero& hero) const = 0;
    virtual bool HaveEnoughCurrencyForUpgrade(const IConcreteCard& card, std::string_view checkSource) const = 0;
    /// One rank up for its price, or nothing at all. A free one asks neither for the price nor for cards.
    virtual UpgradeResult UpgradeHeroRank(CardsPlayerHero& hero, bool freeUpdate = false) = 0;

    virtual const std::vector<CurrencyChange>& GetAbilityUpgradeCost(const HeroAbility& ability, int level) const = 0;
    virtual int GetRequiredRankForAbilityLevel(const HeroAbility& ability, int level) const = 0;
    /// It is unlocked and has that level, none is skipped, and the rank is high enough.
    virtual bool CanUpgradeAbility(const HeroAbility& ability, int level, int heroRank) const = 0;
    virtual bool HaveAbilityUpgradeCost(const HeroAbility& ability, int level) const = 0;
    /// To its next level for the price, or nothing at all. A free one goes to any level that the ability has.
    virtual UpgradeResult UpgradeAbility(HeroAbility& ability, int level, bool isFree = false) = 0;
};

}
