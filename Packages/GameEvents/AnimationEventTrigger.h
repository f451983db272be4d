#pragma once

#include "Engine/Animation/Clip.h"
#include "Engine/Events/BoundEvent.h"
#include "Engine/Objects/Component.h"

namespace Orlamet
{

using IntEvent = Engine::BoundEvent<int>;
using StringEvent = Engine::BoundEvent<const std::string&>;
using FloatEvent = Engine::BoundEvent<float>;
using AnimationEventCallback = Engine::BoundEvent<const Engine::ClipEvent&>;

/// Hands the moments called "OnAnimationEvent" of the clips beside it on to whatever designers bind. The argument
/// decides which event is raised: "3" is whole, "3.0" a float, any other a text; without one the moment itself is
/// given.
class AnimationEventTrigger : public Engine::Component
{
public:
    IntEvent IntCallback;
    StringEvent StringCallback;
    FloatEvent FloatCallback;
    AnimationEventCallback AnEventCallback;

    void OnAnimationEvent(int data) const { IntCallback(data); }
    void OnAnimationEvent(const std::string& data) const { StringCallback(data); }
    void OnAnimationEvent(float data) const { FloatCallback(data); }
    void OnAnimationEvent(const Engine::ClipEvent& data) const { AnEventCallback(data); }

    void Created() override;

private:
    void Relay(const Engine::ClipEvent& moment);

    BOOST_DESCRIBE_CLASS(AnimationEventTrigger, (Engine::Component),
                         (IntCallback, StringCallback, FloatCallback, AnEventCallback), (), ())
};

}
