#pragma once

#include "Engine/Objects/Place.h"
#include "Packages/Utilities/Updates/UpdateInEditorCore.h"

namespace Orlamet
{

/// Circles around a target, clockwise from above it.
class CirclingComponent : public UpdateInEditorCore
{
public:
    float Radius = 0.0f;
    Engine::Ref<Engine::Place> TargetToCircleAround;
    bool ScaleRadius = false; // it is given in layout units
    bool Baskwards = false;
    float RotationSpeed = 0.0f; // radians a second

    /// Jumps onto the circle around it.
    void SetTargert(Engine::Place& target);
    void SetAngleOffset(float radians) { m_Angle = radians; }
    float GetRadius() const;
    void Move(const glm::vec3& localPosition);

    void OnUpdate() override;

private:
    void StandAround(const Engine::Place& target, float radius);

    float m_Angle = 0.0f;

    BOOST_DESCRIBE_CLASS(CirclingComponent, (UpdateInEditorCore),
                         (Radius, TargetToCircleAround, ScaleRadius, Baskwards, RotationSpeed), (), (m_Angle))
};

}
