/*
 * Tints the drawables of an object alike and saves the earlier colour before the first change.
 */
#include "Packages/Utilities/Components/ColoredObject.h"

#include "Engine/Drawing/Drawable.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"

namespace Orlamet
{

Engine::Colour ColoredObject::GetColor() const
{
    const auto* drawn = m_GameObject->Get<Engine::Drawable>();
    return drawn ? drawn->Tint() : Engine::Colour::White;
}

void ColoredObject::SetColor(const Engine::Colour& colour)
{
    // One colour is kept for all, so drawables that differed before come back alike.
    if (!m_DefaultColor)
        SetDefaultColor();
    for (Engine::Drawable* drawn : m_GameObject->GetAll<Engine::Drawable>())
        drawn->SetTint(colour);
}

void ColoredObject::RestoreColor()
{
    // With nothing remembered this sets the present colour, and remembers it.
    SetColor(m_DefaultColor.value_or(GetColor()));
}

}

ENGINE_TYPE(Orlamet::ColoredObject);
