#pragma once

#include "Engine/Objects/Component.h"

namespace Vardun
{

/// Tells which objects of the map the camera below it sees. It switches nothing off.
class InteractableCuller final : public Engine::Component
{
public:
    /// In the order of the scene. It holds until the next call.
    const std::vector<Engine::SceneObject*>& VisibleObjects();

private:
    std::vector<Engine::SceneObject*> m_Visible;

    BOOST_DESCRIBE_CLASS(InteractableCuller, (Engine::Component), (), (), ())
};

}
