/*
 * Carries out attacks from a distance and falls back on hand to hand fighting when an enemy stands
 * beside the shooter. IsBlocked decides between the two, and it is asked anew for range, for
 * answers and for the attack itself, since units move in between. The attack runs in a fixed
 * order: preparation, shot or blow, effects before the hit, the target's defence, effects after
 * it. Distance lowers the damage through an effect that is added on creation, not in the attack.
 */
#include "Game/Battle/Units/Attacks/RangedAttack.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Effects/UnitPrefabServices.h"
#include "Game/Battle/IBattleView.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/IUnitView.h"
#include "Game/Battle/Units/UnitsHelper.h"
#include "Game/Cards/Units/IUnitTemplate.h"

ENGINE_TYPE(Vardun::RangedAttack);
ENGINE_TYPE(Vardun::AbilityTrigerringRangedAttack);

namespace Vardun
{

namespace
{

bool IsBeyondRange(const IUnit& shooter, const IUnit& target)
{
    // Measured from front cell to front cell. With a range of 5 a target at 5 is still within it,
    // one at 6 is beyond.
    return shooter.FrontCell()->GetDistance(target.FrontCell()) > shooter.UnitStats().AttackRange;
}

}

void RangedAttack::OnCreate()
{
    BasicAttack::OnCreate();
    // Added to the same list as the effects of abilities, so the halving is applied along with
    // theirs.
    Effects().push_back(std::make_shared<RangedAttackDamageModifier>());
}

bool RangedAttack::IsBlocked(const BattleContext& context, const IUnit& myself)
{
    // Any unit of another player will do, not just the one under attack.
    return std::ranges::any_of(context.Units, [&](const IUnit* unit) {
        return unit->PlayerNumber() != myself.PlayerNumber() && UnitsHelper::AreAdjacent(*unit, myself);
    });
}

bool RangedAttack::IsInAttackRange(const BattleContext& context, const IUnit& myself, const IUnit& target,
                                   Cell& cell) const
{
    // A free shooter reaches everyone; a blocked one may still strike whoever is beside it. The
    // cell plays no part.
    return !IsBlocked(context, myself) || UnitsHelper::AreAdjacent(myself, target);
}

bool RangedAttack::IsUnitReachableForAttack(const BattleContext& context, const IUnit& myself, const IUnit& target,
                                            Cell& attackerPosition, Cell& defenderPosition,
                                            const CellSet& reachable) const
{
    const CellList& cells = context.Grid.Cells();
    // Whether it is blocked is judged from where the shooter stands now. The two positions count
    // only for the blow of a blocked one.
    return !IsBlocked(context, myself) || UnitsHelper::AreAdjacent(myself.GetCellsToOccupy(cells, attackerPosition),
                                                                   target.GetCellsToOccupy(cells, defenderPosition));
}

std::vector<Cell*> RangedAttack::GetAttackPositions(const BattleContext& context, const IUnit& myself,
                                                    const IUnit& target, const CellSet& reachable,
                                                    Cell* targetPosition) const
{
    return AttackPositions(context, myself, target, reachable, targetPosition, 1);
}

AttackPrewiev RangedAttack::GetAttackPreview(BattleContext& context, IUnit& myself, IUnit& target)
{
    AttackPrewiev preview = BasicAttack::GetAttackPreview(context, myself, target);
    if (IsBeyondRange(myself, target))
        preview.AttackIcon = HalfAttackIcon;
    return preview;
}

void RangedAttack::UnitMoved(BattleContext& context, IUnit& myself, const std::vector<Cell*>& path)
{
    myself.ActionPoints = 0;
}

Engine::Task<std::optional<AttackResult>> RangedAttack::CounterAttack(BattleContext& context, IUnit& myself,
                                                                      IUnit& target, Engine::CancelToken token)
{
    // A cancelled call goes to the base class too, so that it does not end in the empty answer
    // below.
    if (IsBlocked(context, myself) || token.IsCancelled())
        return BasicAttack::CounterAttack(context, myself, target, token);
    // A free shooter gives an answer without damage, which callers can tell from none at all. The
    // lambda captures nothing, because it is gone before a suspended task would be.
    return []() -> Engine::Task<std::optional<AttackResult>> {
        AttackResult nothing;
        nothing.IsCounter = true;
        co_return nothing;
    }();
}

Engine::Task<> RangedAttack::AttackAsync(BattleContext& context, IUnit& myself, IUnit& target, AttackResult& result,
                                         Engine::CancelToken token)
{
    co_await BeforeAttack(context, myself, target, result);
    // An answer is given outside the unit's own attack, so it must not cost movement.
    if (!result.IsCounter)
        myself.MovementPoints = 0;
    // Filled only by the blow hand to hand; Shoot has already waited for its own animation.
    Engine::Tween animation;
    if (IsBlocked(context, myself))
        animation = co_await AnimateAttack(context, myself, target);
    else
        co_await Shoot(context, myself, target);
    // Must come before Defend: the effects get the result by reference and can still change what
    // the target suffers.
    co_await BeforeAttackHit(context, myself, target, result, token);
    co_await target.Defend(&myself, result, token);
    co_await AfterAttackHit(context, myself, target, result, token);
    co_await animation;
    myself.OnUnitAttackFinished(target);
}

Engine::Task<> RangedAttack::Shoot(BattleContext& context, IUnit& fromUnit, IUnit& to) const
{
    fromUnit.View().Animator().SetShooting(true, 1.0f);
    co_await context.Delay(fromUnit.View().Animator().GetShootTime());
    // Waits out the flight as well, so the caller's Defend comes when the projectile lands.
    // Without a service the shot ends with the animation.
    if (ProjectileService)
        co_await context.Delay(context.View.Shoot(ProjectileService->GetProjectile(fromUnit.Template()), fromUnit, to));
    fromUnit.View().Animator().SetShooting(false, 1.0f);
}

float RangedAttackDamageModifier::AdjustDamageModificator(BattleContext& context, IUnit& myself, IUnit& target,
                                                          float modificator, bool preview)
{
    if (IsBeyondRange(myself, target))
        modificator *= 0.5f;
    // Separate from the range test, so both can apply: a factor of 1 becomes 0.5 for one of them
    // and 0.25 for both.
    if (UnitsHelper::AreAdjacent(myself, target))
        modificator *= 0.5f;
    return modificator;
}

float AbilityTrigerringRangedAttack::TriggeredAbility(BattleContext& context, IUnit& myself) const
{
    // AbilityEffectService must be set before this is called.
    return AbilityEffectService->Trigger(context, myself, Icon);
}

}
