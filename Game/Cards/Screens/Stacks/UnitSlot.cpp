/*
 * Shows one unit in a slot and returns the slot, so that calls can be chained.
 */
#include "Game/Cards/Screens/Stacks/UnitSlot.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Game/Cards/Fraction.h"
#include "Game/Cards/Screens/OptionalViews.h"

ENGINE_TYPE(Vardun::UnitSlot);

namespace Vardun
{

UnitSlot& UnitSlot::SetUnit(UnitTemplatePtr unit)
{
    // Stored first, since the lines below read the member; the unit must not be null.
    m_Unit = std::move(unit);
    Icon->SetPicture(m_Unit->Icon());
    WriteOn(UnitName, m_Unit->Name());
    // Without a faction the field keeps its picture.
    if (const Fraction* faction = m_Unit->UnitFraction())
        PaintOn(Field, faction->Art("cards/field"));
    return *this;
}

}
