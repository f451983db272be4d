/*
 * Makes a unit run to its target, strike and go back to where it began. IsInAttackRange tells
 * whether such a run is possible, FindWay picks the place to strike from, and GoTo does both
 * journeys and keeps the grid's taken cells in step with the unit. Answers, and blows at a target
 * already in front, are struck on the spot. After each step that can kill the unit or end the
 * battle GoesOn is asked, and the rest is dropped if it says no.
 */
#include "Game/Battle/Units/Attacks/ReturningAttack.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/IBattleView.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/IUnitView.h"
#include "Game/Battle/Units/Movement/IUnitMovement.h"
#include "Game/Battle/Units/UnitAbilityEffect.h"

ENGINE_TYPE(Vardun::ReturningAttack);

namespace Vardun
{

namespace
{

/// Those where the unit could go.
std::vector<Cell*> PlacesBeside(const BattleContext& context, const IUnit& myself, const IUnit& target)
{
    // The cells of a large target share neighbours, so a place already in the list is skipped.
    std::vector<Cell*> places;
    for (const Cell* occupied : target.OccupiedCells())
        for (Cell* cell : occupied->GetNeighbours(context.Grid.Cells()))
            if (std::ranges::find(places, cell) == places.end() &&
                myself.Movement().IsCellMovableTo(context, myself, *cell))
                places.push_back(cell);
    return places;
}

/// Takes the unit there. It owns the cells on which it stands, and leaves those that it came from.
Engine::Task<> GoTo(BattleContext& context, IUnit& unit, Cell& front, CellPath path)
{
    // A copy, because SetFrontCell below changes which cells the unit occupies.
    const std::vector<Cell*> left = unit.OccupiedCells();
    if (!path.empty())
        co_await unit.Movement().MoveAnimation(context, unit, std::move(path), {}, false);
    // Freed before the new ones are taken: a large unit moving by one cell may keep part of its
    // old ground, which would otherwise end up marked as free. A unit that died on the way frees
    // its cells too, and takes no others.
    for (Cell* cell : left)
        cell->IsTaken = false;
    if (!unit.Alive())
        co_return;
    unit.IsMoving = false;
    unit.SetFrontCell(context.Grid.Cells(), front);
    for (Cell* cell : unit.OccupiedCells())
        cell->IsTaken = true;
    unit.View().PlaceOn(front);
    context.View.MoveToRow(unit, front.OffsetCoord().y);
}

/// The unit may go on: it lives, and so does its battle.
bool GoesOn(const BattleContext& context, const IUnit& myself)
{
    return myself.Alive() && !context.GameFinished();
}

}

bool ReturningAttack::IsBeside(const BattleContext& context, const IUnit& myself, const IUnit& target) const
{
    // Asks the base class on purpose; the override here would also count targets that need a run.
    return std::ranges::any_of(myself.OccupiedCells(), [&](Cell* cell) {
        return BasicAttack::IsInAttackRange(context, myself, target, *cell);
    });
}

bool ReturningAttack::IsInAttackRange(const BattleContext& context, const IUnit& myself, const IUnit& target,
                                      Cell& cell) const
{
    if (BasicAttack::IsInAttackRange(context, myself, target, cell))
        return true;
    // A cheap test ahead of the search for a way. With a range of 1 and 4 movement points, a
    // target more than 5 cells off is ruled out at once.
    const int reach = myself.UnitStats().AttackRange + myself.MovementPoints;
    return std::ranges::any_of(target.OccupiedCells(),
                               [&](const Cell* occupied) { return cell.GetDistance(occupied) <= reach; }) &&
           std::ranges::any_of(PlacesBeside(context, myself, target),
                               [&](Cell* place) { return myself.Movement().HasWayTo(context, myself, *place); });
}

Engine::Task<std::optional<AttackResult>> ReturningAttack::CounterAttack(BattleContext& context, IUnit& myself,
                                                                         IUnit& target, Engine::CancelToken token)
{
    if (IsBeside(context, myself, target))
        co_return co_await Retaliate(context, myself, target, token);
    // Out of reach it does not run to strike back, but gives an answer without damage.
    AttackResult nothing;
    nothing.IsCounter = true;
    co_return nothing;
}

CellPath ReturningAttack::FindWay(const BattleContext& context, IUnit& myself, const IUnit& target)
{
    std::vector<Cell*> places = PlacesBeside(context, myself, target);
    // Nearest by plain distance, not by length of the way. Being stable, the sort keeps equal
    // places in the order found, so the choice stays the same for the same field.
    std::ranges::stable_sort(places, {}, [&](const Cell* cell) { return myself.FrontCell()->GetDistance(cell); });
    for (Cell* place : places)
        if (CellPath path = myself.FindPath(*place); !path.empty())
            return path;
    return {};
}

Engine::Task<> ReturningAttack::AttackAsync(BattleContext& context, IUnit& myself, IUnit& target, AttackResult& result,
                                            Engine::CancelToken token)
{
    // Decided before movement points are touched, so answering costs none.
    if (result.IsCounter)
    {
        co_await BasicAttack::AttackAsync(context, myself, target, result, token);
        co_return;
    }
    co_await BeforeAttack(context, myself, target, result);
    myself.MovementPoints = 0;
    const bool isFaceToFace = myself.FrontCell()->GetDistance(target.FrontCell()) <= myself.UnitStats().AttackRange;
    CellPath path = isFaceToFace ? CellPath() : FindWay(context, myself, target);
    if (path.empty()) // also when it is wedged in beside a large unit's tail
    {
        co_await Blow(context, myself, target, result, token);
        myself.OnUnitAttackFinished(target);
        co_return;
    }

    ShowAbility(context, myself, m_Ability);
    // Refers to the cell itself, so it still means the starting place after the unit's front cell
    // has changed.
    Cell& origin = *myself.FrontCell();
    // Fetched before the path is moved away in the next call.
    Cell& landing = *path.front();
    co_await GoTo(context, myself, landing, std::move(path));
    if (!GoesOn(context, myself))
        co_return;

    const Engine::Tween animation = co_await AnimateAttack(context, myself, target);
    co_await BeforeAttackHit(context, myself, target, result, token);
    co_await target.Defend(&myself, result, token);
    // The target's defence may have cost the attacker its life or ended the battle; then there is
    // no way back to walk.
    if (!GoesOn(context, myself))
        co_return;
    co_await AfterAttackHit(context, myself, target, result, token);
    co_await animation;

    // The way back is sought from the landing place. If there is none, the path is empty and GoTo
    // sets the unit down at its origin without a walk.
    co_await GoTo(context, myself, origin, myself.FindPath(origin));
    if (GoesOn(context, myself))
        myself.OnUnitAttackFinished(target);
}

}
