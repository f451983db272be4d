#pragma once

#include <glm/vec2.hpp>

#include "Engine/Events/Event.h"
#include "Engine/Objects/Component.h"
#include "Packages/Pools/FreeCopies.h"

namespace Engine
{
class Icon;
class Image;
class Label;
class SceneObject;
class ScrollArea;
}

namespace Orlamet
{
class IdBasedColor;
class IdBasedGraphic;
}

namespace Vardun
{

class BattleContext;
class BuffIconPanel;
class IUnit;

/// A stack as a small portrait with its number and its buffs, framed in the colour of its side.
class UnitTurnOrderSlot final : public Engine::Component
{
public:
    Engine::Event<UnitTurnOrderSlot&> OnSlotClicked;

    /// None while it is empty.
    const IUnit* Unit() const { return m_Unit; }
    void Show(const IUnit& unit);
    void Clear();
    /// It swells a little: this one plays now.
    void SetAsActive();
    void OnClick();

private:
    Engine::Ref<Engine::SceneObject> Face;
    Engine::Ref<Engine::Image> Border;
    Engine::Ref<Engine::Image> Field;
    Engine::Ref<Engine::Icon> Icon;
    Engine::Ref<Engine::Image> Plate; // of the side
    Engine::Ref<Engine::Label> Count;
    Engine::Ref<Engine::Label> Level;   // may be left out
    Engine::Ref<Engine::Icon> UnitType; // may be left out
    Engine::Ref<BuffIconPanel> UnitBuffs;
    const Orlamet::IdBasedColor* PlayerColors = nullptr;
    const Orlamet::IdBasedGraphic* CountPlates = nullptr;
    float ActiveScaleAmmount = 1.22f;
    float ActiveScaleDuration = 0.8f;

    const IUnit* m_Unit = nullptr;

    BOOST_DESCRIBE_CLASS(UnitTurnOrderSlot, (Engine::Component), (OnClick), (),
                         (Face, Border, Field, Icon, Plate, Count, Level, UnitType, UnitBuffs, PlayerColors,
                          CountPlates, ActiveScaleAmmount, ActiveScaleDuration))
};

/// Who plays now, who plays next, and, behind a marker, the next round. What has no room is scrolled to.
class UnitTurnOrderPanel final : public Engine::Component
{
public:
    Engine::Event<UnitTurnOrderSlot&> OnSlotClicked;

    /// Shows the order as it is now: those who stay in it glide to their new places, the dead sink out of it.
    void Refresh(const BattleContext& context);
    void Clear();

    void Created() override;

private:
    struct Entry
    {
        const IUnit* Unit; // none: the marker
        int Round;
        Engine::Ref<UnitTurnOrderSlot> Slot;
    };

    static std::vector<Entry> Upcoming(const BattleContext& context);
    void SetPlayingUnit(const IUnit* unit);
    /// In the slot that it had before, or in a new one.
    void Place(Entry& entry, const glm::vec2& at, std::vector<Entry>& before, float fadeTime);
    void Slide(Engine::SceneObject& object, const glm::vec2& to) const;
    UnitTurnOrderSlot& TakeSlot();
    void Sink(UnitTurnOrderSlot& slot);
    void Release(UnitTurnOrderSlot& slot);
    void SlotClicked(UnitTurnOrderSlot& slot) { OnSlotClicked(slot); }

    Engine::Ref<UnitTurnOrderSlot> Slot;
    Engine::Ref<Engine::SceneObject> Marker; // between two rounds
    Engine::Ref<Engine::Label> MarkerText;
    Engine::Ref<Engine::ScrollArea> UnitsScroller; // its content holds the slots
    Engine::Ref<UnitTurnOrderSlot> Playing;
    float SlotWidth = 115.0f;
    float MarkerWidth = 58.0f;
    float MoveTime = 0.25f;

    std::vector<Entry> m_Entries;
    Orlamet::FreeCopies<UnitTurnOrderSlot> m_Free;

    BOOST_DESCRIBE_CLASS(UnitTurnOrderPanel, (Engine::Component), (), (),
                         (Slot, Marker, MarkerText, UnitsScroller, Playing, SlotWidth, MarkerWidth, MoveTime))
};

}
