#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Animation/ClipPlayback.h"
#include "Engine/Events/Event.h"
#include "Engine/Objects/Component.h"

namespace Engine
{

/// Plays keyframed clips on its object and all below it, one at a time:
///     player.Play("Open");
class ClipPlayer : public Component
{
public:
    ClipPlayer();
    ~ClipPlayer() override;

    /// Under its own name, in place of one that has it already.
    void Add(const Clip& clip);
    void Remove(const std::string& name);
    const Clip* Find(std::string_view name) const;

    /// From its beginning; an unknown name is logged.
    void Play(const std::string& name);
    void Stop();
    bool IsPlaying() const;
    const Clip* Playing() const;
    /// Whether clips start anew at their end; none: as each of them says.
    void SetLooped(std::optional<bool> isLooped);

    /// Seconds within the playing clip.
    float Time() const;
    void SetTime(float seconds);
    /// The same as a share of its length.
    float Share() const;
    void SetShare(float share) { SetTime(share * Length()); }
    float Length() const;
    /// 0 holds it where it is.
    float Speed() const { return m_Speed; }
    void SetSpeed(float speed) { m_Speed = speed; }

    /// Another named moment of one of its clips; see ClipEvent.
    void AddEvent(const std::string& clip, ClipEvent event);
    /// For every named moment that is reached.
    Event<const ClipEvent&> Reached;
    /// When a clip that is not looped has come to its end.
    Event<> Ended;

    void SwitchedOn() override;
    void SwitchedOff() override;

private:
    friend struct ClipPlayerSteps;

    struct ExtraEvents
    {
        std::string Clip;
        std::vector<ClipEvent> Events;
    };

    void Step(float seconds);
    void Begin(const Clip& clip);

    std::vector<const Clip*> m_Clips;
    bool m_PlaysAtOnce = true; // the first clip, whenever it is switched on
    float m_Speed = 1.0f;

    std::unique_ptr<ClipPlayback> m_Playback;
    std::vector<ExtraEvents> m_Extra;
    std::optional<bool> m_IsLooped;

    BOOST_DESCRIBE_CLASS(ClipPlayer, (Component), (Play, Stop), (), (m_Clips, m_PlaysAtOnce, m_Speed))
};

}
