#pragma once

#include <optional>

#include "Engine/Events/BoundEvent.h"
#include "Engine/Objects/Component.h"

namespace Orlamet
{

/// Shows one of two states by calling what designers bind to it, and only when the state changes.
class ActionToggle : public Engine::Component
{
public:
    Engine::BoundEvent<> OnToggleTrue;
    Engine::BoundEvent<> OnToggleFalse;

    void SetValue(bool value);

private:
    std::optional<bool> m_Value; // none: shows neither yet

    BOOST_DESCRIBE_CLASS(ActionToggle, (Engine::Component), (OnToggleTrue, OnToggleFalse, SetValue), (), ())
};

}
