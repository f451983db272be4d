/*
 * Moves a camera each frame a share of the way to its goal and keeps the camera's z.
 */
#include "Engine/Drawing/CameraGuide.h"

#include "Engine/Drawing/Camera.h"
#include "Engine/Objects/Place.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"

namespace Engine
{

void CameraGuide::AfterFrame()
{
    // The share fits the frame's length: with a half life of 0.5 seconds, 0.25 seconds cover about
    // 0.29 of the way, and two such frames make half.
    Approach(HalfLife > 0.0f ? 1.0f - std::exp2(-Time::FrameReal() / HalfLife) : 1.0f);
}

void CameraGuide::Approach(float share)
{
    Place& camera = m_Camera->Owner().GetPlace();
    const glm::vec2 from = camera.Position();
    const glm::vec2 to = (Follow ? *Follow : Owner().GetPlace()).Position();
    if (from == to)
        return;
    // It comes to rest: less than a quarter of a pixel is no way.
    const bool isThere = share >= 1.0f || glm::distance(from, to) * m_Camera->PixelsPerUnit() < 0.25f;
    camera.SetPosition({isThere ? to : glm::mix(from, to, share), camera.Position().z});
}

}

ENGINE_TYPE(Engine::CameraGuide);
