#pragma once

#include "Packages/Animators/TimeAnimatorEngine.h"
#include "Packages/Animators/TransformAction.h"
#include "Packages/Animators/TransformChannels.h"

namespace Orlamet
{

/// Turns, scales and moves a thing without keyframes: a seal that floats, rays that spin.
///     "TransformAnimatorUltimate": {"rotation": true, "globalTimeSettings": {"duration": 8, "easeFunction": "linear"}}
class TransformAnimatorUltimate : public UpdateInEditorCore, public IResetTimers
{
public:
    Engine::Ref<Engine::Place> Target; // none: its own
    TimeControler GlobalTimeSettings;
    bool Position = false;
    Orlamet::PositionSettings PositionSettings;
    bool Rotation = false;
    Orlamet::RotationSettings RotationSettings;
    bool Scale = false;
    Orlamet::ScaleSettings ScaleSettings;
    std::vector<TransformAction> Actions; // the last one runs first

    void Play();
    void Stop();
    void ResetTimers() override;
    void ResetScaleTime() { ScaleSettings.TimeSettings.Reset(false, false); }
    /// Puts the target at its parent's origin, unturned and unscaled, and begins anew from there.
    void SetToDefault();

    void Created() override;
    void SwitchedOn() override;
    void OnUpdate() override;

private:
    using Targets = TransformAction::Targets;

    bool IsSettingActivated(Targets channel) const;
    ChannelSettings& SettingsOf(Targets channel);
    /// False when no channel is on.
    bool TellTimings(void (TimeControler::*order)());
    /// None while a timing of its own rests.
    std::optional<float> Advance(Targets channel, float shared);

    /// `channel`: whose own timing tells it; none for the animator's.
    void OnTiming(BasicT::ActionTypes moment, std::optional<Targets> channel);
    void ProcessActions(TransformAction::Events event, std::optional<Targets> channel = {});

    bool m_IsResetting = false; // actions may reset the animator that runs them

    BOOST_DESCRIBE_CLASS(TransformAnimatorUltimate, (UpdateInEditorCore),
                         (Target, GlobalTimeSettings, Position, PositionSettings, Rotation, RotationSettings, Scale,
                          ScaleSettings, Actions, Play, Stop, ResetTimers),
                         (), ())
};

}
