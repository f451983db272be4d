#pragma once

#include <memory>
#include <vector>

#include "Packages/Services/IService.h"

namespace Vardun
{

class CardUnitStack;
class DynamicHeroSpell;
class IPlayerHero;

/// The player's heroes.
class IPlayerVardun : public virtual Orlamet::IService
{
public:
    /// The chosen one; none as long as the player has no heroes.
    virtual std::shared_ptr<IPlayerHero> PlayerHero() const = 0;
    /// How many stacks a hero can lead.
    virtual int HeroUnitSlots() const = 0;
    /// For the chosen hero.
    virtual void AddHeroExperience(int experience) = 0;
};

class IPlayerArmy : public virtual Orlamet::IService
{
public:
    /// Whether a hero leads them or not.
    virtual std::vector<std::shared_ptr<CardUnitStack>> Army() const = 0;
};

class IPlayerSpellBook : public virtual Orlamet::IService
{
public:
    virtual std::vector<std::shared_ptr<DynamicHeroSpell>> PlayerSpells() const = 0;
};

/// Brings records of the first version into their present form.
class IPlayerDataService : public virtual Orlamet::IService
{
};

/// Leads new cards into the army, and the army out of its battles.
class IPlayerAccount : public virtual Orlamet::IService
{
};

// The player has no cards yet: no heroes, no army, no spells, and no older record that could hold any.

class PlayerDataService final : public IPlayerDataService
{
};

class PlayerArmyService final : public IPlayerArmy
{
public:
    std::vector<std::shared_ptr<CardUnitStack>> Army() const override { return {}; }
};

class PlayerVardunService final : public IPlayerVardun
{
public:
    std::shared_ptr<IPlayerHero> PlayerHero() const override { return {}; }
    int HeroUnitSlots() const override { return 0; }
    void AddHeroExperience(int) override {}
};

class PlayerSpellBookService final : public IPlayerSpellBook
{
public:
    std::vector<std::shared_ptr<DynamicHeroSpell>> PlayerSpells() const override { return {}; }
};

class PlayerAccountService final : public IPlayerAccount
{
};

}
