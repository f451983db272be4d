#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/UI/Label.h"

namespace Orlamet
{

/// A counter that shows what is added to it: "+ 5" floats up beside it while it counts, then it gives a bump.
class TextAditionAnimationScript : public Engine::Component
{
public:
    /// While it is set, animations leave the counter alone: a newer value was written. The next one clears it.
    bool Overriden = false;

    void SetCount(const std::string& wins);
    void SetCount(int wins) { SetCount(TextOf(wins)); }

    /// Counts from the score to its sum with the addition.
    void AnimateAddCount(int score, int addition);
    /// Ends with the text.
    void AnimateAddCount(std::string scoreText, int addition);

    void SwitchedOff() override { Finish(); }

private:
    /// Puts what is under way at its end.
    void Finish();
    std::string TextOf(int number) const;
    void Write(const std::string& text);
    void Land();

    Engine::Ref<Engine::Label> m_CountLabel;
    Engine::Ref<Engine::Label> m_AdditionCountLabel;
    float m_Bump = 0.0f;                      // how much larger the counter is for a moment
    bool m_GroupsDigits = false;              // "48 250"
    std::optional<Engine::Colour> m_GainTint; // without one, the addition keeps its colour
    std::optional<Engine::Colour> m_LossTint;

    std::string m_Final;
    bool m_IsCounting = false;
    std::optional<glm::vec2> m_Rest; // of the addition, while it floats

    BOOST_DESCRIBE_CLASS(TextAditionAnimationScript, (Engine::Component), (Overriden), (),
                         (m_CountLabel, m_AdditionCountLabel, m_Bump, m_GroupsDigits, m_GainTint, m_LossTint))
};

}
