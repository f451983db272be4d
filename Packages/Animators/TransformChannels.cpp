/*
 * Turns a progress value t into an angle, a scale or a point and writes it to a Place. Rotation
 * and scale are worked out afresh from t, so they keep nothing between calls. Position also
 * remembers where the target last turned, because its direction comes from the way covered since
 * then.
 */
#include "Packages/Animators/TransformChannels.h"

#include <glm/geometric.hpp>

#include "Engine/Types/Describe.h"
#include "Packages/Utilities/Numbers/MathHelper.h"

namespace Orlamet
{

void RotationSettings::Apply(Engine::Place& target, float t) const
{
    // With the default range and no shift, t = 0.25 gives 45 degrees; a spin in reverse gives -90.
    // AngleShift counts only for the range.
    const float angle =
        AngleSettings ? AngleShift + glm::mix(AngleRange.x, AngleRange.y, t) : t * (ReverseRotation ? -360.0f : 360.0f);
    if (UseLocalSpace)
        target.SetLocalTurn(angle);
    else
        target.SetTurn(angle);
}

void ScaleSettings::Apply(Engine::Place& target, float t) const
{
    const auto within = [t](const glm::vec2& range) { return glm::mix(range.x, range.y, t); };
    // Outside Together the present scale is the base, so an axis that the mode doesn't drive keeps
    // its value.
    glm::vec3 scale = ScaleMode == ScaleMode::Together ? glm::vec3(within(ScaleRange)) : target.LocalScale();
    if (XScaleMode())
        scale.x = scale.z = within(ScaleRangeX);
    // Y is written after X, so in Separately z follows ScaleRangeY: by default t = 0 gives 1,
    // 1.25, 1.25.
    if (YScaleMode())
        scale.y = scale.z = within(ScaleRangeY);
    target.SetLocalScale(scale);
}

glm::vec2 PositionSettings::PointAt(float t) const
{
    // For a start at 0, 0 and a Range of 4, 2 this corner is -2, 1.
    const glm::vec2 upperLeft = StartPosition + glm::vec2(-Range.x, Range.y) / 2.0f;
    switch (Shape)
    {
    case Shape::Circle:
        return StartPosition + GetCirclePosition(Range.x / 2.0f, Range.y / 2.0f, t);
    case Shape::Rectangle:
        return upperLeft + GetRectPosition(Range.x, Range.y, t);
    case Shape::RectangleUniform:
        return upperLeft + GetRectPositionUniform(Range.x, Range.y, t);
    case Shape::Range:
        return glm::mix(StartPosition - Range, StartPosition + Range / 2.0f, t);
    case Shape::Position:
        return glm::mix(From, To, t);
    case Shape::PositionByTransform:
        // When either end is unset, the switch is left and the point is 0, 0.
        if (StartTransform && EndTransform)
            return PointOnLine(StartTransform->LocalPosition(), EndTransform->LocalPosition(), t);
        break;
    case Shape::Path:
        return GetLinePosition(PathEditor.Path, t, PathEditor.ContinueToStart);
    }
    return glm::vec2(0.0f);
}

void PositionSettings::Apply(Engine::Place& target, float t)
{
    // Read before the move, so the first direction is measured from where the target stood.
    const glm::vec3 present = target.LocalPosition();
    if (!m_LastPositionHelper)
        m_LastPositionHelper = present;
    const glm::vec2 point = PointAt(t);
    // Off leaves the position alone, yet the target can still turn along a way on which something
    // else moves it. The other modes set z to 0.
    if (MoveMode != MoveModes::Off)
        target.SetLocalPosition(
            {MoveMode == MoveModes::Y ? present.x : point.x, MoveMode == MoveModes::X ? present.y : point.y, 0.0f});
    if (RotationByDirection)
        TurnAlongWay(target);
}

void PositionSettings::TurnAlongWay(Engine::Place& target)
{
    const glm::vec3 present = target.LocalPosition();
    // The remembered point stays until the distance is reached, so small steps add up: at 0.35,
    // straight steps of 0.1 turn the target on the fourth.
    if (glm::distance(glm::vec2(present), glm::vec2(*m_LastPositionHelper)) < RotationSetting.MinimalDistance)
        return;
    const glm::quat rotation = RotationFromVectors(*m_LastPositionHelper, present);
    target.SetRotation(rotation);
    if (RotationSetting.FlipScaleY)
    {
        glm::vec3 scale = target.LocalScale();
        // The absolute value removes the sign of the last flip, so flips don't undo each other. A
        // scale.y of -2 with rotation.z above 0 stays -2, and becomes 2 with InverseFlip.
        scale.y = std::abs(scale.y) * ((rotation.z > 0.0f) != RotationSetting.InverseFlip ? -1.0f : 1.0f);
        target.SetLocalScale(scale);
    }
    m_LastPositionHelper = present;
}

}

ENGINE_TYPE(Orlamet::ChannelSettings);
ENGINE_TYPE(Orlamet::RotationSettings);
ENGINE_TYPE(Orlamet::ScaleSettings);
ENGINE_TYPE(Orlamet::RotationByDirectioan);
ENGINE_TYPE(Orlamet::PathEditor);
ENGINE_TYPE(Orlamet::PositionSettings);
