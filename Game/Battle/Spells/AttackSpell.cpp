/*
 * Deals magic damage to one unit, or to a chain of them. Hit is the common end of both spells here
 * and of spells that spread an attack: it combines the target's resistances with a share and
 * passes the result to the unit's defense. The preview uses the same modifier but tells the
 * resistances that nothing is really struck.
 */
#include "Game/Battle/Spells/AttackSpell.h"

#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Units/Attacks/SpellsCalculation.h"
#include "Game/Battle/Units/Defenses/IUnitDefense.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/IUnitView.h"

ENGINE_TYPE(Vardun::AttackSpell);
ENGINE_TYPE(Vardun::BouncingAttackSpell);

namespace Vardun
{

std::vector<IUnit*> AttackSpell::GetTargets(const BattleContext& context, int playerNumber) const
{
    return context.UnitsAgainst(playerNumber);
}

// Each resistance receives what the one before it left, so their order can matter. The resistance
// to the spell comes last: 0.5 left by them and 20 percent give 0.5 * 0.8 = 0.4. Zero or a
// negative resistance changes nothing.
float AttackSpell::GetDamageModificator(const SpellTarget& target, bool preview)
{
    float modifier = 1.0f;
    for (IDamageResistance* resistance : target.Target->Defense().GetDamageResistance(DamageSource::Magic))
        modifier = resistance->AdjustDamageModificator(modifier, *target.Target, preview);
    return target.Resistance > 0.0f ? modifier * (1.0f - target.Resistance / 100.0f) : modifier;
}

AttackPrewiev AttackSpell::CalculatePreview(const SpellTarget& target, const SpellCardStats& stats) const
{
    AttackPrewiev preview = DamageCalcualtaions->CalcualtePrewiev(stats, target, GetDamageModificator(target, true));
    preview.AttackIcon = Icon;
    return preview;
}

AttackPrewiev AttackSpell::Preview(const SpellTarget& target, const SpellCardStats& stats) const
{
    return CalculatePreview(target, stats);
}

Engine::Task<> AttackSpell::Hit(const HeroSpell& spell, TargetedSpellContext cast, float share,
                                Engine::CancelToken token) const
{
    IUnit& unit = *cast.Target.Target;
    // The unit may have died between being chosen and being struck, for example by another hit of
    // the same area or chain.
    if (!unit.Alive())
        co_return;
    unit.Defense().ShowMagicResistance(cast.BattleContext, unit, spell);
    const float modifier = GetDamageModificator(cast.Target, false) * share;
    AttackResult result = DamageCalcualtaions->CalculateDamage(cast.SpellStats, cast.Target, modifier);
    co_await unit.Defend(nullptr, result, token);
}

Engine::Task<> AttackSpell::Cast(TargetedSpellContext cast, Engine::CancelToken token, bool silent) const
{
    if (co_await CastEffect(cast, token, silent))
        co_await Hit(*this, cast, 1.0f, token);
}

std::vector<SpellTarget> BouncingAttackSpell::GetBounceTargets(const TargetedSpellContext& cast) const
{
    BattleContext& context = cast.BattleContext;
    const IUnit* first = cast.Target.Target;
    std::vector<IUnit*> others = FriendlyFire ? context.LivingUnits() : GetTargets(context, cast.CastingPlayer);
    // The first target heads the chain already and must not be struck twice.
    std::erase(others, first);
    // The sort is stable, so units at equal distance keep the order of the context. Distances are
    // measured from the first target, not from the last one hit.
    std::ranges::stable_sort(others, {},
                             [first](const IUnit* unit) { return unit->FrontCell()->GetDistance(first->FrontCell()); });

    std::vector<SpellTarget> chain{cast.Target};
    // The duration is the number of jumps: 2 gives at most three targets. It is kept from going
    // below 0, since take needs a count that is not negative.
    for (IUnit* unit : others | std::views::take(std::max(cast.SpellStats.Duration(&context.Random), 0)))
        chain.push_back(SpellTarget::Of(*unit, unit->SpellResistance(*this)));
    return chain;
}

Engine::Task<> BouncingAttackSpell::Cast(TargetedSpellContext cast, Engine::CancelToken token, bool silent) const
{
    if (!co_await BeginCast(cast, token, silent))
        co_return;

    std::vector<Engine::Task<>> hits;
    Engine::Ref<Engine::SceneObject> from = cast.SpellOrigin;
    float share = 1.0f;
    // Each flight starts where the last one ended, and the shares run 1, 0.5, 0.25 and so on.
    for (const SpellTarget& target : GetBounceTargets(cast))
    {
        const Engine::Ref<Engine::SceneObject> to = target.Target->View().UnitGraphicRoot();
        co_await Carry(cast.BattleContext, from.Get(), to.Get(), token);
        // The hit gets an empty token instead of the caller's, so cancelling the cast does not
        // reach it. It is awaited with the others at the end, so the next flight need not wait for
        // it to finish.
        hits.push_back(Hit(*this, TargetedSpellContext(cast, target), share, {}));
        from = to;
        share *= 0.5f;
    }
    co_await Engine::All(std::move(hits));
}

}
