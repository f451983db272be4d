/*
 * Turns the state of pointer, wheel and touches into taps, drags and zooms. OnUpdate first notes
 * whether a press began over the UI, then follows the pinch, and follows the press only while no
 * second finger has interfered. FollowPress and EndPress share m_Press and m_DraggedTo, which is
 * set only during a drag.
 */
#include "Game/Map/Walking/EngineInputService.h"

#include <glm/geometric.hpp>

#include "Engine/Input/Input.h"

namespace Vardun
{

namespace
{

constexpr float GrowthANotch = 1.1f;

}

bool EngineInputService::IsPointerOverUI() const
{
    return Engine::Input::IsOverUI();
}

void EngineInputService::OnUpdate()
{
    if (Engine::Input::WentDown())
        m_BeganOverUI = IsPointerOverUI();
    if (const float notches = Engine::Input::Wheel(); notches != 0.0f && !IsPointerOverUI())
        OnZoom(std::pow(GrowthANotch, notches));

    const std::span<const Engine::Touch> touches = Engine::Input::Touches();
    FollowPinch(touches.size() >= 2 ? glm::distance(touches[0].Position, touches[1].Position) : 0.0f);
    m_IsSuppressed = touches.size() >= 2 || (m_IsSuppressed && !touches.empty() && !Engine::Input::WentDown());
    if (m_IsSuppressed)
        EndPress();
    else
        FollowPress();
}

void EngineInputService::FollowPinch(float span)
{
    // A span of 0 means no pinch, so the first frame with two fingers only stores it; going from
    // 100 to 110 pixels then zooms by 1.1.
    if (const float before = std::exchange(m_PinchSpan, span); before > 0.0f && span > 0.0f && !m_BeganOverUI)
        OnZoom(span / before);
}

void EngineInputService::FollowPress()
{
    const glm::vec2 position = Engine::Input::Position();
    if (Engine::Input::WentDown())
    {
        EndPress();
        m_Press = PointerData{position, m_BeganOverUI};
    }
    if (!m_Press)
        return;
    const PointerData press = *m_Press;
    // Starting from the press position, the first drag event holds the whole distance moved since
    // the finger came down.
    if (!m_DraggedTo && Engine::Input::HasMoved())
        m_DraggedTo = press.Position;
    if (Engine::Input::IsDown())
    {
        if (m_DraggedTo)
            OnDrag({press, position - std::exchange(*m_DraggedTo, position)});
        return;
    }
    const bool isTap = Engine::Input::WentUp() && !m_DraggedTo; // else it may have been taken away
    EndPress();
    if (isTap)
        OnClick(press);
}

void EngineInputService::EndPress()
{
    m_Press.reset();
    if (std::exchange(m_DraggedTo, {}))
        OnDragEnd();
}

}
