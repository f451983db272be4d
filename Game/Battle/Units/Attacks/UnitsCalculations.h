#pragma once

#include <glm/vec2.hpp>

#include "Game/Battle/Units/Attacks/DamageCalcualtions.h"

namespace Vardun
{

class BattleContext;
struct UnitStats;

struct DamageResult
{
    float RolledDamage;
    float MaximalDamage;
    float MinimalDamage;
};

/// What units do to each other.
class UnitsCalculations : public DamageCalcualtions
{
public:
    /// The hero of the side that now plays may turn the blow into a critical hit, which deals so many times the damage,
    /// or, unlucky, into a critical miss, which deals so many times less.
    AttackResult CalculateAttack(BattleContext& context, const IUnit& attacker, const IUnit& defender, float modifier,
                                 bool noCritical) const;
    /// What the attack may do, without any luck.
    AttackPrewiev CalculateAttackPreview(const IUnit& attacker, const IUnit& defender, float modifier) const;

    /// The better fighter deals more, the worse less: 1 for equals.
    static float CalcDamageCoefficient(const UnitStats& attacker, const UnitStats& defender);
    /// Damage from x to y as both units' buffs change it; `chance`, 0 to 1, says where the blow lies.
    static DamageResult GetDamage(glm::vec2 damage, const IUnit& attacker, const IUnit& defender, float chance);

private:
    /// The one sum behind blows and previews: the whole stack's damage, so many times.
    static DamageResult StackDamage(const IUnit& attacker, const IUnit& defender, float modifier, float chance);

    BOOST_DESCRIBE_CLASS(UnitsCalculations, (DamageCalcualtions), (), (), ())
};

}
