/*
 * Draws an ability's chance and shows it working on the unit. ChangesBlow joins the two for a
 * blow: RollChance tells listeners and draws, and TriggeredAbility then raises its event, floats
 * the name and plays the effect, giving its length in seconds. The async variant waits that long.
 * The two events are shared by all units until a restart clears their listeners.
 */
#include "Game/Battle/Units/UnitAbilityEffect.h"

#include "Engine/Objects/Frames.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Effects/UnitEffectPrefab.h"
#include "Game/Battle/Effects/UnitPrefabServices.h"
#include "Game/Battle/IBattleView.h"
#include "Game/Battle/Units/IUnit.h"

namespace Vardun
{

namespace
{

Engine::Event<IUnit&, const UnitAbilityStats&> g_AbilityTriggered;
Engine::Event<IUnit&, const UnitAbilityStats&> g_AbilityChecked;

const Engine::RestartStep g_ForgetAbilityListeners([] {
    g_AbilityTriggered.Clear();
    g_AbilityChecked.Clear();
});

}

void ShowAbility(BattleContext& context, IUnit& unit, const UnitCardAbility* ability)
{
    if (ability)
        context.View.Play(ability->Effect, unit, ability->Icon);
}

Engine::Event<IUnit&, const UnitAbilityStats&>& UnitAbilityEffect::OnUnitAbilityDefenseTriggered()
{
    return g_AbilityTriggered;
}

Engine::Event<IUnit&, const UnitAbilityStats&>& UnitAbilityEffect::OnUnitAbilityDefenseTriggerCheck()
{
    return g_AbilityChecked;
}

UnitAbilityEffect::UnitAbilityEffect(const UnitAbilityStats& abilityValues,
                                     const CombatEffectPrefabService* abilityPrefabs)
    : m_AbilityStats(abilityValues), AbilityEffectService(abilityPrefabs)
{
}

bool UnitAbilityEffect::RollChance(BattleContext& context, IUnit& myself) const
{
    g_AbilityChecked(myself, m_AbilityStats);
    // Chance is in percent: 25 succeeds on a drawn value of up to 0.25.
    return context.Random.Value() <= m_AbilityStats.Chance / 100.0f;
}

bool UnitAbilityEffect::ChangesBlow(BattleContext& context, IUnit& myself, bool preview) const
{
    // A preview draws nothing, so looking at a blow does not shift the random numbers of the
    // battle. Below 100 percent it counts as no change.
    if (preview)
        return m_AbilityStats.Chance >= 100.0f;
    if (!RollChance(context, myself))
        return false;
    TriggeredAbility(context, myself);
    return true;
}

float UnitAbilityEffect::TriggeredAbility(BattleContext& context, IUnit& myself) const
{
    const UnitCardAbility& ability = *m_AbilityStats.Ability;
    // With neither effect nor service the ability stays silent: no event, no caption, no seconds
    // to wait.
    if (!ability.Effect && !AbilityEffectService)
        return 0.0f;
    g_AbilityTriggered(myself, m_AbilityStats);
    myself.OnUnitCombatEffect(ability.Name().Value(), m_Color);
    return ability.Effect ? context.View.Play(ability.Effect, myself, ability.Icon)
                          : AbilityEffectService->Trigger(context, myself, ability.Icon);
}

Engine::Task<bool> UnitAbilityEffect::TriggeredAbilityAsync(BattleContext& context, IUnit& myself,
                                                            Engine::CancelToken token) const
{
    if (!token.IsCancelled())
        co_await context.Delay(TriggeredAbility(context, myself), token);
    // Asked again because the cancel may have come during the delay.
    co_return !token.IsCancelled();
}

float UnitAbilityEffect::OnEnemyHitEffect(BattleContext& context, IUnit& target, const Engine::CancelToken& token) const
{
    const UnitCardAbility& ability = *m_AbilityStats.Ability;
    return token.IsCancelled() ? 0.0f : context.View.Play(ability.OnHitEffect, target, ability.Icon);
}

float AverageDamage(const IUnit& unit)
{
    // Damage of 3 to 6 gives 4.5.
    return (unit.UnitStats().Damage.x + unit.UnitStats().Damage.y) * 0.5f;
}

float ScaleByStack(float value, const IUnit& unit)
{
    // With 10 units left at an average of 4.5, a value of 0.5 gives 22.5.
    return value * static_cast<float>(unit.Stack().Count) * AverageDamage(unit);
}

}
