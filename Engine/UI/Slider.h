#pragma once

#include "Engine/Events/BoundEvent.h"
#include "Engine/UI/Control.h"

namespace Engine
{

enum class SliderDirection
{
    LeftToRight,
    RightToLeft,
    BottomToTop,
    TopToBottom
};

BOOST_DESCRIBE_ENUM(SliderDirection, LeftToRight, RightToLeft, BottomToTop, TopToBottom)

/// A value on a track, or the bar of a scroll area. The knob and the fill are held by their anchors, so both belong
/// into rectangles that reach over the whole track.
class Slider : public Control, public IHearsDrag, public IHearsClick
{
public:
    BoundEvent<float> OnChange;

    Slider() : Control(1.0f) {}

    float Value() const { return m_Value; }
    void SetValue(float value);
    void SetSilently(float value);
    void SetRange(float least, float most);
    SliderDirection Direction() const { return m_Direction; }
    void SetDirection(SliderDirection direction);
    /// The part of the track that the knob takes, as a scroll bar shows how much is seen. 0: the knob has its own size.
    void SetKnobShare(float share);

    bool WantsDrag(const Pointer& pointer) const override;
    void DragBegan(const Pointer& pointer) override;
    void Dragged(const Pointer& pointer) override;
    void PointerClicked(const Pointer& pointer) override;

    void SwitchedOn() override;

private:
    int Axis() const { return m_Direction <= SliderDirection::RightToLeft ? 0 : 1; }
    bool IsReversed() const;
    /// 0 to 1 along the track.
    float Share() const;
    void SetShare(float share);
    bool IsAtKnob(const Pointer& pointer) const;
    /// Where the pointer stands: from 0 to 1 on the track, for the middle of the knob.
    float ShareAt(const Pointer& pointer) const;
    float Limited(float value) const;
    void Show();
    void Stretch(UIPlace& place, float from, float to) const;

    float m_Value = 0.0f;
    float m_Least = 0.0f;
    float m_Most = 1.0f;
    bool m_IsWhole = false;
    SliderDirection m_Direction = SliderDirection::LeftToRight;
    Ref<UIPlace> m_Knob;
    Ref<UIPlace> m_Fill;

    float m_KnobShare = 0.0f;
    float m_Grip = 0.0f; // from the pointer to the knob's middle

    BOOST_DESCRIBE_CLASS(Slider, (Control, IHearsDrag, IHearsClick), (OnChange, SetValue), (),
                         (m_Value, m_Least, m_Most, m_IsWhole, m_Direction, m_Knob, m_Fill))
};

}
