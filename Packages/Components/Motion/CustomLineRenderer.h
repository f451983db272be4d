#pragma once

#include <boost/describe/enum.hpp>

#include "Engine/Objects/Place.h"
#include "Engine/Objects/SceneObject.h"

namespace Orlamet
{

/// Stretches and turns an object so that it reaches from one point to another.
class CustomLineRenderer : public Engine::Component
{
public:
    /// What takes the length: the rectangle's width, the scale, or the scale by the picture's width.
    enum class ScaleMode
    {
        RECTRANSFORM,
        TRANSFORM,
        SPRITE
    };
    BOOST_DESCRIBE_NESTED_ENUM(ScaleMode, RECTRANSFORM, TRANSFORM, SPRITE)

    /// Where the line has its pivot.
    enum class Align
    {
        CENTER,
        LEFT,
        RIGHT
    };
    BOOST_DESCRIBE_NESTED_ENUM(Align, CENTER, LEFT, RIGHT)

    /// What the two points are relative to.
    enum class POSITIONING
    {
        LOCAL,
        WORLD,
        WOLD_TO_LOCAL
    };
    BOOST_DESCRIBE_NESTED_ENUM(POSITIONING, LOCAL, WORLD, WOLD_TO_LOCAL)

    ScaleMode m_ScaleMode = ScaleMode::RECTRANSFORM;
    bool OverrideWidth = false; // lengths are counted in `NewReferenceWidth`
    float NewReferenceWidth = 1.0f;
    bool MinWidth = false;
    float WidthMin = 0.0f;
    bool MaxWidth = false;
    float WidthMax = 100.0f;
    Align SourceAlign = Align::CENTER;
    glm::vec3 StartPosition{0.0f};
    glm::vec3 EndPosition{0.0f};
    Engine::Ref<Engine::SceneObject> Line;
    POSITIONING Positioning = POSITIONING::LOCAL;

    /// The share of the way at which the pivot lies.
    static float GetAlignOption(Align align);

    void SetPositions(const glm::vec3& start, const glm::vec3& end);
    void SetPositions(const glm::vec3& start, const glm::vec3& end, Engine::SceneObject& line);
    /// Of the extra degrees only z counts.
    void Refresh(const glm::vec3& extraRotation = glm::vec3(0.0f));

    // What the line was last given.
    float Width() const { return m_Width; }
    const glm::vec3& LinePosition() const { return m_LinePosition; }
    const glm::quat& Rotation() const { return m_Rotation; }

private:
    float Length() const;
    void Stretch(float length);
    void Put(const glm::vec3& point);

    float m_Width = 0.0f;
    glm::vec3 m_LinePosition{0.0f};
    glm::quat m_Rotation{1.0f, 0.0f, 0.0f, 0.0f};

    BOOST_DESCRIBE_CLASS(CustomLineRenderer, (Engine::Component),
                         (m_ScaleMode, OverrideWidth, NewReferenceWidth, MinWidth, WidthMin, MaxWidth, WidthMax,
                          SourceAlign, StartPosition, EndPosition, Line, Positioning),
                         (), ())
};

}
