/*
 * Steers a clip player that is created on the owner when it is first asked to play. Being switched
 * on undoes the pause that being switched off made, sets the start time and then plays by type. A
 * clip's own end and an early stop both pass through EndAnimation, which raises the completion
 * signal.
 */
#include "Packages/Animators/AnimationBasic.h"

#include "Engine/Animation/Clip.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Random/Random.h"
#include "Engine/Types/Describe.h"

namespace Orlamet
{

void AnimationBasic::SwitchedOn()
{
    ContinueCurrentAnimation();
    SetStartTime();
    PlayOnIndexByType();
}

void AnimationBasic::Destroyed()
{
    Engine::Destroy(m_Animation.Get());
}

void AnimationBasic::PlayOnIndexByType()
{
    using enum AutoPlayIndex;
    const bool isOnce = AutoPlayIntex == RandomOnce || AutoPlayIntex == IndexOnce;
    // std::exchange is reached only in a Once mode, and it spends the flag even if PlayOnIndex
    // then turns the number down.
    if (AutoPlayIntex == None || (isOnce && std::exchange(m_OnceIndex, true)))
        return;
    const bool isRandom = AutoPlayIntex == Random || AutoPlayIntex == RandomOnce;
    PlayOnIndex(isRandom ? Engine::Random::Shared().Range(0, static_cast<int>(Animations.size())) : StartIndex, false);
}

void AnimationBasic::PlayOnIndex(int index, bool force)
{
    // With three clips, 0 to 2 play; -1, 3 and any number for an empty list are ignored.
    if (index >= 0 && index < static_cast<int>(Animations.size()))
        PlayAnimation(Animations[static_cast<std::size_t>(index)], force);
}

void AnimationBasic::PlayAnimation(const Engine::Clip* clip, bool force)
{
    if (!m_Animation)
    {
        m_Animation = &Owner().Add<Engine::ClipPlayer>();
        // Added only on creation, since a second listener would signal each end twice.
        m_Animation->Ended.Add(this, &AnimationBasic::EndAnimation);
    }
    if (!clip)
        return m_Animation->Stop();
    if (force || m_Animation->Playing() != clip)
    {
        m_Animation->Add(*clip);
        m_Animation->SetLooped(WrapMode == WrapModes::Loop);
        m_Animation->SetSpeed(1.0f);
        m_Animation->Play(clip->Name());
    }
    SetStartTime();
}

void AnimationBasic::SetStartTime()
{
    using enum StartTime;
    const bool isOnce = StartTimeMode == RandomOnce || StartTimeMode == FromStartOnce;
    // IsPlaying is tested first, so a call without a running clip does not use up the Once flag.
    if (!IsPlaying() || (isOnce && std::exchange(m_OnceStartTime, true)))
        return;
    const bool isRandom = StartTimeMode == Random || StartTimeMode == RandomOnce;
    m_Animation->SetShare(isRandom ? Engine::Random::Shared().Value() : 0.0f);
}

void AnimationBasic::StopCurrentAnimation()
{
    if (!IsPlaying())
        return;
    m_Animation->SetLooped(false);
    m_Animation->SetShare(1.0f);
    EndAnimation();
}

void AnimationBasic::EndAnimation()
{
    if (OnComepleteAnimationDefault)
        m_Animation->SetTime(0.0f);
    m_Animation->Stop();
    SIGNAL_ANIMATION_COMPLETED(*this);
}

void AnimationBasic::PauseCurrentAnimation()
{
    if (m_Animation)
        m_Animation->SetSpeed(0.0f);
}

void AnimationBasic::ContinueCurrentAnimation()
{
    if (m_Animation)
        m_Animation->SetSpeed(1.0f);
}

}

ENGINE_TYPE(Orlamet::AnimationBasic);
