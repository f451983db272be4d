#pragma once

#include <vector>

#include "Engine/Content/Asset.h"

namespace Vardun
{

class AiBrainSetup;
class Fraction;
class Hero;
class HeroSpell;
class UnitType;

/// So many units of a type, or of a faction.
template <class TCondition>
struct UnitCount
{
    const TCondition* Condition = nullptr;
    int Count = 0;

    BOOST_DESCRIBE_CLASS(UnitCount, (), (Condition, Count), (), ())
};

using UnitTypeCount = UnitCount<UnitType>;
using UnitFractionCount = UnitCount<Fraction>;

/// What an army must have; chance fills the other slots.
struct ArmySelector
{
    std::vector<UnitTypeCount> TypesSelector;
};

BOOST_DESCRIBE_STRUCT(ArmySelector, (), (TypesSelector))

struct OpponentArchetypeSetup
{
    std::vector<const Hero*> Vardun;         // who may be of this kind
    std::vector<const HeroSpell*> Spells;    // none: all that the arena knows
    std::vector<ArmySelector> ArmySelectors; // one of them is taken; none: any units
};

BOOST_DESCRIBE_STRUCT(OpponentArchetypeSetup, (), (Vardun, Spells, ArmySelectors))

/// The character of an opponent: what he fields and casts, and how he thinks.
class OpponentArchetype : public Engine::Asset
{
public:
    int Weight = 0; // not read: all of a hero's archetypes are equally likely
    OpponentArchetypeSetup Setup;
    const AiBrainSetup* AiSetup = nullptr;

private:
    BOOST_DESCRIBE_CLASS(OpponentArchetype, (Engine::Asset), (Weight, Setup, AiSetup), (), ())
};

/// The heroes that opponents are drawn from.
class HeroColection : public Engine::Asset
{
public:
    const Hero* EmptyHero = nullptr; // leads armies that have no hero
    std::vector<const Hero*> Vardun;

private:
    BOOST_DESCRIBE_CLASS(HeroColection, (Engine::Asset), (EmptyHero, Vardun), (), ())
};

}
