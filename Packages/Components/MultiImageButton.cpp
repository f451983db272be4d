/*
 * Swaps the sprites of further images along with the button's own state. The first press records
 * what the images show, and a return to Normal or Highlighted puts that back.
 */
#include "Packages/Components/MultiImageButton.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Orlamet::MultiImageButton);

namespace Orlamet
{

void MultiImageButton::CheckFields()
{
    if (PressedSwitchSprites.size() != AditionalGraphics.size())
        throw std::invalid_argument("Each additional graphic needs one pressed sprite");
}

void MultiImageButton::ShowState(Engine::ControlState state)
{
    Button::ShowState(state);
    if (state == Engine::ControlState::Normal || state == Engine::ControlState::Highlighted)
        ShowSprites(m_BaseSprites);
    if (state != Engine::ControlState::Pressed)
        return;
    // Recorded once only: read again during a later press, the pressed sprites could be taken for
    // the base ones.
    if (m_BaseSprites.empty())
        for (const Engine::Ref<Engine::Image>& graphic : AditionalGraphics)
            m_BaseSprites.push_back(graphic->Picture());
    ShowSprites(PressedSwitchSprites);
}

void MultiImageButton::ShowSprites(const std::vector<const Engine::Sprite*>& sprites)
{
    for (std::size_t i = 0; i < std::min(sprites.size(), AditionalGraphics.size()); i++)
        AditionalGraphics[i]->SetPicture(sprites[i]);
}

}
