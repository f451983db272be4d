/*
 * Chooses a name from a list and plays it at once or after a delay. Taps, switching on or off and
 * `Play` all lead to `PlayOneOf`, which hands the name to `PlaySound`.
 */
#include "Packages/Utilities/Components/SoundEffect.h"

#include "Engine/Sound/Sounds.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Toggle.h"
#include "Packages/Utilities/Collections/RandomPicks.h"
#include "Packages/Utilities/Objects/SceneObjects.h"
#include "Packages/Utilities/Random/SeedRandom.h"

namespace Orlamet
{

void PlaySound(std::string name, float volume)
{
    constexpr std::string_view Group = "<Group>";
    const Engine::SoundOptions options{.Volume = volume};
    std::size_t mark = name.find(Group);
    if (mark == std::string::npos)
        return Engine::Sounds::Play(name, options);
    // The mark goes wherever it stands and however often: "Steps<Group>" plays the group "Steps".
    for (; mark != std::string::npos; mark = name.find(Group))
        name.erase(mark, Group.size());
    Engine::Sounds::PlayGroup(name, options);
}

void SoundEffect::PlayOneOf(const std::vector<std::string>& sounds)
{
    static SeedRandom random; // what is heard does not change the game's own chances
    const std::string name = SelectRandom(sounds, &random);
    // An empty list gives an empty name, and so stays silent like an empty entry.
    if (name.empty())
        return;
    // Holds copies of name and volume, so that a delayed call reads nothing from this component.
    const auto play = [name, volume = m_Volume.value_or(1.0f)] { PlaySound(name, volume); };
    // When the component is not working, the delay is skipped and the sound plays at once.
    if (m_Delay > 0.0f && IsWorking())
        Execute(*this, play, m_Delay);
    else
        play();
}

void SoundEffect::Play()
{
    EventSound();
    PlayOnEnable();
    PlayOnDisable();
}

void SoundEffect::EventSound()
{
    PlayOneOf(m_OnEventSounds);
}

void SoundEffect::PlayOnEnable()
{
    PlayOneOf(m_OnEnableSounds);
}

void SoundEffect::PlayOnDisable()
{
    PlayOneOf(m_OnDisableSounds);
}

void SoundEffect::FirstFrame()
{
    if (auto* button = Owner().Get<Engine::Button>())
        button->OnClick.Add(this, &SoundEffect::EventSound);
    // The new state is ignored: both directions draw from the same list.
    if (auto* toggle = Owner().Get<Engine::Toggle>())
        toggle->OnChange.Add(this, [this](bool) { EventSound(); });
}

}

ENGINE_TYPE(Orlamet::SoundEffect);
