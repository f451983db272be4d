#pragma once

#include "Engine/Objects/Component.h"

namespace Engine
{
class Camera;
}

namespace Vardun
{

/// Puts its object wherever the player presses beside all colliders.
class MouseClickMove final : public Engine::Component
{
    void FirstFrame() override;
    void EachFrame() override;

    Engine::Ref<Engine::Camera> m_MainCamera;

    BOOST_DESCRIBE_CLASS(MouseClickMove, (Engine::Component), (), (), ())
};

}
