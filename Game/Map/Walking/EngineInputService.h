#pragma once

#include <optional>

#include <glm/vec2.hpp>

#include "Engine/Events/Event.h"
#include "Packages/Services/IService.h"
#include "Packages/Services/Lifecycle.h"

namespace Vardun
{

/// Where a finger came down.
struct PointerData
{
    glm::vec2 Position{0.0f}; // on the screen
    bool IsOverUI = false;
};

struct PointerDrag
{
    PointerData Press;
    glm::vec2 Moved{0.0f}; // pixels since the last time
};

/// What the player does beside all buttons.
class IInputService : public virtual Orlamet::IService
{
public:
    /// A tap, with where it began. Dragging is none, nor is anything from a second finger's touch until all are up.
    Engine::Event<const PointerData&> OnClick;
    /// Every frame of a drag, also while the finger rests.
    Engine::Event<const PointerDrag&> OnDrag;
    Engine::Event<> OnDragEnd;
    /// By a pinch or the wheel, with how much larger things shall look: 1.1 is a tenth.
    Engine::Event<float> OnZoom;

    virtual bool IsPointerOverUI() const = 0;
};

class EngineInputService final : public IInputService, public Orlamet::IUpdateable
{
public:
    bool IsPointerOverUI() const override;
    void OnUpdate() override;

private:
    void FollowPress();
    void FollowPinch(float span);
    void EndPress();

    std::optional<PointerData> m_Press;
    std::optional<glm::vec2> m_DraggedTo;
    float m_PinchSpan = 0.0f; // pixels between two fingers
    bool m_IsSuppressed = false;
    bool m_BeganOverUI = false;
};

}
