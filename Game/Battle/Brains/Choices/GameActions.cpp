/*
 * Carries out one step of a computer player's turn: attack, move, wait or cast a spell. Selectors
 * propose targets, cells or spells, the action drops what is impossible now, and the unit or spell
 * then does the work. The result is true when something was done and false when there was nothing
 * to do, in which case the battle is left as it was. Unit and player come from the context, which
 * must have them set.
 */
#include "Game/Battle/Brains/Choices/GameActions.h"

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/BattleLog.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Spells/HeroSpell.h"
#include "Game/Battle/Spells/SpellBook.h"
#include "Game/Battle/Units/Attacks/IUnitAttack.h"
#include "Game/Battle/Units/IUnit.h"
#include "Packages/Utilities/Collections/RandomPicks.h"

ENGINE_TYPE(Vardun::AttackNearbyTarget);
ENGINE_TYPE(Vardun::MoveToCellInRange);
ENGINE_TYPE(Vardun::MoveToTargetInRange);
ENGINE_TYPE(Vardun::SpellCastAction);

namespace Vardun
{

namespace
{

IUnit* ChooseAmong(const ITargetUnitSelector& selector, BattleContext& context, const auto& isPossible)
{
    std::vector<IUnit*> targets = selector.GetTargets(context);
    // Filtering comes before the choice, so the selector cannot settle on a target the unit is
    // unable to attack. The list may end up empty, and callers have to expect null.
    std::erase_if(targets, [&](const IUnit* target) { return !isPossible(*target); });
    return selector.SelectTarget(targets, context);
}

Engine::Task<bool> GoTo(IUnit& unit, Cell* destination, Engine::CancelToken token)
{
    // No destination, the cell the unit already stands on and a cell without a way all give an
    // empty path, and so the answer false. Past that check the destination cannot be null.
    CellPath path = destination && destination != unit.FrontCell() ? unit.FindPath(*destination) : CellPath();
    if (path.empty())
        co_return false;
    co_await unit.Move(*destination, std::move(path), token);
    co_return true;
}

}

Engine::Task<bool> AttackNearbyTarget::Action(BattleContext& context, Engine::CancelToken token) const
{
    IUnit& unit = *context.CurrentPlayingUnit;
    IUnit* target =
        ChooseAmong(*TargetSelector, context, [&](const IUnit& enemy) { return unit.CanAttackTarget(enemy); });
    if (!target)
        co_return false;
    const AttackResult result = co_await unit.DealDamage(*target, token);
    BattleLog::Of<AttackNearbyTarget>().Debug(unit, " Attacked ", *target, " for ", result.Damage, " stackDead ",
                                              result.StackDead, ", target killed ", result.TargetKilled);
    co_return true;
}

Engine::Task<bool> MoveToCellInRange::Action(BattleContext& context, Engine::CancelToken token) const
{
    IUnit& unit = *context.CurrentPlayingUnit;
    // This is no coroutine itself but hands on the task of GoTo, so the cell is chosen at the call
    // and not when the task is awaited.
    return GoTo(unit, CellSelector->SelectTarget(unit.GetAvailableDestinations(context).All(), context), token);
}

std::shared_ptr<ICellSelector> MoveToTargetInRange::CarefulPositions()
{
    // Read from the outside in: first the cells beside the most archers, among those the ones with
    // the fewest threats, and among those the closest.
    return std::make_shared<BlockingNearbyArcherAttackCellSelector>(
        std::make_shared<FewestPossibleThreatsCellSelector>(std::make_shared<ClosestCellSelector>()));
}

Engine::Task<bool> MoveToTargetInRange::Action(BattleContext& context, Engine::CancelToken token) const
{
    IUnit& unit = *context.CurrentPlayingUnit;
    // The same set serves to filter the targets and to find attack positions, so a chosen target
    // is judged by the same cells in both steps.
    const CellSet& reachable = unit.GetAvailableDestinations(context);
    const IUnit* target = ChooseAmong(
        *TargetSelector, context, [&](const IUnit& enemy) { return unit.IsUnitReachableForAttack(enemy, reachable); });
    Cell* position = nullptr;
    // Otherwise the position stays null and GoTo answers false: without a target, for a unit that
    // cannot move, or for an attack that needs no positioning.
    if (target && unit.CanMove() && unit.Attack().NeedPositioning())
        position = AttackPositionSelector->SelectTarget(unit.GetAttackPositions(*target, reachable), context);
    return GoTo(unit, position, token);
}

Engine::Task<bool> WaitAction::Action(BattleContext& context, Engine::CancelToken) const
{
    // Waiting is a pass noted in the context, followed by one frame; it succeeds every time.
    context.Action.Pass = true;
    co_await Engine::NextFrame();
    co_return true;
}

Engine::Task<bool> SpellCastAction::Action(BattleContext& context, Engine::CancelToken token) const
{
    // Fetched before the cast is awaited, so the spell is booked on the player who cast it even if
    // the context has moved on by then.
    IVardunPlayer& player = *context.CurrentPlayingPlayer;
    const DynamicHeroSpell* spell = SpellSelector->SelectSpell(SpellSelector->GetPossibleSpells(context), context);
    // Null both when no spell was selected and when the selected one finds nobody to aim at. The
    // context is owned here, so it outlives the cast that refers to it.
    const std::unique_ptr<SpellContext> cast = spell ? Aim(context, *spell) : nullptr;
    if (!cast)
        co_return false;
    co_await spell->Spell->CastAsync(*cast, token, false);
    player.SpellCast(*spell);
    co_return true;
}

std::unique_ptr<SpellContext> SpellCastAction::Aim(BattleContext& context, const DynamicHeroSpell& spell) const
{
    const int side = context.CurrentPlayingPlayer->PlayerNumber;
    // The common part; the targeted and area contexts below are built from it.
    const SpellContext cast(context, side, spell.Stats(), context.SpellOrigin());
    // A spell that works on each unit needs at least one target to be worth casting. Only if it is
    // itself a targeted spell is a single target picked; otherwise it goes on to the cases below.
    if (const ITargetedSpell* onEach = spell.Spell->OnEachUnit())
    {
        const std::vector<SpellTarget> targets = SpellTargetSelector->GetTargets(context, *onEach, side);
        if (targets.empty())
            return nullptr;
        if (dynamic_cast<const ITargetedSpell*>(spell.Spell))
            return std::make_unique<TargetedSpellContext>(
                cast, *SpellTargetSelector->SelectTarget(targets, context, *onEach));
    }
    if (dynamic_cast<const IAreaSpell*>(spell.Spell))
    {
        // The area is centred on a random enemy's front cell; with no enemies there is no cast.
        const IUnit* enemy = Orlamet::SelectRandom(context.Enemies(), &context.Random);
        return enemy ? std::make_unique<AreaSpellContext>(cast, *enemy->FrontCell()) : nullptr;
    }
    return std::make_unique<SpellContext>(cast);
}

}
