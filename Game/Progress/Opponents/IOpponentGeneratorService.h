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

/// What of the player decides whom he meets. Who keeps it gets the same opponents again for the same seed.
struct PlayerStanding
{
    int ArenaRank = -1; // -1: not measured
    int WinnStreak = 0;
    int LoseStreak = 0;
    int LowestSpell = 1; // of the levels in his spell book
    int HighestSpell = 1;
};

BOOST_DESCRIBE_STRUCT(PlayerStanding, (), (ArenaRank, WinnStreak, LoseStreak, LowestSpell, HighestSpell))

/// Makes the computer's side of every battle. Without a random source the game's own decides.
class IOpponentGeneratorService : public virtual Orlamet::IService
{
public:
    virtual PlayerStanding GetPlayerStanding() const = 0;
    /// For the player's arena and trophies. Whatever the random source, his hero comes from the game's own.
    virtual GeneratedOpponent GetMeOpponent(Orlamet::IRandom* random = nullptr) const = 0;
    /// Without the units that the environment bars; that may be none. For the player as he is now, unless told
    /// otherwise.
    virtual GeneratedOpponent GetMeOpponent(const OpponentGenerationSetup& setup, Orlamet::IRandom* random,
                                            const BattleEnvironmentSetup* environment,
                                            const PlayerStanding* player = nullptr) const = 0;
    virtual GeneratedOpponent CreateArmyOpponent(const BattleSetup& battleSetup, const HeroSetup& heroSetup) const = 0;
};

}
