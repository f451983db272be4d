#pragma once

#include "Engine/Events/Event.h"
#include "Engine/Objects/Component.h"

namespace Engine
{
class Button;
class Image;
}

namespace Orlamet
{

class BoolBasedGraphic;

/// One of the dots below a pager. It shows whether its page is open, and opens it.
class Pointer : public Engine::Component
{
public:
    int Index = 0;
    Engine::Event<int> OnPointerClick;

    void Click() { OnPointerClick(Index); }
    void SetState(bool active);

    void CheckFields() override;
    void Created() override;

private:
    Engine::Ref<Engine::Image> m_Image;
    Engine::Ref<Engine::Button> m_Button;
    const BoolBasedGraphic* m_Graphics = nullptr;

    BOOST_DESCRIBE_CLASS(Pointer, (Engine::Component), (Index, Click), (), (m_Image, m_Button, m_Graphics))
};

}
