#pragma once

#include "Game/Battle/Units/DefenseEffects/UnitAbilityDefenseEffectBase.h"

namespace Vardun
{

class Fraction;
class UnitBuffTemplate;

// Abilities that hand out buffs, once, when their unit first begins to play.

/// By its chance the unit has these for the whole battle. A value of 0.15 gives them a strength of 15.
class BuffUnitEffectDefinition final : public UnitAbilityDefenseEffectDefinition
{
public:
    std::vector<const UnitBuffTemplate*> Buffs;

    DefenseEffects GetEffects(const UnitAbilityStats& stats) const override;

private:
    BOOST_DESCRIBE_CLASS(BuffUnitEffectDefinition, (UnitAbilityDefenseEffectDefinition), (Buffs), (), ())
};

class BuffUnitDefenseEffect final : public UnitAbilityDefenseTriggerEffectBase
{
public:
    BuffUnitDefenseEffect(const UnitAbilityStats& stats, const BuffUnitEffectDefinition& definition)
        : UnitAbilityDefenseTriggerEffectBase(stats, definition.abilityPrefabs, false), m_Definition(definition)
    {
    }

private:
    Engine::Task<> Apply(BattleContext& context, IUnit& myself, Engine::CancelToken token) const override;

    const BuffUnitEffectDefinition& m_Definition;
};

struct BuffDefinition
{
    const UnitBuffTemplate* Buff = nullptr;
    float BuffValueOverride = -1.0f; // above 0, it takes the place of the ability's value
};
BOOST_DESCRIBE_STRUCT(BuffDefinition, (), (Buff, BuffValueOverride))

/// All of the unit's side who are of these factions have the buffs for the whole battle. Of several stacks of one kind,
/// only the first gives them.
class BonusForFactionEffectDefinition final : public UnitAbilityDefenseEffectDefinition
{
public:
    std::vector<const Fraction*> BonusFactions;
    std::vector<BuffDefinition> BuffDefinitions;

    DefenseEffects GetEffects(const UnitAbilityStats& stats) const override;

private:
    BOOST_DESCRIBE_CLASS(BonusForFactionEffectDefinition, (UnitAbilityDefenseEffectDefinition),
                         (BonusFactions, BuffDefinitions), (), ())
};

class BonusForFactionDefenseEffect final : public UnitAbilityDefenseTriggerEffectBase
{
public:
    BonusForFactionDefenseEffect(const UnitAbilityStats& stats, const BonusForFactionEffectDefinition& definition)
        : UnitAbilityDefenseTriggerEffectBase(stats, definition.abilityPrefabs, false), m_Definition(definition)
    {
    }

private:
    std::vector<IUnit*> Kin(const BattleContext& context, const IUnit& myself) const;
    int ValueOf(const BuffDefinition& buff) const;
    bool ShouldApply(BattleContext& context, IUnit& myself) const override;
    Engine::Task<> Apply(BattleContext& context, IUnit& myself, Engine::CancelToken token) const override;

    const BonusForFactionEffectDefinition& m_Definition;
};

/// By its chance every enemy gets these, with the ability's value.
class CastMassDebuffDefenseEffectDefinition final : public UnitAbilityDefenseEffectDefinition
{
public:
    std::vector<const UnitBuffTemplate*> Buffs;
    bool UseAbilityPowerOverride = false; // times the average damage of the stack
    int Duration = 0;

    DefenseEffects GetEffects(const UnitAbilityStats& stats) const override;

private:
    BOOST_DESCRIBE_CLASS(CastMassDebuffDefenseEffectDefinition, (UnitAbilityDefenseEffectDefinition),
                         (Buffs, UseAbilityPowerOverride, Duration), (), ())
};

class CastMassDebuffEffect final : public UnitAbilityDefenseTriggerEffectBase
{
public:
    CastMassDebuffEffect(const UnitAbilityStats& stats, const CastMassDebuffDefenseEffectDefinition& definition)
        : UnitAbilityDefenseTriggerEffectBase(stats, definition.abilityPrefabs, false), m_Definition(definition)
    {
    }

private:
    Engine::Task<> Apply(BattleContext& context, IUnit& myself, Engine::CancelToken token) const override;

    const CastMassDebuffDefenseEffectDefinition& m_Definition;
};

}
