/*
 * Translates what a unit does into animator parameters and times its blows. Initialize looks up
 * the clips that were not assigned, and the time queries read them, most with a default from
 * m_AnimationTimings. AnimateAttack chains the turn of both units, the step in, the step back and
 * the turn back. It keeps the chain in m_Strike and its starting point in m_StrikeStart, so that
 * StopStrike can break it off and put the unit back.
 */
#include "Game/Battle/Units/Views/UnitAnimator.h"

#include "Engine/Animation/Clip.h"
#include "Engine/Animation/Motions.h"
#include "Engine/Animation/StateAnimator.h"
#include "Engine/Animation/TweenChain.h"
#include "Engine/Objects/Place.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Random/Random.h"
#include "Engine/Text/Unicode.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/Views/AttackAnimationTimings.h"

ENGINE_TYPE(Vardun::AttackAnimationTimings);
ENGINE_TYPE(Vardun::UnitAnimator);

namespace Vardun
{

namespace AnimationStates
{
static const Engine::ParameterName Attack("Attack");
static const Engine::ParameterName Cheer("Cheer");
static const Engine::ParameterName Defend("Defend");
static const Engine::ParameterName Move("Move");
static const Engine::ParameterName Enter("Enter");
static const Engine::ParameterName EnterSpeed("EnterSpeed");
static const Engine::ParameterName Flip("Flip");
static const Engine::ParameterName Orientation("Orientation");
static const Engine::ParameterName RandomOffset("RandomOffset");
static const Engine::ParameterName Ready("Ready");
static const Engine::ParameterName Shoot("Shoot");
static const Engine::ParameterName Speed("Speed");
}

const Engine::Clip* UnitAnimator::FindClip(std::string_view word) const
{
    const std::vector<const Engine::Clip*> clips = Animator->Clips();
    const auto found = std::ranges::find_if(clips, [word](const Engine::Clip* clip) {
        // Only the clip's name is lowered, so the word must be in lower case already. "attack"
        // finds "Heavy_Attack"; of several matches the first wins.
        return Engine::ToLower(clip->Name()).find(word) != std::string::npos;
    });
    return found == clips.end() ? nullptr : *found;
}

void UnitAnimator::Initialize()
{
    // An assigned clip takes precedence over the search, and one that is not found stays null,
    // which the time queries below allow for.
    if (!DefaultAttackAnimationClip)
        DefaultAttackAnimationClip = FindClip("attack");
    if (!DefaultMoveAnimationClip)
        DefaultMoveAnimationClip = FindClip("move");
    if (!DefaultFlipAnimationClip)
        DefaultFlipAnimationClip = FindClip("flip");
    if (!m_ShootAnimationClip)
        m_ShootAnimationClip = FindClip("shoot");
}

void UnitAnimator::SetRandomSeed()
{
    // Only looks: a battle's own chances are not touched.
    static Engine::RandomSource random(0);
    // The source is static, so all units draw from one sequence; a source for each, with the same
    // seed, would start them alike.
    const float share = random.Value();
    Animator->SetFloat(AnimationStates::RandomOffset.Id(), share);
    // The same share sets offset and speed: 0.5 gives 0.9 + 0.25 = 1.15. Both are written before
    // the trigger, so that they are in place when the entry begins.
    Animator->SetFloat(AnimationStates::EnterSpeed.Id(), 0.9f + 0.5f * share);
    Animator->SetTrigger(AnimationStates::Enter.Id());
}

void UnitAnimator::SetOrienationFlip(bool flip)
{
    Animator->SetBool(AnimationStates::Orientation.Id(), flip);
}

void UnitAnimator::SetCheering(bool cheering)
{
    Animator->SetBool(AnimationStates::Cheer.Id(), cheering);
}

void UnitAnimator::SetReady(bool ready)
{
    Animator->SetBool(AnimationStates::Ready.Id(), ready);
}

void UnitAnimator::SetShooting(bool shooting, float speed)
{
    Animator->SetBool(AnimationStates::Shoot.Id(), shooting);
}

void UnitAnimator::SetDefending(bool defending, float speed)
{
    Animator->SetBool(AnimationStates::Defend.Id(), defending);
}

void UnitAnimator::SetFlipped(bool flipped, float speed)
{
    Animator->SetBool(AnimationStates::Flip.Id(), flipped);
}

void UnitAnimator::SetAttacking(bool attacking)
{
    Animator->SetBool(AnimationStates::Attack.Id(), attacking);
}

void UnitAnimator::SetMoving(bool moving, float speed)
{
    // `speed` works as a duration: a clip of 1.2 seconds with a speed of 0.6 gives a factor of 2.
    // Without a clip, with 0 or less, or on stopping, the factor is 1.
    const bool isTimed = moving && DefaultMoveAnimationClip && speed > 0.0f;
    Animator->SetFloat(AnimationStates::Speed.Id(), isTimed ? DefaultMoveAnimationClip->FullLength() / speed : 1.0f);
    Animator->SetBool(AnimationStates::Move.Id(), moving);
}

void UnitAnimator::Reset()
{
    // Comes first, because a chain still running could set the attack flag again after it was
    // cleared. Ready and Orientation are left as they are.
    StopStrike();
    SetCheering(false);
    SetAttacking(false);
    SetDefending(false, 1.0f);
    SetShooting(false, 1.0f);
    SetMoving(false, 1.0f);
    SetFlipped(false, 1.0f);
}

bool UnitAnimator::IsFlipped() const
{
    return Animator->GetBool(AnimationStates::Flip.Id());
}

float UnitAnimator::GetHitTime() const
{
    if (!DefaultAttackAnimationClip)
        return m_AnimationTimings->DefaultHitTime;
    // The clip's first event marks the moment of the hit. A clip without events hits at once; the
    // default time is for units without a clip.
    return DefaultAttackAnimationClip->Events.empty() ? 0.0f : DefaultAttackAnimationClip->Events.front().Time;
}

float UnitAnimator::GetAttackLenght() const
{
    return DefaultAttackAnimationClip ? DefaultAttackAnimationClip->FullLength()
                                      : m_AnimationTimings->DefaultAttackLength;
}

float UnitAnimator::GetFlippingLenght() const
{
    return DefaultFlipAnimationClip ? DefaultFlipAnimationClip->FullLength() : m_AnimationTimings->DefaultFlipTime;
}

float UnitAnimator::GetShootTime() const
{
    // Unlike the hit time this has no default: no clip or no event means 0.
    return m_ShootAnimationClip && !m_ShootAnimationClip->Events.empty() ? m_ShootAnimationClip->Events.front().Time
                                                                         : 0.0f;
}

float UnitAnimator::FlipUnits(bool flip, IUnit& other, Engine::TweenChain& chain)
{
    // The turn happens when the chain gets there, not now, so `other` has to live until then. The
    // length is known at once and returned.
    chain.Call({this, [this, flip, &other] {
                    SetFlipped(flip, 1.0f);
                    other.View().Animator().SetFlipped(flip, 1.0f);
                }});
    const float mine = GetFlippingLenght();
    const float theirs = other.View().Animator().GetFlippingLenght();
    // With the default delay of 0.2, flips of 0.3 each take 0.5 seconds, while 0.5 against 0.3
    // takes just 0.5. Equal times count as the other one's.
    const float seconds = mine > theirs ? mine : theirs + m_AnimationTimings->OpponentFlipDelay;
    chain.Gap(seconds);
    return seconds;
}

void UnitAnimator::StopStrike()
{
    // A chain that is over leaves the place alone: m_StrikeStart may be out of date by then, and
    // the unit would jump back to an old spot.
    if (m_Strike.IsOver())
        return;
    m_Strike.Kill();
    Owner().GetPlace().SetLocalPosition(m_StrikeStart);
}

AttackAnimationTime UnitAnimator::AnimateAttack(IUnit& target, const glm::vec3& direction, bool flip)
{
    StopStrike(); // the second blow of two begins where the first one did
    Engine::Place& place = Owner().GetPlace();
    m_StrikeStart = place.LocalPosition();
    Engine::TweenChain chain;
    // Read before the chain runs. A unit that is already flipped skips the turn, and its turnTime
    // is 0.
    bool isFlipped = IsFlipped();
    const float turnTime = !isFlipped && flip ? FlipUnits(true, target, chain) : 0.0f;
    isFlipped |= flip;

    const float hit = GetHitTime();
    const float length = GetAttackLenght();
    chain.Call({this, [this] { SetAttacking(true); }});
    // Both branches fill the same time: a hit at 0.3 in a length of 0.6 gives 0.3 in and 0.3 back,
    // or one gap of 0.6. The step back needs a hit no later than the length.
    if (AttackDirectionShift > 0.0f)
        chain
            .Append(Engine::MoveLocalTo(place, m_StrikeStart + direction * AttackDirectionShift, hit)
                        .SetEase(m_AnimationTimings->StepInEase))
            .Append(Engine::MoveLocalTo(place, m_StrikeStart, length - hit).SetEase(m_AnimationTimings->StepOutEase));
    else
        chain.Gap(length);
    chain.Call({this, [this] { SetAttacking(false); }});

    if (flip && isFlipped)
    {
        // With the default timings, a target that has defence points left holds the turn back for
        // 1.2 + 0.2 = 1.4 seconds, another for 0.2.
        if (target.DefensePoints > 0)
            chain.Gap(m_AnimationTimings->FlippedoponentCounterDelay);
        chain.Gap(m_AnimationTimings->AfterHitBeforeFlipDelay);
        FlipUnits(false, target, chain);
    }
    chain.OwnedBy(*this);
    m_Strike = chain;
    // The first value is the moment of the hit, counted from the start of the chain: 0.5 for the
    // turn and 0.3 for the blow make 0.8. The turn back is not part of it.
    return {turnTime + hit, chain, isFlipped};
}

}
