#pragma once

#include <glm/vec2.hpp>

#include "Game/Progress/Opponents/BattleSetup.h"
#include "Game/Progress/Opponents/GeneratedOpponent.h"
#include "Packages/Services/IService.h"

namespace Orlamet
{
class IRandom;
}

namespace Vardun
{

/// An opponent as an event asks for him.
struct OpponentGenerationSetup
{
    float ArmyPower = 0.0f;
    int ArmySlots = 0;
    glm::ivec2 HeroLevel{0};                      // not read: the level follows the player's arena
    const OpponentArchetype* Archetype = nullptr; // none: the default
};

BOOST_DESCRIBE_STRUCT(OpponentGenerationSetup, (), (ArmyPower, ArmySlots, HeroLevel, Archetype))

/// Makes the computer's side of every battle. Without a random source the game's own decides; the hero's rarity, level
/// and abilities always come from that.
class IOpponentGeneratorService : public virtual Orlamet::IService
{
public:
    /// For the player's arena and trophies.
    virtual GeneratedOpponent GetMeOpponent(Orlamet::IRandom* random = nullptr) const = 0;
    /// Without the units that the environment bars; that may be none.
    virtual GeneratedOpponent GetMeOpponent(const OpponentGenerationSetup& setup, Orlamet::IRandom* random,
                                            const BattleEnvironmentSetup* environment) const = 0;
    virtual GeneratedOpponent CreateArmyOpponent(const BattleSetup& battleSetup, const HeroSetup& heroSetup) const = 0;
};

}
