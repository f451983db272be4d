/*
 * Plays one clip at a time on its object by handing the work to a ClipPlayback. Switching on
 * enters the player in a global list, which a step in the Motion stage walks to let game time
 * pass. Play finds a clip by name and begins it; the steps that follow call the operations of the
 * events they reach, raise Reached, and raise Ended when a clip has run out.
 */
#include "Engine/Animation/ClipPlayer.h"

#include "Engine/Debug/Logger.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"

namespace Engine
{

namespace
{
std::vector<Ref<ClipPlayer>> g_Players;
}

struct ClipPlayerSteps
{
    static void StepAll()
    {
        // The count is taken first, so a player that a handler switches on waits for the next
        // frame. Indices stay valid meanwhile, because SwitchedOff only empties an entry; the
        // empty ones are erased after the loop.
        const std::size_t count = g_Players.size();
        for (std::size_t i = 0; i < count; i++)
            if (ClipPlayer* player = g_Players[i].Get())
                player->Step(Time::FrameGame());
        std::erase_if(g_Players, [](const Ref<ClipPlayer>& player) { return !player; });
    }

    FrameStep Motion{Frames::Stage::Motion, &StepAll};
};

namespace
{
const ClipPlayerSteps g_Steps;
}

ClipPlayer::ClipPlayer() = default;
ClipPlayer::~ClipPlayer() = default;

void ClipPlayer::SwitchedOn()
{
    g_Players.push_back(this);
    if (m_PlaysAtOnce && !m_Clips.empty() && m_Clips.front())
        Begin(*m_Clips.front());
}

void ClipPlayer::SwitchedOff()
{
    std::ranges::replace(g_Players, Ref<ClipPlayer>(this), Ref<ClipPlayer>());
}

void ClipPlayer::Add(const Clip& clip)
{
    // This also stops the former clip of that name if it is playing.
    Remove(clip.Name());
    m_Clips.push_back(&clip);
}

void ClipPlayer::Remove(const std::string& name)
{
    if (Playing() && Playing()->Name() == name)
        Stop();
    std::erase_if(m_Clips, [&](const Clip* clip) { return clip && clip->Name() == name; });
}

const Clip* ClipPlayer::Find(std::string_view name) const
{
    const auto found = std::ranges::find_if(m_Clips, [&](const Clip* clip) { return clip && clip->Name() == name; });
    return found == m_Clips.end() ? nullptr : *found;
}

void ClipPlayer::Play(const std::string& name)
{
    if (const Clip* clip = Find(name))
        Begin(*clip);
    else
        Logger::For("Clip").Error(Owner().Path(), " has no clip \"", name, "\"");
}

void ClipPlayer::Begin(const Clip& clip)
{
    // Made for the first clip and then kept; until then Time and Length answer 0 and Playing
    // answers null.
    if (!m_Playback)
        m_Playback = std::make_unique<ClipPlayback>(Owner());
    m_Playback->Play(&clip, m_IsLooped.value_or(clip.IsLooped));
    // Shown at once, so the first pose does not wait for the next step.
    m_Playback->Show();
}

void ClipPlayer::Stop()
{
    if (m_Playback)
        m_Playback->Play(nullptr, false);
}

bool ClipPlayer::IsPlaying() const
{
    return Playing() && !m_Playback->IsAtEnd();
}

const Clip* ClipPlayer::Playing() const
{
    return m_Playback ? m_Playback->Playing() : nullptr;
}

void ClipPlayer::SetLooped(std::optional<bool> isLooped)
{
    m_IsLooped = isLooped;
    if (const Clip* clip = Playing())
        m_Playback->SetLooped(isLooped.value_or(clip->IsLooped));
}

float ClipPlayer::Time() const
{
    return m_Playback ? m_Playback->Time() : 0.0f;
}

void ClipPlayer::SetTime(float seconds)
{
    if (!Playing())
        return;
    m_Playback->SetTime(seconds);
    m_Playback->Show();
}

float ClipPlayer::Share() const
{
    return Length() > 0.0f ? Time() / Length() : 0.0f;
}

float ClipPlayer::Length() const
{
    return m_Playback ? m_Playback->Length() : 0.0f;
}

void ClipPlayer::AddEvent(const std::string& clip, ClipEvent event)
{
    // Kept by the clip's name, so events may come before the clip is added and outlast its
    // removal.
    auto found = std::ranges::find(m_Extra, clip, &ExtraEvents::Clip);
    if (found == m_Extra.end())
        found = m_Extra.insert(found, {clip, {}});
    found->Events.push_back(std::move(event));
}

void ClipPlayer::Step(float seconds)
{
    // A clip at its end no longer counts as playing, so Ended is not raised again by later steps.
    if (!IsPlaying())
        return;
    static const std::vector<ClipEvent> None;
    const auto extra = std::ranges::find(m_Extra, Playing()->Name(), &ExtraEvents::Clip);
    // A handler may do away with this player, so the reference is asked before members are read
    // again.
    const Ref<ClipPlayer> self = this;
    // A negative speed holds the clip like 0; a speed of 2 turns 0.02 seconds into 0.04.
    m_Playback->Step(seconds * std::max(m_Speed, 0.0f), extra == m_Extra.end() ? None : extra->Events,
                     [&](const ClipEvent& event) {
                         CallOperations(Owner(), event);
                         Reached(event);
                     });
    if (self && Playing() && m_Playback->IsAtEnd())
        Ended();
}

}

ENGINE_TYPE(Engine::ClipPlayer);
