#pragma once

#include <vector>

#include <glm/vec2.hpp>

#include "Game/Cards/Units/UnitAbilityStats.h"

namespace Vardun
{

/// The statistics that buffs are shown against.
enum class UnitStatType
{
    Health,
    Movement,
    Attack,
    Defense,
    Damage,
    AttackRange
};

BOOST_DESCRIBE_ENUM(UnitStatType, Health, Movement, Attack, Defense, Damage, AttackRange)

/// What one unit of a kind can do at a level. A unit in battle has a copy of its own, which its buffs change.
struct UnitStats : GameCardLevelAtributes
{
    float Health = 0.0f;
    int Movement = 0; // cells a turn; the fast ones play first
    float Attack = 0.0f;
    float Defense = 0.0f;
    glm::vec2 Damage{0.0f}; // from x to y
    int AttackRange = 0;
    int ActionPoints = 1;  // attacks a turn
    int DefensePoints = 1; // answers a turn
    float PowerModificator = 0.0f;
    std::vector<UnitAbilityStats> Abilities;

    /// The first ability of a type, or none.
    const UnitAbilityStats* GetAbility(const UnitCardAbilityType* type) const;
};

BOOST_DESCRIBE_STRUCT(UnitStats, (GameCardLevelAtributes),
                      (Health, Movement, Attack, Defense, Damage, AttackRange, ActionPoints, DefensePoints,
                       PowerModificator, Abilities))

}
