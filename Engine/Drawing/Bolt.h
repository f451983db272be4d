#pragma once

#include "Engine/Drawing/Screening.h"

namespace Engine
{

/// Lightning between two objects, wherever they move: a jagged line that jumps to a new shape many times a second. With
/// one of them missing it draws nothing.
class Bolt : public WorldDrawable
{
public:
    void Strike(const SceneObject& from, const SceneObject& to, const glm::vec2& fromOffset = glm::vec2(0.0f),
                const glm::vec2& toOffset = glm::vec2(0.0f));

    void AfterFrame() override;

protected:
    void Build(std::vector<Vertex>& corners, const Colour& tint, float scale) override;

private:
    Ref<SceneObject> m_From;
    Ref<SceneObject> m_To;
    glm::vec2 m_FromOffset{0.0f};
    glm::vec2 m_ToOffset{0.0f};
    float m_Width = 7.0f;       // of the core; its light is wider
    float m_Jaggedness = 0.14f; // how far it strays, as a share of its length
    int m_Forks = 3;
    float m_Pace = 18.0f; // shapes a second

    double m_Age = 0.0;

    BOOST_DESCRIBE_CLASS(Bolt, (WorldDrawable), (), (),
                         (m_From, m_To, m_FromOffset, m_ToOffset, m_Width, m_Jaggedness, m_Forks, m_Pace))
};

}
