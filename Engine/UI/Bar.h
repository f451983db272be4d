#pragma once

#include "Engine/UI/UIPlace.h"

namespace Engine
{

/// Shows how far something has come. Its pieces are held by their anchors, so they belong into a rectangle that reaches
/// over the whole bar. A gain is a paler piece behind the fill's end, a cost a striped one over it.
class Bar : public Component
{
public:
    /// All are shares of the whole bar. Not-a-number (a division by zero) counts as 0.
    float Value() const { return m_Value; }
    void SetValue(float value);
    void SetGain(float gain);
    void SetCost(float cost);

    void SwitchedOn() override { Show(); }

private:
    void Show();
    static void Stretch(const Ref<UIPlace>& piece, float from, float to);

    float m_Value = 0.0f;
    float m_Gain = 0.0f;
    float m_Cost = 0.0f;
    Ref<UIPlace> m_Fill;
    Ref<UIPlace> m_GainPiece;
    Ref<UIPlace> m_CostPiece;

    BOOST_DESCRIBE_CLASS(Bar, (Component), (SetValue, SetGain, SetCost), (),
                         (m_Value, m_Gain, m_Cost, m_Fill, m_GainPiece, m_CostPiece))
};

}
