/*
 * Gives the selectors and conditions their common measures of units and cells.
 */
#include "Game/Battle/Brains/Choices/Measures.h"

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Cards/Units/IPowerCalculatorService.h"
#include "Packages/Services/ILocator.h"

namespace Vardun
{

bool IsRanged(const IUnit& unit)
{
    // A unit without a type counts as not ranged.
    return unit.UnitType() && unit.UnitType()->Ranged;
}

int DistanceTo(const IUnit& unit, const Cell& cell)
{
    // Stays at the largest int for a unit that occupies no cells, so it then compares as farthest.
    int nearest = std::numeric_limits<int>::max();
    for (const Cell* own : unit.OccupiedCells())
        nearest = std::min(nearest, cell.GetDistance(own));
    return nearest;
}

const IPowerCalculatorService& PowerCalculatorOf(const BattleContext& context)
{
    const auto* calculator = context.CombatLocator->Get<IPowerCalculatorService>();
    Orlamet::Guard::ThrowIfNull(calculator);
    return *calculator;
}

}
