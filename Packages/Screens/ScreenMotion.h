#pragma once

#include <string>

#include <boost/describe/class.hpp>
#include <glm/vec2.hpp>

#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"

namespace Engine
{
class FadeGroup;
class UIPlace;
}

namespace Orlamet
{

/// How a screen comes and goes: everything beside the frame fades, the frame grows or slides into its place. It stands
/// beside the screen; one without it is there and gone at once.
class ScreenMotion final : public Engine::Component
{
public:
    Engine::Task<> Enter();
    Engine::Task<> Leave();

private:
    /// The whole screen, as its object's group.
    Engine::FadeGroup& Group() const;

    Engine::Ref<Engine::UIPlace> m_Frame; // none: the screen only fades
    float m_Scale = 1.0f;                 // of the frame, to begin with
    glm::vec2 m_Shift{0.0f};              // from its place, to begin with
    float m_FadeTime = 0.2f;
    float m_EnterTime = 0.28f;
    float m_LeaveTime = 0.16f;
    std::string m_EnterSound;
    std::string m_LeaveSound;

    BOOST_DESCRIBE_CLASS(ScreenMotion, (Engine::Component), (), (),
                         (m_Frame, m_Scale, m_Shift, m_FadeTime, m_EnterTime, m_LeaveTime, m_EnterSound, m_LeaveSound))
};

}
