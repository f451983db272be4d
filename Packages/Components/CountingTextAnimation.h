#pragma once

#include "Engine/Events/Callback.h"
#include "Engine/Objects/Component.h"

namespace Engine
{
class Label;
}

namespace Orlamet
{

/// Makes the label beside it count, one by one, up or down to a new number. A text that is no whole number stays.
class CountingTextAnimation : public Engine::Component
{
public:
    bool WithSign = false; // "+7"

    /// The number that is shown; 0 when it is none.
    int Count() const;
    /// Whether it counts upward.
    bool Increase() const { return m_NewCount > m_Start; }
    /// What is left to count.
    int Difference() const { return std::abs(m_NewCount - m_Shown); }
    float AnimationTime() const { return m_AnimationTime; }

    CountingTextAnimation& WithAnimationTime(float seconds);
    CountingTextAnimation& WithDealay(float seconds);
    /// Told what is left whenever the number changes. Replaces the one before.
    CountingTextAnimation& AddChangeCallback(Engine::Callback<int> callback);

    void AddCount(int count, bool animate);
    void SetNewCount(int count, bool animate);
    /// Leaves the number that is shown.
    void Stop() { m_IsCounting = false; }

    void EachFrame() override;

private:
    Engine::Label& Text() const;
    std::optional<int> Read() const;
    void Write(int number);

    float m_AnimationTime = 0.0f;
    float m_Delay = 0.0f;
    bool m_Lerp = false; // slower toward the end

    bool m_IsCounting = false;
    int m_Start = 0;
    int m_NewCount = 0;
    int m_Shown = 0;
    float m_Clock = 0.0f;
    Engine::Callback<int> m_ChangeCallback;

    BOOST_DESCRIBE_CLASS(CountingTextAnimation, (Engine::Component), (WithSign), (), (m_AnimationTime, m_Delay, m_Lerp))
};

}
