#pragma once

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Units/IUnit.h"

namespace Vardun
{

/// Who stands on another's cell, or on one that passes for free. Whoever is on the way may pass others, and nobody
/// cares once the battle is decided.
inline std::string Clash(const BattleContext& context)
{
    CellSet taken;
    for (const IUnit* unit : context.Units)
        for (Cell* cell : unit->OccupiedCells())
            if (!unit->IsMoving && (!taken.Add(*cell) || (!cell->IsTaken && unit != context.CurrentPlayingUnit)))
                return context.GameFinished() ? "" : unit->Identification() + " on " + cell->ToString();
    return {};
}

}
