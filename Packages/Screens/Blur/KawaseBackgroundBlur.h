#pragma once

#include "Engine/UI/Image.h"
#include "Packages/Screens/IScreenBackground.h"

namespace Orlamet
{

/// Shows behind a screen a blurred still of what was there when it opened. It stands beside the screen. Switched off,
/// it shows none.
class KawaseBackgroundBlur final : public Engine::Component, public IScreenBackground
{
public:
    void Init() override;
    void CleanUp(const Engine::Type& screenType) override;
    Engine::Task<> RenderBackground(const Engine::Type& screenType) override;
    void RenderBackgroundInstant(const Engine::Type& screenType) override;

private:
    /// The still shows the game where the window has it now.
    void Fit();

    Engine::Colour Color;                                    // multiplied with the still
    Engine::Ref<Engine::Image> m_ImageBg;                    // made behind everything else when none is named
    Engine::Area m_Filled{glm::vec2(0.0f), glm::vec2(1.0f)}; // by the game, of the window that the still was taken in

    BOOST_DESCRIBE_CLASS(KawaseBackgroundBlur, (Engine::Component), (), (), (Color, m_ImageBg))
};

}
