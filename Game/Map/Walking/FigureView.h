#pragma once

#include "Engine/Objects/Component.h"

namespace Orlamet
{
class SoundEffect;
}

namespace Vardun
{

class IWorldMapMovement;

/// Lets the figure hop, look where it goes, and be heard.
class FigureView final : public Engine::Component
{
    void Created() override;
    void AfterFrame() override;

    Engine::Ref<Engine::Place> m_Body;
    Engine::Ref<Engine::Place> m_Icon; // looks to the right
    Engine::Ref<Engine::Place> m_Shadow;
    Engine::Ref<Orlamet::SoundEffect> m_Step;
    float m_HopSeconds = 0.22f;
    float m_HopHeight = 0.15f;

    Engine::Ref<IWorldMapMovement> m_Movement;
    glm::vec3 m_Rest{0.0f};
    float m_Hop = 0.0f; // 0 on the ground, up to 1

    BOOST_DESCRIBE_CLASS(FigureView, (Engine::Component), (), (),
                         (m_Body, m_Icon, m_Shadow, m_Step, m_HopSeconds, m_HopHeight))
};

}
