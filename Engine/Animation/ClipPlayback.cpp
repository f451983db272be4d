/*
 * Plays clips on an object and those below it, one at a time. The first time a clip is met, each
 * of its tracks is tied to a channel, and channels are shared by all clips that move the same
 * value. Play notes where the channels stand and starts the time anew; Step moves the time on,
 * gathers the events on the way, shows the pose and only then reports the events. A channel
 * remembers its value at rest, the one a fade starts from and the one last shown, so that it can
 * return, blend and skip needless writes.
 */
#include "Engine/Animation/ClipPlayback.h"

#include <glm/common.hpp>

#include "Engine/Debug/Logger.h"
#include "Engine/Events/Event.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Text.h"

namespace Engine
{

namespace
{

const Logger& ClipPlaybackLog = Logger::For("Clip");

/// The last picture whose time has come.
const Sprite* PictureAt(const std::vector<PictureKey>& keys, float time)
{
    // Finds the first key after this time and takes the one before it. With keys at 0 and 0.5, a
    // time of 0.5 already gives the second; before the first key, the first picture is shown.
    const auto next = std::ranges::upper_bound(keys, time, {}, &PictureKey::Time);
    return next == keys.begin() ? keys.front().Picture : std::prev(next)->Picture;
}

ChannelValue ValueAt(const ClipTrack& track, float time, float length)
{
    if (!track.Pictures.empty())
        return {{}, PictureAt(track.Pictures, time)};
    if (!track.Values.Keys().empty())
        return {glm::vec4(track.Values.At(time), 0.0f, 0.0f, 0.0f)};
    // Gradients run from 0 to 1 over the whole clip, unlike curves, which take seconds. A clip
    // without length shows the end of its gradient.
    const Colour colour = track.Colours.At(length > 0.0f ? time / length : 1.0f);
    return {glm::vec4(colour.R, colour.G, colour.B, colour.A)};
}

}

ClipPlayback::ClipPlayback(SceneObject& root) : m_Root(&root) {}

int ClipPlayback::ChannelFor(const Clip& clip, const ClipTrack& track)
{
    SceneObject* object = track.Object.empty() ? m_Root.Get() : m_Root->Child(track.Object);
    const auto where = object ? ClipChannel::Find(*object, track.Moves) : std::nullopt;
    if (!where)
    {
        ClipPlaybackLog.Error(clip.Name(), " cannot move \"", track.Moves, "\" of \"", track.Object, "\" below ",
                              m_Root->Path());
        return -1;
    }
    // Two tracks for the same value must share a channel, or each would have its own idea of the
    // value at rest.
    const auto known = std::ranges::find(m_Channels, *where, &Channel::Where);
    if (known != m_Channels.end())
        return static_cast<int>(known - m_Channels.begin());
    // What the object shows at this moment becomes its value at rest, so a clip should be prepared
    // before anything else has moved the object.
    const ChannelValue now = where->Get();
    m_Channels.push_back({*where, now, now, now});
    return static_cast<int>(m_Channels.size()) - 1;
}

void ClipPlayback::Prepare(const Clip& clip)
{
    Find(clip);
}

const ClipPlayback::Prepared& ClipPlayback::Find(const Clip& clip)
{
    const auto known = std::ranges::find(m_Prepared, &clip, &Prepared::What);
    if (known != m_Prepared.end())
        return *known;
    Prepared prepared{&clip, {}};
    // One entry for each track, in the same order, as Show pairs them by index. A track that
    // cannot be tied gets -1, so its error is logged once and not in every frame.
    for (const ClipTrack& track : clip.Tracks)
        prepared.Channels.push_back(ChannelFor(clip, track));
    return m_Prepared.emplace_back(std::move(prepared));
}

void ClipPlayback::Play(const Clip* clip, bool isLooped, float fade, bool restores)
{
    if (clip)
        Find(*clip);
    // Reads the live values, so that a fade starts from what is visible now, even halfway through
    // another fade.
    for (Channel& channel : m_Channels)
        if (channel.Where.IsThere())
            channel.From = channel.Shown = channel.Where.Get();
    m_Clip = clip;
    m_Length = clip ? clip->FullLength() : 0.0f;
    m_IsLooped = isLooped;
    m_Restores = restores;
    m_Fade = fade;
    m_Faded = m_Time = 0.0f;
    m_IsFresh = true;
    m_Rounds = 0;
    // Lets Step notice that a listener has started something else.
    m_Plays++;
}

void ClipPlayback::SetTime(float seconds)
{
    // Events that are jumped over are not reported, but one exactly at the new time is, in the
    // next Step.
    m_Time = std::clamp(seconds, 0.0f, m_Length);
    m_IsFresh = true;
}

void ClipPlayback::Step(float seconds, const std::vector<ClipEvent>& moreEvents,
                        const std::function<void(const ClipEvent&)>& reach)
{
    if (!m_Root)
        return;
    // Counts without a clip too, as values may be fading back to rest.
    m_Faded += seconds;
    if (!m_Clip)
        return Show();
    m_Reached.clear();
    for (;;)
    {
        // One pass per round of the clip. For a looped clip of 1 second at 0.9, a step of 0.3
        // first covers 0.9 to 1.0, then starts over with the remaining 0.2 and ends at 0.2.
        const float end = std::min(m_Time + seconds, m_Length);
        const auto first = static_cast<std::ptrdiff_t>(m_Reached.size());
        for (const auto* events : {&m_Clip->Events, &moreEvents})
            for (const ClipEvent& event : *events)
                if (event.Time <= end && (event.Time > m_Time || (m_IsFresh && event.Time == m_Time)))
                    m_Reached.push_back(event);
        // Sorts only what this pass has added, so that events of a later round stay behind those
        // of an earlier one. At equal times the clip's own events come first.
        std::stable_sort(m_Reached.begin() + first, m_Reached.end(),
                         [](const ClipEvent& a, const ClipEvent& b) { return a.Time < b.Time; });
        m_IsFresh = false;
        seconds -= end - m_Time;
        const bool isAtEnd = end >= m_Length;
        // A clip that already stood at its end is not counted again.
        m_Rounds += isAtEnd && m_Time < m_Length;
        m_Time = end;
        // A loop of almost no length would go round far too often, or forever at length 0, so it
        // stops after one pass.
        if (!isAtEnd || !m_IsLooped || m_Length < 1e-3f)
            break;
        m_Time = 0.0f;
        m_IsFresh = true;
    }
    Show();
    if (m_Reached.empty())
        return;
    // Moved out first, because a listener may call Step again, which clears m_Reached.
    const std::vector<ClipEvent> reached = std::move(m_Reached);
    const int play = m_Plays;
    // Once a listener has called Play or the root is gone, the remaining events are dropped. A
    // listener that throws is logged and does not keep the next event from being reported.
    for (const ClipEvent& event : reached)
        if (play == m_Plays && m_Root)
            try
            {
                reach(event);
            }
            catch (...)
            {
                Detail::LogListenerFailure();
            }
}

void ClipPlayback::Show()
{
    static const Prepared Nothing{};
    const Prepared& prepared = m_Clip ? Find(*m_Clip) : Nothing;
    const bool fades = m_Faded < m_Fade;
    for (std::size_t i = 0; i < prepared.Channels.size(); i++)
        if (const int at = prepared.Channels[i]; at >= 0)
            Set(m_Channels[static_cast<std::size_t>(at)], ValueAt(m_Clip->Tracks[i], m_Time, m_Length), fades);
    // Channels that other clips have moved but this one does not go back to rest; without a clip,
    // that is all of them.
    if (m_Restores)
        for (std::size_t i = 0; i < m_Channels.size(); i++)
            if (std::ranges::find(prepared.Channels, static_cast<int>(i)) == prepared.Channels.end())
                Set(m_Channels[i], m_Channels[i].Rest, fades);
}

void ClipPlayback::Set(Channel& channel, const ChannelValue& goal, bool fades)
{
    ChannelValue value = goal;
    // With a fade of 0.2 seconds, 0.05 seconds in is a quarter of the way. A fade of 0 never gets
    // here, so nothing is divided by zero. Pictures cannot be mixed and change at once.
    if (fades)
        value.Numbers = glm::mix(channel.From.Numbers, goal.Numbers, m_Faded / m_Fade);
    // Compares with what was last shown here, not with the object, so a value set from elsewhere
    // stays until the clip's own value changes.
    if (value == channel.Shown || !channel.Where.IsThere())
        return;
    channel.Shown = value;
    channel.Where.Set(value);
}

// Calls the operation named like the event on every component that has one. An argument that
// cannot be read from the event's text means that the operation is not called.
void CallOperations(SceneObject& object, const ClipEvent& event)
{
    const std::vector<Component*> components = object.Components(); // an operation may change them
    for (Component* component : components)
        if (const Operation* operation = component->GetType().FindOperation(event.Name))
        {
            // The offset counts from the start of the whole component, which the cast to void
            // finds.
            void* target = static_cast<char*>(dynamic_cast<void*>(component)) + operation->Offset;
            if (!operation->Argument)
                operation->Call(target, nullptr);
            else if (const std::unique_ptr<void, void (*)(void*)> argument(operation->Argument->New(),
                                                                           operation->Argument->Delete);
                     ValueFromText(event.Argument, argument.get(), *operation->Argument))
                operation->Call(target, argument.get());
        }
}

}
