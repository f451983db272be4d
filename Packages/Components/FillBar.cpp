#include "Packages/Components/FillBar.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Packages/Components/ProgressBar.h"
#include "Packages/Components/TextAditionAnimationScript.h"

namespace Orlamet
{

namespace
{

constexpr float FillTime = 0.3f;

}

void FillBar::SetFill(int value, int maxValue, bool animate, int difference)
{
    m_Value = m_ClampValueToMax ? std::clamp(value, 0, std::max(0, maxValue)) : value;
    std::string text = Engine::Format("{0}/{1}", m_Value, maxValue);
    if (animate)
        m_BarLabel->AnimateAddCount(std::move(text), difference);
    else
        m_BarLabel->SetCount(text);

    const float share =
        maxValue > 0 ? std::min(1.0f, static_cast<float>(m_Value) / static_cast<float>(maxValue)) : 0.0f;
    if (m_AnchorFill)
        FillAnchor(share > 0.0f ? std::max(share, m_AnchorBase) : share, animate);
    else
        FillImage(share, animate);
}

void FillBar::FillAnchor(float share, bool animate)
{
    Engine::Bar& filler = *m_Filler;
    Engine::Tween::KillAll(filler);
    if (animate)
    {
        ProgressBar::Rise(filler, share, FillTime).After(share > filler.Value() ? m_GainTime : 0.0f);
        return;
    }
    filler.SetValue(share);
    filler.SetGain(0.0f);
}

void FillBar::FillImage(float share, bool animate)
{
    Engine::Tween::KillAll(*m_FilledImage);
    if (animate)
        Engine::FillTo(*m_FilledImage, share, FillTime);
    else
        m_FilledImage->SetFillAmount(share);
}

void FillBar::OwerideLabel(std::string label)
{
    m_BarLabel->Overriden = true;
    m_BarLabel->SetCount(label);
}

}

ENGINE_TYPE(Orlamet::FillBar);
