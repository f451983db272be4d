/*
 * Heals a unit of the caster's side and, where allowed, brings back fallen members of its stack.
 * The split between the two comes from the damage calculator of the unit's own attack, both for
 * the preview and for the cast. Nothing is applied when the cast effect was cancelled.
 */
#include "Game/Battle/Spells/HealSpell.h"

#include "Engine/Numbers/Rounding.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Units/Attacks/IUnitAttack.h"
#include "Game/Battle/Units/IUnit.h"

ENGINE_TYPE(Vardun::HealSpell);

namespace Vardun
{

static constexpr Engine::Colour GainColour{0.61f, 0.91f, 0.42f, 1.0f};

std::vector<IUnit*> HealSpell::GetTargets(const BattleContext& context, int playerNumber) const
{
    return context.UnitsOf(playerNumber);
}

AttackPrewiev HealSpell::Preview(const SpellTarget& target, const SpellCardStats& stats) const
{
    const IUnit& unit = *target.Target;
    const auto [resurrected, healed] =
        unit.Attack().DamageCalculator().CalculateHeal(unit, Engine::Truncate(stats.Value), CanResurectCasualties);
    const auto health = static_cast<float>(healed);
    // The health fills both damage fields, and the same result is given twice below because a heal
    // has a single outcome, not a span.
    const AttackResult result{.Damage = health, .FullDamage = health, .StackDead = resurrected};
    return {result, result, Icon, target.Resistance};
}

Engine::Task<> HealSpell::Cast(TargetedSpellContext cast, Engine::CancelToken token, bool silent) const
{
    if (co_await CastEffect(cast, token, silent))
        ApplyHeal(*cast.Target.Target, cast.SpellStats);
}

void HealSpell::ApplyHeal(IUnit& target, const SpellCardStats& stats) const
{
    const int amount = Engine::Truncate(Engine::RoundEven(stats.Value));
    // Both numbers are worked out before either is applied, so bringing units back does not change
    // the health that is given.
    const auto [resurrected, healed] =
        target.Attack().DamageCalculator().CalculateHeal(target, amount, CanResurectCasualties);
    // Skipped at 0, so that no "+0" rises over the unit.
    if (resurrected > 0)
    {
        target.Resurrect(resurrected);
        target.OnUnitCombatEffect("+" + std::to_string(resurrected), GainColour);
    }
    target.Heal(healed);
}

}
