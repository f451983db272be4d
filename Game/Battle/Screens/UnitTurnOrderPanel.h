#pragma once

#include <glm/vec2.hpp>

#include "Engine/Objects/Component.h"
#include "Packages/Pools/FreeCopies.h"

namespace Engine
{
class Icon;
class Image;
class Label;
class SceneObject;
}

namespace Orlamet
{
class IdBasedGraphic;
}

namespace Vardun
{

class BattleContext;
class IUnit;
class IUnitTemplate;

/// A stack as a small portrait with a number.
class UnitTurnOrderSlot final : public Engine::Component
{
public:
    void Show(const IUnitTemplate& kind, int side, const std::string& count);
    void Clear();

private:
    Engine::Ref<Engine::SceneObject> Face;
    Engine::Ref<Engine::Image> Field;
    Engine::Ref<Engine::Icon> Icon;
    Engine::Ref<Engine::Image> Plate; // of the side
    Engine::Ref<Engine::Label> Count;
    const Orlamet::IdBasedGraphic* CountPlates = nullptr;

    BOOST_DESCRIBE_CLASS(UnitTurnOrderSlot, (Engine::Component), (), (), (Face, Field, Icon, Plate, Count, CountPlates))
};

/// Who plays now, who plays next, and, behind a marker, the beginning of the next round.
class UnitTurnOrderPanel final : public Engine::Component
{
public:
    /// Shows the order as it is now; those who stay in it move to their new places.
    void Refresh(const BattleContext& context);
    void Clear();

private:
    struct Entry
    {
        const IUnit* Unit; // none: the marker
        int Round;
        Engine::Ref<UnitTurnOrderSlot> Slot;
    };

    /// As many as there is room for.
    std::vector<Entry> Upcoming(const BattleContext& context) const;
    void Slide(Engine::SceneObject& object, const glm::vec2& to) const;
    static void Show(UnitTurnOrderSlot& slot, const IUnit& unit);
    UnitTurnOrderSlot& TakeSlot();
    void Release(const Entry& entry);

    Engine::Ref<UnitTurnOrderSlot> Slot;
    Engine::Ref<Engine::SceneObject> Marker; // between two rounds
    Engine::Ref<Engine::Label> MarkerText;
    Engine::Ref<Engine::SceneObject> Slots;
    Engine::Ref<UnitTurnOrderSlot> Playing;
    float SlotWidth = 115.0f;
    float MarkerWidth = 58.0f;
    float MoveTime = 0.25f;

    std::vector<Entry> m_Entries;
    Orlamet::FreeCopies<UnitTurnOrderSlot> m_Free;

    BOOST_DESCRIBE_CLASS(UnitTurnOrderPanel, (Engine::Component), (), (),
                         (Slot, Marker, MarkerText, Slots, Playing, SlotWidth, MarkerWidth, MoveTime))
};

}
