/*
 * Keeps a unit's defence effects and resistances, and runs the effects in turn when it enters
 * battle, starts or finishes play, is hit or dies. A hit changes the unit at once; then the hit
 * effect is waited for, living units let their effects respond, and a killing hit goes on to the
 * death. A retaliating defence waits for all of that before it strikes back. Resistances are only
 * looked up here.
 */
#include "Game/Battle/Units/Defenses/BasicDefense.h"

#include <numeric>

#include "Engine/Types/Describe.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Effects/UnitEffectPrefab.h"
#include "Game/Battle/Effects/UnitPrefabServices.h"
#include "Game/Battle/IBattleView.h"
#include "Game/Battle/Units/Attacks/EffectsInTurn.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/IUnitView.h"

ENGINE_TYPE(Vardun::BasicDefense);
ENGINE_TYPE(Vardun::RetaliationDefense);
ENGINE_TYPE(Vardun::AbilityTriggeringDefense);

namespace Vardun
{

/// Seconds for which a unit shrinks from a hit.
static constexpr float FlinchTime = 0.3f;

/// Nobody waits for it. The unit may have lost its view by then.
static Engine::Task<> Flinch(const BattleContext& context, IUnit& myself)
{
    myself.View().Animator().SetDefending(true, FlinchTime);
    co_await context.Delay(FlinchTime);
    // The view is fetched anew, since one kept from before the delay might no longer belong to the
    // unit.
    myself.View().Animator().SetDefending(false, FlinchTime);
}

void BasicDefense::OnCreate()
{
    m_DeffenseEffects.clear();
    m_SpellResistances.clear();
    m_DamageResistance.clear();
}

void BasicDefense::SetAsAbility(const UnitAbilityStats* abilityValues)
{
    UnitDefense::SetAsAbility(abilityValues);
    // Whatever was added earlier is dropped, so effects and resistances must be added after this
    // call.
    OnCreate();
}

Engine::Task<> BasicDefense::OnUnitEnteredBattle(BattleContext& context, IUnit& unit)
{
    return InTurn(m_DeffenseEffects,
                  [&](IUnitDefenseEffect& effect) { return effect.OnUnitEnteredBattle(context, unit); });
}

Engine::Task<> BasicDefense::OnUnitStartToPlay(BattleContext& context, IUnit& myself, Engine::CancelToken token)
{
    // The token is copied into the lambda because this is no coroutine: its parameter is gone once
    // the task is returned, while effects may still be running.
    return InTurn(m_DeffenseEffects,
                  [&, token](IUnitDefenseEffect& effect) { return effect.StartToPlay(context, myself, token); });
}

Engine::Task<> BasicDefense::OnUnitFinished(BattleContext& context, IUnit& myself, Engine::CancelToken token)
{
    return InTurn(m_DeffenseEffects,
                  [&, token](IUnitDefenseEffect& effect) { return effect.FinishedPlay(context, myself, token); });
}

Engine::Task<> BasicDefense::Defend(BattleContext& context, AttackResult& result, IUnit& myself, IUnit* attacker,
                                    Engine::CancelToken token)
{
    myself.Hit(attacker, result);
    // Noted before the first wait, so that each hit knows whether it left the unit dead. If
    // another hit kills the unit during this one's wait, this stays false and the death is left to
    // the other.
    bool isItsEnd = !myself.Alive();
    context.Tasks.Run(Flinch(context, myself));
    co_await context.Delay(context.View.Play(HitEffect, myself));
    if (myself.Alive())
    {
        co_await InTurn(m_DeffenseEffects, [&](IUnitDefenseEffect& effect) {
            return effect.GetHit(context, myself, attacker, result, token);
        });
        // An effect that responds to the hit may itself have killed the unit, so the answer is
        // taken again.
        isItsEnd = !myself.Alive();
    }
    // Several hits may be on their way to it: it dies of one.
    if (!isItsEnd || std::exchange(m_HasDied, true))
        co_return;
    co_await InTurn(m_DeffenseEffects,
                    [&](IUnitDefenseEffect& effect) { return effect.Die(context, myself, attacker, result, token); });
    co_await myself.Die(result);
}

float BasicDefense::GetMagicResistance(const ISpell& spell) const
{
    // Resistances add up without a cap: 60 and 50 give 110, and an empty list gives 0.
    return std::accumulate(
        m_SpellResistances.begin(), m_SpellResistances.end(), 0.0f,
        [&spell](float sum, const auto& resistance) { return sum + resistance->GetResistance(spell); });
}

void BasicDefense::ShowMagicResistance(BattleContext& context, IUnit& myself, const ISpell& spell) const
{
    for (const auto& resistance : m_SpellResistances)
        if (resistance->GetResistance(spell) > 0.0f)
            resistance->ShowResistance(context, myself);
}

std::vector<IDamageResistance*> BasicDefense::GetDamageResistance(DamageSource source) const
{
    // The pointers are borrowed from this defence and hold only while it keeps those resistances.
    std::vector<IDamageResistance*> against;
    for (const auto& resistance : m_DamageResistance)
        if (std::ranges::find(resistance->Sources(), source) != resistance->Sources().end())
            against.push_back(resistance.get());
    return against;
}

Engine::Task<> RetaliationDefense::Defend(BattleContext& context, AttackResult& result, IUnit& myself, IUnit* attacker,
                                          Engine::CancelToken token)
{
    co_await BasicDefense::Defend(context, result, myself, attacker, token);
    // Tested after the hit has run its course, because effects may have killed either side
    // meanwhile. Refusing to answer a counter keeps two retaliating units from striking back at
    // each other in a chain. The defence points are only read here.
    if (attacker && myself.DefensePoints > 0 && myself.Alive() && attacker->Alive() && !result.IsCounter &&
        !result.CannotRetaliate)
        co_await myself.Attack().CounterAttack(context, myself, *attacker, token);
}

float AbilityTriggeringDefense::TriggeredAbility(BattleContext& context, IUnit& myself) const
{
    return AbilityEffectService->Trigger(context, myself, Icon);
}

}
