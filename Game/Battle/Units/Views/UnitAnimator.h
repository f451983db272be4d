#pragma once

#include "Engine/Objects/Component.h"
#include "Game/Battle/Units/IUnitView.h"

namespace Engine
{
class Clip;
class StateAnimator;
class TweenChain;
}

namespace Vardun
{

class AttackAnimationTimings;

/// Tells the animator of a unit's figure what the unit does, by the bools "Attack", "Defend", "Move", "Flip",
/// "Orientation", "Ready" and "Shoot" and the floats "Speed" and "RandomOffset". How that looks is up to the
/// controller; how long a blow takes, too: the first event of the clip called like "attack" is the hit.
class UnitAnimator final : public Engine::Component, public IUnitAnimator
{
public:
    void Initialize() override;
    void SetOrienationFlip(bool flip) override;
    void SetRandomSeed() override;
    /// The unit steps into its blow and back. Both units turn around first, and afterwards back again, if they must.
    AttackAnimationTime AnimateAttack(IUnit& target, const glm::vec3& direction, bool flip) override;
    float GetFlippingLenght() const override;
    float GetShootTime() const override;
    void SetShooting(bool shooting, float speed) override;
    void SetDefending(bool defending, float speed) override;
    void SetFlipped(bool flipped, float speed) override;
    void Reset() override;
    /// `speed` is the seconds in which the clip called like "move" plays once.
    void SetMoving(bool moving, float speed) override;
    void SetCheering(bool cheering) override;
    void SetReady(bool ready) override;

    void SetAttacking(bool attacking);
    bool IsFlipped() const;
    float GetHitTime() const;
    float GetAttackLenght() const;

private:
    /// The first of the controller's clips with the word in its name.
    const Engine::Clip* FindClip(std::string_view word) const;
    /// Adds a turn of both to a chain; gives the seconds it takes.
    float FlipUnits(bool flip, IUnit& other, Engine::TweenChain& chain);
    /// Ends a blow that still goes on where it began.
    void StopStrike();

    Engine::Ref<Engine::StateAnimator> Animator;
    float AttackDirectionShift = 50.0f; // how far it steps; 0: not at all
    const AttackAnimationTimings* m_AnimationTimings = nullptr;
    // None: found in the controller.
    const Engine::Clip* DefaultAttackAnimationClip = nullptr;
    const Engine::Clip* DefaultMoveAnimationClip = nullptr;
    const Engine::Clip* DefaultFlipAnimationClip = nullptr;

    const Engine::Clip* m_ShootAnimationClip = nullptr;
    Engine::Tween m_Strike;
    glm::vec3 m_StrikeStart{0.0f};

    BOOST_DESCRIBE_CLASS(UnitAnimator, (Engine::Component), (), (),
                         (Animator, AttackDirectionShift, m_AnimationTimings, DefaultAttackAnimationClip,
                          DefaultMoveAnimationClip, DefaultFlipAnimationClip))
};

}
