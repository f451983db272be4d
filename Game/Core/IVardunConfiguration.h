#pragma once

#include <vector>

#include <boost/describe/class.hpp>

#include "Packages/Services/IService.h"

namespace Vardun
{

class ArenaConfiguration;
class ArenaObjectRepository;
class ArmyGeneratorSetup;
class BattleRewardConfig;
class DailyRewardDefinition;
class GameplayRewardDefinition;
class Hero;
class HeroConfigurations;
class IRewardChestDefinitions;
class UnitCard;
class UnitConfigurations;

/// So many copies of a unit card.
struct UnitCardAmount
{
    const UnitCard* Card = nullptr;
    int Amount = 0;

    BOOST_DESCRIBE_CLASS(UnitCardAmount, (), (Card, Amount), (), ())
};

/// The way to the game's tables. They never change while the game runs.
class IVardunConfiguration : public virtual Orlamet::IService
{
public:
    /// The heroes of a new player; the first one leads.
    virtual const std::vector<const Hero*>& DefaultVardun() const = 0;
    /// His army.
    virtual const std::vector<UnitCardAmount>& DefaultCards() const = 0;
    virtual const UnitConfigurations* UnitConfig() const = 0;
    virtual const HeroConfigurations* HeroConfig() const = 0;
    virtual const ArenaConfiguration* ArenaConfig() const = 0;
    virtual const ArmyGeneratorSetup* ArmyGenerationSetup() const = 0;
    virtual const ArenaObjectRepository* BattleArenas() const = 0;

    virtual const BattleRewardConfig* BattleRewardsConfig() const = 0;
    virtual const IRewardChestDefinitions* ChestDefinitions() const = 0;
    virtual const Vardun::GameplayRewardDefinition* GameplayRewardDefinition() const = 0;
    virtual const Vardun::DailyRewardDefinition* DailyRewardDefinition() const = 0;
};

}
