#pragma once

#include <span>

#include "Engine/Drawing/Screening.h"

namespace Vardun
{

/// The way ahead of the figure, a dot a step.
class DottedWay final : public Engine::WorldDrawable
{
public:
    /// From where the figure stands. Beyond `reach` tiles the dots are those for which the points do not last.
    void SetWay(std::span<const glm::vec3> points, float reach);
    /// The next way appears dot by dot.
    void Clear();
    bool IsEmpty() const { return m_Points.empty(); }

private:
    void AfterFrame() override;
    void Build(std::vector<Engine::Vertex>& corners, const Engine::Colour& tint, float scale) override;

    const Engine::Sprite* m_Dot = nullptr;
    const Engine::Sprite* m_FarDot = nullptr;
    float m_DotSize = 0.85f;

    std::vector<glm::vec3> m_Points;
    float m_Reach = 0.0f;
    float m_Appeared = 0.0f; // dots

    BOOST_DESCRIBE_CLASS(DottedWay, (Engine::WorldDrawable), (), (), (m_Dot, m_FarDot, m_DotSize))
};

}
