/*
 * Moves effects to a target and tells when they arrive. Trigger and both ways to shoot lead to
 * Fly, which works out the time and starts the motion; its end calls Arrive, which hides the head,
 * shows the impact and raises OnReachTarget. Flights are reckoned in the parent's space, so an
 * effect needs its parent before it starts. The rotating effects at the end do not fly, but turn a
 * picture along a direction.
 */
#include "Game/Battle/Effects/TargettedEffectPrefab.h"

#include <glm/geometric.hpp>

#include <glm/trigonometric.hpp>

#include "Engine/Animation/Motions.h"
#include "Engine/Objects/Place.h"
#include "Engine/Types/Describe.h"
#include "Packages/Utilities/Numbers/MathHelper.h"

ENGINE_TYPE(Vardun::TargettedEffectPrefab);
ENGINE_TYPE(Vardun::ProjectilePrefab);
ENGINE_TYPE(Vardun::ProjectilePrefabPool);
ENGINE_TYPE(Vardun::RotatedEffect);
ENGINE_TYPE(Vardun::RotationEffectPrefab);

namespace Vardun
{

void TargettedEffectPrefab::Trigger(Engine::SceneObject& from, Engine::SceneObject& target)
{
    Fly(target, StartPositionOffset, EndPositionOffset, DurationXDistance, Curve);
}

void TargettedEffectPrefab::SetSprite(const Engine::Sprite* icon)
{
    UnitEffectPrefab::SetSprite(icon);
    // Kept for the impact, which does not exist before the arrival.
    m_Sprite = icon;
}

void TargettedEffectPrefab::Reset()
{
    UnitEffectPrefab::Reset();
    // An unfinished flight would move the copy in its next use and call Arrive for it.
    Engine::Tween::KillAll(Owner().GetPlace());
    m_Sprite = nullptr;
    if (Head)
        Head->SetActive(true);
}

glm::vec3 TargettedEffectPrefab::PlaceOf(const Engine::SceneObject& target) const
{
    return Owner().Parent()->GetPlace().ToLocal(target.GetPlace().Position());
}

void TargettedEffectPrefab::ShowImpact(const glm::vec3& at) const
{
    // Without a prefab or a pool the flight still ends as usual, only with no impact.
    if (!Impact || !UnitEffectsPool::Instance)
        return;
    // A sibling and not a child, so it stays when this effect is put away, and it shares the space
    // in which the position is given.
    UnitEffectPrefab& shown = UnitEffectsPool::Instance->GetEffect(*Impact, *Owner().Parent());
    shown.Owner().GetPlace().SetLocalPosition(at);
    if (m_Sprite)
        shown.SetSprite(m_Sprite);
}

void TargettedEffectPrefab::Arrive()
{
    // Ends the endless life that Fly gave: Lenght seconds remain for a trail. A life that is
    // already shorter stays as it is.
    m_LiveTime = std::min(m_LiveTime, Lenght);
    if (Head)
        Head->SetActive(false);
    ShowImpact(Owner().GetPlace().LocalPosition());
    OnReachTarget();
}

float TargettedEffectPrefab::Fly(Engine::SceneObject& target, const glm::vec3& startOffset, const glm::vec3& endOffset,
                                 float secondsByDistance, const Engine::Curve& ease)
{
    Engine::Place& place = Owner().GetPlace();
    const glm::vec3 start = place.LocalPosition() + startOffset;
    const glm::vec3 end = PlaceOf(target) + endOffset;
    // Depth and the end offset are left out, so the time depends on the way to the target itself.
    // From (0, 0) to (300, 400) it is 500 units, or 0.5 seconds at 0.001 a unit.
    const float distance = glm::distance(glm::vec2(start), glm::vec2(end - endOffset));
    m_ReachTime = distance * secondsByDistance;
    m_LiveTime = std::numeric_limits<float>::infinity(); // whatever a frame's length, it does not end on the way

    place.SetLocalRotation(Orlamet::RotationFromVectors(start, end));
    place.SetLocalPosition(start);
    auto flight = Engine::MoveLocalTo(place, end, m_ReachTime);
    if (ease.Keys().empty())
        flight.SetEase(Engine::Ease::Linear);
    else
        flight.SetEase(ease);
    // The target may have moved during the flight, so the effect is set to its present place
    // before Arrive shows the impact there. If the target is gone, the end of the planned way
    // counts.
    flight.OnEnd({this, [this, endOffset, aim = Engine::Ref<Engine::SceneObject>(&target)] {
                      if (aim)
                          Owner().GetPlace().SetLocalPosition(PlaceOf(*aim) + endOffset);
                      Arrive();
                  }});
    return distance;
}

void ProjectilePrefab::SetOrientation(int orientation)
{
    if (!OrientationBased)
        return;
    Engine::Place& place = Owner().GetPlace();
    const auto sign = static_cast<float>(orientation);
    // An orientation of -1 flips x and y, which amounts to a half turn. It multiplies the present
    // scale, so a second call with -1 undoes the first.
    place.SetLocalScale(place.LocalScale() * glm::vec3(sign, sign, 1.0f));
}

void ProjectilePrefab::Shoot(Engine::SceneObject& target, const glm::vec3& toShift, const glm::vec3& fromShift)
{
    const Engine::Place& parent = Owner().Parent()->GetPlace();
    // ToLocal converts points, not shifts, so the parent's own position has to be taken off again.
    // With a parent at x = 10 and scale 2, a shift of 4 becomes -3 - (-5) = 2.
    const glm::vec3 origin = parent.ToLocal(glm::vec3(0.0f));
    LocalShoot(target, parent.ToLocal(toShift) - origin, parent.ToLocal(fromShift) - origin);
}

void ProjectilePrefab::LocalShoot(Engine::SceneObject& target, const glm::vec3& toShift, const glm::vec3& fromShift)
{
    // Turned around to fly to the left, its own "up" is down.
    const bool isUpsideDown = !OrientationBased && PlaceOf(target).x < Owner().GetPlace().LocalPosition().x;
    const float height = isUpsideDown ? -Offset : Offset;
    // A parabola that rises to h over a way of 1 begins with a slope of 4h, so an Offset of 0.25
    // starts at 45 degrees.
    const float slope = glm::degrees(std::atan(4.0f * height)); // of a parabola, where it begins
    // No curve means an even flight, so that the rise and turn of the parts keep step with it.
    const float distance = Fly(target, fromShift, toShift, Speed, {});
    for (const Engine::Ref<Engine::SceneObject>& part : OffsetParts)
    {
        Engine::Place& place = part->GetPlace();
        // For a distance of 400 and an Offset of 0.25 the curve is scaled to a height of 100.
        Engine::MoveBy(place, {0.0f, distance * height, 0.0f}, distance * Speed).SetEase(OffsetAnimationCurve);
        // Turns evenly from climbing to falling and is level halfway, as on a parabola.
        Engine::TurnTo(place, -slope, distance * Speed).From(slope).SetEase(Engine::Ease::Linear);
    }
}

void ProjectilePrefab::Finish()
{
    m_IsAlive = false;
    // Without a pool nobody would use the projectile again.
    if (ProjectilePrefabPool::Instance)
        ProjectilePrefabPool::Instance->Release(*this);
    else
        Engine::Destroy(&Owner());
}

void ProjectilePrefab::WhenDisabled()
{
    if (ProjectilePrefabPool::Instance)
        ProjectilePrefabPool::Instance->ReleaseInactive(*this);
    else
        Engine::Destroy(&Owner());
}

Engine::Place& RotatedEffect::Rotated() const
{
    return (RotateTarget ? *RotateTarget : Owner()).GetPlace();
}

void RotatedEffect::Rotate(const glm::vec3& direction)
{
    Rotated().SetRotation(Orlamet::RotationFromVectors(glm::vec3(0.0f), direction));
}

void RotationEffectPrefab::Trigger(Engine::SceneObject& from, Engine::SceneObject& target)
{
    // World positions, because the two objects may have different parents.
    RotateTarget->Rotate(target.GetPlace().Position() - from.GetPlace().Position());
}

void RotationEffectPrefab::SetFlipped(bool flipped)
{
    // A half turn from where it points now. It has to come after Trigger, which sets the rotation
    // anew.
    if (flipped)
        RotateTarget->Rotated().SetTurn(RotateTarget->Rotated().Turn() - 180.0f);
}

}
