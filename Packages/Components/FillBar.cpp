#include "Packages/Components/FillBar.h"

#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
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
    float share = maxValue > 0 ? std::min(1.0f, static_cast<float>(m_Value) / static_cast<float>(maxValue)) : 0.0f;
    if (share > 0.0f)
        share = std::max(share, m_AnchorBase);
    std::string text = Engine::Format("{0}/{1}", m_Value, maxValue);

    Engine::Bar& filler = *m_Filler;
    Engine::Tween::KillAll(filler);
    if (animate)
    {
        m_BarLabel->AnimateAddCount(std::move(text), difference);
        ProgressBar::Rise(filler, share, FillTime).After(share > filler.Value() ? m_GainTime : 0.0f);
        return;
    }
    m_BarLabel->SetCount(std::move(text));
    filler.SetValue(share);
    filler.SetGain(0.0f);
}

void FillBar::OwerideLabel(std::string label)
{
    m_BarLabel->Overriden = true;
    m_BarLabel->SetCount(std::move(label));
}

}

ENGINE_TYPE(Orlamet::FillBar);
