#pragma once

#include "Engine/Events/BoundEvent.h"
#include "Engine/Input/Pointer.h"
#include "Engine/Objects/Component.h"

namespace Orlamet
{

/// Beside a collider: tells a tap and a hold from the beginning of a drag. A slow tap is both.
class SaveMouseDown : public Engine::Component, public Engine::IHearsPress
{
public:
    /// Seconds after which a press is no tap any more.
    static constexpr float DRAG_TIME = 0.7f;

    float HOLD_TIME = 0.25f;
    float DISTANCE = 15.0f; // that the pointer may stray, in layout units

    Engine::Event<SaveMouseDown&> CLICK;
    Engine::Event<SaveMouseDown&> DOWN;
    Engine::Event<SaveMouseDown&> UP; // over the collider only
    Engine::Event<SaveMouseDown&> HOLD;

    void SetHoldTime(float seconds) { HOLD_TIME = seconds; }

    void Created() override;
    void SwitchedOn() override { LetGo(); }
    void EachFrame() override;
    void PointerPressed(const Engine::Pointer& pointer) override;
    void PointerReleased(const Engine::Pointer& pointer) override;

private:
    void LetGo() { m_MouseDown = m_CanDispatchHold = false; }
    bool IsOnSamePosition(const glm::vec2& screen) const;
    bool IsOverCollider(const glm::vec2& screen) const;

    Engine::BoundEvent<> m_Trigger; // after CLICK

    bool m_MouseDown = false;
    bool m_CanDispatchHold = false;
    double m_StartTime = 0.0;
    glm::vec2 m_StartPosition{0.0f};

    BOOST_DESCRIBE_CLASS(SaveMouseDown, (Engine::Component, Engine::IHearsPress), (HOLD_TIME, DISTANCE), (),
                         (m_Trigger))
};

}
