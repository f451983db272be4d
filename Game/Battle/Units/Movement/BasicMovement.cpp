/*
 * Carries out a unit's move in two parts: MoveAsync settles the rules first, paying points and
 * handing over the taken cells, then MoveAnimation shows the way and reports arrivals through
 * OnUnitMoved. Paths come in with the destination first; BeginMove turns them around, and
 * FinishedMove relies on that. Walking, teleporting and flying differ in MoveAnimation, while
 * ranged units only add a price to MoveAsync. IsMoving spans the animation and keeps a second
 * order from starting.
 */
#include "Game/Battle/Units/Movement/BasicMovement.h"

#include <stdexcept>

#include "Engine/Types/Describe.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Units/IUnitView.h"
#include "Game/Battle/Units/UnitsHelper.h"
#include "Packages/Logging/LoggingConfiguration.h"

ENGINE_TYPE(Vardun::BasicMovement);
ENGINE_TYPE(Vardun::RangedMovement);
ENGINE_TYPE(Vardun::UnhinderedMovement);
ENGINE_TYPE(Vardun::TeleportMovement);
ENGINE_TYPE(Vardun::FlyingMovement);

namespace Vardun
{

// Asks only for points: one at the least, and enough to enter some neighbour. Whether that
// neighbour is taken does not matter here.
bool BasicMovement::CanMove(const BattleContext& context, const IUnit& unit) const
{
    return m_Enabled && unit.MovementPoints >= 1 && unit.FrontCell() &&
           std::ranges::any_of(unit.FrontCell()->GetNeighbours(context.Grid.Cells()),
                               [&](const Cell* cell) { return cell->MovementCost <= unit.MovementPoints; });
}

bool BasicMovement::IsCellMovableTo(const BattleContext& context, const IUnit& unit, Cell& cell) const
{
    // The qualified call goes past the override in UnhinderedMovement: a flying or teleporting
    // unit may cross taken cells but not end on them.
    return !UnitsHelper::IsOn(unit, cell) && BasicMovement::IsCellTraversable(context, unit, cell);
}

bool BasicMovement::IsCellTraversable(const BattleContext& context, const IUnit& unit, Cell& cell) const
{
    const int size = unit.Template().UnitSize();
    if (size < 2)
        return !cell.IsTaken;
    const CellList& cells = context.Grid.Cells();
    bool fits = true;
    bool isShuffle = false;
    for (int i = 0; i < size; i++)
    {
        const Cell* covered = UnitsHelper::GetOccupiedCell(cells, cell, size, unit.Orientation(), i);
        if (!covered)
            return false;
        const bool isOwn = UnitsHelper::IsOn(unit, *covered);
        isShuffle |= isOwn;
        fits &= isOwn || !covered->IsTaken;
    }
    // A blocked place that overlaps the unit's present cells is refused outright. Only one clear
    // of them gets a second try, with the front moved one cell on so that the rear stands on the
    // asked cell.
    if (fits || isShuffle)
        return fits;
    Cell* adjusted = AdjustDestination(cells, unit, cell);
    return adjusted && CanMoveToCell(cells, unit, *adjusted);
}

Engine::Task<> BasicMovement::MoveAsync(BattleContext& context, IUnit& unit, Cell& destination, CellPath path,
                                        Engine::CancelToken token)
{
    if (unit.IsMoving)
        co_return;
    Cell& origin = *unit.FrontCell();
    if (UnitsHelper::IsOn(unit, destination))
    {
        unit.OnUnitMoved(origin, origin, {}, false);
        co_return;
    }
    if (path.empty())
    {
        path = FindPath(context, destination, unit);
        Orlamet::LogOf<BasicMovement>().Error(
            "NOT PROBLEM! Path empty please capture screen, from ", origin.ToString(), " to ", destination.ToString(),
            " original path count 0, Alternative path destination ", path.empty() ? "Empty" : path.front()->ToString(),
            ", count ", path.size());
        if (path.empty())
            throw std::runtime_error("even second attemt to find path to " + destination.ToString() + " failed");
    }
    const int cost = UnitsHelper::GetCost(path);
    if (unit.MovementPoints < cost)
        co_return;
    unit.MovementPoints -= cost;

    // Old cells are freed before new ones are marked. A large unit that moves by one cell keeps
    // part of its ground, and the other order would leave that shared cell free under it.
    for (Cell* cell : unit.OccupiedCells())
        cell->IsTaken = false;
    // The end of the path rather than the destination, since FindPath may have led a large unit
    // one cell further.
    unit.SetFrontCell(context.Grid.Cells(), *path.front());
    for (Cell* cell : unit.OccupiedCells())
        cell->IsTaken = true;
    if (MovementSpeed > 0.0f)
        co_await MoveAnimation(context, unit, std::move(path), token, true);
    else
        unit.OnUnitMoved(origin, *path.front(), path, false);
}

void BasicMovement::BeginMove(IUnit& unit, CellPath& path)
{
    // Thrown before IsMoving is set, so an empty path does not leave the unit stuck as moving.
    if (path.empty())
        throw std::invalid_argument("Want to move on Empty path " + unit.Name());
    unit.IsMoving = true;
    std::ranges::reverse(path);
}

void BasicMovement::FinishedMove(IUnit& unit, const CellPath& path, bool notify)
{
    // Cleared before the event, so a listener that orders the next move is not turned away by
    // MoveAsync.
    unit.IsMoving = false;
    if (notify)
        unit.OnUnitMoved(*path.front(), *path.back(), path, false);
}

Engine::Task<> BasicMovement::MoveAnimation(BattleContext& context, IUnit& unit, CellPath path,
                                            Engine::CancelToken token, bool triggerFinish)
{
    BeginMove(unit, path);
    unit.View().Animator().SetMoving(true, MovementSpeed);
    for (Cell* cell : path)
    {
        co_await unit.View().TravelTo(*cell, MovementSpeed, MovmentAnimationCurve);
        if (token.IsCancelled())
        {
            // Cancelling overrides the caller's choice: the arrival is announced unless the game
            // is over.
            triggerFinish = !context.GameFinished();
            break;
        }
        if (Orlamet::LogOf<BasicMovement>().IsOn(Engine::LogLevel::Debug))
            Orlamet::LogOf<BasicMovement>().Debug(unit.Name(), " moved to ", cell->ToString());
        unit.OnUnitMoved(*unit.FrontCell(), *cell, path, true);
    }
    unit.View().Animator().SetMoving(false, MovementSpeed);
    FinishedMove(unit, path, triggerFinish);
}

Engine::Task<> RangedMovement::MoveAsync(BattleContext& context, IUnit& unit, Cell& destination, CellPath path,
                                         Engine::CancelToken token)
{
    if (!path.empty())
        unit.ActionPoints = 0;
    return BasicMovement::MoveAsync(context, unit, destination, std::move(path), token);
}

Engine::Task<> TeleportMovement::MoveAnimation(BattleContext&, IUnit& unit, CellPath path, Engine::CancelToken,
                                               bool triggerFinish)
{
    BeginMove(unit, path);
    unit.View().PlaceOn(*path.back());
    FinishedMove(unit, path, triggerFinish);
    co_return;
}

Engine::Task<> FlyingMovement::MoveAnimation(BattleContext& context, IUnit& unit, CellPath path,
                                             Engine::CancelToken token, bool triggerFinish)
{
    BeginMove(unit, path);
    // A lower row lies in front, so the unit belongs to it from the beginning.
    Cell& destination = *path.back();
    if (path.front()->OffsetCoord().y < destination.OffsetCoord().y)
        unit.OnUnitMoved(*path.front(), destination, path, true);
    IUnitView& view = unit.View();
    view.Animator().SetMoving(true, 1.0f);
    // Seconds grow with distance, above a floor of 0.3: a distance of 5 at a MovementSpeed of 0.2
    // takes 5 * 0.2 + 0.3 = 1.3.
    co_await view.TravelTo(destination, view.DistanceTo(destination) * MovementSpeed + 0.3f, MovmentAnimationCurve);
    view.Animator().SetMoving(false, 1.0f);
    co_await context.Delay(0.25f, token);
    // Unlike a cancelled walk, a cancelled flight announces no arrival; IsMoving is cleared all
    // the same.
    FinishedMove(unit, path, triggerFinish && !token.IsCancelled());
}

}
