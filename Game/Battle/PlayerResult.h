#pragma once

#include <unordered_map>
#include <vector>

#include "Game/Battle/Units/IUnitStack.h"

namespace Vardun
{

class Cell;
class IUnit;
class IVardunPlayer;

/// How a side fared.
struct PlayerResult
{
    IVardunPlayer* Player = nullptr;
    float PlayerArmyScore = 0.0f;
    /// One for each stack that was there at the beginning.
    std::vector<UnitCombat> UnitState;
    bool Win = false;

    /// Nothing for a unit that came later.
    void AddCasualty(const IUnit& unit, int lost);
    /// Where a stack died; none while it lives.
    Cell* GetDeathPosition(const UnitCombat& unit) const;
    /// Whole stacks.
    int GetUnitsKilled() const;

private:
    std::unordered_map<int, Cell*> m_DeathPositions; // by instance
};

/// One entry for each side, in their order.
struct GameResult
{
    std::vector<PlayerResult> Result;
};

}
