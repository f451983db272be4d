#pragma once

#include "Game/Battle/Units/Attacks/DamageCalcualtions.h"

namespace Vardun
{

struct SpellCardStats;
struct SpellTarget;

/// What spells do to units.
class SpellsCalculation : public DamageCalcualtions
{
public:
    /// An override above 0 is dealt as it is.
    AttackResult CalculateDamage(const SpellCardStats& spell, const SpellTarget& target, float modifier,
                                 float damageOverride = -1.0f) const;
    static float SpellDamage(const SpellCardStats& spell, float modifier);
    AttackPrewiev CalcualtePrewiev(const SpellCardStats& spell, const SpellTarget& target, float modifier) const;

private:
    BOOST_DESCRIBE_CLASS(SpellsCalculation, (DamageCalcualtions), (), (), ())
};

}
