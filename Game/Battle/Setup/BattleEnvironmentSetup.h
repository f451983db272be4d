#pragma once

#include <memory>
#include <string>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Tasks/Task.h"

namespace Vardun
{

class ArenaObject;
class BattleContext;
class Fraction;
class IUnit;
class ObstaclesSetup;
class UnitBuffCombatModificator;
class UnitTemplateConstrain;

/// A rule of a battle, as screens list it.
class ICombatModification
{
public:
    virtual ~ICombatModification() = default;
    virtual std::string Name() const = 0;
    virtual int Bonus() const = 0;
};

/// A rule that changes units when they enter the battle.
class IUnitCombatEffect
{
public:
    virtual ~IUnitCombatEffect() = default;
    virtual bool ShouldApply(BattleContext& context, IUnit& unit) const = 0;
    virtual Engine::Task<> ApplyAsync(BattleContext& context, IUnit& unit) const = 0;
};

/// What heroes of some factions bring along here.
struct HeroFactionModifiers
{
    std::vector<std::shared_ptr<UnitBuffCombatModificator>> FactionBuffs; // some may be empty
    std::vector<const Fraction*> BonusFractions;
    std::vector<const UnitTemplateConstrain*> FactionConstraints;

    /// Those that the constraints bar: no hero of them may fight here.
    std::vector<const Fraction*> RestrictedFractions() const;
};

BOOST_DESCRIBE_STRUCT(HeroFactionModifiers, (), (FactionBuffs, BonusFractions, FactionConstraints))

/// What a faction adds to the statistics of its units, as designers note it.
struct FactionBonuses
{
    float Attack = 0.0f;
    float Defense = 0.0f;
    float DamageMin = 0.0f;
    float DamageMax = 0.0f;
    float Hitpoints = 0.0f;
};
BOOST_DESCRIBE_STRUCT(FactionBonuses, (), (Attack, Defense, DamageMin, DamageMax, Hitpoints))

/// Where a battle takes place and what holds there: of an arena, a map or a game mode.
class BattleEnvironmentSetup : public Engine::Asset
{
public:
    const ArenaObject* Arena = nullptr;
    const ObstaclesSetup* Obstacles = nullptr;
    std::vector<std::shared_ptr<UnitBuffCombatModificator>> Unitbuffs; // some may be empty
    const UnitTemplateConstrain* UnitConstrain = nullptr;
    std::optional<Vardun::HeroFactionModifiers> HeroFactionModifiers;

    /// What screens list: the buffs, then the constraint.
    std::vector<std::shared_ptr<const ICombatModification>> GetModificators() const;
    /// The buffs of each favoured faction under its icon, then the faction constraints.
    std::vector<std::shared_ptr<const ICombatModification>> GetHeroFactionModificators() const;
    /// The rules of an event or a game mode; empty entries are left out.
    static std::vector<std::shared_ptr<const ICombatModification>> CreateModifications(
        const std::vector<std::shared_ptr<UnitBuffCombatModificator>>& buffs,
        const std::vector<const UnitTemplateConstrain*>& constrains);

private:
    BOOST_DESCRIBE_CLASS(BattleEnvironmentSetup, (Engine::Asset),
                         (Arena, Obstacles, Unitbuffs, UnitConstrain, HeroFactionModifiers), (), ())
};

}
