#pragma once

#include "Game/Battle/Units/AttackEffects/UnitAbilityAttackEffectBase.h"
#include "Game/Battle/Units/Conditions/UnitConditions.h"

namespace Vardun
{

// Abilities that change the blow itself.

/// A shooter deals its whole damage hand to hand, whatever the effects before this one made of it.
class NoMeleePenaltyRangedAttackDamageModifier final : public UnitAbilityAttackEffectBase
{
public:
    using UnitAbilityAttackEffectBase::UnitAbilityAttackEffectBase;

    float AdjustDamageModificator(BattleContext& context, IUnit& myself, IUnit& target, float modificator,
                                  bool preview) override;
};

/// The target cannot answer.
class NoRetaliationAttackEffect final : public UnitAbilityAttackEffectBase
{
public:
    using UnitAbilityAttackEffectBase::UnitAbilityAttackEffectBase;

    Engine::Task<> BeforeAttackHit(BattleContext& context, IUnit& myself, IUnit& target, AttackResult& result,
                                   IUnitAttack& attack, Engine::CancelToken token) override;
};

/// Strikes some units harder: a value of 1.5 adds 0.5 to the factor of the damage.
class UnitConditionBonusDamage final : public UnitAbilityAttackEffectBase
{
public:
    UnitConditionBonusDamage(const UnitAbilityStats& stats, const CombatEffectPrefabService* abilityPrefabs,
                             const IUnitCondition& condition)
        : UnitAbilityAttackEffectBase(stats, abilityPrefabs), m_Condition(condition)
    {
    }

    float AdjustDamageModificator(BattleContext& context, IUnit& myself, IUnit& target, float modificator,
                                  bool preview) override;

private:
    const IUnitCondition& m_Condition;
};

/// Names the units that are struck harder: those in any of its lists.
class UnitConditionDamageBonusDefinition final : public UnitAbilityCombatEffectDefinition, public IUnitCondition
{
public:
    std::vector<const UnitType*> UnitTypes;
    std::vector<const UnitCard*> Units;
    std::vector<const Fraction*> Fractions;
    std::vector<const GameCardRarity*> Rarities;

    AttackEffects GetEffects(const UnitAbilityStats& stats) const override;
    bool IsConditionMet(const IUnit& target) const override;

private:
    BOOST_DESCRIBE_CLASS(UnitConditionDamageBonusDefinition, (UnitAbilityCombatEffectDefinition),
                         (UnitTypes, Units, Fractions, Rarities), (), ())
};

}
