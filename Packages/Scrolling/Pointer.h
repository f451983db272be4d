#pragma once

#include "Engine/Events/Event.h"
#include "Engine/Objects/Component.h"

namespace Engine
{
class Button;
class Image;
class Sprite;
}

namespace Orlamet
{

class BoolBasedGraphic;

/// One of the dots below a pager. It shows whether its page is open, and opens it.
class Pointer : public Engine::Component
{
public:
    /// A faint dot for a page, named by its number; none when page, template or parent is missing.
    static Pointer* CreatePointer(int groupIndex, Engine::SceneObject* levelsGroup, const Pointer* pointerPrefab,
                                  Engine::SceneObject* pointersParent, Engine::Callback<> clickAction,
                                  const Engine::Sprite* defaultImage = nullptr);

    Engine::Ref<Engine::SceneObject> Group; // its page, if it was made for one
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
