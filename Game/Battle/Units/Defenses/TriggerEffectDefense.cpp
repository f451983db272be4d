/*
 * Rolls once as its unit starts to play and, on success, shows the ability, waits, applies the
 * prepared rule and then captions the unit. Finishing play allows a new roll if it is set to
 * repeat.
 */
#include "Game/Battle/Units/Defenses/TriggerEffectDefense.h"

#include "Engine/Numbers/Rounding.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Units/IUnit.h"

ENGINE_TYPE(Vardun::TriggerEffectDefense);

namespace Vardun
{

void TriggerEffectDefense::SetAsAbility(const UnitAbilityStats* abilityValues)
{
    BasicDefense::SetAsAbility(abilityValues);
    Chance = abilityValues ? Engine::Truncate(abilityValues->Chance) : 0;
    // The rule is made here from the current Effect name; changing the name later has no influence
    // until this runs again.
    m_Effect = abilityValues ? Registry::Make(Effect, Engine::Truncate(abilityValues->Value)) : nullptr;
}

Engine::Task<> TriggerEffectDefense::OnUnitStartToPlay(BattleContext& context, IUnit& myself, Engine::CancelToken token)
{
    if (std::exchange(m_Triggered, true) || !m_Effect)
        co_return;
    // With a Chance of 25, a roll of 0.25 still passes and 0.26 does not.
    if (context.Random.Value() > static_cast<float>(Chance) / 100.0f || !m_Effect->ShouldApply(context, myself))
        co_return;
    co_await context.Delay(TriggeredAbility(context, myself), token);
    co_await m_Effect->ApplyAsync(context, myself);
    myself.OnUnitCombatEffect(Name.Value(), Engine::Colour::White);
}

Engine::Task<> TriggerEffectDefense::OnUnitFinished(BattleContext& context, IUnit& myself, Engine::CancelToken token)
{
    if (TriggerEveryTurn)
        m_Triggered = false;
    return BasicDefense::OnUnitFinished(context, myself, std::move(token));
}

}
