#pragma once

#include "Engine/Input/Pointer.h"

namespace Engine
{

/// Tells the objects under one pointer what it does. Whoever is destroyed or switched off meanwhile hears no more.
class Finger
{
public:
    explicit Finger(int id) { m_Pointer.Id = id; }

    const Pointer& State() const { return m_Pointer; }
    /// Farther from where it was pressed than a hand trembles.
    bool HasMoved() const { return m_HasMoved; }

    void Move(const glm::vec2& screen);
    void Press(const glm::vec2& screen, bool isTouch);
    void Release(const glm::vec2& screen);
    /// Lets everything go without a click or a drop.
    void Cancel();
    void Scroll(const glm::vec2& steps);
    /// Finds what lies under it: things move while the pointer rests.
    void Look(const glm::vec2& screen);

private:
    void LetGo();
    void Enter(SceneObject* object);
    bool IsCaught();
    void TryDrag();

    Pointer m_Pointer;
    Ref<SceneObject> m_Entered;
    Ref<SceneObject> m_Clickable;
    Ref<SceneObject> m_Collider;
    bool m_IsPressHeard = false; // the release is still owed
    bool m_HasMoved = false;
    bool m_WasDragged = false;
};

}
