#pragma once

#include "Engine/Content/Asset.h"
#include "Game/Battle/Units/Attacks/AttackResult.h"

namespace Vardun
{

/// What damage and healing do to a stack. Its top unit may be wounded, all others are well, so the stack counts as one
/// body with the health of them all.
class DamageCalcualtions : public Engine::Asset, public IDamageCalculator
{
public:
    /// Changes nothing; `IUnit::Hit` does. Every hit takes at least 1.
    AttackResult CalcResult(const IUnit& defender, float damage) const override;
    /// Meant for `IUnit::Resurrect`, then `IUnit::Heal`. Only units lost in this battle come back.
    std::pair<int, int> CalculateHeal(const IUnit& target, int healAmount, bool canResurrectCasualties) const override;

private:
    BOOST_DESCRIBE_CLASS(DamageCalcualtions, (Engine::Asset), (), (), ())
};

}
