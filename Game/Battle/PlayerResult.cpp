#include "Game/Battle/PlayerResult.h"

#include <algorithm>

#include "Game/Battle/Grid/Cell.h"
#include "Game/Battle/Units/IUnit.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Vardun
{

void PlayerResult::AddCasualty(const IUnit& unit, int lost)
{
    const auto state = std::ranges::find(UnitState, unit.InstanceUniqueId(), &UnitCombat::InstanceId);
    if (state == UnitState.end())
        return;
    state->Count += lost;
    if (!state->Dead())
        return;
    Cell* cell = unit.FrontCell();
    const auto [logged, isNew] = m_DeathPositions.emplace(unit.InstanceUniqueId(), cell);
    if (!isNew)
        Orlamet::LogOf<PlayerResult>().Warn("Trying to log unit death which is already logged ", unit.Name(), " ",
                                            cell->ToString(), " logged ", logged->second->ToString());
}

Cell* PlayerResult::GetDeathPosition(const UnitCombat& unit) const
{
    const auto found = m_DeathPositions.find(unit.InstanceId);
    return found == m_DeathPositions.end() ? nullptr : found->second;
}

int PlayerResult::GetUnitsKilled() const
{
    return static_cast<int>(std::ranges::count_if(UnitState, &UnitCombat::Dead));
}

}
