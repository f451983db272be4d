/*
 * Animates scale, position and rotation, each with a phase of its own that runs from 0 to 1.
 * Update2 calls the enabled parts; each passes its phase to Advance, which moves it on and shapes
 * it with GetOverrideT. The resulting share then blends between the two ends of that part's range.
 * Target must be set before any of this, which Created sees to.
 */
#include "Packages/Legacy/Transforms/TransformAnimator.h"

#include "Engine/Numbers/Interpolation.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"

namespace Orlamet
{

void TransformAnimator::Created()
{
    if (!Target)
        Target = &Owner().GetPlace();
}

void TransformAnimator::ResetToDefault()
{
    Target->SetLocalPosition(glm::vec3(0.0f));
    Target->SetLocalScale(glm::vec3(1.0f));
    Target->SetLocalTurn(0.0f);
    // Move measures from this point, so it has to return to zero with the position. The phases run
    // on.
    StartingPosition = glm::vec2(0.0f);
}

float TransformAnimator::GetOverrideT(float t) const
{
    // The custom curve wins over AnimationType and may leave the range 0 to 1 here; Advance clamps
    // it.
    if (CustomAnimation)
        return CustomCurve.At(t);
    switch (AnimationType)
    {
    case ANIMATION_TYPE::SIN:
        // Starts at 0.5, peaks at a quarter of the round and reaches 0 at three quarters.
        return (std::sin(6.283f * t) + 1.0f) / 2.0f;
    case ANIMATION_TYPE::HALF_SIN:
        // Rises from 0 to 1 at half the round and falls back.
        return Engine::Clamp01(std::sin(3.1415f * t));
    case ANIMATION_TYPE::QUATER_SIN:
        // Falls from 1 to about 0 in a round, then jumps back to 1 as the phase wraps.
        return Engine::Clamp01(std::cos(1.57079f * t));
    case ANIMATION_TYPE::DIGITAL:
        return t > 0.5f ? 1.0f : 0.0f;
    }
    return t;
}

float TransformAnimator::Advance(float& phase, float speed) const
{
    // The remainder is kept at the wrap: phase 0.9, a frame of 0.1 seconds and speed 0.5 give 1.1,
    // thus 0.1. A speed of zero would leave the phase NaN for good.
    phase = std::fmod(phase + GetDeltaTime() / speed, 1.0f);
    return Engine::Clamp01(GetOverrideT(phase));
}

void TransformAnimator::Update2()
{
    if (AnimateScale)
        Pulse();
    if (AnimateMove)
        Move();
    if (AnimateRotation && RotationSpeed != 0.0f)
        Turn();
}

void TransformAnimator::Pulse()
{
    const float size = Engine::Lerp(ScaleSize.x, ScaleSize.y, Advance(m_ScalePhase, ScaleSpeed));
    const glm::vec3 present = Target->LocalScale();
    // An axis that is switched off keeps its present scale; z becomes 1.
    Target->SetLocalScale({ScaleX ? size : present.x, ScaleY ? size : present.y, 1.0f});
}

void TransformAnimator::Move()
{
    const float share = Advance(m_MovePhase, MoveSpeed);
    // The custom ends set all three axes, whatever MoveX and MoveY say.
    if (SetCustomPositions)
        return Target->SetLocalPosition(glm::mix(StartPosition, EndPosition, share));

    // On the way back the share is mirrored: with a MoveSize of 100, a share of 0.3 lies 30 from
    // the start going out and 70 coming back.
    const glm::vec2 point = StartingPosition + (m_PositiveMove ? share : 1.0f - share) * MoveSize;
    const glm::vec3 present = Target->LocalPosition();
    Target->SetLocalPosition({MoveX ? point.x : present.x, MoveY ? point.y : present.y, 0.0f});
    const glm::vec2 gone = glm::vec2(Target->LocalPosition()) - StartingPosition;
    if (gone.x <= 0.0f || gone.y <= 0.0f)
        m_PositiveMove = true;
    else if (gone.x >= MoveSize.x || gone.y >= MoveSize.x)
        m_PositiveMove = false;
}

void TransformAnimator::Turn()
{
    // Between -90 and 90 with a shift of 10, a share of 0.75 gives 55 degrees.
    if (LimitRotation)
        Target->SetTurn(AngleZShift +
                        Engine::Lerp(AngleZLimitation.x, AngleZLimitation.y, Advance(m_TurnPhase, RotationSpeed)));
    else
        Target->SetLocalRotation(glm::normalize(
            Target->LocalRotation() * glm::quat(RoationAxis * glm::radians(GetDeltaTime() * 360.0f / RotationSpeed))));
}

}

ENGINE_TYPE(Orlamet::TransformAnimator);
