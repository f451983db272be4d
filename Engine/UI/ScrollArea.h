#pragma once

#include "Engine/Events/BoundEvent.h"
#include "Engine/Input/Pointer.h"
#include "Engine/UI/UIPlace.h"

namespace Engine
{

class Slider;

/// Moves a content that is larger than its view: follows the finger, runs on when it is flung, gives way beyond its
/// ends and comes back. Whoever moves or resizes the content from outside (a tween, a list that recycles its rows) need
/// not tell it.
class ScrollArea : public Component, public IHearsDrag, public IHearsScroll
{
public:
    /// The normalised position, whenever the content has moved in its view or changed its size.
    BoundEvent<glm::vec2> OnScroll;

    UIPlace* Content() const { return m_Content.Get(); }
    void SetContent(UIPlace* content) { m_Content = content; }
    /// What the content is seen through: its own rectangle when none is named.
    UIPlace& View() const;

    bool IsHorizontal() const { return m_IsHorizontal; }
    bool IsVertical() const { return m_IsVertical; }
    void SetAxes(bool horizontal, bool vertical);

    /// 0 is the left end and the bottom, 1 the right end and the top.
    glm::vec2 NormalisedPosition() const;
    void SetNormalisedPosition(const glm::vec2& position);

    /// Of the content, in its units a second.
    const glm::vec2& Velocity() const { return m_Velocity; }
    void SetVelocity(const glm::vec2& velocity) { m_Velocity = velocity; }
    void StopMoving();

    bool Caught(const Pointer& pointer) override;
    bool WantsDrag(const Pointer& pointer) const override;
    void DragBegan(const Pointer& pointer) override;
    void Dragged(const Pointer& pointer) override;
    void DragEnded(const Pointer& pointer) override;
    bool Scrolled(const Pointer& pointer, const glm::vec2& steps) override;

    void SwitchedOn() override;
    void SwitchedOff() override;
    void AfterFrame() override;

private:
    friend struct ScrollBarSteps;

    /// How far the content can move until its ends lie at those of the view. Beyond an end, the way back to it.
    struct Room
    {
        glm::vec2 Least{0.0f};
        glm::vec2 Most{0.0f};
        glm::vec2 ViewSize{0.0f};

        bool operator==(const Room&) const = default;
        /// Signed; 0 while the content fills the view.
        float Beyond(int axis) const;
        float Length(int axis) const { return Most[axis] - Least[axis]; }
        float Share(int axis) const;
    };

    Room FindRoom() const;
    glm::vec2 PointOf(const Pointer& pointer) const;
    bool Scrolls(int axis) const { return axis == 0 ? m_IsHorizontal : m_IsVertical; }
    bool IsMoving() const;
    void MoveContent(const glm::vec2& way);
    float Glide(int axis, const Room& room, float seconds);
    void MeasureVelocity(float seconds);
    void ShowBars();
    void ShowBar(const Ref<Slider>& bar, int axis, const Room& room);
    void TakeBar(int axis, float value);
    void TakeHorizontalBar(float value) { TakeBar(0, value); }
    void TakeVerticalBar(float value) { TakeBar(1, value); }

    Ref<UIPlace> m_Content;
    Ref<UIPlace> m_Viewport;
    bool m_IsHorizontal = false;
    bool m_IsVertical = true;
    bool m_IsElastic = true;
    bool m_HasInertia = true;
    Ref<Slider> m_HorizontalBar;
    Ref<Slider> m_VerticalBar;

    glm::vec2 m_Velocity{0.0f};
    glm::vec2 m_WheelWay{0.0f}; // what is left of the turns of the wheel
    std::optional<int> m_Finger;
    glm::vec2 m_LastPoint{0.0f};
    glm::vec2 m_DraggedWay{0.0f}; // in this frame
    bool m_IsDragNew = false;
    bool m_WasTouched = false; // until then, ends snap into their places
    std::optional<Room> m_Seen;
    std::uint32_t m_SeenContent = 0;
    std::uint32_t m_SeenView = 0;
    std::uint32_t m_ShownContent = 0; // by the bars
    std::uint32_t m_ShownView = 0;

    BOOST_DESCRIBE_CLASS(ScrollArea, (Component, IHearsDrag, IHearsScroll), (OnScroll, StopMoving), (),
                         (m_Content, m_Viewport, m_IsHorizontal, m_IsVertical, m_IsElastic, m_HasInertia,
                          m_HorizontalBar, m_VerticalBar))
};

}
