#pragma once

#include <glm/vec2.hpp>

#include "Engine/Objects/Ref.h"

namespace Engine
{

class Camera;
class SceneObject;

/// One finger or the mouse, from its press to its release.
struct Pointer
{
    int Id = 0;             // 0 is the first finger or the left button
    glm::vec2 Screen{0.0f}; // pixels from the lower left
    glm::vec2 Moved{0.0f};  // since the last event, in pixels
    glm::vec2 PressedAt{0.0f};
    glm::vec2 World{0.0f};     // on the canvas that was hit
    Ref<SceneObject> Under;    // what lies under it now
    Ref<SceneObject> Pressed;  // what heard the press
    Ref<SceneObject> Dragged;  // what is being dragged
    Camera* Through = nullptr; // the camera of the canvas
    bool IsDragging = false;
};

// A component that fills one of these hears the event when nothing below it on the way up from the pointer does. Each
// kind looks for its own nearest hearer.

class IHearsEnter
{
public:
    virtual ~IHearsEnter() = default;
    virtual void PointerEntered(const Pointer& pointer) = 0;
    virtual void PointerLeft(const Pointer& pointer) = 0;
};

class IHearsPress
{
public:
    virtual ~IHearsPress() = default;
    virtual void PointerPressed(const Pointer& pointer) = 0;
    virtual void PointerReleased(const Pointer& pointer) = 0;
};

class IHearsClick
{
public:
    virtual ~IHearsClick() = default;
    virtual void PointerClicked(const Pointer& pointer) = 0;
};

class IHearsDrag
{
public:
    virtual ~IHearsDrag() = default;
    virtual void DragBegan(const Pointer& pointer) {}
    virtual void Dragged(const Pointer& pointer) = 0;
    virtual void DragEnded(const Pointer& pointer) {}
};

class IHearsDrop
{
public:
    virtual ~IHearsDrop() = default;
    /// `pointer.Dragged` was let go over this one.
    virtual void Dropped(const Pointer& pointer) = 0;
};

class IHearsScroll
{
public:
    virtual ~IHearsScroll() = default;
    virtual void Scrolled(const Pointer& pointer, const glm::vec2& steps) = 0;
};

}
