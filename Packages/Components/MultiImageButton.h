#pragma once

#include "Engine/Art/Sprite.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Image.h"

namespace Orlamet
{

/// A button that changes further pictures while it is pressed.
class MultiImageButton : public Engine::Button
{
public:
    std::vector<Engine::Ref<Engine::Image>> AditionalGraphics;
    std::vector<const Engine::Sprite*> PressedSwitchSprites; // one for each

    void CheckFields() override;

protected:
    void ShowState(Engine::ControlState state) override;

private:
    void ShowSprites(const std::vector<const Engine::Sprite*>& sprites);

    std::vector<const Engine::Sprite*> m_BaseSprites; // as they were at the first press

    BOOST_DESCRIBE_CLASS(MultiImageButton, (Engine::Button), (AditionalGraphics, PressedSwitchSprites), (), ())
};

}
