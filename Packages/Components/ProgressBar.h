#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/UI/Bar.h"

namespace Engine
{
class Label;
}

namespace Orlamet
{

/// Rises smoothly and falls at once. What is still to come shows as the paler piece meanwhile. It may have a head that
/// rides on the end of the fill while that grows, a text in per cent, and a mark that shows when it is full.
class ProgressBar : public Engine::Bar
{
public:
    /// `time` is that of a rise from 0; one from halfway is over earlier. Ends a rise that is under way.
    void SetProgress(float fill, bool animate, float time = 0.0f);
    void SetProgressInstant(float progress);
    /// The same as a rise by SetProgress, to be awaited.
    Engine::Tween AnimateProgress(float fill, float time);
    /// Puts a rise at its end.
    void FinishAnim();

    /// From the present value to another, with the paler piece ahead of it.
    static Engine::ValueTween<float> Rise(Engine::Bar& bar, float value, float seconds);

    void SwitchedOn() override;
    void SwitchedOff() override { FinishAnim(); }

private:
    void ShowValue();
    void ShowHead(bool shows);
    void Land();

    Engine::Ref<Engine::Label> m_ProgressText;
    Engine::Ref<Engine::UIPlace> m_Head; // lies in the rectangle of the fill
    float m_HeadKillDelay = 0.0f;        // seconds that the head stays after a rise
    Engine::Ref<Engine::SceneObject> m_FinishedMark;

    Engine::Tween m_Rise;
    float m_Target = 0.0f;
    Engine::Routine m_HeadGoes;

    BOOST_DESCRIBE_CLASS(ProgressBar, (Engine::Bar), (), (), (m_ProgressText, m_Head, m_HeadKillDelay, m_FinishedMark))
};

}
