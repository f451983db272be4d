/*
 * Shows a value with a possible gain and cost as three pieces stretched by their anchors; each
 * setter stores its number and redraws all three through Show.
 */
#include "Engine/UI/ProgressBar.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"

namespace Engine
{

void ProgressBar::SetValue(float value)
{
    m_Value = value;
    Show();
}

void ProgressBar::SetGain(float gain)
{
    m_Gain = gain;
    Show();
}

void ProgressBar::SetCost(float cost)
{
    m_Cost = cost;
    Show();
}

void ProgressBar::Show()
{
    // A NaN would pass through clamp, so it becomes 0 first.
    const auto limited = [](float share) { return std::isnan(share) ? 0.0f : std::clamp(share, 0.0f, 1.0f); };
    const float value = limited(m_Value);
    Stretch(m_Fill, 0.0f, value);
    Stretch(m_GainPiece, 0.0f, m_Gain > 0.0f ? limited(value + m_Gain) : 0.0f);
    // Value 0.6 and cost 0.2 cover 0.4 to 0.6.
    Stretch(m_CostPiece, limited(value - limited(m_Cost)), value);
}

void ProgressBar::Stretch(const Ref<UIPlace>& piece, float from, float to)
{
    if (!piece)
        return;
    piece->Owner().SetActive(to > from);
    piece->SetAnchors({from, 0.0f}, {to, 1.0f});
}

}

ENGINE_TYPE(Engine::ProgressBar);
