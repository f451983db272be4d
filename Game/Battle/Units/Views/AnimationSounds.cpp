/*
 * Plays sounds on behalf of animations: a clip's event picks one by its index, and an animator's
 * state plays whole lists when entered or left.
 */
#include "Game/Battle/Units/Views/AnimationSounds.h"

#include "Engine/Types/Describe.h"
#include "Packages/Utilities/Components/SoundEffect.h"

ENGINE_TYPE(Vardun::AnimationTriggeredSounds);
ENGINE_TYPE(Vardun::PlayAnimationSound);

namespace Vardun
{

void AnimationTriggeredSounds::PlaySoundEffect(int id)
{
    // With three sounds the numbers 0 to 2 are valid, -1 and 3 are not.
    if (id >= 0 && id < static_cast<int>(Sounds.size()))
        if (Orlamet::SoundEffect* sound = Sounds[static_cast<std::size_t>(id)].Get())
            sound->Play();
}

void PlayAnimationSound::Entered(Engine::StateAnimator& animator) const
{
    for (const std::string& clip : OnEnter)
        Orlamet::PlaySound(clip);
}

void PlayAnimationSound::Left(Engine::StateAnimator& animator) const
{
    for (const std::string& clip : OnExit)
        Orlamet::PlaySound(clip);
}

}
