/*
 * Casts a spell for an ability by choosing the target itself. HasTarget and Cast use the same
 * selector, but the choice is made anew in Cast, so it follows the battle as it is then.
 */
#include "Game/Battle/Spells/AimedSpell.h"

#include "Game/Battle/Spells/SpellTargetSelectors.h"

namespace Vardun
{

bool AimedSpell::HasTarget() const
{
    // OnEachUnit also answers for spells that strike many units, while Cast asks whether the spell
    // itself takes a target.
    const ITargetedSpell* targeted = m_Spell.OnEachUnit();
    return !targeted || !SpellTypeSpellTargetSelector().GetTargets(m_Context, *targeted, m_PlayerNumber).empty();
}

Engine::Task<> AimedSpell::Cast(const SpellCardStats& stats, Engine::SceneObject* origin,
                                Engine::CancelToken token) const
{
    const SpellContext cast(m_Context, m_PlayerNumber, stats, origin);
    const auto* targeted = dynamic_cast<const ITargetedSpell*>(&m_Spell);
    if (!targeted)
        return m_Spell.CastAsync(cast, std::move(token), false);

    const SpellTypeSpellTargetSelector selector;
    const std::optional<SpellTarget> target =
        selector.SelectTarget(selector.GetTargets(m_Context, *targeted, m_PlayerNumber), m_Context, *targeted);
    // An empty task stands for a cast that found nobody.
    return target ? m_Spell.CastAsync(TargetedSpellContext(cast, *target), std::move(token), false) : Engine::Task<>();
}

}
