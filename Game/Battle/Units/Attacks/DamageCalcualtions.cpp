/*
 * Works out how a blow or a heal spreads over a stack, and leaves it to the caller to apply the
 * numbers. Both methods treat the wounded top unit apart from the others, so a remainder of health
 * always belongs to one unit.
 */
#include "Game/Battle/Units/Attacks/DamageCalcualtions.h"

#include "Engine/Numbers/Rounding.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/IUnitStack.h"

ENGINE_TYPE(Vardun::DamageCalcualtions);

namespace Vardun
{

std::string AttackResult::ToString() const
{
    return Engine::Format("Damage {0}, Dead {1} counter {2} ", Damage, StackDead, IsCounter) +
           (IsCriticalHit ? "CRITICAL" : "");
}

AttackResult DamageCalcualtions::CalcResult(const IUnit& defender, float damage) const
{
    const float health = defender.UnitStats().Health;
    const int count = defender.Stack().Count;
    const auto top = static_cast<float>(defender.CurrentHealth());
    const float whole = health * static_cast<float>(count - 1) + top;
    damage = std::max(damage, 1.0f);

    AttackResult result;
    float left = whole - damage;
    if (left <= 0.0f)
    {
        result.Damage = top;
        result.FullDamage = whole;
        result.StackDead = count;
        return result;
    }
    // With 10 health, 3 units and 4 left on top the stack holds 24. A blow of 9 leaves 15: one
    // whole unit and one with 5, so one is dead.
    int alive = Engine::Truncate(left / health);
    left -= health * static_cast<float>(alive);
    // Nothing over means that the top unit is unhurt: 20 left are two units, not three.
    if (left <= 0.0f)
        left += health;
    else
        alive++;
    result.StackDead = count - alive;
    result.FullDamage = damage;
    // After a death this is what the new top unit lacks, 5 in the example above.
    result.Damage = result.StackDead != 0 ? health - left : damage;
    return result;
}

std::pair<int, int> DamageCalcualtions::CalculateHeal(const IUnit& target, int healAmount,
                                                      bool canResurrectCasualties) const
{
    const int health = target.MaxHealth();
    const int missing = health - target.CurrentHealth();
    if (!canResurrectCasualties)
        return {0, std::clamp(healAmount, 0, std::max(missing, 0))};
    const int top = std::min(healAmount, missing);
    const int rest = healAmount - top;
    const UnitCombat* casualties = target.GetCasualties();
    if (!casualties || rest < 1 || casualties->Count < 1)
        return {0, top};
    // Rounds up. With 10 health, a rest of 15 revives two, the last with 5; a rest of 20 also two,
    // the last with 10.
    const int revived = (rest - 1) / health + 1;
    if (revived > casualties->Count)
        return {casualties->Count, health};
    return {revived, rest - (revived - 1) * health};
}

}
