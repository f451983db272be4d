#pragma once

#include <memory>
#include <vector>

#include <boost/describe/class.hpp>

namespace Vardun
{

class BattleEnvironmentSetup;
class Hero;
class IRewardSetup;
class OpponentArchetype;
class RewardsSetupCollection;
class UnitDefinition;

/// A kind of unit that a camp may field.
struct UnitSetup
{
    const UnitDefinition* Unit = nullptr;
    int Level = 0;     // of a common unit; rarer ones get less
    int SlotCount = 0; // so many stacks at most
};

BOOST_DESCRIBE_STRUCT(UnitSetup, (), (Unit, Level, SlotCount))

/// The army of a camp, or of any opponent that a designer has placed.
struct BattleSetup
{
    std::vector<Vardun::UnitSetup> UnitSetup;
    float Power = 0.0f;
    const BattleEnvironmentSetup* EnvironmentOverride = nullptr;
    /// Shown before the battle. Not stored; may be none.
    std::shared_ptr<RewardsSetupCollection> PossibleRewards;

    /// In place of those before.
    void AddRewards(const std::vector<IRewardSetup*>& rewards);
    void ClearRewards() { PossibleRewards.reset(); }
};

BOOST_DESCRIBE_STRUCT(BattleSetup, (), (UnitSetup, Power, EnvironmentOverride))

/// Who leads that army.
struct HeroSetup
{
    const Vardun::Hero* Hero = nullptr; // none: nobody is seen
    int Level = 0;
    int Rank = 1;
    const OpponentArchetype* Archetype = nullptr; // none: the default
    /// Level and rank follow the player's arena instead. Not stored.
    bool OverrideHeroStats = false;
};

BOOST_DESCRIBE_STRUCT(HeroSetup, (), (Hero, Level, Rank, Archetype))

}
