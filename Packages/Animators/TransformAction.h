#pragma once

#include <boost/describe.hpp>
#include <glm/vec2.hpp>

#include "Engine/Objects/SceneObject.h"

namespace Orlamet
{

class TransformAnimatorUltimate;

/// Something small that happens at a moment of a TransformAnimatorUltimate, if the channel that it follows is on.
struct TransformAction
{
    enum class Events
    {
        Enable,
        StartDelayFirstTime,
        Start, // of each loop
        End,   // of the last
        OnPlay
    };
    BOOST_DESCRIBE_NESTED_ENUM(Events, Enable, StartDelayFirstTime, Start, End, OnPlay)

    enum class Targets
    {
        Position,
        Rotation,
        Scale
    };
    BOOST_DESCRIBE_NESTED_ENUM(Targets, Position, Rotation, Scale)

    enum class ActionTypes
    {
        Position,
        Rotation,
        Scale,
        Renderer,
        RendererWithChildrens,
        ResetTimer,
        ResetAllTimersChildren,
        Play,
        Stop
    };
    BOOST_DESCRIBE_NESTED_ENUM(ActionTypes, Position, Rotation, Scale, Renderer, RendererWithChildrens, ResetTimer,
                               ResetAllTimersChildren, Play, Stop)

    using Animators = std::vector<Engine::Ref<TransformAnimatorUltimate>>;

    Events Event = Events::Enable;
    Targets Target = Targets::Position;
    ActionTypes ActionType = ActionTypes::ResetTimer;
    glm::vec2 Position{0.0f};
    float Rotation = 0.0f;
    glm::vec2 Scale{0.0f};
    Animators AnimatorToReset;
    Animators AnimatorsPlay;
    Animators AnimatorsStop;
    Engine::Ref<Engine::SceneObject> AnimatorsToReset; // all on it and below
    bool Active = true;                                // whether pictures are switched on or off

    /// On the animator's own object, whatever the animator moves.
    void ProcessAction(Engine::SceneObject& object) const;

    BOOST_DESCRIBE_CLASS(TransformAction, (),
                         (Event, Target, ActionType, Position, Rotation, Scale, AnimatorToReset, AnimatorsPlay,
                          AnimatorsStop, AnimatorsToReset, Active),
                         (), ())
};

}
