/*
 * Keeps the shares as they were given and limits them only when it lays out the pieces.
 */
#include "Engine/UI/Bar.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"

namespace Engine
{

void Bar::SetValue(float value)
{
    m_Value = value;
    Show();
}

void Bar::SetGain(float gain)
{
    m_Gain = gain;
    Show();
}

void Bar::SetCost(float cost)
{
    m_Cost = cost;
    Show();
}

void Bar::Show()
{
    // Clamping alone would let not-a-number through, as comparisons with it are false.
    const auto limited = [](float share) { return std::isnan(share) ? 0.0f : std::clamp(share, 0.0f, 1.0f); };
    const float value = limited(m_Value);
    Stretch(m_Fill, 0.0f, value);
    Stretch(m_GainPiece, 0.0f, m_Gain > 0.0f ? limited(value + m_Gain) : 0.0f);
    // Value 0.7 and cost 0.2 cover 0.5 to 0.7; a larger cost stops at 0.
    Stretch(m_CostPiece, limited(value - limited(m_Cost)), value);
}

void Bar::Stretch(const Ref<UIPlace>& piece, float from, float to)
{
    if (!piece)
        return;
    piece->Owner().SetActive(to > from);
    piece->SetAnchors({from, 0.0f}, {to, 1.0f});
}

}

ENGINE_TYPE(Engine::Bar);
