/*
 * Makes a page dot and passes its clicks on. A press of the button in m_Button runs Click, which
 * raises OnPointerClick with the dot's Index, while SetState takes the picture for the open page,
 * or for another, from m_Graphics.
 */
#include "Packages/Scrolling/Pointer.h"

#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Image.h"
#include "Packages/ScriptableAssets/GraphicLookups.h"

namespace Orlamet
{

Pointer* Pointer::CreatePointer(int groupIndex, Engine::SceneObject* levelsGroup, const Pointer* pointerPrefab,
                                Engine::SceneObject* pointersParent, Engine::Callback<> clickAction,
                                const Engine::Sprite* defaultImage)
{
    if (!levelsGroup || !pointerPrefab || !pointersParent)
        return nullptr;
    // The copy's button and image are used straight away, so both must be set in it by now.
    Pointer& pointer = Engine::MakeCopy(*pointerPrefab, pointersParent);
    // Indices count from zero and names from one: index 0 gives number 1.
    pointer.Owner().Name = Engine::Format("Pointer-{0:D2}", groupIndex + 1);
    pointer.Group = levelsGroup;
    pointer.m_Button->OnClick.Add(std::move(clickAction));
    pointer.m_Image->SetAlpha(0.3f);
    if (defaultImage)
        pointer.m_Image->SetPicture(defaultImage);
    return &pointer;
}

void Pointer::CheckFields()
{
    if (!m_Button)
        m_Button = Owner().GetBelow<Engine::Button>(Engine::Search::All);
    if (!m_Image)
        m_Image = Owner().GetBelow<Engine::Image>(Engine::Search::All);
}

void Pointer::Created()
{
    if (m_Button)
        m_Button->OnClick.Add(this, &Pointer::Click);
}

void Pointer::SetState(bool active)
{
    m_Image->SetPicture(m_Graphics->GetGraphic(active));
}

}

ENGINE_TYPE(Orlamet::Pointer);
