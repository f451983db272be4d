/*
 * Opens and closes a view above the screens, with input blocked while it moves, and counts the
 * open ones for all overlays together.
 */
#include "Packages/Screens/Overlay.h"

#include "Engine/Input/Input.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"

namespace Orlamet
{

ENGINE_TYPE(Overlay);

Engine::Task<> Overlay::Open()
{
    const Engine::InputBlock block;
    SetOpen(true);
    m_View->Owner().SetActive(true);
    co_await m_View->Enter();
}

Engine::Task<> Overlay::Close()
{
    const Engine::InputBlock block;
    co_await m_View->Leave();
    m_View->Owner().SetActive(false);
    SetOpen(false);
}

void Overlay::EachFrame()
{
    if (m_IsOpen && Engine::Input::BackWentDown())
        OnBack();
}

// Counts only real changes, so closing and then being destroyed lowers the shared count once.
void Overlay::SetOpen(bool isOpen)
{
    if (std::exchange(m_IsOpen, isOpen) != isOpen)
        s_Open += isOpen ? 1 : -1;
}

}
