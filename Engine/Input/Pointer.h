#pragma once

#include <glm/vec2.hpp>

#include "Engine/Objects/Ref.h"

namespace Engine
{

class Camera;
class SceneObject;

/// One finger or the mouse.
struct Pointer
{
    int Id = 0; // 0 is the first finger or the mouse
    bool IsTouch = false;
    bool IsDown = false;
    bool IsDragging = false;
    glm::vec2 Screen{0.0f}; // pixels from the lower left
    glm::vec2 Moved{0.0f};  // since the last event, in pixels
    glm::vec2 PressedAt{0.0f};
    glm::vec2 World{0.0f};    // as the camera of the canvas under it sees the point; stays when it leaves the canvas
    Ref<Camera> Through;      // that camera
    Ref<SceneObject> Under;   // what lies under it now
    Ref<SceneObject> BeganOn; // what lay under it when it was pressed
    Ref<SceneObject> Pressed; // what heard the press
    Ref<SceneObject> Dragged; // what hears the drag
};

// A component that fills one of these hears the event when nothing below it on the way up from the pointer does. Each
// kind looks for its own nearest hearer; all working components of that object hear it.

class IHearsEnter
{
public:
    virtual ~IHearsEnter() = default;
    virtual void PointerEntered(const Pointer& pointer) = 0;
    virtual void PointerLeft(const Pointer& pointer) = 0;
};

/// Components beside a 2D collider hear presses, too, whatever part of the UI lies above (see Input::IsOverUI).
class IHearsPress
{
public:
    virtual ~IHearsPress() = default;
    virtual void PointerPressed(const Pointer& pointer) = 0;
    /// Also when the press becomes a drag of something else: then no click follows.
    virtual void PointerReleased(const Pointer& pointer) = 0;
};

class IHearsClick
{
public:
    virtual ~IHearsClick() = default;
    /// Pressed and released over the same hearer, without a drag between.
    virtual void PointerClicked(const Pointer& pointer) = 0;
};

class IHearsDrag
{
public:
    virtual ~IHearsDrag() = default;
    /// Pressed somewhere on it. True when this caught something in motion: then it is no press for anybody else.
    virtual bool Caught(const Pointer& pointer) { return false; }
    /// False leaves the drag to the next hearer above: a list that scrolls upward leaves sideward drags alone.
    virtual bool WantsDrag(const Pointer& pointer) const { return true; }
    virtual void DragBegan(const Pointer& pointer) {}
    virtual void Dragged(const Pointer& pointer) = 0;
    /// Over nothing when it was broken off.
    virtual void DragEnded(const Pointer& pointer) {}
};

class IHearsDrop
{
public:
    virtual ~IHearsDrop() = default;
    /// `pointer.Dragged` was let go over this one. Comes before its `DragEnded`.
    virtual void Dropped(const Pointer& pointer) = 0;
};

class IHearsScroll
{
public:
    virtual ~IHearsScroll() = default;
    /// Notches of the wheel, up and right positive. False leaves it to the next hearer above.
    virtual bool Scrolled(const Pointer& pointer, const glm::vec2& steps) = 0;
};

}
