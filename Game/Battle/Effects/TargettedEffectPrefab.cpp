#include "Game/Battle/Effects/TargettedEffectPrefab.h"

#include <glm/geometric.hpp>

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

float TargettedEffectPrefab::Fly(Engine::SceneObject& target, const glm::vec3& startOffset, const glm::vec3& endOffset,
                                 float secondsByDistance, const Engine::Curve& ease)
{
    Engine::Place& place = Owner().GetPlace();
    const auto goal = [this, endOffset](const Engine::SceneObject& aim) {
        return Owner().Parent()->GetPlace().ToLocal(aim.GetPlace().Position()) + endOffset;
    };
    const glm::vec3 start = place.LocalPosition() + startOffset;
    const glm::vec3 end = goal(target);
    const float distance = glm::distance(glm::vec2(start), glm::vec2(end - endOffset));
    m_ReachTime = distance * secondsByDistance;
    m_LiveTime = m_ReachTime + Lenght;

    place.SetLocalRotation(Orlamet::RotationFromVectors(start, end));
    place.SetLocalPosition(start);
    auto flight = Engine::MoveLocalTo(place, end, m_ReachTime);
    if (ease.Keys().empty())
        flight.SetEase(Engine::Ease::Linear);
    else
        flight.SetEase(ease);
    flight.OnEnd({this, [this, goal, aim = Engine::Ref<Engine::SceneObject>(&target)] {
                      if (aim)
                          Owner().GetPlace().SetLocalPosition(goal(*aim));
                      OnReachTarget();
                  }});
    return distance;
}

void ProjectilePrefab::SetOrientation(int orientation)
{
    if (!OrientationBased)
        return;
    Engine::Place& place = Owner().GetPlace();
    const auto sign = static_cast<float>(orientation);
    place.SetLocalScale(place.LocalScale() * glm::vec3(sign, sign, 1.0f));
}

void ProjectilePrefab::LocalShoot(Engine::SceneObject& target, const glm::vec3& toShift, const glm::vec3& fromShift)
{
    const float distance = Fly(target, fromShift, toShift, Speed, {});
    for (const Engine::Ref<Engine::SceneObject>& part : OffsetParts)
        Engine::MoveBy(part->GetPlace(), {0.0f, distance * Offset, 0.0f}, distance * Speed)
            .SetEase(OffsetAnimationCurve);
}

void ProjectilePrefab::Finish()
{
    m_IsAlive = false;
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
    RotateTarget->Rotate(target.GetPlace().Position() - from.GetPlace().Position());
}

void RotationEffectPrefab::SetFlipped(bool flipped)
{
    if (flipped)
        RotateTarget->Rotated().SetTurn(RotateTarget->Rotated().Turn() - 180.0f);
}

}
