#pragma once

#include "Engine/Animation/ClipPlayer.h"

namespace Orlamet
{

/// Plays one of several clips on its object, chosen by number or by chance, and tells when it has ended.
class AnimationBasic : public Engine::Component
{
public:
    // Those that end in "Once" do so only the first time.
    enum class StartTime
    {
        Random,
        RandomOnce,
        FromStart,
        FromStartOnce
    };
    BOOST_DESCRIBE_NESTED_ENUM(StartTime, Random, RandomOnce, FromStart, FromStartOnce)

    enum class AutoPlayIndex
    {
        Random,
        RandomOnce,
        Index,
        IndexOnce,
        None
    };
    BOOST_DESCRIBE_NESTED_ENUM(AutoPlayIndex, Random, RandomOnce, Index, IndexOnce, None)

    enum class WrapModes
    {
        Default,
        Loop
    };
    BOOST_DESCRIBE_NESTED_ENUM(WrapModes, Default, Loop)

    std::vector<const Engine::Clip*> Animations;
    bool OnComepleteAnimationDefault = false; // at its end it shows its first frame again
    WrapModes WrapMode = WrapModes::Default;
    AutoPlayIndex AutoPlayIntex = AutoPlayIndex::None; // what plays when it is switched on
    int StartIndex = 0;
    StartTime StartTimeMode = StartTime::FromStartOnce;

    Engine::Event<AnimationBasic&> SIGNAL_ANIMATION_COMPLETED;

    /// Without `force`, a clip that plays already only gets its start time. A number without a clip does nothing.
    void PlayOnIndex(int index, bool force);
    void PlayOnIndex() { PlayOnIndex(StartIndex, false); }
    void PlayOnIndexForce() { PlayOnIndex(StartIndex, true); }
    void PlayOnIndexByType();
    void PlayAnimation(const Engine::Clip* clip, bool force);

    /// Jumps to where it would have ended.
    void StopCurrentAnimation();
    void PauseCurrentAnimation();
    void ContinueCurrentAnimation();
    void SetStartTime();
    void ResetOnceSetttings() { m_OnceIndex = m_OnceStartTime = false; }

    void SwitchedOn() override;
    void SwitchedOff() override { PauseCurrentAnimation(); }
    void Destroyed() override;

private:
    bool IsPlaying() const { return m_Animation && m_Animation->Playing(); }
    void EndAnimation();

    Engine::Ref<Engine::ClipPlayer> m_Animation;
    bool m_OnceIndex = false;
    bool m_OnceStartTime = false;

    BOOST_DESCRIBE_CLASS(AnimationBasic, (Engine::Component),
                         (Animations, OnComepleteAnimationDefault, WrapMode, AutoPlayIntex, StartIndex, StartTimeMode,
                          PlayOnIndexForce, StopCurrentAnimation, PauseCurrentAnimation, ContinueCurrentAnimation),
                         (), ())
};

}
