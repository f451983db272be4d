#pragma once

#include <glm/vec3.hpp>

#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Packages/Pools/FreeCopies.h"

namespace Engine
{
struct Colour;
class Label;
}

namespace Vardun
{

/// Numbers and words that pop up over the battlefield, rise and fade.
class FloatingTexts final : public Engine::Component
{
public:
    /// Above a point of the world.
    void Show(const std::string& text, const glm::vec3& at, const Engine::Colour& colour);

private:
    Engine::Task<> Play(Engine::Ref<Engine::Label> label);

    Engine::Ref<Engine::Label> Template;
    float Start = 110.0f; // above the place
    float Rise = 70.0f;
    float Duration = 0.75f;
    float ShowDuration = 0.2f;

    Orlamet::FreeCopies<Engine::Label> m_Free;

    BOOST_DESCRIBE_CLASS(FloatingTexts, (Engine::Component), (), (), (Template, Start, Rise, Duration, ShowDuration))
};

}
