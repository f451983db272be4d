/*
 * Merges card stacks within their limit and adds up an army's power from a price list.
 */
#include "Game/Battle/Units/Armies.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::UnitCost);
ENGINE_TYPE(Vardun::UnitCosts);
ENGINE_TYPE(Vardun::FractionUnitCosts);

namespace Vardun
{

int UnitCardArmy::Join(const CardUnitStack& own, const CardUnitStack& added) const
{
    // 8 and 5 with a limit of 10 make 10; a negative sum makes 0.
    return std::max(std::min(own.Count + added.Count, added.MaxCount), 0);
}

float UnitArmy::GetArmyPower(const UnitCosts& costs) const
{
    float power = 0.0f;
    for (const std::shared_ptr<UnitStack>& stack : Army())
        power += costs.Get(*stack->UnitTemplate()) * static_cast<float>(stack->Count);
    return power;
}

float UnitCosts::Get(const IUnitTemplate& unit) const
{
    // Kinds are compared by address, and the first match wins.
    for (const UnitCost& cost : Costs)
        if (cost.Unit == &unit)
            return cost.Cost;
    return 0.0f;
}

}
