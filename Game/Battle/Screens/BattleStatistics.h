#pragma once

#include <memory>
#include <set>
#include <vector>

#include "Engine/Time/DateTime.h"
#include "Game/Battle/PlayerResult.h"

namespace Vardun
{

class BattleContext;
class CardsPlayerHero;
class SpellCard;
enum class SpellType;

/// How a battle went, for those who show it and reward it.
struct BattleStatistics
{
    PlayerResult PlayerOneResult; // the player's
    PlayerResult PlayerTwoResult;
    int Turns = 0;                         // that were played to their end
    std::shared_ptr<BattleContext> Battle; // keeps both sides
    int Rank = 0;                          // the highest arena reached when it began
    int Speed = 1;                         // 1 to 3
    bool AutoFight = false;
    Engine::TimeSpan Duration;
    const CardsPlayerHero* Player = nullptr; // as he fought
    std::set<SpellType> UsedSpellTypes;
    std::vector<const SpellCard*> SpellsUsed; // by the player, one for each cast
};

}
