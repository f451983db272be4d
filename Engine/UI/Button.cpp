#include "Engine/UI/Button.h"

#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"

namespace Engine
{

void Button::PointerClicked(const Pointer&)
{
    if (IsUsable())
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

}

ENGINE_TYPE(Engine::Button);
