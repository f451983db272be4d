#pragma once

#include "Game/Battle/Units/Attacks/BasicAttack.h"
#include "Game/Cards/Units/IUnitTemplate.h"

namespace Vardun
{

/// Strikes one class of units harder. Nothing else changes its damage.
class UnitClassDamageBonus final : public BasicAttack
{
public:
    int Bonus = 0; // percent
    const UnitType* Type = nullptr;

    void SetAsAbility(const UnitAbilityStats* abilityValues) override;

protected:
    float GetDamageModifier(BattleContext& context, IUnit& myself, IUnit& target, bool preview) const override;

private:
    BOOST_DESCRIBE_CLASS(UnitClassDamageBonus, (BasicAttack), (Bonus, Type), (), ())
};

}
