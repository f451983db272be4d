/*
 * Counts a label up or down while a second label with the addition floats and fades beside it. The
 * fade-in ends in Land, which writes the final text and starts the fade-out; the float ends in
 * Finish, which restores the second label. Finish also comes before each new text or animation, so
 * two never overlap on the labels.
 */
#include "Packages/Components/TextAditionAnimationScript.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Animation/TweenChain.h"
#include "Engine/Types/Describe.h"
#include "Packages/Utilities/Text/NumberTexts.h"

namespace Orlamet
{

using namespace Engine;

namespace
{

constexpr float FadeInTime = 0.3f;
constexpr float FadeOutTime = 0.7f;
constexpr float FloatTime = 1.0f;
constexpr float FloatWay = 35.0f;
constexpr float BumpTime = 0.09f;

}

void TextAditionAnimationScript::SetCount(const std::string& wins)
{
    // Comes first, since it may write the m_Final of a broken-off count, which would replace the
    // new text.
    Finish();
    m_CountLabel->SetText(wins);
}

void TextAditionAnimationScript::Finish()
{
    Tween::KillAll(*this);
    if (std::exchange(m_IsCounting, false) && m_CountLabel)
        Write(m_Final);
    if (!m_AdditionCountLabel)
        return;
    m_AdditionCountLabel->SetAlpha(0.0f);
    // Without this, a float that was cut short would leave its offset to the next one.
    if (m_Rest)
        m_AdditionCountLabel->Rect().SetAnchoredPosition(*m_Rest);
    m_Rest.reset();
}

void TextAditionAnimationScript::AnimateAddCount(int score, int addition)
{
    // This sets m_Final and m_IsCounting. If it wrote the sum at once, there is nothing left to
    // count.
    AnimateAddCount(TextOf(score + addition), addition);
    if (!m_IsCounting)
        return;
    Write(TextOf(score));
    TweenValue(score, score + addition, FadeInTime, [this](int count) { Write(TextOf(count)); }).OwnedBy(*this);
}

void TextAditionAnimationScript::AnimateAddCount(std::string scoreText, int addition)
{
    Finish();
    // Only after Finish, which must still see the flag, or it would write the old m_Final over the
    // newer value.
    Overriden = false;
    m_Final = std::move(scoreText);
    if (!m_AdditionCountLabel || !IsWorking())
        return Write(m_Final);

    m_IsCounting = true;
    m_AdditionCountLabel->SetText((addition > 0 ? "+ " : "") + TextOf(addition));
    if (const std::optional<Colour>& tint = addition > 0 ? m_GainTint : m_LossTint)
        m_AdditionCountLabel->SetTint(tint->WithAlpha(0.0f));
    UIPlace& place = m_AdditionCountLabel->Rect();
    m_Rest = place.AnchoredPosition();
    const glm::vec2 way(0.0f, addition > 0 ? FloatWay : -FloatWay);
    MoveAnchoredTo(place, *m_Rest + way, FloatTime).OwnedBy(*this).OnEnd({this, &TextAditionAnimationScript::Finish});
    // Both tweens start together: 0.3 seconds of fading in and the 0.7 of Land's fading out fill
    // the 1 second of the float.
    FadeTo(*m_AdditionCountLabel, 1.0f, FadeInTime).OwnedBy(*this).OnEnd({this, &TextAditionAnimationScript::Land});
}

std::string TextAditionAnimationScript::TextOf(int number) const
{
    return m_GroupsDigits ? WhiteSpaceFormat(number) : std::to_string(number);
}

void TextAditionAnimationScript::Write(const std::string& text)
{
    if (!Overriden)
        m_CountLabel->SetText(text);
}

void TextAditionAnimationScript::Land()
{
    m_IsCounting = false;
    Write(m_Final);
    FadeTo(*m_AdditionCountLabel, 0.0f, FadeOutTime).OwnedBy(*this);
    if (m_Bump <= 0.0f)
        return;
    UIPlace& place = m_CountLabel->Rect();
    TweenChain bump;
    bump.Append(ScaleTo(place, 1.0f + m_Bump, BumpTime)).Append(ScaleTo(place, 1.0f, 2.0f * BumpTime));
}

}

ENGINE_TYPE(Orlamet::TextAditionAnimationScript);
