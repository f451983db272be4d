/*
 * Sorts a press into DOWN, HOLD, UP and CLICK by its time and by how far the pointer strays. A
 * press stores its start, EachFrame watches for the hold, and the release decides on the tap. With
 * the default times, a still press of 0.5 seconds gives both HOLD and CLICK, one of 0.8 seconds no
 * CLICK.
 */
#include "Packages/Components/SaveMouseDown.h"

#include <glm/geometric.hpp>

#include "Engine/Drawing/Camera.h"
#include "Engine/Input/Input.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics2D/Collider.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"
#include "Packages/Utilities/Canvas/ScreenSizeHelper.h"

ENGINE_TYPE(Orlamet::SaveMouseDown);

namespace Orlamet
{

namespace
{

glm::vec2 PointedAt(const glm::vec2& screen)
{
    const Engine::Camera* camera = Engine::Camera::Main();
    return camera ? glm::vec2(camera->ScreenToWorld({screen, 0.0f})) : screen;
}

}

void SaveMouseDown::Created()
{
    DISTANCE *= GetCanvasScale().x;
}

void SaveMouseDown::PointerPressed(const Engine::Pointer& pointer)
{
    DOWN(*this);
    m_MouseDown = m_CanDispatchHold = true;
    m_StartTime = Engine::Time::Real();
    m_StartPosition = PointedAt(pointer.Screen);
}

void SaveMouseDown::PointerReleased(const Engine::Pointer& pointer)
{
    // Worked out before LetGo, which clears m_MouseDown.
    const bool isTap =
        m_MouseDown && Engine::Time::Real() - m_StartTime < DRAG_TIME && IsOnSamePosition(pointer.Screen);
    LetGo();
    if (!IsOverCollider(pointer.Screen))
        return;
    UP(*this);
    if (!isTap)
        return;
    CLICK(*this);
    m_Trigger();
}

void SaveMouseDown::EachFrame()
{
    if (!m_CanDispatchHold || Engine::Time::Real() < m_StartTime + HOLD_TIME)
        return;
    // Cleared before the position is checked, so each press has one chance: a pointer that is
    // astray at this moment gets no HOLD by coming back.
    m_CanDispatchHold = false;
    if (IsOnSamePosition(Engine::Input::Position()))
        HOLD(*this);
}

bool SaveMouseDown::IsOnSamePosition(const glm::vec2& screen) const
{
    return glm::distance(m_StartPosition, PointedAt(screen)) <= DISTANCE;
}

bool SaveMouseDown::IsOverCollider(const glm::vec2& screen) const
{
    return std::ranges::any_of(Owner().GetAll<Engine::Collider>(),
                               [&](Engine::Collider* collider) { return collider->Holds(PointedAt(screen)); });
}

}
