#pragma once

#include "Engine/Objects/Place.h"
#include "Packages/Legacy/UpdateInEditor.h"

namespace Orlamet
{

/// Lets a thing pulse and spin. New templates take TransformAnimatorUltimate.
class ScaleComponentOld : public UpdateInEditor
{
public:
    int MoveType = 1; // 0 swings, 1 bounces
    bool AnimateRotation = false;
    float RotationSpeed = 0.0f; // seconds a turn; the sign gives the direction
    bool AnimateScale = false;
    bool ScaleX = true;
    bool ScaleY = true;
    float ScaleSpeed = 0.5f;
    glm::vec2 ScaleSize{1.0f, 1.25f};
    bool EnableInAngle = false;
    glm::vec2 DotationInAngle{0.0f};   // the z of the rotation's quaternion goes back to x when it has passed y
    Engine::Ref<Engine::Place> Target; // none: its own

    void FirstFrame() override;
    void Update2() override;

private:
    void Pulse();
    void KeepInAngle();

    float m_Interator = 0.0f;

    BOOST_DESCRIBE_CLASS(ScaleComponentOld, (UpdateInEditor),
                         (MoveType, AnimateRotation, RotationSpeed, AnimateScale, ScaleX, ScaleY, ScaleSpeed, ScaleSize,
                          EnableInAngle, DotationInAngle, Target),
                         (), ())
};

}
