/*
 * Keeps a value within a range and shows it through the anchors of a knob and a fill. A new value
 * passes through Limited, then Show turns it into a share of the track. Pointers take the opposite
 * way: ShareAt makes a share of a place on the track, and SetShare makes a value of that. Only
 * SetValue calls OnChange, so pointer input is heard, while SetSilently, SetRange and SwitchedOn
 * stay quiet.
 */
#include "Engine/UI/Slider.h"

#include "Engine/Types/Describe.h"

namespace Engine
{

bool Slider::IsReversed() const
{
    return m_Direction == SliderDirection::RightToLeft || m_Direction == SliderDirection::TopToBottom;
}

float Slider::Share() const
{
    return m_Most > m_Least ? (m_Value - m_Least) / (m_Most - m_Least) : 0.0f;
}

void Slider::SetShare(float share)
{
    SetValue(m_Least + std::clamp(share, 0.0f, 1.0f) * (m_Most - m_Least));
}

float Slider::Limited(float value) const
{
    if (std::isnan(value))
        return m_Value;
    // Clamping comes after rounding, so a bound that is not whole still holds. With m_Most below
    // m_Least the result is m_Least, as std::clamp must not get a high end below its low one.
    return std::clamp(m_IsWhole ? std::round(value) : value, m_Least, std::max(m_Least, m_Most));
}

void Slider::SetValue(float value)
{
    const float before = m_Value;
    SetSilently(value);
    if (m_Value != before)
        OnChange(m_Value);
}

void Slider::SetSilently(float value)
{
    value = Limited(value);
    if (value == m_Value)
        return;
    m_Value = value;
    Show();
}

void Slider::SetRange(float least, float most)
{
    m_Least = least;
    m_Most = most;
    m_Value = Limited(m_Value);
    Show();
}

void Slider::SetDirection(SliderDirection direction)
{
    m_Direction = direction;
    Show();
}

void Slider::SetKnobShare(float share)
{
    share = std::clamp(share, 0.0f, 1.0f);
    if (share == m_KnobShare)
        return;
    m_KnobShare = share;
    Show();
}

void Slider::Show()
{
    const float share = Share();
    // At share 0.5 a knob share of 0.25 gives the anchors 0.375 and 0.625; at share 1 the knob
    // ends at the track's end.
    if (m_Knob)
        Stretch(*m_Knob, share * (1.0f - m_KnobShare), share * (1.0f - m_KnobShare) + m_KnobShare);
    if (m_Fill)
        Stretch(*m_Fill, 0.0f, share);
}

void Slider::Stretch(UIPlace& place, float from, float to) const
{
    glm::vec2 low = place.AnchorLow();
    glm::vec2 high = place.AnchorHigh();
    // Reversed, 0.2 to 0.5 becomes 0.5 to 0.8.
    low[Axis()] = IsReversed() ? 1.0f - to : from;
    high[Axis()] = IsReversed() ? 1.0f - from : to;
    place.SetAnchors(low, high);
}

float Slider::ShareAt(const Pointer& pointer) const
{
    const Place& track = m_Knob && m_Knob->Owner().Parent() ? m_Knob->Owner().Parent()->GetPlace() : Owner().GetPlace();
    const auto* rectangle = dynamic_cast<const UIPlace*>(&track);
    if (!rectangle)
        return 0.0f;
    const Area area = rectangle->Rectangle();
    const float length = std::max(1.0f, area.High[Axis()] - area.Low[Axis()]);
    const float at = (track.ToLocal({pointer.World, track.Position().z})[Axis()] - area.Low[Axis()]) / length;
    const float way = std::max(0.001f, 1.0f - m_KnobShare);
    // Undoes what Show does to the knob: with a knob share of 0.25, the place 0.5 gives (0.5 -
    // 0.125) / 0.75 = 0.5. The result may lie outside 0 to 1; SetShare clamps it.
    return ((IsReversed() ? 1.0f - at : at) - m_KnobShare * 0.5f) / way;
}

bool Slider::WantsDrag(const Pointer& pointer) const
{
    const glm::vec2 way = glm::abs(pointer.Screen - pointer.PressedAt);
    return IsUsable() && way[Axis()] >= way[1 - Axis()];
}

bool Slider::IsAtKnob(const Pointer& pointer) const
{
    return m_Knob && pointer.BeganOn == &m_Knob->Owner();
}

void Slider::DragBegan(const Pointer& pointer)
{
    // Gripped at the knob, it does not jump; gripped beside it, the knob comes to the finger.
    m_Grip = IsAtKnob(pointer) ? Share() - ShareAt(pointer) : 0.0f;
}

void Slider::Dragged(const Pointer& pointer)
{
    if (IsUsable())
        SetShare(ShareAt(pointer) + m_Grip);
}

void Slider::PointerClicked(const Pointer& pointer)
{
    if (IsUsable() && !IsAtKnob(pointer))
        SetShare(ShareAt(pointer));
}

void Slider::SwitchedOn()
{
    Control::SwitchedOn();
    m_Value = Limited(m_Value);
    Show();
}

}

ENGINE_TYPE(Engine::Slider);
