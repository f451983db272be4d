/*
 * Turns a sideward drag into a single event: DragBegan arms it, and the first report disarms it
 * until the next drag.
 */
#include "Game/Battle/Screens/Heroes/PageSwipe.h"

#include "Engine/Drawing/Window.h"
#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::PageSwipe);

namespace Vardun
{

void PageSwipe::Dragged(const Engine::Pointer& pointer)
{
    const float way = pointer.Screen.x - pointer.PressedAt.x;
    // In a window 1000 wide the default 0.1 asks for 100, so a way of -120 calls OnDragLeft.
    if (!m_IsArmed || std::abs(way) < m_DragDistance * static_cast<float>(Engine::Window::Size().x))
        return;
    m_IsArmed = false;
    if (way > 0.0f)
        OnDragRight();
    else
        OnDragLeft();
}

}
