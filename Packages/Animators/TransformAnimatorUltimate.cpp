/*
 * Moves a target from timings alone. Each update steps the shared timing once, asks per channel
 * for a progress value, and hands it to that channel's settings, which write the target. The
 * moments that the timings report come back through OnTiming and run the actions listed for them.
 * ResetTimers, Play and Stop steer those same timings, and Created must come first, since it sets
 * the target and the listeners.
 */
#include "Packages/Animators/TransformAnimatorUltimate.h"

#include <ranges>

#include "Engine/Types/Describe.h"

namespace Orlamet
{

namespace
{

constexpr TransformAction::Targets AllChannels[] = {
    TransformAction::Targets::Rotation, TransformAction::Targets::Position, TransformAction::Targets::Scale};

}

void TransformAnimatorUltimate::Created()
{
    if (!Target)
        Target = &Owner().GetPlace();
    // The shared timing names no channel, so its moments reach the actions of all active channels;
    // a channel's own timing reaches only that channel's actions.
    GlobalTimeSettings.Action().Add({this, [this](BasicT::ActionTypes moment) { OnTiming(moment, {}); }});
    for (const Targets channel : AllChannels)
        SettingsOf(channel).TimeSettings.Action().Add(
            {this, [this, channel](BasicT::ActionTypes moment) { OnTiming(moment, channel); }});
}

void TransformAnimatorUltimate::SwitchedOn()
{
    UpdateInEditorCore::SwitchedOn();
    ResetTimers();
}

void TransformAnimatorUltimate::ResetTimers()
{
    // An animator that isn't working leaves the flag untouched. Otherwise the flag is raised in
    // the same step, so a reset asked for by an action started below returns here instead of
    // recursing.
    if (!IsWorking() || std::exchange(m_IsResetting, true))
        return;
    // All four timings start anew, even those of channels that are off, unlike in TellTimings.
    GlobalTimeSettings.ProcessPlay();
    for (const Targets channel : AllChannels)
        SettingsOf(channel).TimeSettings.ProcessPlay();
    ProcessActions(TransformAction::Events::Enable);
    // In the mode OnPlay the timings rest until Play is called. In others the first pose is
    // applied at once, not an update later.
    if (GlobalTimeSettings.PlayMode == PlayMode::OnPlay)
        Stop();
    else
        OnUpdate();
    m_IsResetting = false;
}

void TransformAnimatorUltimate::SetToDefault()
{
    Target->SetLocalPosition(glm::vec3(0.0f));
    Target->SetLocalTurn(0.0f);
    Target->SetLocalScale(glm::vec3(1.0f));
    // The shapes that lie about StartPosition would otherwise carry the target back to the old
    // place.
    PositionSettings.StartPosition = glm::vec2(0.0f);
    ResetTimers();
}

void TransformAnimatorUltimate::Play()
{
    // With no channel on, no timing gets the order and the OnPlay actions don't run either.
    if (TellTimings(&TimeControler::ProcessPlay))
        ProcessActions(TransformAction::Events::OnPlay);
}

void TransformAnimatorUltimate::Stop()
{
    TellTimings(&TimeControler::Stop);
}

bool TransformAnimatorUltimate::TellTimings(void (TimeControler::*order)())
{
    // The shared timing gets the order once per active channel that follows it, so with two such
    // channels it is told twice. An order passed here must bear repeating.
    for (const Targets channel : AllChannels)
        if (ChannelSettings& settings = SettingsOf(channel); IsSettingActivated(channel))
            ((settings.AdvancedTiming ? settings.TimeSettings : GlobalTimeSettings).*order)();
    return Rotation || Position || Scale;
}

void TransformAnimatorUltimate::OnUpdate()
{
    // Stepped once, before the channels ask, because a step for each would multiply the elapsed
    // time. It also runs without a target, so the moments are still told.
    const float shared = GlobalTimeSettings.Update(GetDeltaTime());
    if (!Target)
        return;
    if (const auto t = Advance(Targets::Rotation, shared))
        RotationSettings.Apply(*Target, *t);
    if (const auto t = Advance(Targets::Scale, shared))
        ScaleSettings.Apply(*Target, *t);
    // Position comes last: with RotationByDirection it may replace the rotation and flip the scale
    // written just above.
    if (const auto t = Advance(Targets::Position, shared))
        PositionSettings.Apply(*Target, *t);
}

std::optional<float> TransformAnimatorUltimate::Advance(Targets channel, float shared)
{
    if (!IsSettingActivated(channel))
        return {};
    ChannelSettings& settings = SettingsOf(channel);
    if (!settings.AdvancedTiming)
        return shared;
    // The step comes before the question, so the answer belongs to this update and not to the one
    // before.
    const float t = settings.TimeSettings.Update(GetDeltaTime());
    return settings.TimeSettings.IsLoopingProgressing() ? std::optional(t) : std::nullopt;
}

bool TransformAnimatorUltimate::IsSettingActivated(Targets channel) const
{
    return channel == Targets::Position ? Position : channel == Targets::Rotation ? Rotation : Scale;
}

ChannelSettings& TransformAnimatorUltimate::SettingsOf(Targets channel)
{
    if (channel == Targets::Position)
        return PositionSettings;
    if (channel == Targets::Rotation)
        return RotationSettings;
    return ScaleSettings;
}

void TransformAnimatorUltimate::OnTiming(BasicT::ActionTypes moment, std::optional<Targets> channel)
{
    if (moment == BasicT::ActionTypes::FirstTimeDelayStart)
        ProcessActions(TransformAction::Events::StartDelayFirstTime, channel);
    else if (moment == BasicT::ActionTypes::ProgressStart)
        ProcessActions(TransformAction::Events::Start, channel);
    else if (moment == BasicT::ActionTypes::ProgressCompleted)
        ProcessActions(TransformAction::Events::End, channel);
}

void TransformAnimatorUltimate::ProcessActions(TransformAction::Events event, std::optional<Targets> channel)
{
    // Without a channel, value_or compares the action's target with itself and so lets it pass.
    // The loop walks the vector itself, so an action must not add to Actions or remove from it.
    for (const TransformAction& action : std::views::reverse(Actions))
        if (action.Event == event && action.Target == channel.value_or(action.Target) &&
            IsSettingActivated(action.Target))
            action.ProcessAction(Owner());
}

}

ENGINE_TYPE(Orlamet::TransformAnimatorUltimate);
