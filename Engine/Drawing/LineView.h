#pragma once

#include "Engine/Drawing/Screening.h"
#include "Engine/Numbers/Gradient.h"

namespace Engine
{

class Sprite;

/// A line through points of the world, wherever its own object stands: a way on the map, for instance. Without points
/// it draws nothing.
class LineView : public WorldDrawable
{
public:
    const std::vector<glm::vec2>& Points() const { return m_Points; }
    void SetPoints(std::vector<glm::vec2> points);
    void SetWidth(float width);
    /// Colours from its first to its last point.
    void SetColours(Gradient colours);
    /// Laid along the line again and again, each time about so long: dots, links of a chain. 0 stretches it once over
    /// the whole.
    void SetPicture(const Sprite* sprite, float length = 0.0f);

protected:
    void Build(std::vector<Vertex>& corners, const Colour& tint, float scale) override;

private:
    std::vector<glm::vec2> m_Points;
    float m_Width = 8.0f;
    Gradient m_Colours;
    const Sprite* m_Sprite = nullptr; // none: a plain line
    float m_PictureLength = 0.0f;
    float m_Glow = 0.0f; // 1 adds its light to what lies behind

    BOOST_DESCRIBE_CLASS(LineView, (WorldDrawable), (), (),
                         (m_Points, m_Width, m_Colours, m_Sprite, m_PictureLength, m_Glow))
};

}
