/*
 * Finds a unit's ability by its type.
 */
#include "Game/Cards/Units/UnitStats.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::UnitStats);

namespace Vardun
{

const UnitAbilityStats* UnitStats::GetAbility(const UnitCardAbilityType* type) const
{
    const auto found = std::ranges::find_if(
        Abilities, [type](const UnitAbilityStats& stats) { return stats.Ability && stats.Ability->Type == type; });
    // Points into Abilities, so it is valid only until that vector changes or its UnitStats goes.
    return found == Abilities.end() ? nullptr : &*found;
}

}
