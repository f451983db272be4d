/*
 * Turns a spell's value into damage and lets the stack calculation of the base class work out the
 * losses, for the cast and its preview alike.
 */
#include "Game/Battle/Units/Attacks/SpellsCalculation.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/Spells/ISpell.h"

ENGINE_TYPE(Vardun::SpellsCalculation);

namespace Vardun
{

float SpellsCalculation::SpellDamage(const SpellCardStats& spell, float modifier)
{
    return spell.Value * modifier;
}

AttackResult SpellsCalculation::CalculateDamage(const SpellCardStats& spell, const SpellTarget& target, float modifier,
                                                float damageOverride) const
{
    // A value of 20 with a modifier of 1.5 deals 30; an override of 12 replaces that, while 0 or
    // less means no override.
    return CalcResult(*target.Target, damageOverride > 0.0f ? damageOverride : SpellDamage(spell, modifier));
}

AttackPrewiev SpellsCalculation::CalcualtePrewiev(const SpellCardStats& spell, const SpellTarget& target,
                                                  float modifier) const
{
    const AttackResult result = CalculateDamage(spell, target, modifier);
    // Nothing is drawn at random, so one result fills both places.
    return {result, result, nullptr, target.Resistance};
}

}
