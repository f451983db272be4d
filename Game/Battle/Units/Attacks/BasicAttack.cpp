/*
 * Takes an attack from the question of who can be reached to the blow itself. The damage is worked
 * out before the animation starts: attack effects and then the target's resistances shape a
 * modifier, and the calculator turns it into a result. Attack and Retaliate pass that result by
 * reference through AttackAsync, which lets the current player react, plays the swing up to the
 * hit, and runs the effects and the target's defence in order. Effects can change the shared
 * result on the way, and the caller returns it as it is at the end.
 */
#include "Game/Battle/Units/Attacks/BasicAttack.h"

#include <glm/geometric.hpp>

#include "Engine/Art/Sprite.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Effects/UnitPrefabServices.h"
#include "Game/Battle/IBattleView.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Units/Attacks/EffectsInTurn.h"
#include "Game/Battle/Units/Attacks/UnitsCalculations.h"
#include "Game/Battle/Units/Defenses/IUnitDefense.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/IUnitView.h"
#include "Game/Battle/Units/UnitAbilityEffect.h"
#include "Game/Battle/Units/UnitsHelper.h"
#include "Game/Cards/Units/IUnitTemplate.h"
#include "Packages/Logging/LoggingConfiguration.h"

ENGINE_TYPE(Vardun::BasicAttack);
ENGINE_TYPE(Vardun::AbilityTrigerringBasicAttack);

namespace Vardun
{

// True only if the other unit's front cell lies strictly past every cell of this one, on the side
// that its orientation picks. With orientation Left and cells at x 3 and 4, another at 2 gives -1
// and -2, so true; another at 3 gives 0 for the first cell, so false.
bool BasicAttack::ShouldFlipUnit(const IUnit& myself, const IUnit& other)
{
    const float x = other.FrontCell()->Position().x;
    const bool looksRight = myself.Orientation() == UnitOrientation::Left;
    return std::ranges::all_of(myself.OccupiedCells(), [&](const Cell* cell) {
        const float way = x - cell->Position().x;
        return looksRight ? way < 0.0f : way > 0.0f;
    });
}

const IDamageCalculator& BasicAttack::DamageCalculator() const
{
    return *BattleCalculations;
}

Engine::Task<> BasicAttack::OnUnitEnteredBattle(BattleContext& context, IUnit& unit)
{
    return InTurn(m_AttackEffects,
                  [&](IUnitAttackEffect& effect) { return effect.OnUnitEnteredBattle(context, unit); });
}

bool BasicAttack::CanAttack(const BattleContext& context, const IUnit& myself) const
{
    return m_Enabled && !myself.IsMoving && myself.ActionPoints != 0;
}

bool BasicAttack::IsInAttackRange(const BattleContext& context, const IUnit& myself, const IUnit& target,
                                  Cell& cell) const
{
    // One cell of the target in range is enough, so a wide unit can be struck at its nearest end.
    return std::ranges::any_of(target.OccupiedCells(), [&](const Cell* occupied) {
        return cell.GetDistance(occupied) <= myself.UnitStats().AttackRange;
    });
}

bool BasicAttack::IsUnitReachableForAttack(const BattleContext& context, const IUnit& myself, const IUnit& target,
                                           const CellSet& reachable) const
{
    return IsUnitReachableForAttack(context, myself, target, *myself.FrontCell(), *target.FrontCell(), reachable);
}

bool BasicAttack::IsUnitReachableForAttack(const BattleContext& context, const IUnit& myself, const IUnit& target,
                                           Cell& attackerPosition, Cell& defenderPosition,
                                           const CellSet& reachable) const
{
    // The plain distance is tested first because it spares the search for positions. With a range
    // of 1 and 4 movement points the reach is 5, so a target whose nearest cell is 6 away is
    // refused at once. Being near enough is not sufficient: a position to strike from must exist
    // too.
    const int reach = myself.UnitStats().AttackRange + myself.MovementPoints;
    const auto cells = target.GetCellsToOccupy(context.Grid.Cells(), defenderPosition);
    return std::ranges::any_of(cells,
                               [&](const Cell* cell) { return cell && attackerPosition.GetDistance(cell) <= reach; }) &&
           !GetAttackPositions(context, myself, target, reachable, &defenderPosition).empty();
}

std::vector<Cell*> BasicAttack::AttackPositions(const BattleContext& context, const IUnit& myself, const IUnit& other,
                                                const CellSet& reachable, Cell* otherPosition, int range)
{
    const CellList& cells = context.Grid.Cells();
    std::vector<Cell*> positions;
    // The other unit may be asked about at a place where it does not stand yet, and some of the
    // cells it would need there can be null.
    for (const Cell* occupied : other.GetCellsToOccupy(cells, otherPosition ? *otherPosition : *other.FrontCell()))
        if (occupied)
            for (Cell* cell : occupied->GetNeighbours(cells, range))
                if (!cell->IsTaken && reachable.Contains(cell) && std::ranges::find(positions, cell) == positions.end())
                    positions.push_back(cell);
    // The unit's own cell is added apart from the loop, which passes over taken cells.
    if (myself.CanAttackTarget(other))
        positions.push_back(myself.FrontCell());
    return positions;
}

std::vector<Cell*> BasicAttack::GetAttackPositions(const BattleContext& context, const IUnit& myself,
                                                   const IUnit& target, const CellSet& reachable,
                                                   Cell* targetPosition) const
{
    return AttackPositions(context, myself, target, reachable, targetPosition,
                           myself.Template().CurrentStats().AttackRange);
}

bool BasicAttack::CanAttackTargetFrom(const BattleContext& context, const IUnit& myself, const IUnit& target,
                                      Cell& fromCell) const
{
    // A taken cell is accepted if the unit itself is what stands on it.
    return CanAttack(context, myself) && (!fromCell.IsTaken || UnitsHelper::IsOn(myself, fromCell)) &&
           IsInAttackRange(context, myself, target, fromCell);
}

AttackPrewiev BasicAttack::GetAttackPreview(BattleContext& context, IUnit& myself, IUnit& target)
{
    AttackPrewiev preview =
        BattleCalculations->CalculateAttackPreview(myself, target, GetDamageModifier(context, myself, target, true));
    preview.AttackIcon = m_AttackIcon;
    return preview;
}

float BasicAttack::GetDamageModifier(BattleContext& context, IUnit& myself, IUnit& target, bool preview) const
{
    // Each effect gets what the one before it made of the modifier, and resistances come last. If
    // an effect doubles 1.0 and a resistance then halves it, the result is 1.0 again. The order
    // matters as soon as one of them adds instead of multiplying.
    float modifier = 1.0f;
    for (const auto& effect : m_AttackEffects)
        modifier = effect->AdjustDamageModificator(context, myself, target, modifier, preview);
    for (IDamageResistance* resistance : target.Defense().GetDamageResistance(DamageType()))
        modifier = resistance->AdjustDamageModificator(modifier, target, preview);
    return modifier;
}

AttackResult BasicAttack::GetAttackResult(BattleContext& context, IUnit& myself, IUnit& target, bool noCritical) const
{
    AttackResult result = BattleCalculations->CalculateAttack(
        context, myself, target, GetDamageModifier(context, myself, target, false), noCritical);
    result.CannotRetaliate = NoRetaliation;
    return result;
}

Engine::Task<AttackResult> BasicAttack::Attack(BattleContext& context, IUnit& myself, IUnit& target,
                                               Engine::CancelToken token)
{
    // This test comes before anything is spent or announced, so a refused attack costs nothing and
    // gives an empty result.
    if (!myself.CanAttackTarget(target))
        co_return AttackResult();
    myself.OnUnitAttacking(target);
    // The point is taken before the first wait, so whatever runs during the animation already sees
    // it spent.
    myself.ActionPoints--;
    if (NoRetaliation)
        ShowAbility(context, myself, m_Ability);
    AttackResult result = GetAttackResult(context, myself, target, false);
    // The result lives in this coroutine and is passed by reference, so the value returned below
    // includes what was changed during the blow.
    co_await AttackAsync(context, myself, target, result, token);
    co_return result;
}

Engine::Task<std::optional<AttackResult>> BasicAttack::CounterAttack(BattleContext& context, IUnit& myself,
                                                                     IUnit& target, Engine::CancelToken token)
{
    // An empty optional means that the play was cancelled. A target out of range gives a result
    // instead, with no damage and IsCounter set.
    if (token.IsCancelled())
        co_return std::nullopt;
    co_return co_await Retaliate(context, myself, target, token);
}

Engine::Task<AttackResult> BasicAttack::Retaliate(BattleContext& context, IUnit& myself, IUnit& target,
                                                  Engine::CancelToken token)
{
    AttackResult result;
    result.IsCounter = true;
    // The range is measured from each cell the unit covers, not just from its front cell.
    if (std::ranges::none_of(myself.OccupiedCells(),
                             [&](Cell* cell) { return IsInAttackRange(context, myself, target, *cell); }))
        co_return result;
    myself.OnUnitAttacking(target);
    // The assignment replaces the whole result, so IsCounter has to be set again before effects
    // see it; Happens relies on it to keep abilities out of answers. An answer asks for no
    // critical roll.
    result = GetAttackResult(context, myself, target, true);
    result.IsCounter = true;
    // An answer is paid for with a defence point and leaves the action points alone.
    myself.DefensePoints--;
    co_await AttackAsync(context, myself, target, result, token);
    co_return result;
}

Engine::Task<> BasicAttack::AttackAsync(BattleContext& context, IUnit& myself, IUnit& target, AttackResult& result,
                                        Engine::CancelToken token)
{
    co_await BeforeAttack(context, myself, target, result);
    co_await Blow(context, myself, target, result, token);
    if (!token.IsCancelled())
        myself.OnUnitAttackFinished(target);
}

Engine::Task<> BasicAttack::Blow(BattleContext& context, IUnit& myself, IUnit& target, AttackResult& result,
                                 Engine::CancelToken token)
{
    // The animation comes back at the moment of the hit, with its rest still running. The effects
    // and the defence therefore take place in the middle of the swing, and the rest is awaited
    // last so that the attack does not end before it.
    const Engine::Tween animation = co_await AnimateAttack(context, myself, target);
    co_await BeforeAttackHit(context, myself, target, result, token);
    co_await target.Defend(&myself, result, token);
    co_await AfterAttackHit(context, myself, target, result, token);
    co_await animation;
}

Engine::Task<> BasicAttack::BeforeAttack(BattleContext& context, IUnit& myself, IUnit& target, AttackResult& result)
{
    // The level is checked first so that the names are not put together when nothing would be
    // logged.
    if (Orlamet::LogOf<BasicAttack>().IsOn(Engine::LogLevel::Debug))
        Orlamet::LogOf<BasicAttack>().Debug(myself.Identification(), " attacking ", target.Identification());
    if (context.CurrentPlayingPlayer)
        return context.CurrentPlayingPlayer->OnUnitAttackAsync(context, myself, target, result);
    return {};
}

Engine::Task<Engine::Tween> BasicAttack::AnimateAttack(BattleContext& context, IUnit& myself, IUnit& other) const
{
    const glm::vec3 way = other.View().Position() - myself.View().Position();
    const float distance = glm::length(way);
    // The direction is scaled to length 1. Two units at practically the same place get a zero
    // vector, which avoids a division by zero.
    const AttackAnimationTime time = myself.View().Animator().AnimateAttack(
        other, distance > 0.00001f ? way / distance : glm::vec3(0.0f), ShouldFlipUnit(myself, other));
    // Waiting for the hit time makes the strike appear when the blow lands and not when the swing
    // begins.
    co_await context.Delay(time.HitTime);
    if (AttackEffectService)
        context.View.Strike(AttackEffectService->GetPrefab(myself.Template()), myself, other, time.Flipped);
    co_return time.AnimationSequence;
}

Engine::Task<> BasicAttack::BeforeAttackHit(BattleContext& context, IUnit& myself, IUnit& target, AttackResult& result,
                                            Engine::CancelToken token)
{
    // The token is copied into the lambda because effects can run after this function has
    // returned, when its own parameter is gone. The other captures refer to objects held by the
    // caller.
    return InTurn(m_AttackEffects, [&, token](IUnitAttackEffect& effect) {
        return effect.BeforeAttackHit(context, myself, target, result, *this, token);
    });
}

Engine::Task<> BasicAttack::AfterAttackHit(BattleContext& context, IUnit& myself, IUnit& target, AttackResult& result,
                                           Engine::CancelToken token)
{
    if (Orlamet::LogOf<BasicAttack>().IsOn(Engine::LogLevel::Debug))
        Orlamet::LogOf<BasicAttack>().Debug(myself.Identification(), " attacked ", target.Identification(), " for ",
                                            result.Damage, " stackDead ", result.StackDead, ", target killed ",
                                            result.TargetKilled, ", counter killed me ", !myself.Alive());
    // The attacker may have died during the defence, for instance from an answer, and then none of
    // its later effects run.
    if (!myself.Alive())
        return {};
    return InTurn(m_AttackEffects, [&, token](IUnitAttackEffect& effect) {
        return effect.AfterAttackHit(context, myself, target, result, *this, token);
    });
}

float AbilityTrigerringBasicAttack::TriggeredAbility(BattleContext& context, IUnit& myself) const
{
    // The service is null by default and must be set before an ability is shown.
    return AbilityEffectService->Trigger(context, myself, Icon);
}

}
