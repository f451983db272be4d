/*
 * Lets a unit card be dragged from the list onto a side. One picture, m_UnitToDrag, follows the
 * pointer while the slot itself stays in the list; a drop on a PlayerUnitsSetupPanel ends in its
 * AddUnit.
 */
#include "Game/Developer/Setup/UnitsPanel.h"

#include "Game/Cards/Units/UnitCard.h"
#include "Game/Developer/Setup/PlayerUnitsSetupPanel.h"

namespace Vardun
{

ENGINE_TYPE(SetupUnitSlot);
ENGINE_TYPE(UnitsPanel);
ENGINE_TYPE(UnitSetupDragHandler);

void SetupUnitSlot::SetUnit(const UnitCard& unit)
{
    m_Unit = &unit;
    m_Icon->SetPicture(unit.Icon());
    m_UnitName->SetText(unit.Name());
    Owner().Name = unit.Name();
}

bool UnitSetupDragHandler::WantsDrag(const Engine::Pointer& pointer) const
{
    const glm::vec2 way = glm::abs(pointer.Screen - pointer.PressedAt);
    // A move of (30, 10) starts a drag, (10, 30) does not, nor does an exact diagonal.
    return way.x > way.y && Handler::WantsDrag(pointer);
}

void UnitSetupDragHandler::OnDragStarted(SetupUnitSlot& dragged, const Engine::Pointer& pointer)
{
    m_UnitToDrag->SetPicture(dragged.Unit().Icon());
    m_UnitToDrag->Owner().SetActive(true);
    // Places the picture at once; otherwise it would appear where the last drag left it until the
    // pointer moves.
    OnDragging(dragged, pointer);
}

void UnitSetupDragHandler::OnDragging(SetupUnitSlot&, const Engine::Pointer& pointer)
{
    m_UnitToDrag->Owner().GetPlace().SetPosition({pointer.World, 0.0f});
}

void UnitSetupDragHandler::OnSucesfullDragFinished(SetupUnitSlot& dragged, PlayerUnitsSetupPanel& target,
                                                   const Engine::Pointer&)
{
    // AddUnit may turn the card down; the picture is hidden either way.
    target.AddUnit(dragged.Unit());
    m_UnitToDrag->Owner().SetActive(false);
}

void UnitSetupDragHandler::OnUnSucesfullDragFinished(SetupUnitSlot&, const Engine::Pointer&)
{
    m_UnitToDrag->Owner().SetActive(false);
}

}
