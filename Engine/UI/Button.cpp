#include "Engine/UI/Button.h"

#include "Engine/Input/Input.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"

namespace Engine
{

void Button::PointerClicked(const Pointer&)
{
    if (IsUsable() && !IsNew()) // a lesson submits only what it has asked for, and need not wait
        Tapped();
}

void Button::Tapped()
{
    if (Time::Real() < m_RestEnd)
        return;
    Rest(m_RestAfterTap);
    Press();
}

void Button::Rest(float seconds)
{
    m_RestEnd = Time::Real() + seconds;
}

bool Button::IsResting() const
{
    return IsNew() || Time::Real() < m_RestEnd;
}

/// While input is blocked, screens come and go: only then can the player reach what they show.
bool Button::IsNew() const
{
    return Time::Real() < std::max(m_ShownAt, InputBlock::LastOn()) + m_RestWhenShown;
}

void Button::SwitchedOn()
{
    Control::SwitchedOn();
    m_ShownAt = Time::Real();
}

}

ENGINE_TYPE(Engine::Button);
