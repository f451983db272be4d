/*
 * Holds the steps that computer players share during one play: check whose turn it is, list the
 * cells worth going to, and walk to one of them. The list is ordered by plain distance, which
 * ignores obstacles; only MoveToDestination looks for real ways and takes the first cell the unit
 * can afford. During that walk the shared action flag makes CanBeStopped answer no.
 */
#include "Game/Battle/Brains/BaseAiPlayerBrain.h"

#include <algorithm>
#include <limits>

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/BattleLog.h"
#include "Game/Battle/Units/Movement/IUnitMovement.h"
#include "Game/Battle/Units/UnitsHelper.h"

namespace Vardun
{

IUnit* BaseAiPlayerBrain::SetupPlayingUnit(BattleContext& context) const
{
    // There must be a current unit: it is used without a null check.
    IUnit* const unit = context.CurrentPlayingUnit;
    if (unit->PlayerNumber() == PlayerNumber)
    {
        BattleLog::Of<BaseAiPlayerBrain>().Debug("AI player ", PlayerNumber, " Unit playing ", *unit);
        return unit->Alive() ? unit : nullptr;
    }
    BattleLog::Of<BaseAiPlayerBrain>().Error("Something seriously wrong has happened player ", PlayerNumber, " chosen ",
                                             unit->Name(), " from player ", unit->PlayerNumber());
    return nullptr;
}

std::vector<Cell*> BaseAiPlayerBrain::GetPotentialMoveDestinations(BattleContext& context, IUnit& unit,
                                                                   int reduceDistance) const
{
    if (!unit.CanMove())
        return {};
    const Cell* const front = unit.FrontCell();
    std::vector<Cell*> standable;
    std::ranges::copy_if(context.Grid.Cells(), std::back_inserter(standable),
                         [&](Cell* cell) { return unit.IsCellMovableTo(*cell); });

    // With 5 movement points and a reduceDistance of 2, cells up to distance 3 count as within
    // reach.
    const int reach = unit.MovementPoints - reduceDistance;
    const Cell* closest = nullptr;
    int closestDistance = std::numeric_limits<int>::max();
    std::vector<Cell*> destinations;
    for (const IUnit* enemy : context.Units)
        for (Cell* cell : standable)
        {
            // Leaves only the loop over cells, so a unit of the own side is skipped at its first
            // cell.
            if (enemy->PlayerNumber() == PlayerNumber)
                break;
            const int distance = front->GetDistance(cell);
            // A cell out of reach matters only if it is nearer than the closest one so far. With a
            // reach of 3 and a closest distance of 5, a cell at 4 is still examined and one at 6
            // is not, which also spares the attack test.
            if ((distance > reach && distance >= closestDistance) || !unit.CanAttackTargetFrom(*enemy, *cell))
                continue;
            // A cell from which two enemies can be attacked is entered twice; MoveToDestination
            // would merely test it again.
            if (distance <= reach)
                destinations.push_back(cell);
            if (distance < closestDistance)
            {
                // This cell may lie beyond reach; it then serves as the goal for the approach
                // below.
                closest = cell;
                closestDistance = distance;
            }
        }
    if (!closest)
        return {};
    const auto byDistanceTo = [](const Cell* to) { return [to](const Cell* cell) { return to->GetDistance(cell); }; };
    std::ranges::stable_sort(destinations, {}, byDistanceTo(front));

    // Cells the unit can get to now, sorted by how near they bring it to the closest attack cell.
    // They come last, so they count only when no attack cell can be reached.
    std::vector<Cell*> approach = unit.GetAvailableDestinations(context).All();
    std::ranges::stable_sort(approach, {}, byDistanceTo(closest));
    destinations.insert(destinations.end(), approach.begin(), approach.end());
    return destinations;
}

Engine::Task<> BaseAiPlayerBrain::MoveToDestination(BattleContext& context, IUnit& unit,
                                                    const std::vector<Cell*>& destinations, Engine::CancelToken token)
{
    // Lives as long as the coroutine, so the flag is cleared on every way out, exceptions
    // included.
    const Action action(*this);
    for (Cell* destination : destinations)
    {
        CellPath path = unit.FindPath(*destination);
        const int cost = UnitsHelper::GetCost(path);
        // A cell at distance 3 may cost 5 to walk to; with 4 movement points it is passed over for
        // the next one.
        if (cost < 1 || cost > unit.MovementPoints)
            continue;
        BattleLog::Of<BaseAiPlayerBrain>().Debug("AI player ", PlayerNumber, " Unit ", unit,
                                                 " moving to potential cell ", *destination, ", front cell ",
                                                 *unit.FrontCell());
        // Path and token may be moved from inside the loop because the coroutine returns right
        // after this walk.
        co_await unit.Movement().MoveAsync(context, unit, *destination, std::move(path), std::move(token));
        BattleLog::Of<BaseAiPlayerBrain>().Debug("Unit ", unit, " moved to ", *destination, " front cell ",
                                                 *unit.FrontCell());
        co_return;
    }
}

}
