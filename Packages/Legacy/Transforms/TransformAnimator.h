/*
 * Declares an animator whose settings are public, described fields and whose progress is private.
 * Scale, move and rotation are switched on separately but share one curve, chosen by AnimationType
 * or replaced by CustomCurve. Each has its own speed and phase, so they can run at different
 * rates.
 */
#pragma once

#include "Engine/Numbers/Curve.h"
#include "Engine/Objects/Place.h"
#include "Packages/Legacy/UpdateInEditor.h"

namespace Orlamet
{

/// Pulses, moves and turns a thing by one curve. Speeds are seconds a round. New templates take
/// TransformAnimatorUltimate.
class TransformAnimator : public UpdateInEditor
{
public:
    enum class ANIMATION_TYPE
    {
        SIN,
        HALF_SIN,
        QUATER_SIN,
        DIGITAL
    };
    // The enumerators are listed a second time for the description; a new one has to be added here
    // too, or it stays unknown to it.
    BOOST_DESCRIBE_NESTED_ENUM(ANIMATION_TYPE, SIN, HALF_SIN, QUATER_SIN, DIGITAL)

    Engine::Ref<Engine::Place> Target; // none: its own
    ANIMATION_TYPE AnimationType = ANIMATION_TYPE::SIN;
    bool CustomAnimation = false;
    Engine::Curve CustomCurve;

    bool AnimateRotation = false;
    bool LimitRotation = false; // swings between two angles, else it spins
    // In degrees, reached at shares 0 and 1; used only with LimitRotation.
    glm::vec2 AngleZLimitation{-90.0f, 90.0f};
    float AngleZShift = 0.0f;
    // Multiplies the angle part by part, so a longer vector also spins faster. Used only without
    // LimitRotation.
    glm::vec3 RoationAxis{0.0f, 0.0f, 1.0f};
    // Zero stops the rotation even when AnimateRotation is set.
    float RotationSpeed = 0.0f;

    bool AnimateScale = false;
    bool ScaleX = true;
    bool ScaleY = true;
    float ScaleSpeed = 0.5f;
    // The sizes at shares 0 and 1, not a width and a height; both axes get the same size.
    glm::vec2 ScaleSize{1.0f, 1.25f};

    bool AnimateMove = false;
    bool MoveX = true;
    bool MoveY = true;
    float MoveSpeed = 0.5f;
    // The distance covered on each axis, counted from StartingPosition.
    glm::vec2 MoveSize{0.0f};
    glm::vec2 StartingPosition{0.0f};
    bool SetCustomPositions = false; // between the two below instead
    glm::vec3 StartPosition{0.0f};
    glm::vec3 EndPosition{100.0f, 100.0f, 0.0f};

    // Needs Target, so it can be called only once that is set, by hand or in Created.
    void SaveDefaultPosition() { StartingPosition = Target->LocalPosition(); }
    void SetStartingposition(const glm::vec2& position) { StartingPosition = position; }
    void ResetToDefault();
    float GetOverrideT(float t) const;

    void Created() override;
    void Update2() override;

private:
    /// Gives the curve's value there, 0 to 1.
    float Advance(float& phase, float speed) const;
    void Pulse();
    void Move();
    void Turn();

    // Separate phases, because each is advanced by its own speed.
    float m_ScalePhase = 0.0f;
    float m_MovePhase = 0.0f;
    float m_TurnPhase = 0.0f;
    bool m_PositiveMove = true; // away from the start

    // Only members listed here are described; the phases and the direction are left out.
    BOOST_DESCRIBE_CLASS(TransformAnimator, (UpdateInEditor),
                         (Target, AnimationType, CustomAnimation, CustomCurve, AnimateRotation, LimitRotation,
                          AngleZLimitation, AngleZShift, RoationAxis, RotationSpeed, AnimateScale, ScaleX, ScaleY,
                          ScaleSpeed, ScaleSize, AnimateMove, MoveX, MoveY, MoveSpeed, MoveSize, StartingPosition,
                          SetCustomPositions, StartPosition, EndPosition),
                         (), ())
};

}
