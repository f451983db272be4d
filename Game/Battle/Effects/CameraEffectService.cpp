/*
 * Turns a single power into a shake of the camera's place, by angle or by position. Power scales
 * strength and duration together, so a weak blow is also a short one.
 */
#include "Game/Battle/Effects/CameraEffectService.h"

#include "Engine/Animation/Shake.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Objects/Place.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"

namespace Vardun
{

Engine::Place& CameraEffectService::Shaken() const
{
    // Looked up for each shake, so a camera set later is used from the next one on.
    const Engine::Ref<Engine::Camera> camera = m_MainCamera ? m_MainCamera : Engine::Camera::Main();
    return camera->Owner().GetPlace();
}

Engine::ShakeStyle CameraEffectService::Style() const
{
    return {.Swings = static_cast<float>(m_ShakeVibrato), .Randomness = m_ShakeRandomness};
}

void CameraEffectService::Shake(float power)
{
    // With the defaults, power 1 means 5 degrees about z for 0.3 * 0.6 = 0.18 seconds, and power 2
    // means 10 degrees for 0.36.
    Engine::ShakeTurn(Shaken(), m_ShakeRotAmmount * power, m_ShakeRotDuration * power * m_ShakeDurationReduction,
                      Style());
}

void CameraEffectService::ShakePosition(float power)
{
    Engine::Shake(Shaken(), m_ShakePosAmmount * power, m_ShakePosDuration * power * m_ShakeDurationReduction, Style());
}

}

ENGINE_TYPE(Vardun::CameraEffectService);
