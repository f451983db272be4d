#pragma once

#include "Game/Cards/Units/UnitAbilityStats.h"

namespace Vardun
{

class UnitAbilityCombatEffectDefinition;
class UnitAbilityDefenseEffectDefinition;
class UnitAttack;
class UnitCard;
class UnitDefense;
struct UnitStats;

/// How units attack from a level on.
struct LevelBasedAttackType
{
    int Level = 0;
    const UnitAttack* AttackType = nullptr;
};

BOOST_DESCRIBE_STRUCT(LevelBasedAttackType, (), (Level, AttackType))

/// How they take hits from a level on.
struct LevelBasedDefenseType
{
    int Level = 0;
    const UnitDefense* DefenseType = nullptr;
};

BOOST_DESCRIBE_STRUCT(LevelBasedDefenseType, (), (Level, DefenseType))

struct AbilityToAttackMap
{
    const UnitCardAbility* Ability = nullptr;
    const UnitAttack* MelleAttack = nullptr;
    const UnitAttack* RangedAttack = nullptr; // for units that shoot
};

BOOST_DESCRIBE_STRUCT(AbilityToAttackMap, (), (Ability, MelleAttack, RangedAttack))

struct AbilityToAttackEffectsMap
{
    const UnitCardAbility* Ability = nullptr;
    const UnitAbilityCombatEffectDefinition* EffectsDefinition = nullptr;
};
BOOST_DESCRIBE_STRUCT(AbilityToAttackEffectsMap, (), (Ability, EffectsDefinition))

/// Chooses how the units of a card attack, by their abilities.
class UnitAttackTypeFactory : public Engine::Asset
{
public:
    const UnitCardAbilityType* AttackAbilityType = nullptr; // the abilities that count
    AbilityToAttackMap Default;
    std::vector<AbilityToAttackMap> AbilitiesMapping;
    std::vector<AbilityToAttackEffectsMap> AbilitiesEffectsMapping;

    /// A new copy for one unit, with the effects of its abilities. None, and a log line, when an ability is missing.
    std::unique_ptr<UnitAttack> GetAttack(const UnitCard& card, const UnitStats& currentStats) const;

private:
    BOOST_DESCRIBE_CLASS(UnitAttackTypeFactory, (Engine::Asset),
                         (AttackAbilityType, Default, AbilitiesMapping, AbilitiesEffectsMapping), (), ())
};

struct AbilityToDefenseMap
{
    const UnitCardAbility* Ability = nullptr;
    const UnitDefense* Defense = nullptr;
};

BOOST_DESCRIBE_STRUCT(AbilityToDefenseMap, (), (Ability, Defense))

struct AbilityToDefenseEffectsMap
{
    const UnitCardAbility* Ability = nullptr;
    const UnitAbilityDefenseEffectDefinition* EffectsDefinition = nullptr;
};
BOOST_DESCRIBE_STRUCT(AbilityToDefenseEffectsMap, (), (Ability, EffectsDefinition))

/// Chooses how the units of a card defend, by their abilities.
class UnitDefenseTypeFactory : public Engine::Asset
{
public:
    const UnitCardAbilityType* Defense = nullptr; // the abilities that count
    const UnitDefense* DefaultDefense = nullptr;
    std::vector<AbilityToDefenseMap> AbilitiesMapping;
    std::vector<AbilityToDefenseEffectsMap> AbilitiesEffectsMapping;

    /// A new copy for one unit, with the effects of its abilities. None, and a log line, when an ability is missing.
    std::unique_ptr<UnitDefense> GetDefense(const UnitCard& card, const UnitStats& currentStats) const;

private:
    BOOST_DESCRIBE_CLASS(UnitDefenseTypeFactory, (Engine::Asset),
                         (Defense, DefaultDefense, AbilitiesMapping, AbilitiesEffectsMapping), (), ())
};

}
