/*
 * Pulses and spins a target by the frame's game time. Update2 scales first, then turns, and checks
 * the angle last, so a turn past the limit is put back in the same frame.
 */
#include "Packages/Legacy/Transforms/ScaleComponentOld.h"

#include "Engine/Numbers/Interpolation.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"

namespace Orlamet
{

void ScaleComponentOld::FirstFrame()
{
    if (!Target)
        Target = &Owner().GetPlace();
}

void ScaleComponentOld::Update2()
{
    if (AnimateScale)
        Pulse();
    // A zero speed means no turning and must not reach the division. At 2 seconds a turn, a frame
    // of 0.1 seconds adds 18 degrees.
    if (AnimateRotation && RotationSpeed != 0.0f)
        Target->SetLocalTurn(Target->LocalTurn() + GetDeltaTime() * 360.0f / RotationSpeed);
    if (EnableInAngle)
        KeepInAngle();
}

void ScaleComponentOld::Pulse()
{
    m_Interator += GetDeltaTime() / ScaleSpeed;
    // Type 0 swings smoothly between both sizes, starting halfway. Other types take half a sine
    // wave, 0 to 1 and back, over and over; at a ScaleSpeed of 0.5 one such bounce lasts 1.57
    // seconds.
    const float share = MoveType == 0 ? (std::sin(m_Interator) + 1.0f) / 2.0f : std::sin(std::fmod(m_Interator, 3.14f));
    const float size = Engine::Lerp(ScaleSize.x, ScaleSize.y, share);
    const glm::vec3 present = Target->LocalScale();
    Target->SetLocalScale({ScaleX ? size : present.x, ScaleY ? size : present.y, 1.0f});
}

void ScaleComponentOld::KeepInAngle()
{
    // This is a quaternion part, not an angle: for a turn about z alone it is the sine of half the
    // angle, so a limit of 0.5 is met at 60 degrees.
    const float z = Target->LocalRotation().z;
    if (RotationSpeed >= 0.0f ? z > DotationInAngle.y : z < DotationInAngle.y)
        Target->SetLocalTurn(DotationInAngle.x == 0.0f ? 0.0f : 180.0f); // all that a quaternion of z alone can mean
}

}

ENGINE_TYPE(Orlamet::ScaleComponentOld);
