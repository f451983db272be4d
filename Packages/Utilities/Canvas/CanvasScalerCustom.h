#pragma once

#include <glm/vec2.hpp>

#include "Engine/Drawing/Painter.h"
#include "Engine/Events/Event.h"
#include "Engine/Objects/Component.h"
#include "Packages/Utilities/Canvas/CanvasScalerSettings.h"

namespace Orlamet
{

/// Fits the canvas beside it into the window: its camera sees the window pixel by pixel, and the canvas is scaled in
/// width and height separately and shifted out of the way of what lies at the edges. It follows the window's size by
/// itself; call `Refresh` when its settings have changed.
class CanvasScalerCustom : public Engine::Component
{
public:
    /// The one made last, of those that are left.
    static inline Engine::Ref<CanvasScalerCustom> Instance;
    /// What the last `Refresh` of any gave its canvas; 1 before the first.
    static const glm::vec2& LastScale();
    /// Raised whenever a canvas has been fitted anew.
    static Engine::Event<>& Refreshed();
    /// The part of the window that the game fills, 0 to 1 from the lower left. Around it lies the border.
    static Engine::Area Filled();

    const CanvasScalerSettings* Settings = nullptr;
    bool UseScreenSafeArea = false; // keeps clear of notches and rounded corners

    void Refresh();

    /// Pixels a layout unit.
    const glm::vec2& CanvasScale() const { return m_CanvasScale; }
    /// Pixels from the middle of the window to that of the canvas.
    const glm::vec2& Shift() const { return m_Shift; }

    void Created() override;
    void Destroyed() override;
    void FirstFrame() override { Refresh(); }

private:
    /// So much beside the canvas, in layout units; 0 removes the border there.
    void ShowBorders(float side, float bottom, float top);
    void ShowBorder(Engine::Ref<Engine::SceneObject>& border, const char* name, const glm::vec2& size,
                    const glm::vec2& side);

    glm::vec2 m_CanvasScale{1.0f};
    glm::vec2 m_Shift{0.0f};
    Engine::Ref<CanvasScalerCustom> m_Before;
    Engine::Ref<Engine::SceneObject> m_Top;
    Engine::Ref<Engine::SceneObject> m_Bottom;
    Engine::Ref<Engine::SceneObject> m_Left;
    Engine::Ref<Engine::SceneObject> m_Right;

    BOOST_DESCRIBE_CLASS(CanvasScalerCustom, (Engine::Component), (Settings, UseScreenSafeArea), (), ())
};

}
