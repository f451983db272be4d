#pragma once

#include <string>
#include <utility>

namespace Engine
{
class Sprite;
}

namespace Vardun
{

class IUnit;

/// What damage does to a stack. Defences and effects see and change the attack's own.
struct AttackResult
{
    float Damage = 0.0f;     // off the top unit, after the dead were taken away
    float FullDamage = 0.0f; // in all
    int StackDead = 0;       // units killed
    bool IsCounter = false;
    bool CannotRetaliate = false;
    bool IsCriticalHit = false;
    bool IsCriticalMiss = false;
    bool IsSpecialEffect = false; // dealt by an effect, not by an attack
    bool TargetKilled = false;

    /// For logs.
    std::string ToString() const;
};

/// What an attack or a spell would do.
struct AttackPrewiev
{
    AttackResult Minimum;
    AttackResult Maximum;
    const Engine::Sprite* AttackIcon = nullptr;
    float Resistance = 0.0f; // percent; from 100 on the unit is immune
};

class IDamageCalculator
{
public:
    virtual ~IDamageCalculator() = default;

    virtual AttackResult CalcResult(const IUnit& defender, float damage) const = 0;
    /// How many units come back, and how much health the top unit gets.
    virtual std::pair<int, int> CalculateHeal(const IUnit& target, int healAmount,
                                              bool canResurrectCasualties) const = 0;
};

}
