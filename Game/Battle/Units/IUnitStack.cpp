/*
 * Records a unit's id, template and stack count as they are at the moment of the call.
 */
#include "Game/Battle/Units/IUnitStack.h"

#include "Game/Battle/Units/IUnit.h"

namespace Vardun
{

UnitCombat UnitCombat::Create(const IUnit& unit)
{
    UnitCombat record;
    record.InstanceId = unit.InstanceUniqueId();
    record.m_UnitTemplate = unit.Stack().UnitTemplate();
    record.StartingCount = unit.Stack().Count;
    return record;
}

}
