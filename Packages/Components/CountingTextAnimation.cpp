#include "Packages/Components/CountingTextAnimation.h"

#include <charconv>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Label.h"

namespace Orlamet
{

Engine::Label& CountingTextAnimation::Text() const
{
    return *Engine::Ref(Owner().Get<Engine::Label>());
}

std::optional<int> CountingTextAnimation::Read() const
{
    std::string_view text = Text().Text();
    if (text.starts_with('+'))
        text.remove_prefix(1);
    int number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

void CountingTextAnimation::Write(int number)
{
    Text().SetText((WithSign && number > 0 ? "+" : "") + std::to_string(number));
}

int CountingTextAnimation::Count() const
{
    return Read().value_or(0);
}

CountingTextAnimation& CountingTextAnimation::WithAnimationTime(float seconds)
{
    m_AnimationTime = seconds;
    return *this;
}

CountingTextAnimation& CountingTextAnimation::WithDealay(float seconds)
{
    m_Delay = seconds;
    return *this;
}

CountingTextAnimation& CountingTextAnimation::AddChangeCallback(Engine::Callback<int> callback)
{
    m_ChangeCallback = std::move(callback);
    return *this;
}

void CountingTextAnimation::AddCount(int count, bool animate)
{
    if (const std::optional<int> present = Read())
        SetNewCount(*present + count, animate);
}

void CountingTextAnimation::SetNewCount(int count, bool animate)
{
    if (!animate)
    {
        m_IsCounting = false;
        return Write(count);
    }
    const std::optional<int> present = Read();
    if (!present)
        return;
    m_Start = m_Shown = *present;
    m_NewCount = count;
    m_Clock = 0.0f;
    m_IsCounting = m_Shown != m_NewCount;
}

void CountingTextAnimation::EachFrame()
{
    if (!m_IsCounting)
        return;
    const float frame = Engine::Time::FrameGame();
    const float end = m_Delay + m_AnimationTime;
    const int steps = std::abs(m_NewCount - m_Start);
    // The first step is due after the delay, the last one a step's time before the end.
    int left = m_Clock < m_Delay ? steps : 0;
    if (left == 0 && m_AnimationTime > 0.0f)
        left = static_cast<int>(std::ceil((end - m_Clock) * static_cast<float>(steps) / m_AnimationTime - 1e-3f)) - 1;
    left = std::clamp(left, 0, Difference());
    m_Clock += m_Lerp ? (end - m_Clock) * std::clamp(frame, 0.0f, 1.0f) : frame;
    if (left == Difference())
        return;
    m_Shown = Increase() ? m_NewCount - left : m_NewCount + left;
    m_IsCounting = left > 0;
    Write(m_Shown);
    m_ChangeCallback(left);
}

}

ENGINE_TYPE(Orlamet::CountingTextAnimation);
