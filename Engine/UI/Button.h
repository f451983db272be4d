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
    /// Takes no tap for so many seconds, and looks as ever.
    void Rest(float seconds);
    bool IsResting() const;

    void SwitchedOn() override;
    void PointerClicked(const Pointer& pointer) override;

protected:
    void Tapped() override;

private:
    bool IsNew() const;

    float m_RestWhenShown = 0.0f; // where a finger that meant what lay there before would pay, or lose something
    float m_RestAfterTap = 0.0f;  // where a second tap in haste would do what nobody has read yet
    double m_ShownAt = 0.0;
    double m_RestEnd = 0.0;

    BOOST_DESCRIBE_CLASS(Button, (Control, IHearsClick), (OnClick, Press), (), (m_RestWhenShown, m_RestAfterTap))
};

}
