/*
 * Changes a unit's statistics and takes the changes back. Apply stores the difference it really
 * made, after limits and rounding, and Undo reverses that difference, so other buffs may come and
 * go in between. The buff holds just one such record, so each Apply needs its own Undo before the
 * next. RetaliationBuff keeps no record and relies on BuffValue staying the same.
 */
#include "Game/Battle/Units/Buffs/StatBuffs.h"

#include "Engine/Numbers/Rounding.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Cards/Units/IUnitTemplate.h"

ENGINE_TYPE(Vardun::AttackBuff);
ENGINE_TYPE(Vardun::DefenseBuff);
ENGINE_TYPE(Vardun::DefenseReductionDebuff);
ENGINE_TYPE(Vardun::DamageIncreaseBuff);
ENGINE_TYPE(Vardun::MovementBuff);
ENGINE_TYPE(Vardun::RetaliationBuff);
ENGINE_TYPE(Vardun::HealthIncreaseBuff);
ENGINE_TYPE(Vardun::HealthReductionDebuff);

namespace Vardun
{

namespace
{

float Share(int percent)
{
    return static_cast<float>(percent) / 100.0f;
}

int Rounded(float number)
{
    return Engine::Truncate(Engine::RoundEven(number));
}

}

void AttackBuff::Apply(IUnit& unit)
{
    float& attack = unit.UnitStats().Attack;
    // With attack 3 and BuffValue -5 the delta is -3, so Undo gives back 3, not 5.
    m_StatDelta = std::max(static_cast<float>(BuffValue), -attack);
    attack += m_StatDelta;
}

void AttackBuff::Undo(IUnit& unit)
{
    unit.UnitStats().Attack -= m_StatDelta;
}

void DefenseBuff::Apply(IUnit& unit)
{
    float& defense = unit.UnitStats().Defense;
    m_StatDelta = std::max(static_cast<float>(BuffValue), -defense);
    defense += m_StatDelta;
}

void DefenseBuff::Undo(IUnit& unit)
{
    unit.UnitStats().Defense -= m_StatDelta;
}

void DefenseReductionDebuff::Apply(IUnit& unit)
{
    float& defense = unit.UnitStats().Defense;
    // Taken from the present defense, so reductions compound: 25 percent turns 20 into 15, and a
    // second one takes 3.75.
    m_StatDelta = -defense * Share(BuffValue);
    defense += m_StatDelta;
}

void DefenseReductionDebuff::Undo(IUnit& unit)
{
    unit.UnitStats().Defense -= m_StatDelta;
}

void DamageIncreaseBuff::Apply(IUnit& unit)
{
    // The percentage is of the template's damage, so increases add up instead of compounding. With
    // base 11 and 20 percent, 11 becomes 13.2, rounded to 13, and the delta is 2.
    const glm::vec2& base = unit.Template().CurrentStats().Damage;
    glm::vec2& damage = unit.UnitStats().Damage;
    const glm::vec2 before = damage;
    const glm::vec2 raw = base * (1.0f + Share(BuffValue)) - base + before;
    damage = {Engine::RoundEven(raw.x), Engine::RoundEven(raw.y)};
    m_StatDelta = damage - before;
}

void DamageIncreaseBuff::Undo(IUnit& unit)
{
    unit.UnitStats().Damage -= m_StatDelta;
}

void MovementBuff::Apply(IUnit& unit)
{
    int& movement = unit.UnitStats().Movement;
    m_AppliedValue = movement == 0 ? 0 : BuffValue;
    // Near a limit only the part that fits is applied: 5 cells with -7 gives -4, and 12 cells with
    // 5 gives 2.
    if (movement + BuffValue < MinimumMove)
        m_AppliedValue = MinimumMove - movement;
    if (movement + BuffValue > MaximumMove)
        m_AppliedValue = MaximumMove - movement;
    movement += m_AppliedValue;
    unit.MovementPoints += m_AppliedValue;
}

void MovementBuff::Undo(IUnit& unit)
{
    unit.UnitStats().Movement -= m_AppliedValue;
    // Points already spent may leave less than the bonus, so 2 points minus a bonus of 3 stop at
    // 0.
    if (unit.MovementPoints > 0) // it has yet to play
        unit.MovementPoints = std::max(unit.MovementPoints - m_AppliedValue, 0);
}

void RetaliationBuff::Apply(IUnit& unit)
{
    unit.UnitStats().DefensePoints += BuffValue;
    unit.DefensePoints += BuffValue; // for the turn that goes on
}

void RetaliationBuff::Undo(IUnit& unit)
{
    // Only the statistic goes down; the unit's current DefensePoints stay as they are.
    unit.UnitStats().DefensePoints -= BuffValue;
}

void HealthIncreaseBuff::Apply(IUnit& unit)
{
    // The statistic keeps the fraction, current health is whole: with 33 and 10 percent they
    // become 36.3 and 36.
    m_OriginalMaxHealthIncrease = unit.Template().CurrentStats().Health * Share(BuffValue);
    unit.UnitStats().Health += m_OriginalMaxHealthIncrease;
    unit.SetHealth(Rounded(static_cast<float>(unit.CurrentHealth()) + m_OriginalMaxHealthIncrease));
}

void HealthIncreaseBuff::Undo(IUnit& unit)
{
    unit.UnitStats().Health -= m_OriginalMaxHealthIncrease;
    unit.SetHealth(Rounded(static_cast<float>(unit.CurrentHealth()) - m_OriginalMaxHealthIncrease));
}

void HealthReductionDebuff::Apply(IUnit& unit)
{
    float& health = unit.UnitStats().Health;
    const float before = health;
    // Stops at 1, or at the old value if that was lower, so the debuff never raises health.
    health = std::max(health - health * Share(BuffValue), std::min(health, 1.0f));
    m_OriginalMaxHealthDecrease = before - health;
    // With health 20 and 25 percent less the maximum is 15 and the ratio 1.33, so a current health
    // of 12 becomes 9.
    m_HealthReturnPercentage = before / health;
    unit.SetHealth(std::max(Rounded(static_cast<float>(unit.CurrentHealth()) / m_HealthReturnPercentage), 1));
}

void HealthReductionDebuff::Undo(IUnit& unit)
{
    unit.UnitStats().Health += m_OriginalMaxHealthDecrease;
    // Multiplied, not added, so wounds taken meanwhile keep their share: 3 of 15 becomes 4 of 20.
    unit.SetHealth(Rounded(static_cast<float>(unit.CurrentHealth()) * m_HealthReturnPercentage));
}

}
