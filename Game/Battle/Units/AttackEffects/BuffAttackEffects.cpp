/*
 * Puts buffs on units after a hit. The definitions create the effects, and both kinds share one
 * AfterAttackHit, which asks Affected for the units: the target alone, or its whole side. The
 * strength comes from the attacker, the buff and its duration from the definition.
 */
#include "Game/Battle/Units/AttackEffects/BuffAttackEffects.h"

#include "Engine/Numbers/Rounding.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Units/Buffs/UnitBuffTemplate.h"
#include "Game/Battle/Units/IUnit.h"

ENGINE_TYPE(Vardun::AddBuffAttackEffectDefinition);
ENGINE_TYPE(Vardun::AddMassBuffAttackEffectDefinition);

namespace Vardun
{

AttackEffects AddBuffAttackEffectDefinition::GetEffects(const UnitAbilityStats& stats) const
{
    return {std::make_shared<AddBuffAttackEffect>(stats, *this)};
}

AttackEffects AddMassBuffAttackEffectDefinition::GetEffects(const UnitAbilityStats& stats) const
{
    return {std::make_shared<AddMassBuffAttackEffect>(stats, *this)};
}

AddBuffAttackEffect::AddBuffAttackEffect(const UnitAbilityStats& stats, const AddBuffAttackEffectDefinition& definition)
    : UnitAbilityAttackEffectBase(stats, definition.abilityPrefabs), m_Definition(definition)
{
    // Reads the buff at once, so the definition must have one before its effect is created.
    SetColor(definition.Buff->Color);
}

Engine::Task<> AddBuffAttackEffect::AfterAttackHit(BattleContext& context, IUnit& myself, IUnit& target,
                                                   AttackResult& result, IUnitAttack&, Engine::CancelToken token)
{
    // With nobody to buff, the effect ends before Happens is asked.
    if (Affected(context, target).empty() || !Happens(context, myself, result, token))
        co_return;
    if (!co_await TriggeredAbilityAsync(context, myself, token))
        co_return;

    float seconds = 0.0f;
    // The units are looked up again, because the target may have died while the ability was shown.
    for (IUnit* unit : Affected(context, target))
    {
        unit->AddBuff(m_Definition.Buff->CreateBuff(m_Definition.Duration, BuffValue(myself)), false);
        seconds = OnEnemyHitEffect(context, *unit, token);
    }
    // One wait serves for all units; its length is that of the last one's effect.
    co_await context.Delay(seconds, token);
}

int AddBuffAttackEffect::BuffValue(const IUnit& myself) const
{
    // The value is cut before scaling and again after it: 2.7 counts as 2 for each step that
    // follows.
    const int value = Engine::Truncate(m_AbilityStats.Value);
    return m_Definition.UnitCountBased ? Engine::Truncate(ScaleByStack(static_cast<float>(value), myself)) : value;
}

std::vector<IUnit*> AddBuffAttackEffect::Affected(const BattleContext&, IUnit& target) const
{
    return target.Alive() ? std::vector{&target} : std::vector<IUnit*>();
}

std::vector<IUnit*> AddMassBuffAttackEffect::Affected(const BattleContext& context, IUnit& target) const
{
    // Unlike the single buff, this does not ask whether the target itself still lives.
    return context.UnitsOf(target.PlayerNumber());
}

}
