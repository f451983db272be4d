/*
 * Answers an attacker with damage, either when the unit is hit or when it dies. GetHit and Die
 * check the attacker and the reach, then pass a unit count to StrikeBack, which rolls, shows the
 * ability, waits and deals the blow.
 */
#include "Game/Battle/Units/DefenseEffects/StrikeBackEffects.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Units/IUnit.h"

ENGINE_TYPE(Vardun::DamageOnHitDefenseEffectDefinition);
ENGINE_TYPE(Vardun::DamageOnDieDefenseEffectDefinition);

namespace Vardun
{

Engine::Task<> StrikeBackEffect::StrikeBack(BattleContext& context, IUnit& myself, IUnit& attacker, int count,
                                            Engine::CancelToken token) const
{
    // The roll comes last, so a dead attacker or a cancelled token does not use one up.
    if (!attacker.Alive() || token.IsCancelled() || !RollChance(context, myself))
        co_return;
    co_await TriggeredAbilityAsync(context, myself, token);
    co_await context.Delay(OnEnemyHitEffect(context, attacker, token), token);

    // Worked out only now: other blows may have reached the attacker meanwhile.
    const float value = m_AbilityStats.Value;
    // By count, a value of 0.5 with 10 units and an average damage of 4 gives 20; otherwise the
    // value itself is the damage.
    const float damage = m_UnitCountBased ? value * static_cast<float>(count) * AverageDamage(myself) : value;
    AttackResult result = attacker.Attack().DamageCalculator().CalcResult(attacker, damage);
    // GetHit ignores results marked as special, so two units with this ability do not answer each
    // other forever.
    result.CannotRetaliate = result.IsSpecialEffect = true;
    co_await attacker.Defend(&myself, result, {});
}

Engine::Task<> DamageOnHitDefenseEffect::GetHit(BattleContext& context, IUnit& myself, IUnit* attacker,
                                                AttackResult& result, Engine::CancelToken token)
{
    if (!attacker || result.IsSpecialEffect ||
        !myself.Attack().IsInAttackRange(context, myself, *attacker, *myself.FrontCell()))
        return {};
    return StrikeBack(context, myself, *attacker, myself.Stack().Count, std::move(token));
}

Engine::Task<> DamageOnDieDefenseEffect::Die(BattleContext& context, IUnit& myself, IUnit* attacker, AttackResult&,
                                             Engine::CancelToken token)
{
    const auto reaches = [&](Cell* from) { return myself.Attack().IsInAttackRange(context, myself, *attacker, *from); };
    // The null check has to stand first, as reaches dereferences the attacker. One occupied cell
    // within range is enough here, whereas GetHit measures from the front cell alone.
    if (!attacker || std::ranges::none_of(myself.OccupiedCells(), reaches))
        return {};
    return StrikeBack(context, myself, *attacker, myself.Stack().StartingCount, std::move(token));
}

DefenseEffects DamageOnHitDefenseEffectDefinition::GetEffects(const UnitAbilityStats& stats) const
{
    return {std::make_shared<DamageOnHitDefenseEffect>(stats, abilityPrefabs, UnitCountBased)};
}

DefenseEffects DamageOnDieDefenseEffectDefinition::GetEffects(const UnitAbilityStats& stats) const
{
    return {std::make_shared<DamageOnDieDefenseEffect>(stats, abilityPrefabs, UnitCountBased)};
}

}
