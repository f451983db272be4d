/*
 * Scores the offered cells and keeps the best ones, by distance, by danger or by the archers
 * beside them. Narrowing selectors can be chained: each one hands its remaining cells to the next,
 * and chance decides where the chain ends or picks nothing. The last selector works differently
 * and follows a real path towards a target. All of them read the current unit from the context, so
 * it must be set.
 */
#include "Game/Battle/Brains/Choices/CellSelectors.h"

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Brains/Choices/Measures.h"
#include "Game/Battle/Units/Attacks/IUnitAttack.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/Movement/IUnitMovement.h"
#include "Packages/Utilities/Collections/RandomPicks.h"

ENGINE_TYPE(Vardun::ICellSelector);
ENGINE_TYPE(Vardun::RandomCellSelector);
ENGINE_TYPE(Vardun::ClosestCellSelector);
ENGINE_TYPE(Vardun::FurthersDistanceRandomSelector);
ENGINE_TYPE(Vardun::NarrowingCellSelector);
ENGINE_TYPE(Vardun::FewestPossibleThreatsCellSelector);
ENGINE_TYPE(Vardun::BlockingNearbyArcherAttackCellSelector);
ENGINE_TYPE(Vardun::ClosestToTargetCellSelector);

namespace Vardun
{

namespace
{

Cell* NearestCell(const std::vector<Cell*>& cells, const Cell& to)
{
    // BestOf keeps the highest scores, hence the minus sign: distances 2, 1 and 1 become -2, -1
    // and -1, both cells at 1 stay, and the last of them is returned.
    const std::vector<Cell*> nearest = BestOf(cells, [&](const Cell* cell) { return -to.GetDistance(cell); });
    return nearest.empty() ? nullptr : nearest.back();
}

/// As if nobody stood there.
CellPath WayTo(Cell& goal, const IUnit& unit, const BattleContext& context)
{
    // The goal is a target's own cell and thus taken, which would bar the way. The cell belongs to
    // the shared grid, so the flag is put back as soon as the search is done, with no await in
    // between.
    const bool wasTaken = std::exchange(goal.IsTaken, false);
    CellPath way = unit.Movement().FindPath(context, goal, unit);
    goal.IsTaken = wasTaken;
    return way;
}

}

Cell* RandomCellSelector::SelectTarget(const std::vector<Cell*>& cells, BattleContext& context) const
{
    return Orlamet::SelectRandom(cells, &context.Random);
}

Cell* ClosestCellSelector::SelectTarget(const std::vector<Cell*>& cells, BattleContext& context) const
{
    return NearestCell(cells, *context.CurrentPlayingUnit->FrontCell());
}

Cell* FurthersDistanceRandomSelector::SelectTarget(const std::vector<Cell*>& cells, BattleContext& context) const
{
    const IUnit& unit = *context.CurrentPlayingUnit;
    // Pairs compare the distance first, and only equal distances look at x. With an orientation of
    // -1, x = 2 scores -2 and beats x = 5 with -5, so ahead follows the way the unit faces.
    const std::vector<Cell*> furthest = BestOf(cells, [&](const Cell* cell) {
        return std::pair(unit.FrontCell()->GetDistance(cell),
                         cell->OffsetCoord().x * static_cast<int>(unit.Orientation()));
    });
    return Orlamet::SelectRandom(furthest, &context.Random);
}

Cell* NarrowingCellSelector::SelectTarget(const std::vector<Cell*>& cells, BattleContext& context) const
{
    if (cells.empty())
        return nullptr;
    // Narrow has to keep at least one cell of a list that is not empty, or there is nothing left
    // to choose from.
    const std::vector<Cell*> kept = Narrow(cells, context);
    Cell* const chosen = m_DefaultSelector ? m_DefaultSelector->SelectTarget(kept, context) : nullptr;
    return chosen ? chosen : Orlamet::SelectRandom(kept, &context.Random);
}

std::vector<Cell*> FewestPossibleThreatsCellSelector::Narrow(const std::vector<Cell*>& cells,
                                                             BattleContext& context) const
{
    CellSet candidates;
    for (Cell* cell : cells)
        candidates.Add(*cell);
    // One counter for each cell of the grid, found by the cell's index; only those of the
    // candidates are ever raised.
    std::vector<int> threats(static_cast<std::size_t>(context.Grid.Cells().Count()));
    for (IUnit* enemy : context.Enemies())
    {
        if (IsRanged(*enemy))
            continue;
        // Depends on the enemy alone, so it is fetched once and used for all candidates.
        const CellSet& reachable = enemy->GetAvailableDestinations(context);
        for (Cell* cell : candidates)
            threats[cell->Index()] += enemy->Attack().IsUnitReachableForAttack(
                context, *enemy, *context.CurrentPlayingUnit, *enemy->FrontCell(), *cell, reachable);
    }
    // Threats of 3, 1 and 1 score -3, -1 and -1, so the two cells with a single threat stay.
    return BestOf(candidates.All(), [&](const Cell* cell) { return -threats[cell->Index()]; });
}

std::vector<Cell*> BlockingNearbyArcherAttackCellSelector::Narrow(const std::vector<Cell*>& cells,
                                                                  BattleContext& context) const
{
    const std::vector<IUnit*> enemies = context.Enemies();
    // The score is the number of ranged enemies exactly one cell away. If no cell has such a
    // neighbour, all score 0 and the whole list goes on to the next selector.
    return BestOf(cells, [&](const Cell* cell) {
        return std::ranges::count_if(enemies, [&](const IUnit* enemy) {
            return IsRanged(*enemy) && cell->GetDistance(enemy->FrontCell()) == 1;
        });
    });
}

Cell* ClosestToTargetCellSelector::SelectTarget(const std::vector<Cell*>& cells, BattleContext& context) const
{
    const IUnit& unit = *context.CurrentPlayingUnit;
    // All targets on offer are compared, whether or not the unit can get to them in this play.
    const std::vector<IUnit*> nearest = BestOf(m_UnitSelector->GetTargets(context), [&](const IUnit* target) {
        return -unit.FrontCell()->GetDistance(target->FrontCell());
    });
    if (nearest.empty())
        return Orlamet::SelectRandom(cells, &context.Random);

    Cell& goal = *nearest.front()->FrontCell();
    const CellPath way = WayTo(goal, unit, context);
    // Takes the first cell along the way that is also on offer, so the order of the way decides
    // and not that of the cells. It is the furthest one as long as the path is listed from the
    // goal backwards.
    const auto furthest = std::ranges::find_first_of(way, cells);
    // A large unit often finds no way onto a single cell, and nobody finds one to a target that is walled in.
    return furthest != way.end() ? *furthest : NearestCell(cells, goal);
}

}
