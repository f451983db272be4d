#include "Packages/Scrolling/Pointer.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Image.h"
#include "Packages/ScriptableAssets/GraphicLookups.h"

namespace Orlamet
{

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
