#pragma once

#include "Engine/Objects/SceneObject.h"

namespace Engine
{
class Button;
class Label;
}

namespace Orlamet
{

/// Leads to a component on its object or somewhere below, so that others need not know where it is.
template <class T>
class NestedComponent : public Engine::Component
{
public:
    Engine::Ref<T> Component;

    void CheckFields() override
    {
        if (!Component)
            Component = Owner().template GetBelow<T>(Engine::Search::All);
    }

private:
    BOOST_DESCRIBE_CLASS(NestedComponent, (Engine::Component), (Component), (), ())
};

class NestedButton : public NestedComponent<Engine::Button>
{
public:
    Engine::SceneObject& Root() const { return Owner(); }

private:
    BOOST_DESCRIBE_CLASS(NestedButton, (NestedComponent<Engine::Button>), (), (), ())
};

/// For badges and counters.
class NestedLabel : public NestedComponent<Engine::Label>
{
    BOOST_DESCRIBE_CLASS(NestedLabel, (NestedComponent<Engine::Label>), (), (), ())
};

}
