/*
 * On a press that hits no collider, moves its own object to the pressed spot in the world at z 0,
 * using the main camera taken on the first frame.
 */
#include "Game/Map/Walking/MouseClickMove.h"

#include "Engine/Drawing/Camera.h"
#include "Engine/Input/Input.h"
#include "Engine/Objects/Place.h"
#include "Engine/Physics2D/Collider.h"

namespace Vardun
{

ENGINE_TYPE(MouseClickMove);

void MouseClickMove::FirstFrame()
{
    m_MainCamera = Engine::Camera::Main();
}

void MouseClickMove::EachFrame()
{
    if (!Engine::Input::WentDown())
        return;
    const glm::vec2 pressed = m_MainCamera->ScreenToWorld({Engine::Input::Position(), 0.0f});
    if (!Engine::Collider::FrontAt(pressed))
        Owner().GetPlace().SetPosition({pressed, 0.0f});
}

}
