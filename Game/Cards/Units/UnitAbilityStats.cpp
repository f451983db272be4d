/*
 * Puts an ability's numbers into its texts, compares abilities and builds the descriptor that
 * screens show. Ability must be set for all of this but the comparison.
 */
#include "Game/Cards/Units/UnitAbilityStats.h"

#include "Engine/Text/Format.h"
#include "Game/Cards/Units/UnitAbility.h"

namespace Vardun
{

std::string UnitAbilityStats::Name() const
{
    return Engine::Format(Ability->Name().Value(), Chance, Value);
}

std::string UnitAbilityStats::Description() const
{
    // Rounded, or 0.15 would read as 15.000001.
    const float shown = Value < 1.0f ? std::round(Value * 1e5f) / 1e3f : Value;
    // A value of 0.15 is shown as 15, but exactly 1 stays 1.
    return Engine::Format(Ability->Description().Value(), Chance, shown);
}

bool UnitAbilityStats::operator==(const UnitAbilityStats& other) const
{
    const auto isNear = [](float a, float b) { return std::abs(a - b) < 0.001f; };
    // Two set abilities match by id, even as separate objects; otherwise they match only if both
    // are null.
    const bool isSame = Ability && other.Ability ? Ability->Id() == other.Ability->Id() : Ability == other.Ability;
    return isSame && isNear(Chance, other.Chance) && isNear(Value, other.Value) && isNear(Power, other.Power);
}

UnitAbility UnitAbilityStats::CreateUnitAbilityDescriptor(int abilityUnlockLevel, int enityLevel) const
{
    // With an unlock level of 5, a unit of level 4 gets it locked and one of level 5 does not.
    return {.AbilityId = Ability->Id(),
            .Icon = Ability->Icon,
            .Description = Description(),
            .Name = Name(),
            .Type = Ability->Type,
            .UnlockLevel = abilityUnlockLevel,
            .Locked = enityLevel != -1 && enityLevel < abilityUnlockLevel};
}

}
