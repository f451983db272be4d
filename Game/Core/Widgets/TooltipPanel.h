#pragma once

#include <cstdint>

#include "Engine/UI/Label.h"
#include "Engine/UI/UIPlace.h"
#include "Game/Core/Widgets/ITooltipService.h"

namespace Vardun
{

/// Lies over all screens, as large as they are, and keeps its window inside.
class TooltipPanel final : public Engine::Component, public ITooltipService
{
public:
    void Show(const std::string& text, const Engine::Place& origin, bool centerX, bool useLightVersion) override;
    void Show(Engine::UIPlace& tooltip, const Engine::Place& origin) override;
    void Hide() override;

private:
    void Created() override;
    void EachFrame() override;

    void Empty();
    /// Where the window's foot would stand, relative to this rectangle's pivot.
    glm::vec2 PointAbove(const Engine::Place& origin, bool centerX) const;
    void Open(const Engine::Place& origin, bool centerX);

    Engine::Ref<Engine::Label> Text;
    Engine::Ref<Engine::Label> LightVersionText; // optional
    Engine::Ref<Engine::UIPlace> TooltipWindow;  // its pivot is the middle of its lower edge

    bool m_TooltipVisible = false;
    std::int64_t m_ShownInFrame = 0;
    Engine::Ref<Engine::SceneObject> m_Origin; // the window goes when that does
    Engine::Ref<Engine::UIPlace> m_Child;
    glm::vec2 m_OriginalSize{0.0f};

    BOOST_DESCRIBE_CLASS(TooltipPanel, (Engine::Component), (Hide), (), (Text, LightVersionText, TooltipWindow))
};

}
