/*
 * Holds the tuning of the camera shakes and the camera they act on. Turning and moving have their
 * own strength and duration, but share the reduction, the randomness and the number of swings.
 */
#pragma once

#include <glm/vec3.hpp>

#include "Engine/Objects/Component.h"
#include "Game/Battle/Effects/ICameraEffectService.h"

namespace Engine
{
class Camera;
class Place;
struct ShakeStyle;
}

namespace Vardun
{

class CameraEffectService : public Engine::Component, public ICameraEffectService
{
public:
    /// The main one unless another is set.
    void SetCamera(Engine::Camera* camera) { m_MainCamera = camera; }

    void Shake(float power) override;
    void ShakePosition(float power) override;

private:
    Engine::Place& Shaken() const;
    Engine::ShakeStyle Style() const;

    // While this is empty, the engine's main camera is shaken.
    Engine::Ref<Engine::Camera> m_MainCamera;
    float m_ShakeRotDuration = 0.3f;
    glm::vec3 m_ShakeRotAmmount{0.0f, 0.0f, 5.0f}; // degrees
    float m_ShakePosDuration = 0.3f;
    glm::vec3 m_ShakePosAmmount{0.0f, 0.0f, -10.0f};
    // A factor on both durations: lowering it shortens every shake and leaves its strength as it
    // is.
    float m_ShakeDurationReduction = 0.6f;
    float m_ShakeRandomness = 60.0f;
    int m_ShakeVibrato = 30; // swings a second

    BOOST_DESCRIBE_CLASS(CameraEffectService, (Engine::Component), (), (),
                         (m_MainCamera, m_ShakeRotDuration, m_ShakeRotAmmount, m_ShakePosDuration, m_ShakePosAmmount,
                          m_ShakeDurationReduction, m_ShakeRandomness, m_ShakeVibrato))
};

}
