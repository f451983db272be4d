#pragma once

#include <cmath>

namespace Vardun
{

/// What a unit is worth in a fight, to make up fair opponents. `Card` is the unit card: it gives the statistics of a
/// level and the unit's type.
template <class Card>
class IUnitPowerCalculator
{
public:
    virtual ~IUnitPowerCalculator() = default;

    /// By health, damage, attack and defence alone.
    virtual float CalculateBasePower(const Card& card, int level) const = 0;
    virtual float Calculate(const Card& card, int level) const = 0;
    /// Of a whole stack: it grows with the square root of what one of them is worth.
    virtual float Calculate(const Card& card, int level, int stackCount) const = 0;
};

template <class Card>
class StatBasedPowerCalculator final : public IUnitPowerCalculator<Card>
{
public:
    /// How much each point of attack and defence, each step of movement, shooting and flying add.
    StatBasedPowerCalculator(float attackDefenseCoefficient, float speedParameter, float rangedParameter,
                             float flyingParameter)
        : m_AttackDefenseCoefficient(attackDefenseCoefficient), m_SpeedParameter(speedParameter),
          m_RangedParameter(rangedParameter), m_FlyingParameter(flyingParameter)
    {
    }

    float CalculateBasePower(const Card& card, int level) const override
    {
        const auto& stats = card.GetCardAttributes(level);
        const float damage = (stats.Damage.x + stats.Damage.y) * 0.5f;
        return stats.Health * (damage * (stats.Attack * m_AttackDefenseCoefficient + 1.0f) *
                               (stats.Defense * m_AttackDefenseCoefficient + 1.0f));
    }

    float Calculate(const Card& card, int level) const override
    {
        const auto& stats = card.GetCardAttributes(level);
        float power = CalculateBasePower(card, level);
        power *= m_SpeedParameter * static_cast<float>(stats.Movement) + 1.0f;
        if (card.UnitType()->Ranged)
            power *= m_RangedParameter + 1.0f;
        if (card.UnitType()->Flying)
            power *= m_FlyingParameter + 1.0f;
        if (stats.PowerModificator > 0.0f)
            power *= stats.PowerModificator;
        return power;
    }

    float Calculate(const Card& card, int level, int stackCount) const override
    {
        const auto count = static_cast<float>(stackCount);
        return std::sqrt(count * (count + 1.0f) * Calculate(card, level) + 0.25f) - 0.5f;
    }

private:
    float m_AttackDefenseCoefficient;
    float m_SpeedParameter;
    float m_RangedParameter;
    float m_FlyingParameter;
};

}
