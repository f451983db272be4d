#pragma once

#include "Engine/Animation/AnimatorController.h"
#include "Engine/Objects/Component.h"

namespace Orlamet
{
class SoundEffect;
}

namespace Vardun
{

/// Lets clips play sounds, by an event "PlaySoundEffect" with the number of the sound.
class AnimationTriggeredSounds final : public Engine::Component
{
public:
    /// Nothing for a number that has no sound.
    void PlaySoundEffect(int id);

private:
    std::vector<Engine::Ref<Orlamet::SoundEffect>> Sounds;

    BOOST_DESCRIBE_CLASS(AnimationTriggeredSounds, (Engine::Component), (PlaySoundEffect), (), (Sounds))
};

/// Sounds of an animator's state.
class PlayAnimationSound final : public Engine::StateHook
{
public:
    void Entered(Engine::StateAnimator& animator) const override;
    void Left(Engine::StateAnimator& animator) const override;

private:
    std::vector<std::string> OnEnter;
    std::vector<std::string> OnExit;

    BOOST_DESCRIBE_CLASS(PlayAnimationSound, (Engine::StateHook), (), (), (OnEnter, OnExit))
};

}
