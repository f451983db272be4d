#pragma once

#include "Engine/Objects/SceneObject.h"
#include "Engine/UI/Label.h"

namespace Vardun
{

// One widget serves many templates, and each leaves out what it has no room for. These skip what is not there.

inline void ShowIf(const Engine::Ref<Engine::SceneObject>& object, bool isShown)
{
    if (object)
        object->SetActive(isShown);
}

inline void ShowIf(const Engine::Ref<Engine::Component>& component, bool isShown)
{
    if (component)
        component->Owner().SetActive(isShown);
}

inline void WriteOn(const Engine::Ref<Engine::Label>& label, const std::string& text)
{
    if (label)
        label->SetText(text);
}

inline void WriteOn(const Engine::Ref<Engine::Label>& label, int number)
{
    WriteOn(label, std::to_string(number));
}

/// For a Ref to an Image or an Icon.
template <class TGraphic>
void PaintOn(const Engine::Ref<TGraphic>& graphic, const Engine::Sprite* picture)
{
    if (graphic)
        graphic->SetPicture(picture);
}

/// For a Ref to a sound or to particles.
template <class TEffect>
void PlayIfSet(const Engine::Ref<TEffect>& effect)
{
    if (effect)
        effect->Play();
}

}
