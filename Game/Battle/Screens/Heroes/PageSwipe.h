#pragma once

#include "Engine/Events/Event.h"
#include "Engine/Input/Pointer.h"
#include "Engine/Objects/Component.h"

namespace Vardun
{

/// Tells of a sideward drag that has come far enough, once for each drag.
class PageSwipe final : public Engine::Component, public Engine::IHearsDrag
{
public:
    Engine::Event<> OnDragLeft;
    Engine::Event<> OnDragRight;

    void DragBegan(const Engine::Pointer& pointer) override { m_IsArmed = true; }
    void Dragged(const Engine::Pointer& pointer) override;

private:
    float m_DragDistance = 0.1f; // of the window's width
    bool m_IsArmed = false;

    BOOST_DESCRIBE_CLASS(PageSwipe, (Engine::Component, Engine::IHearsDrag), (), (), (m_DragDistance))
};

}
