/*
 * Passes one colour to each listed object in turn; an empty list changes nothing.
 */
#include "Game/Cards/Screens/Faces/ColorizeComponent.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::ColorizeComponent);

namespace Vardun
{

void ColorizeComponent::Show(const Engine::Colour& color)
{
    for (Orlamet::ColoredObject& object : ColorObjects)
        object.SetColor(color);
}

}
