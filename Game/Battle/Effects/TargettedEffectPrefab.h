#pragma once

#include "Engine/Numbers/Curve.h"
#include "Game/Battle/Effects/UnitEffectPrefab.h"

namespace Vardun
{

/// An effect from one object to another.
class ITargetedEffect
{
public:
    virtual ~ITargetedEffect() = default;
    virtual void Trigger(Engine::SceneObject& from, Engine::SceneObject& target) = 0;
};

/// Flies from where it was put to its target, pointing there. Distances count in units of its parent, so that it takes
/// the same time in every window.
class TargettedEffectPrefab : public UnitEffectPrefab, public ITargetedEffect
{
public:
    Engine::BoundEvent<> OnReachTarget;

    /// Until it has arrived.
    float WaitTime() const override { return m_ReachTime + waitTime; }
    void Trigger(Engine::SceneObject& from, Engine::SceneObject& target) override;
    /// Its impact shows the picture, too.
    void SetSprite(const Engine::Sprite* icon) override;
    void Reset() override;

protected:
    /// Where the target is, as its parent sees it.
    glm::vec3 PlaceOf(const Engine::SceneObject& target) const;
    void ShowImpact(const glm::vec3& at) const;
    /// Gives the distance.
    float Fly(Engine::SceneObject& target, const glm::vec3& startOffset, const glm::vec3& endOffset,
              float secondsByDistance, const Engine::Curve& ease);

    float DurationXDistance = 0.001f; // seconds a unit
    Engine::Curve Curve;              // of the way over the time; none: always equally fast
    glm::vec3 StartPositionOffset{0.0f};
    glm::vec3 EndPositionOffset{0.0f};
    Engine::Ref<UnitEffectPrefab> Impact;  // is shown where it arrives
    Engine::Ref<Engine::SceneObject> Head; // is gone on arrival, while a trail may linger

private:
    void Arrive();

    float m_ReachTime = 0.0f;
    const Engine::Sprite* m_Sprite = nullptr;

    BOOST_DESCRIBE_CLASS(TargettedEffectPrefab, (UnitEffectPrefab), (OnReachTarget),
                         (DurationXDistance, Curve, StartPositionOffset, EndPositionOffset, Impact, Head), ())
};

/// Arrows, stones, bolts of magic.
class ProjectilePrefab final : public TargettedEffectPrefab
{
public:
    /// Mirrors one that was drawn for one side.
    void SetOrientation(int orientation);
    /// `WaitTime` tells when it hits. The shifts count in the world, or in units of its parent.
    void Shoot(Engine::SceneObject& target, const glm::vec3& toShift, const glm::vec3& fromShift);
    void LocalShoot(Engine::SceneObject& target, const glm::vec3& toShift, const glm::vec3& fromShift);

protected:
    void Finish() override;
    void WhenDisabled() override;

private:
    float Speed = 0.001f;                                      // seconds a unit
    std::vector<Engine::Ref<Engine::SceneObject>> OffsetParts; // rise and fall on the way
    float Offset = 0.0f;                                       // how high, as a share of the distance
    Engine::Curve OffsetAnimationCurve;                        // over the flight; ends at 0
    bool OrientationBased = false;

    BOOST_DESCRIBE_CLASS(ProjectilePrefab, (TargettedEffectPrefab), (), (),
                         (Speed, OffsetParts, Offset, OffsetAnimationCurve, OrientationBased))
};

class ProjectilePrefabPool final : public Orlamet::PrefabPool<ProjectilePrefab>
{
protected:
    void ResetInstance(ProjectilePrefab& instance) override { instance.Reset(); }

private:
    using Base = Orlamet::PrefabPool<ProjectilePrefab>;
    BOOST_DESCRIBE_CLASS(ProjectilePrefabPool, (Base), (), (), ())
};

/// Turns a picture that was drawn looking right.
class RotatedEffect final : public Engine::Component
{
public:
    Engine::Ref<Engine::SceneObject> RotateTarget; // none: its own object

    void Rotate(const glm::vec3& direction);
    Engine::Place& Rotated() const;

private:
    BOOST_DESCRIBE_CLASS(RotatedEffect, (Engine::Component), (RotateTarget), (), ())
};

/// Stays where it is and points from the one to the other: the trace of a blade.
class RotationEffectPrefab final : public UnitEffectPrefab, public ITargetedEffect
{
public:
    void Trigger(Engine::SceneObject& from, Engine::SceneObject& target) override;
    void SetFlipped(bool flipped) override;

private:
    Engine::Ref<RotatedEffect> RotateTarget;

    BOOST_DESCRIBE_CLASS(RotationEffectPrefab, (UnitEffectPrefab), (), (), (RotateTarget))
};

}
