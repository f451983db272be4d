#pragma once

#include <vector>

#include "Engine/Events/BoundEvent.h"
#include "Engine/Objects/SceneObject.h"

namespace Engine
{
class Toggle;
}

namespace Vardun
{

/// Lets a control of a template switch several objects.
class ActiveObjectsToggler final : public Engine::Component
{
public:
    std::vector<Engine::Ref<Engine::SceneObject>> ThingsToToggle;

    /// Each by itself: those that differ go on differing.
    void Toggle();
    void SetActivation(bool activated);
    void SetActivationInverted(bool activated) { SetActivation(!activated); }

private:
    BOOST_DESCRIBE_CLASS(ActiveObjectsToggler, (Engine::Component),
                         (ThingsToToggle, Toggle, SetActivation, SetActivationInverted), (), ())
};

/// Does one of two things for a yes or a no, every time it is told one.
class EventToggle : public Engine::Component
{
public:
    Engine::BoundEvent<> OnValueTrue;
    Engine::BoundEvent<> OnValueFalse;

    void SetValue(bool isTrue) { isTrue ? OnValueTrue() : OnValueFalse(); }

private:
    BOOST_DESCRIBE_CLASS(EventToggle, (Engine::Component), (OnValueTrue, OnValueFalse, SetValue), (), ())
};

struct UISetExtensions
{
    /// The toggle's listeners hear of it only with `sendCallback`.
    static void Set(Engine::Toggle& toggle, bool value, bool sendCallback);
};

}
