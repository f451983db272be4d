#pragma once

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include "Engine/Events/Event.h"
#include "Packages/Screens/ReferenceScreenSettings.h"
#include "Packages/Utilities/Updates/UpdateInEditorCore.h"

namespace Engine
{
class Image;
class UIPlace;
}

namespace Orlamet
{

/// A rectangle, by its middle.
struct FocusRect
{
    glm::vec2 Centre{0.0f};
    glm::vec2 Size{0.0f};

    glm::vec2 Low() const { return Centre - 0.5f * Size; }
    glm::vec2 High() const { return Centre + 0.5f * Size; }
    bool IsEmpty() const { return Size.x <= 0.0f || Size.y <= 0.0f; }
    FocusRect Grown(float margin) const { return {Centre, Size + 2.0f * margin}; }
    bool Overlaps(const FocusRect& other) const;

    bool operator==(const FocusRect&) const = default;
};

/// A dark layer that fills its rectangle, with a clear window. It tells of every press, in the window or beside it,
/// whatever lies under the finger.
class FocusedRectView : public UpdateInEditorCore
{
public:
    const ReferenceScreenSettings* ScreenSetings = nullptr; // how large the dark is, in place of its rectangle
    float Alpha = 0.75f;
    float ZLayer = -99.0f;
    bool MouseBlock = true;           // the dark panels stop taps
    bool PropagateClickOnArea = true; // the window does not

    /// With the point of the screen.
    Engine::Event<const glm::vec3&> OnClickEvent;
    Engine::Event<const glm::vec3&> OnClickOutsideEvent;

    // Both replace what was there.
    void CreateBackground();
    void CreateClickAbleArea();
    /// The window. None until it is created.
    Engine::UIPlace* ClickAbleArea() const { return m_ClickAbleArea.Get(); }
    /// Its picture gives the window its shape.
    Engine::Image* ClickAbleAreaMask() const { return m_ClickAbleAreaMask.Get(); }

    /// Counted from the middle of the view.
    const FocusRect& VisibleRect() const { return m_VisibleRect; }
    void SetRectangle(const FocusRect& rect);
    /// These two apply the public fields.
    void RedrawBackground();
    void RefershAlpha();
    void SetBackgroundActive(bool isActive);

    virtual void OnClick(const glm::vec3& position) { OnClickEvent(position); }
    void OnUpdate() override;

private:
    glm::vec2 ScreenSize() const;
    void Put(Engine::UIPlace& place, const glm::vec2& low, const glm::vec2& high) const;

    Engine::Ref<Engine::Image> m_Top;
    Engine::Ref<Engine::Image> m_Bottom;
    Engine::Ref<Engine::Image> m_Left;
    Engine::Ref<Engine::Image> m_Right;
    Engine::Ref<Engine::UIPlace> m_ClickAbleArea;
    Engine::Ref<Engine::Image> m_ClickAbleAreaMask;
    Engine::Ref<Engine::Image> m_ClickAbleAreaFill;
    FocusRect m_VisibleRect;
    glm::vec2 m_DrawnSize{0.0f};

    BOOST_DESCRIBE_CLASS(FocusedRectView, (UpdateInEditorCore),
                         (ScreenSetings, Alpha, ZLayer, MouseBlock, PropagateClickOnArea), (), ())
};

}
