/*
 * Plays effects and music through SDL_mixer, with all state in the one `Mixer`. An effect goes
 * from its name to a clip, waits in `Delayed` if it has to, and is then loaded, tuned into the
 * buffer of a free channel and started. Music is only chosen by `ChangeMusic`; `EachFrame` starts
 * the track once the one before has faded out. `Open` comes first, and without a sound device the
 * calls do nothing audible. The limiter runs on the audio thread, the rest in the calls and in
 * `EachFrame`.
 */
#include "Engine/Sound/Sounds.h"

#include "Engine/Debug/Logger.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Sound/Limiter.h"
#include "Engine/Storage/Files.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Json.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <random>

namespace Engine
{

namespace
{

constexpr int Frequency = 44100;
constexpr int Voices = 32;
constexpr int FadeMilliseconds = 400;
constexpr double Together = 0.025; // equal clips that start within these seconds would only be louder: one is played

const Logger& SoundsLog = Logger::For("Sounds");

using Sample = std::array<float, 2>; // left and right
using StoredSample = std::array<std::int16_t, 2>;
constexpr float Loudest = 32767.0f; // of those that are stored

// `LastStart` begins at -1 so that a clip may play while the clock still stands at 0.
struct Clip
{
    std::string Name;
    float Volume = 1.0f;
    float VolumeSpread = 0.0f;
    float PitchSpread = 0.0f;
    std::vector<StoredSample> Samples; // from its first playing on
    bool IsBroken = false;
    double LastStart = -1.0;
};

struct Group
{
    // They point into `Mixer.Clips`, a map, whose entries stay where they are when others are
    // added.
    std::vector<Clip*> Clips;
    std::size_t Last = 0;
    double Gap = 0.0; // seconds from one to the next, at least
    double LastStart = -1.0;
};

struct MusicList
{
    std::vector<std::string> Tracks;
    std::size_t Track = 0; // the one that plays, or played when the list was left,
    double Time = 0.0;     // and where it goes on
};

// `Due` is a time of `Mixer.Clock`, which stands still during a pause, so the rest of a delay is
// kept.
struct DelayedEffect
{
    Clip* What = nullptr;
    SoundOptions Options;
    double Due = 0.0;
};

/// What a voice plays. The mixer plays everything at one speed, so its samples are made for each playing.
struct TunedClip
{
    // `Chunk` points into this memory, which must not change or go while the channel plays it.
    std::vector<Sample> Samples;
    Mix_Chunk Chunk = {};
};

template <typename Thing>
using ByName = std::map<std::string, Thing, std::less<>>;

struct MixerState
{
    ByName<Clip> Clips;
    ByName<Group> Groups;
    ByName<MusicList> Lists;
    // Names that were warned about already, of whatever kind, so that the log gets one line for
    // each.
    std::set<std::string> Unknown;

    bool IsOpen = false;
    bool HasDevice = false;
    // Real seconds of the frames since `Open`, without the pauses.
    double Clock = 0.0;
    std::vector<DelayedEffect> Delayed;
    std::array<TunedClip, Voices> Tuned;
    std::minstd_rand Chance; // not the game's, whose draws are counted
    Limiter Limit;

    // The list that is wanted, while `Music` may still be the track of the one before.
    MusicList* List = nullptr;
    Mix_Music* Music = nullptr;
    bool IsMusicOfList = false; // or of the one before, which fades out

    float MusicVolume = 1.0f;
    bool AreEffectsMuted = false;
    bool IsMusicMuted = false;
    bool IsPaused = false;
};

// Never destroyed: the device may play until the process is gone.
MixerState& Mixer = *new MixerState;

// From 0 to 1 onto the mixer's whole steps up to 128: 0.5 becomes 64.
int ToMixer(float volume)
{
    return int(std::lround(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME));
}

template <typename Thing>
Thing* Find(ByName<Thing>& things, std::string_view kind, std::string_view name)
{
    const auto found = things.find(name);
    if (found != things.end())
        return &found->second;
    if (Mixer.IsOpen && Mixer.Unknown.emplace(name).second)
        SoundsLog.Warn("There is no ", kind, " \"", name, "\".");
    return nullptr;
}

// The order matters: groups look up clips, and gaps look up groups. A fault in the listing keeps
// what was read before it.
void ReadListing()
{
    const std::optional<std::string> text = ContentFolder().ReadText("Sounds/Sounds.json");
    if (!text)
    {
        SoundsLog.Error("Sounds/Sounds.json cannot be read.");
        return;
    }
    try
    {
        const JsonValue listing = Json::Parse(*text, JsonComments::Allowed);
        for (const auto& [name, entry] : listing["clips"].All())
        {
            const JsonValue* volume = entry.Find("volume");
            Mixer.Clips[name] = {.Name = name,
                                 .Volume = volume ? static_cast<float>(volume->Number()) : 1.0f,
                                 .VolumeSpread = static_cast<float>(entry["volumeSpread"].Number()),
                                 .PitchSpread = static_cast<float>(entry["pitchSpread"].Number())};
        }
        for (const auto& [name, members] : listing["groups"].All())
        {
            // A group comes into being with its first known clip, so `PlayGroup` never meets an
            // empty one.
            for (const JsonValue& member : members.Items())
                if (Clip* clip = Find(Mixer.Clips, "clip", member.Text()))
                    Mixer.Groups[name].Clips.push_back(clip);
        }
        for (const auto& [name, seconds] : listing["gaps"].All())
            if (Group* group = Find(Mixer.Groups, "clip group", name))
                group->Gap = seconds.Number();
        if (const JsonValue* volume = listing.Find("musicVolume"))
            Mixer.MusicVolume = static_cast<float>(volume->Number());
        for (const auto& [name, tracks] : listing["music"].All())
            for (const JsonValue& track : tracks.Items())
                Mixer.Lists[name].Tracks.push_back(track.Text());
    }
    catch (const JsonError& fault)
    {
        SoundsLog.Error("Sounds/Sounds.json: ", fault.what());
    }
}

// No changes of the format are allowed, so the mixer works with pairs of floats whatever the
// device takes; `Load` and the limiter rely on that. Without a device `HasDevice` stays false and
// the game goes on in silence.
void OpenDevice()
{
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0)
    {
        SoundsLog.Info("There is no sound: ", SDL_GetError());
        return;
    }
    // Floats do not clip while they are added up, so the limiter can turn the whole mix down.
    if (Mix_OpenAudioDevice(Frequency, AUDIO_F32SYS, int(Sample().size()), 1024, nullptr, 0) != 0)
    {
        SoundsLog.Info("There is no sound: ", Mix_GetError());
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        return;
    }
    Mixer.HasDevice = true;
    Mix_AllocateChannels(Voices);
    // Called on the audio thread with each finished block, which is why it touches nothing but the
    // limiter.
    Mix_SetPostMix(
        [](void*, Uint8* bytes, int length) {
            Mixer.Limit.Apply({reinterpret_cast<float*>(bytes), std::size_t(length) / sizeof(float)});
        },
        nullptr);
}

/// Where a clip or a track lies; empty when the name leads out of the folder.
std::string PathOf(const std::string& name)
{
    return ContentFolder().FullPath("Sounds/" + name + ".ogg").value_or("");
}

bool Load(Clip& clip)
{
    // Read once. A broken clip is remembered, so its error is not logged again with every playing.
    if (!clip.Samples.empty() || clip.IsBroken)
        return !clip.IsBroken;
    const std::unique_ptr<Mix_Chunk, decltype(&Mix_FreeChunk)> read(Mix_LoadWAV(PathOf(clip.Name).c_str()),
                                                                    Mix_FreeChunk);
    // `Tune` blends neighbouring samples and needs at least two.
    clip.IsBroken = !read || read->alen < 2 * sizeof(Sample);
    if (clip.IsBroken)
    {
        SoundsLog.Error("The clip \"", clip.Name, "\" cannot be read: ", Mix_GetError());
        return false;
    }
    // Stored as 16-bit numbers, a clip takes half the memory of its floats.
    const auto stored = [](float value) { return std::int16_t(std::clamp(value, -1.0f, 1.0f) * Loudest); };
    const std::span samples(reinterpret_cast<const Sample*>(read->abuf), read->alen / sizeof(Sample));
    clip.Samples.reserve(samples.size());
    for (const auto& [left, right] : samples)
        clip.Samples.push_back({stored(left), stored(right)});
    return true;
}

// Resamples by blending the two stored samples around each position. At pitch 2, 101 samples
// become 100 / 2 + 1 = 51. The last lies at position 100, where `before` is held at 99 and `share`
// is 1, so nothing past the end is read. The channel of `result` must be silent, because its
// buffer is overwritten.
Mix_Chunk* Tune(const Clip& clip, float pitch, TunedClip& result)
{
    const std::vector<StoredSample>& from = clip.Samples;
    result.Samples.resize(std::size_t(float(from.size() - 1) / pitch) + 1);
    for (std::size_t i = 0; i < result.Samples.size(); ++i)
    {
        const float position = float(i) * pitch;
        const std::size_t before = std::min(std::size_t(position), from.size() - 2);
        const float share = std::min(position - float(before), 1.0f);
        for (std::size_t side = 0; side < 2; ++side)
            result.Samples[i][side] = (from[before][side] * (1.0f - share) + from[before + 1][side] * share) / Loudest;
    }
    result.Chunk = {.abuf = reinterpret_cast<Uint8*>(result.Samples.data()),
                    .alen = Uint32(result.Samples.size() * sizeof(Sample)),
                    .volume = MIX_MAX_VOLUME};
    return &result.Chunk;
}

// Gives back the buffers of voices that have ended; those still playing are being read by the
// mixer.
void DropEnded()
{
    for (int channel = 0; channel < Voices; ++channel)
        if (TunedClip& voice = Mixer.Tuned[std::size_t(channel)]; !voice.Samples.empty() && !Mix_Playing(channel))
            voice = {};
}

int FreeChannel()
{
    for (int channel = 0; channel < Voices; ++channel)
        if (!Mix_Playing(channel))
            return channel;
    // With all 32 voices busy, the one that started longest ago gives way. It is halted before
    // `Tune` overwrites its buffer.
    const int oldest = Mix_GroupOldest(-1);
    Mix_HaltChannel(oldest);
    return oldest;
}

/// A factor that lies at most `spread` above or below 1.
float Vary(float spread)
{
    return std::uniform_real_distribution<float>(1.0f - spread, 1.0f + spread)(Mixer.Chance);
}

void Start(Clip& clip, const SoundOptions& options)
{
    // The clock moves once a frame, so the same clip asked for twice in a frame plays once. At
    // 0.016 seconds apart the second is dropped, at 0.033 it plays.
    if (Mixer.AreEffectsMuted || Mixer.Clock - clip.LastStart < Together || !Load(clip))
        return;
    clip.LastStart = Mixer.Clock;
    const int channel = FreeChannel();
    // The limits keep the tuned copy at no more than about ten times the clip's length.
    const float pitch = std::clamp(options.Pitch * Vary(clip.PitchSpread), 0.1f, 10.0f);
    // Set before playing, or the sound would begin with the volume of the channel's last one.
    Mix_Volume(channel, ToMixer(options.Volume * clip.Volume * Vary(clip.VolumeSpread)));
    Mix_PlayChannel(channel, Tune(clip, pitch, Mixer.Tuned[std::size_t(channel)]), 0);
}

void Play(Clip& clip, const SoundOptions& options)
{
    // What is asked for during a pause is dropped, not saved for later.
    if (!Mixer.HasDevice || Mixer.IsPaused)
        return;
    if (options.Delay > 0.0f)
        Mixer.Delayed.push_back({&clip, options, Mixer.Clock + options.Delay});
    else
        Start(clip, options);
}

void StopTrack()
{
    // Halted first, since freeing music that is fading out would wait for the fade to end.
    Mix_HaltMusic();
    Mix_FreeMusic(std::exchange(Mixer.Music, nullptr));
}

/// The list goes on where it was left, or, if it plays, with its next track.
void StartTrack()
{
    StopTrack();
    MusicList& list = *Mixer.List;
    // True before means that a track of this list has just ended, so the next one is due. False
    // means that the list was newly chosen and goes on at its stored track and time.
    if (std::exchange(Mixer.IsMusicOfList, true))
    {
        list.Track++;
        list.Time = 0.0;
    }
    // A track that cannot be read is taken out of the list and the next moves into its place, so
    // the loop ends with music or with an empty list.
    while (!Mixer.Music && !list.Tracks.empty())
    {
        list.Track %= list.Tracks.size();
        const std::string& name = list.Tracks[list.Track];
        Mixer.Music = Mix_LoadMUS(PathOf(name).c_str());
        if (!Mixer.Music)
        {
            SoundsLog.Error("The music \"", name, "\" cannot be read: ", Mix_GetError());
            list.Tracks.erase(list.Tracks.begin() + std::ptrdiff_t(list.Track));
            list.Time = 0.0;
        }
    }
    if (Mixer.Music)
    {
        // The stored time may come from another, longer track and is wrapped: 95 seconds in a
        // track of 60 start at 35. The minimum of 1 covers an unknown length, which is reported as
        // negative.
        const double length = std::max(Mix_MusicDuration(Mixer.Music), 1.0);
        // A single track repeats by itself; of several, each ends and `EachFrame` goes on with the
        // next.
        const int loops = list.Tracks.size() == 1 ? -1 : 0;
        Mix_FadeInMusicPos(Mixer.Music, loops, FadeMilliseconds, std::fmod(list.Time, length));
    }
}

void ChangeMusic(MusicList* list, bool keepTime)
{
    if (!Mixer.HasDevice || list == Mixer.List)
        return;
    // The position is noted only if the music belongs to the list being left. After two quick
    // changes the first one's track may still be fading, and its time must not go to the second.
    if (std::exchange(Mixer.IsMusicOfList, false) && Mixer.Music)
        Mixer.List->Time = Mix_GetMusicPosition(Mixer.Music);
    if (keepTime && list && Mixer.List)
    {
        list->Track = 0;
        // The new track starts after the fade, so that time is added: left at 12.0, it goes on at
        // 12.4.
        list->Time = Mixer.List->Time + FadeMilliseconds / 1000.0;
    }
    Mixer.List = list;
    // Nothing is heard now, so there is nothing to fade; `EachFrame` starts the new list when it
    // may.
    if (Mixer.IsPaused || Mixer.IsMusicMuted)
        StopTrack();
    else
        Mix_FadeOutMusic(FadeMilliseconds);
}

/// Starts what was delayed, and the next track.
void EachFrame()
{
    if (!Mixer.HasDevice || Mixer.IsPaused)
        return;
    Mixer.Clock += Time::FrameReal();
    DropEnded();
    // `Start` adds nothing to `Delayed`, so the list does not change while it is walked.
    std::erase_if(Mixer.Delayed, [](const DelayedEffect& effect) {
        const bool isDue = effect.Due <= Mixer.Clock;
        if (isDue)
            Start(*effect.What, effect.Options);
        return isDue;
    });
    // Music that fades out still counts as playing, so the next list waits for its end.
    if (Mixer.List && !Mixer.IsMusicMuted && !Mix_PlayingMusic())
        StartTrack();
}

// Runs from the start of the program, also before `Open`, when `EachFrame` returns at once for
// want of a device.
const FrameStep g_Step(Frames::Stage::Motion, &EachFrame);

/// Brings the device in line with volumes, mutes and pause.
void Apply()
{
    if (!Mixer.HasDevice)
        return;
    // This volume covers the effects and not the music. Effects that already play fall silent but
    // run on.
    Mix_MasterVolume(Mixer.AreEffectsMuted ? 0 : ToMixer(1.0f));
    Mix_VolumeMusic(ToMixer(Mixer.MusicVolume));
    Mixer.IsPaused ? Mix_Pause(-1) : Mix_Resume(-1);
    // Pause and mute both hold the music, which resumes only when neither is set.
    Mixer.IsPaused || Mixer.IsMusicMuted ? Mix_PauseMusic() : Mix_ResumeMusic();
}

}

void Sounds::Open()
{
    // Begins from a fresh state, so mutes and a pause set before `Open` are lost and must be set
    // after it.
    Close();
    Mixer.IsOpen = true;
    ReadListing();
    OpenDevice();
    Apply();
}

void Sounds::Close()
{
    if (Mixer.HasDevice)
    {
        Mix_HaltChannel(-1);
        StopTrack();
        Mix_CloseAudio();
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }
    // Comes last: the device had to be closed before the buffers that it plays from are freed.
    Mixer = {};
}

void Sounds::Play(std::string_view name, const SoundOptions& options)
{
    if (Clip* clip = Find(Mixer.Clips, "clip", name))
        Engine::Play(*clip, options);
}

void Sounds::PlayGroup(std::string_view name, const SoundOptions& options)
{
    if (Group* group = Find(Mixer.Groups, "clip group", name))
    {
        // Gaps lie between the planned starts, delay included.
        const double start = Mixer.Clock + options.Delay;
        if (start - group->LastStart < group->Gap)
            return;
        group->LastStart = start;
        const std::size_t count = group->Clips.size();
        // Steps on by at least one and by less than a full round, so no clip follows itself: of 4
        // clips, after number 1 come 2, 3 or 0. A single clip repeats.
        group->Last = (group->Last + 1 + (count > 1 ? Mixer.Chance() % (count - 1) : 0)) % count;
        Engine::Play(*group->Clips[group->Last], options);
    }
}

// Asking for the list that is already chosen changes nothing, so its track plays on.
void Sounds::PlayMusic(std::string_view name, bool keepTime)
{
    if (MusicList* list = Find(Mixer.Lists, "music list", name))
        ChangeMusic(list, keepTime);
}

// The list keeps its track and time, and goes on there when it is chosen again.
void Sounds::StopMusic()
{
    ChangeMusic(nullptr, false);
}

void Sounds::MuteEffects(bool mute)
{
    Mixer.AreEffectsMuted = mute;
    Apply();
}

void Sounds::MuteMusic(bool mute)
{
    Mixer.IsMusicMuted = mute;
    Apply();
}

void Sounds::Pause(bool pause)
{
    if (std::exchange(Mixer.IsPaused, pause) != pause)
        Apply();
}

void Sounds::DropUnused()
{
    // A new vector is assigned because clearing would keep the memory. `Load` reads a clip again
    // at its next start.
    for (auto& [name, clip] : Mixer.Clips)
        clip.Samples = std::vector<StoredSample>(); // voices have their own
}

}
