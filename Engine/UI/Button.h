#pragma once

#include "Engine/Events/BoundEvent.h"
#include "Engine/UI/Control.h"

namespace Engine
{

/// Calls its listeners when it is tapped.
class Button : public Control, public IHearsClick
{
public:
    BoundEvent<> OnClick;

    /// Calls the listeners, usable or not.
    void Press() { OnClick(); }

    void PointerClicked(const Pointer& pointer) override;

protected:
    void Tapped() override { Press(); }

private:
    BOOST_DESCRIBE_CLASS(Button, (Control, IHearsClick), (OnClick, Press), (), ())
};

}
