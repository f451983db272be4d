#pragma once

#include <string_view>

namespace Engine
{

/// How one effect is played, on top of what the listing says of its clip.
struct SoundOptions
{
    float Volume = 1.0f; // 0 to 1
    float Pitch = 1.0f;  // 2 is an octave higher and half as long
    float Delay = 0.0f;  // real seconds
};

/// Effects and music by the names of `Content/Sounds/Sounds.json`. Without a sound device everything may be called and
/// nothing is heard. An unknown name is logged once and plays nothing.
class Sounds
{
public:
    /// Reads the listing. Its faults are logged, and what is wrong is left out.
    static void Open();
    /// Silence, and everything forgotten. Harmless when nothing is open.
    static void Close();

    static void Play(std::string_view clip, const SoundOptions& options = {});
    /// Any clip of the group, but not the same one twice in a row.
    static void PlayGroup(std::string_view group, const SoundOptions& options = {});

    /// The list goes on where it was left; or, if asked, at the playing time of the old one, from its first track. The
    /// list that plays already goes on as it is.
    static void PlayMusic(std::string_view list, bool keepTime = false);
    static void StopMusic();

    static void MuteEffects(bool mute);
    /// The music waits where it is.
    static void MuteMusic(bool mute);
    /// The game went to the background or came back: all sound waits. Effects asked for meanwhile are dropped.
    static void Pause(bool pause);

    /// Frees the clips that do not play; they are read again when they are wanted.
    static void DropUnused();
};

}
