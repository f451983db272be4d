#include "Packages/Components/Motion/CustomLineRenderer.h"

#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

#include "Engine/Art/Sprite.h"
#include "Engine/Drawing/SpriteView.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/UIPlace.h"

ENGINE_TYPE(Orlamet::CustomLineRenderer);

namespace Orlamet
{

float CustomLineRenderer::GetAlignOption(Align align)
{
    if (align == Align::CENTER)
        return 0.5f;
    return align == Align::LEFT ? 0.0f : 1.0f;
}

void CustomLineRenderer::SetPositions(const glm::vec3& start, const glm::vec3& end)
{
    StartPosition = start;
    EndPosition = end;
    Refresh();
}

void CustomLineRenderer::SetPositions(const glm::vec3& start, const glm::vec3& end, Engine::SceneObject& line)
{
    Line = &line;
    SetPositions(start, end);
}

void CustomLineRenderer::Refresh(const glm::vec3& extraRotation)
{
    constexpr float noWay = 1e-6f;
    const glm::vec2 way = EndPosition - StartPosition;
    const glm::vec3 pivot(glm::vec2(StartPosition) + way * GetAlignOption(SourceAlign), 0.0f);

    Stretch(Length());
    Put(glm::length(way) < noWay ? StartPosition : pivot);
    Line->GetPlace().SetTurn(glm::degrees(std::atan2(way.y, way.x)) + extraRotation.z);
    m_Rotation = Line->GetPlace().Rotation();
}

float CustomLineRenderer::Length() const
{
    float length = glm::distance(StartPosition, EndPosition);
    if (OverrideWidth)
        length /= NewReferenceWidth;
    if (MinWidth)
        length = std::max(length, WidthMin);
    if (MaxWidth)
        length = std::min(length, WidthMax);
    return length;
}

void CustomLineRenderer::Stretch(float length)
{
    m_Width = length;
    if (auto* rectangle = Line->Get<Engine::UIPlace>(); rectangle && m_ScaleMode == ScaleMode::RECTRANSFORM)
        return rectangle->ResizeAlong(0, length);

    if (const auto* view = Line->Get<Engine::SpriteView>(); view && view->Picture() && m_ScaleMode == ScaleMode::SPRITE)
    {
        const float natural = view->Picture()->Size().x;
        m_Width /= OverrideWidth ? NewReferenceWidth / natural : natural;
    }
    const glm::vec3 scale = Line->GetPlace().LocalScale();
    Line->GetPlace().SetLocalScale({m_Width, scale.y, scale.z});
}

void CustomLineRenderer::Put(const glm::vec3& point)
{
    Engine::Place& place = Line->GetPlace();
    m_LinePosition = Positioning == POSITIONING::WOLD_TO_LOCAL ? place.ToLocal(point) : point;
    if (Positioning == POSITIONING::WORLD)
        place.SetPosition(m_LinePosition);
    else
        place.SetLocalPosition(m_LinePosition);
}

}
