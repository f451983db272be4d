#pragma once

#include <memory>

#include "Game/Battle/PlayerResult.h"

namespace Vardun
{

class BattleContext;

/// How a battle went, for those who show it and reward it.
struct BattleStatistics
{
    PlayerResult PlayerOneResult; // the player's
    PlayerResult PlayerTwoResult;
    int Turns = 0;
    std::shared_ptr<BattleContext> Battle; // keeps both sides
    int Rank = 0;                          // the highest arena reached when it began
};

}
