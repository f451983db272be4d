#pragma once

#include <functional>
#include <vector>

#include "Engine/Animation/Clip.h"
#include "Engine/Animation/ClipChannel.h"

namespace Engine
{

/// Shows clips on an object and all below it: what ClipPlayer and StateAnimator have in common. What a clip moves is
/// found once, before it is first shown.
class ClipPlayback
{
public:
    explicit ClipPlayback(SceneObject& root);

    /// Remembers how everything stands that this clip moves.
    void Prepare(const Clip& clip);

    /// None: nothing plays. Over `fade` seconds the new clip takes over from how things stand. With `restores`, what
    /// it does not move returns to how it stood when it was prepared.
    void Play(const Clip* clip, bool isLooped, float fade = 0.0f, bool restores = false);
    /// Lets time pass and calls `reach` for every event on the way, unless one of them has begun another clip.
    void Step(float seconds, const std::vector<ClipEvent>& moreEvents,
              const std::function<void(const ClipEvent&)>& reach);
    /// Shows the clip as it is at its present time.
    void Show();

    const Clip* Playing() const { return m_Clip; }
    bool IsAtEnd() const { return !m_IsLooped && m_Time >= m_Length; }
    /// How often it has come to its end.
    int Rounds() const { return m_Rounds; }
    float Time() const { return m_Time; }
    void SetTime(float seconds);
    void SetLooped(bool isLooped) { m_IsLooped = isLooped; }
    float Length() const { return m_Length; }

private:
    struct Channel
    {
        ClipChannel Where;
        ChannelValue Rest;
        ChannelValue From;  // when the present clip began
        ChannelValue Shown; // what stands there already is not set again
    };
    struct Prepared
    {
        const Clip* What;
        std::vector<int> Channels; // one for each track; -1: not found
    };

    int ChannelFor(const Clip& clip, const ClipTrack& track);
    const Prepared& Find(const Clip& clip);
    void Set(Channel& channel, const ChannelValue& goal, bool fades);

    Ref<SceneObject> m_Root;
    std::vector<Channel> m_Channels;
    std::vector<Prepared> m_Prepared;
    std::vector<ClipEvent> m_Reached;

    const Clip* m_Clip = nullptr;
    float m_Length = 0.0f;
    float m_Time = 0.0f;
    float m_Fade = 0.0f;
    float m_Faded = 0.0f;
    bool m_IsLooped = false;
    bool m_Restores = false;
    bool m_IsFresh = false; // what stands at its present time was not reached yet
    int m_Rounds = 0;
    int m_Plays = 0;
};

/// Calls the operation that an event names on the components of an object.
void CallOperations(SceneObject& object, const ClipEvent& event);

}
