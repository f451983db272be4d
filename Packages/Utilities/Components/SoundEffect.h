#pragma once

#include <optional>
#include <string>
#include <vector>

#include <boost/describe/class.hpp>

#include "Engine/Objects/Component.h"

namespace Orlamet
{

/// A clip, or, with "<Group>" in its name, any clip of that group.
void PlaySound(std::string name, float volume = 1.0f);

/// Plays a sound when its object appears, when it goes, when the button or switch beside it is tapped, and when it is
/// asked. Each time one of a list is chosen.
class SoundEffect : public Engine::Component
{
public:
    /// One of each list.
    void Play();
    void EventSound();
    void PlayOnEnable();
    void PlayOnDisable();

    void FirstFrame() override;
    void SwitchedOn() override { PlayOnEnable(); }
    void SwitchedOff() override { PlayOnDisable(); }

protected:
    /// In place of those that `EventSound` chooses from.
    void SetEventSounds(std::vector<std::string> sounds) { m_OnEventSounds = std::move(sounds); }

private:
    void PlayOneOf(const std::vector<std::string>& sounds);

    float m_Delay = 0.0f; // game time
    std::vector<std::string> m_OnEnableSounds;
    std::vector<std::string> m_OnDisableSounds;
    std::vector<std::string> m_OnEventSounds;
    std::optional<float> m_Volume;

    BOOST_DESCRIBE_CLASS(SoundEffect, (Engine::Component), (Play, EventSound, PlayOnEnable, PlayOnDisable), (),
                         (m_Delay, m_OnEnableSounds, m_OnDisableSounds, m_OnEventSounds, m_Volume))
};

}
