/*
 * The list of unit cards and the dragging of its entries. UnitsPanel gives each SetupUnitSlot its
 * card through SetupPrefab, and UnitSetupDragHandler later reads that card back from the dragged
 * slot to hand it to the side it is dropped on.
 */
#pragma once

#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Packages/Panels/DragHandler.h"
#include "Packages/Panels/GenericItemPanel.h"

namespace Vardun
{

class PlayerUnitsSetupPanel;
class UnitCard;

/// A kind of unit, with its sign and its name.
class SetupUnitSlot final : public Engine::Component
{
public:
    // Valid only after SetUnit, as the pointer is null until then.
    const UnitCard& Unit() const { return *m_Unit; }
    void SetUnit(const UnitCard& unit);

private:
    Engine::Ref<Engine::Icon> m_Icon;
    Engine::Ref<Engine::Label> m_UnitName;
    const UnitCard* m_Unit = nullptr;

    BOOST_DESCRIBE_CLASS(SetupUnitSlot, (Engine::Component), (), (), (m_Icon, m_UnitName))
};

class UnitsPanel final : public Orlamet::GenericItemPanel<const UnitCard*, SetupUnitSlot>
{
    // The list holds pointers but the slot takes a reference, so no entry may be null.
    void SetupPrefab(const UnitCard* const& unit, SetupUnitSlot& view) override { view.SetUnit(*unit); }

    using Panel = GenericItemPanel;
    BOOST_DESCRIBE_CLASS(UnitsPanel, (Panel), (), (), ())
};

/// A unit is dragged out of the list sideways, onto one of the sides.
class UnitSetupDragHandler final : public Orlamet::DragHandler<SetupUnitSlot, PlayerUnitsSetupPanel>
{
public:
    // Adds a test of direction to the base's own; both must agree.
    bool WantsDrag(const Engine::Pointer& pointer) const override;

private:
    void OnDragStarted(SetupUnitSlot& dragged, const Engine::Pointer& pointer) override;
    void OnDragging(SetupUnitSlot& dragged, const Engine::Pointer& pointer) override;
    void OnSucesfullDragFinished(SetupUnitSlot& dragged, PlayerUnitsSetupPanel& target,
                                 const Engine::Pointer& pointer) override;
    void OnUnSucesfullDragFinished(SetupUnitSlot& dragged, const Engine::Pointer& pointer) override;

    // Shared by all drags, so whatever ends a drag must hide it.
    Engine::Ref<Engine::Icon> m_UnitToDrag;

    using Handler = DragHandler;
    BOOST_DESCRIBE_CLASS(UnitSetupDragHandler, (Handler), (), (), (m_UnitToDrag))
};

}
