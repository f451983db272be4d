/*
 * Turns a list of points into dots that appear one after another. SetWay and AfterFrame alter what
 * is to be seen and call Changed; Build makes the stamps from it. SetWay leaves m_Appeared alone,
 * so a way that shrinks under the walking figure stays in sight.
 */
#include "Game/Map/Walking/DottedWay.h"

#include "Engine/Land/Pieces.h"
#include "Engine/Time/Time.h"

namespace Vardun
{

ENGINE_TYPE(DottedWay);

namespace
{

constexpr float DotsASecond = 50.0f;
constexpr float UnderTheToken = 0.8f; // tiles

}

void DottedWay::SetWay(std::span<const glm::vec3> points, float reach)
{
    if (reach == m_Reach && std::ranges::equal(points, m_Points))
        return;
    m_Points.assign(points.begin(), points.end());
    m_Reach = reach;
    Changed();
}

void DottedWay::Clear()
{
    SetWay({}, 0.0f);
    m_Appeared = 0.0f;
}

void DottedWay::AfterFrame()
{
    if (m_Appeared >= static_cast<float>(m_Points.size()))
        return;
    m_Appeared += DotsASecond * Engine::Time::FrameReal();
    Changed();
}

void DottedWay::Build(std::vector<Engine::Vertex>& corners, const Engine::Colour& tint, float scale)
{
    float walked = 0.0f;
    // The last step is the goal's own.
    for (std::size_t i = 1; i + 1 < m_Points.size() && static_cast<float>(i) <= m_Appeared; i++)
    {
        // The distance is summed along the points. With points 1 apart and a reach of 2.5, the
        // first two dots are near ones and the third is a far one.
        walked += glm::distance(m_Points[i - 1], m_Points[i]);
        const Engine::Piece& dot = Engine::Pieces::Of(walked <= m_Reach ? *m_Dot : *m_FarDot);
        if (walked >= UnderTheToken)
            AddStamp(corners, {&dot, m_Points[i], m_DotSize, false, tint}, scale);
    }
}

}
