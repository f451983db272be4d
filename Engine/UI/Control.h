#pragma once

#include <optional>

#include "Engine/Input/Pointer.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/UI/Graphic.h"

namespace Engine
{

class Sprite;

enum class ControlState
{
    Normal,
    Highlighted, // the mouse is over it
    Pressed,
    Selected, // the open tab, the checked toggle
    Disabled
};

BOOST_DESCRIBE_ENUM(ControlState, Normal, Highlighted, Pressed, Selected, Disabled)

/// What a state changes of a control. What is left out stays as it is in the normal state.
struct ControlLook
{
    const Sprite* Picture = nullptr;
    std::optional<Colour> Tint;
    std::optional<Colour> ContentTint;

    BOOST_DESCRIBE_CLASS(ControlLook, (), (Picture, Tint, ContentTint), (), ())
};

/// A value of a graphic that a state has put another in place of. What the game sets meanwhile becomes the graphic's
/// own.
template <class T>
class Overlay
{
public:
    T Choose(const T& present, const std::optional<T>& wanted)
    {
        if (!m_Shown || *m_Shown != present)
            m_Own = present;
        m_Shown = wanted ? *wanted : m_Own;
        return *m_Shown;
    }

private:
    T m_Own{};
    std::optional<T> m_Shown;
};

/// What a control has done to its graphics. A copy of the control takes it over, so that it can undo it.
struct ControlTrace
{
    Overlay<const Sprite*> Picture;
    Overlay<Colour> Tint;
    Overlay<Colour> ContentTint;
    float Depth = 0.0f;
    float Scale = 1.0f;

    BOOST_DESCRIBE_CLASS(ControlTrace, (), (), (), ())
};

/// Something a player can tap: it shows its state and gives way under the finger.
class Control : public Component, public IHearsEnter, public IHearsPress
{
public:
    Control() = default;

    /// Its own switch and those of all groups above.
    bool IsUsable() const;
    void SetUsable(bool usable);
    bool IsSelected() const { return m_IsSelected; }
    void SetSelected(bool selected);
    ControlState State() const;
    /// Another graphic shows its states, in other looks.
    void SetFace(Graphic* face, const ControlLook& highlighted, const ControlLook& pressed, const ControlLook& selected,
                 const ControlLook& disabled);
    /// Shows its present state.
    void Refresh();

    /// Acts as a tap on the object's own controls: not when they are switched off or unusable.
    static void Submit(SceneObject& object);

    void PointerEntered(const Pointer& pointer) override;
    void PointerLeft(const Pointer& pointer) override;
    void PointerPressed(const Pointer& pointer) override;
    void PointerReleased(const Pointer& pointer) override;

    void SwitchedOn() override;
    void SwitchedOff() override;

protected:
    /// For controls that do not give way as a whole.
    explicit Control(float pressedScale) : m_PressedScale(pressedScale) {}

    /// What a tap does.
    virtual void Tapped() {}
    /// Called whenever the state changes.
    virtual void ShowState(ControlState state);

    /// What shows the state: its own graphic when none is named.
    Graphic* Face() const;

private:
    void SinkContent(float depth);
    void Scale(float scale);
    /// Gives way under the finger and comes back.
    Task<> Yield();

    Ref<Graphic> m_Face;
    Ref<Graphic> m_Content; // a text or an icon on the face
    bool m_IsUsable = true;
    bool m_IsSelected = false;
    ControlLook m_Highlighted;
    ControlLook m_Pressed;
    ControlLook m_Selected;
    ControlLook m_Disabled;
    float m_PressedDepth = 0.0f; // the content sinks by so much with the pressed face
    float m_PressedScale = 0.96f;
    float m_LeastTouch = 88.0f;
    ControlTrace m_Trace;

    std::optional<ControlState> m_Shown;
    Routine m_Yielding;
    int m_Holding = 0; // fingers that hold it
    int m_Inside = 0;  // pointers over it
    bool m_IsHovered = false;

    BOOST_DESCRIBE_CLASS(Control, (Component, IHearsEnter, IHearsPress), (), (),
                         (m_Face, m_Content, m_IsUsable, m_IsSelected, m_Highlighted, m_Pressed, m_Selected, m_Disabled,
                          m_PressedDepth, m_PressedScale, m_LeastTouch, m_Trace))
};

}
