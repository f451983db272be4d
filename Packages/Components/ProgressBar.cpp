/*
 * Drives a bar, its gain piece, head, text and full mark from one value. A rise runs as a tween
 * that calls ShowValue at each step and Land at its end, while a fall lands at once. m_Target
 * holds the clamped goal, so that a rise cut short can still be put at its end.
 */
#include "Packages/Components/ProgressBar.h"

#include "Engine/Numbers/Rounding.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Label.h"
#include "Packages/Utilities/Objects/SceneObjects.h"

namespace Orlamet
{

using namespace Engine;

ValueTween<float> ProgressBar::Rise(Engine::Bar& bar, float value, float seconds)
{
    bar.SetGain(value - bar.Value());
    const auto show = [value](Engine::Bar& shown, float now) {
        shown.SetValue(now);
        // Value and gain together stay at the goal: on the way to 0.8, a value of 0.5 leaves a
        // gain of 0.3.
        shown.SetGain(value - now);
    };
    return TweenTo(bar, &Engine::Bar::Value, show, value, seconds);
}

void ProgressBar::SwitchedOn()
{
    Engine::Bar::SwitchedOn();
    ShowValue();
}

void ProgressBar::SetProgress(float fill, bool animate, float time)
{
    // A rise under way jumps to its target first, so the new one starts from there.
    FinishAnim();
    if (animate)
        AnimateProgress(fill, time);
    else
        SetProgressInstant(std::clamp(fill, 0.0f, 1.0f));
}

void ProgressBar::SetProgressInstant(float progress)
{
    SetValue(progress);
    SetGain(0.0f);
    ShowValue();
}

void ProgressBar::ShowValue()
{
    if (m_Head)
        m_Head->SetAnchors({Value(), m_Head->AnchorLow().y}, {Value(), m_Head->AnchorHigh().y});
    if (m_ProgressText)
        m_ProgressText->SetText(Format("{0}%", Truncate(RoundEven(Value() * 100.0f))));
    if (m_FinishedMark)
        m_FinishedMark->SetActive(std::abs(1.0f - Value()) < 1e-6f);
}

Tween ProgressBar::AnimateProgress(float fill, float time)
{
    m_Rise.Kill();
    m_Target = std::clamp(fill, 0.0f, 1.0f);
    ShowHead(true);
    if (m_Target <= Value() || time <= 0.0f)
    {
        Land();
        return {};
    }
    // The time shrinks with the way left: from 0.5 to 1 with a time of 2, it is 2 * 0.5 / 1 = 1
    // second.
    m_Rise = Rise(*this, m_Target, time * (m_Target - Value()) / m_Target)
                 .SetEase(Ease::Linear)
                 .OnStep({this, &ProgressBar::ShowValue})
                 .OnEnd({this, &ProgressBar::Land});
    return m_Rise;
}

void ProgressBar::Land()
{
    SetProgressInstant(m_Target);
    if (IsWorking())
        m_HeadGoes = Execute(*this, [this] { ShowHead(false); }, m_HeadKillDelay);
    else
        ShowHead(false);
}

void ProgressBar::FinishAnim()
{
    if (!m_Rise.IsOver())
    {
        m_Rise.Kill();
        // Not Land, which would let the head linger for m_HeadKillDelay.
        SetProgressInstant(m_Target);
    }
    ShowHead(false);
}

void ProgressBar::ShowHead(bool shows)
{
    // A hiding still pending from an earlier rise would otherwise take away the head of the new
    // one.
    m_HeadGoes.Stop();
    if (m_Head)
        m_Head->Owner().SetActive(shows);
}

}

ENGINE_TYPE(Orlamet::ProgressBar);
