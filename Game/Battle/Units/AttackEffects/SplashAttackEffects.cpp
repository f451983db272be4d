/*
 * Gives an attack extra hits on a pattern of cells. Before the main hit, the effect tries its
 * chance, finds the cells and starts a blow for each other unit standing on them, without waiting
 * for it. After the main hit it waits for those blows, which it keeps in m_Blows between the two
 * calls. The projectile variant differs only in what is shown on the way to the cells.
 */
#include "Game/Battle/Units/AttackEffects/SplashAttackEffects.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Effects/TargettedEffectPrefab.h"
#include "Game/Battle/Effects/UnitPrefabServices.h"
#include "Game/Battle/IBattleView.h"
#include "Game/Battle/Units/Attacks/BasicAttack.h"
#include "Game/Battle/Units/Attacks/UnitsCalculations.h"
#include "Game/Battle/Units/UnitsHelper.h"

ENGINE_TYPE(Vardun::MultipleHexSplashDamageDefinition);

namespace Vardun
{

AttackEffects MultipleHexSplashDamageDefinition::GetEffects(const UnitAbilityStats& stats) const
{
    if (ProjectileSplash)
        return {std::make_shared<MultipleHexProjectileSplashDamageEffect>(stats, *this)};
    return {std::make_shared<MultipleHexSplashDamageAttackEffect>(stats, *this)};
}

MultipleHexSplashDamageAttackEffect::MultipleHexSplashDamageAttackEffect(
    const UnitAbilityStats& stats, const MultipleHexSplashDamageDefinition& definition)
    : UnitAbilityAttackEffectBase(stats, definition.abilityPrefabs), m_Definition(definition)
{
}

Engine::Task<> MultipleHexSplashDamageAttackEffect::BeforeAttackHit(BattleContext& context, IUnit& myself,
                                                                    IUnit& target, AttackResult& result,
                                                                    IUnitAttack& attack, Engine::CancelToken token)
{
    // The chance is tried last, so an empty pattern uses up no roll and shows no ability.
    if (m_Definition.SpalshTargets.empty() || !Happens(context, myself, result, token))
        return {};
    TriggeredAbility(context, myself);

    // The pattern is laid out for a blow to the right and turned when the target's front cell has
    // the smaller x: attacker at 5 and target at 2 gives true, while equal x counts as right.
    const bool isToLeft = target.FrontCell()->Position().x < myself.FrontCell()->Position().x;
    const Cell& origin = *(attack.Ranged() ? target : myself).FrontCell();
    const std::vector<Cell*> cells = origin.GetByPattern(context.Grid.Cells(), m_Definition.SpalshTargets, isToLeft);
    for (const Cell* cell : cells)
        AttackSplash(context, origin, *cell);

    // The main target is left out because the attack itself hits it. A unit covering several of
    // the cells is still struck once, since the loop goes over units and not cells.
    for (IUnit* unit : m_Definition.FriendlyFire ? context.LivingUnits() : context.UnitsAgainst(myself.PlayerNumber()))
        if (unit != &target && unit != &myself && UnitsHelper::IsOnAny(*unit, cells))
            m_Blows.Start(context, Splash(context, myself, *unit, dynamic_cast<BasicAttack&>(attack), token));
    return {};
}

Engine::Task<> MultipleHexSplashDamageAttackEffect::Splash(BattleContext& context, IUnit& myself, IUnit& struck,
                                                           const BasicAttack& attack, Engine::CancelToken token) const
{
    if (attack.AttackEffectService)
        context.View.Strike(attack.AttackEffectService->GetPrefab(myself.Template()), myself, struck, false);
    OnEnemyHitEffect(context, struck, token);
    // The fixed modifier of 1.0 means that neither the attack's effects nor the struck unit's
    // resistances from GetDamageModifier enter this calculation, and no critical roll is asked
    // for.
    AttackResult damage = attack.BattleCalculations->CalculateAttack(context, myself, struck, 1.0f, true);
    damage.CannotRetaliate = true;
    co_await struck.Defend(&myself, damage, token);
}

Engine::Task<> MultipleHexSplashDamageAttackEffect::AfterAttackHit(BattleContext&, IUnit&, IUnit&, AttackResult&,
                                                                   IUnitAttack&, Engine::CancelToken)
{
    return m_Blows.WaitForAll();
}

void MultipleHexProjectileSplashDamageEffect::AttackSplash(BattleContext& context, const Cell& from,
                                                           const Cell& to) const
{
    context.View.Shoot(m_Definition.ProjectileSplash, from, to);
}

}
