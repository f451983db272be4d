/*
 * Writes numbers to a label, at once or as a tween that counts there in real time. Each animated
 * call stops the running count, then either finishes immediately or starts a tween whose steps
 * write on the way and whose end writes the exact target. Whole numbers share `m_CurrentNumber`,
 * which is both what `ShowCount` writes and where the next count starts; the float count keeps its
 * own last value.
 */
#include "Packages/Utilities/Text/TextHelper.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Numbers/Decimal.h"
#include "Engine/Text/Format.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Label.h"

namespace Orlamet
{

Engine::Label* TextHelper::Target()
{
    // The search is repeated on later calls as long as no label was found.
    if (!m_Text)
        m_Text = Owner().Get<Engine::Label>();
    return m_Text.Get();
}

void TextHelper::SetText(const std::string& text)
{
    if (Engine::Label* label = Target())
        label->SetText(text);
}

void TextHelper::SetText(float number, int maxPrecision)
{
    // With one decimal 2.25 becomes 2.2. `m_CurrentNumber` stays as it is, so a later whole count
    // does not start from this value.
    SetText(Engine::Format("{0}{1:0.###}{2}", m_Prefix, Engine::Decimal(number).RoundEven(maxPrecision), m_Suffix));
}

void TextHelper::SetNumber(std::int64_t number)
{
    m_CurrentNumber = number;
    // A cleared zero hides the prefix and suffix too.
    if (number == 0 && m_ClearZero)
        SetText("");
    else
        SetText(Engine::Format("{0}{1:#,##0}{2}", m_Prefix, number, m_Suffix));
}

void TextHelper::ShowCount()
{
    // Takes off one frame per call, so it has to be called once a frame. With an
    // `m_UpdateDuration` of 0 each call writes.
    m_Timeout -= Engine::Time::FrameReal();
    if (m_Timeout > 0.0f)
        return;
    m_Timeout = m_UpdateDuration;
    SetNumber(m_CurrentNumber);
}

void TextHelper::SetNumberWithAnimation(std::int64_t number, float animationTime, float delay,
                                        Engine::Callback<> onTickCompleted, Engine::Callback<> onFinished)
{
    StopTweeen();
    // Goes past `ShowCount`, so the last number appears even when its wait is not over.
    const auto finish = [this, number, onFinished] {
        SetNumber(number);
        onFinished();
    };
    // With no time or no distance it finishes within this call, without waiting for `delay`.
    if (animationTime <= 0.0f || number == m_CurrentNumber)
        return finish();
    m_Timeout = m_UpdateDuration;
    const auto count = [this, onTickCompleted](std::int64_t value) {
        // Compared before the new value is stored. The callback also comes for numbers that
        // `ShowCount` holds back.
        if (value != m_CurrentNumber)
            onTickCompleted();
        // Stored at each step, so a count interrupted at 40 on its way to 100 continues from 40.
        m_CurrentNumber = value;
        ShowCount();
    };
    Engine::TweenValue(m_CurrentNumber, number, animationTime, count)
        .SetEase(Engine::Ease::Linear)
        .After(delay)
        .InRealTime()
        .OwnedBy(*this)
        .OnEnd(finish);
}

void TextHelper::SetNumberWithAnimationFloat(float fromNumber, float toNumber, int maxPrecision, float animationTime,
                                             float delay, Engine::Callback<> onTickCompleted,
                                             Engine::Callback<> onFinished)
{
    StopTweeen();
    const auto finish = [this, toNumber, maxPrecision, onFinished] {
        SetText(toNumber, maxPrecision);
        onFinished();
    };
    if (animationTime <= 0.0f)
        return finish();
    // `shown` lives in the lambda and starts afresh with each count. It holds unrounded values, so
    // a step from 1.01 to 1.02 is a tick even if the text stays the same.
    const auto count = [this, maxPrecision, onTickCompleted, shown = fromNumber](float value) mutable {
        if (value != shown)
            onTickCompleted();
        shown = value;
        SetText(value, maxPrecision);
    };
    Engine::TweenValue(fromNumber, toNumber, animationTime, count)
        .SetEase(Engine::Ease::Linear)
        .After(delay)
        .InRealTime()
        .OwnedBy(*this)
        .OnEnd(finish);
}

void TextHelper::StopTweeen()
{
    // Finds the tweens by their owner, which is why both counts set `OwnedBy(*this)`.
    Engine::Tween::KillAll(*this);
}

}

ENGINE_TYPE(Orlamet::TextHelper);
