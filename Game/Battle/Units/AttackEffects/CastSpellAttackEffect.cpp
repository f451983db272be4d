/*
 * Lets a unit cast a spell after its hit, on the target or on itself. AfterAttackHit checks that
 * the chosen unit lives and the ability happens, shows the ability, then tests resistance and
 * casts with the numbers from SpellStats.
 */
#include "Game/Battle/Units/AttackEffects/CastSpellAttackEffect.h"

#include "Engine/Numbers/Rounding.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Units/Defenses/IUnitDefense.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/IUnitView.h"

ENGINE_TYPE(Vardun::CastSpellAttackEffectDefinition);

namespace Vardun
{

AttackEffects CastSpellAttackEffectDefinition::GetEffects(const UnitAbilityStats& stats) const
{
    return {std::make_shared<CastSpellAttackEffect>(stats, *this)};
}

CastSpellAttackEffect::CastSpellAttackEffect(const UnitAbilityStats& stats,
                                             const CastSpellAttackEffectDefinition& definition)
    : UnitAbilityAttackEffectBase(stats, definition.abilityPrefabs), m_Definition(definition)
{
}

SpellCardStats CastSpellAttackEffect::SpellStats(const IUnit& myself) const
{
    const SpellCard& card = *m_Definition.Spell->Card;
    // Here the ability's value is the spell's level, cut to a whole number: 2.9 asks for level 2.
    if (!m_Definition.PowerBasedOnUnitStack)
        return card.GetCardAttributes(Engine::Truncate(m_AbilityStats.Value));
    SpellCardStats stats = card.GetCardAttributes(m_Definition.SpellLevel);
    // Here the level is fixed by the definition, and only the spell's value is replaced by the
    // ability's, scaled by the stack.
    stats.Value = ScaleByStack(m_AbilityStats.Value, myself);
    return stats;
}

Engine::Task<> CastSpellAttackEffect::AfterAttackHit(BattleContext& context, IUnit& myself, IUnit& target,
                                                     AttackResult& result, IUnitAttack&, Engine::CancelToken token)
{
    const HeroSpell& spell = *m_Definition.Spell;
    IUnit& chosen = m_Definition.TargetSelf ? myself : target;
    // A spell that is not an ITargetedSpell is never cast from here, since the cast below needs a
    // single aim.
    if (!chosen.Alive() || !Happens(context, myself, result, token) || !dynamic_cast<const ITargetedSpell*>(&spell))
        co_return;
    // Life is checked again because the chosen unit may have died while the ability was shown.
    if (!co_await TriggeredAbilityAsync(context, myself, token) || !chosen.Alive())
        co_return;

    const SpellTarget aim = SpellTarget::Of(chosen, chosen.SpellResistance(spell));
    // A resisting target shows its resistance and the spell is not cast. A unit that aims at
    // itself is not held up by its own resistance.
    if (!aim.CanBeTragetted && !m_Definition.TargetSelf)
    {
        target.Defense().ShowMagicResistance(context, target, spell);
        co_return;
    }
    // The spell counts as cast by the attacker's side, also when it is aimed at an enemy.
    const SpellContext cast(context, myself.PlayerNumber(), SpellStats(myself), myself.View().UnitGraphicRoot());
    co_await spell.CastAsync(TargetedSpellContext(cast, aim), token, false);
    co_await context.Delay(OnEnemyHitEffect(context, target, token), token);
}

}
