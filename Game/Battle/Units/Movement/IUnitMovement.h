#pragma once

#include "Engine/Tasks/Task.h"
#include "Game/Battle/Grid/CellPaths.h"

namespace Vardun
{

class BattleContext;
class IUnit;

/// Where a unit may go and how it gets there. Each unit has a copy of its own.
class IUnitMovement
{
public:
    virtual ~IUnitMovement() = default;

    virtual bool CanMove(const BattleContext& context, const IUnit& unit) const = 0;
    /// The unit may end with its front on this cell.
    virtual bool IsCellMovableTo(const BattleContext& context, const IUnit& unit, Cell& cell) const = 0;
    /// Only what is seen of a way, and the arrivals.
    virtual Engine::Task<> MoveAnimation(BattleContext& context, IUnit& unit, CellPath path, Engine::CancelToken token,
                                         bool triggerFinish) = 0;
    virtual Engine::Task<> MoveAsync(BattleContext& context, IUnit& unit, Cell& destination, CellPath path,
                                     Engine::CancelToken token) = 0;
    virtual CellPath FindPath(const BattleContext& context, Cell& destination, const IUnit& unit) = 0;
    /// Some way leads there, however long.
    virtual bool HasWayTo(const BattleContext& context, const IUnit& unit, Cell& cell)
    {
        return !FindPath(context, cell, unit).empty();
    }
    /// All ways from where the unit stands, however long.
    virtual void CachePaths(const BattleContext& context, const IUnit& unit, CellPaths& paths) = 0;
    virtual void SetEnabled(bool enabled) = 0;
};

}
