#pragma once

#include "Packages/Services/IService.h"

namespace Vardun
{

struct ArenaProgres
{
    int ArenaRank = 0; // 0 before the first arena
    int MaxArenaReached = 0;
};

struct BattleProgressState
{
    int BattlesFought = 0;
    int BattlesWon = 0;
    int UnitsKilled = 0;
    Vardun::ArenaProgres ArenaProgres;
};

/// How far the player has come in the arenas.
class IBattleProgressService : public virtual Orlamet::IService
{
public:
    /// Changed in place by whoever knows better.
    virtual BattleProgressState& Progress() = 0;

    int ArenaRank() { return Progress().ArenaProgres.ArenaRank; }
    int MaxArenaReached() { return Progress().ArenaProgres.MaxArenaReached; }
};

}
