#pragma once

#include <cstdint>
#include <string>

#include <boost/describe/class.hpp>

#include "Engine/Events/Callback.h"
#include "Engine/Objects/Component.h"

namespace Engine
{
class Label;
}

namespace Orlamet
{

/// Writes texts and numbers to the label beside it, and lets numbers count up and down: coins, gems, trophies. Without
/// a label nothing happens.
class TextHelper : public Engine::Component
{
public:
    /// Whether it has a label.
    bool IsInitialized() { return Target() != nullptr; }

    void SetText(const std::string& text);
    /// Halves go to the even neighbour; at most three decimals are shown.
    void SetText(float number, int maxPrecision = 1);
    void SetNumber(std::int64_t number);

    /// They show with the next number.
    void SetPrefix(std::string prefix) { m_Prefix = std::move(prefix); }
    void SetSuffix(std::string suffix) { m_Suffix = std::move(suffix); }

    /// Counts from the number that is shown to this one, in real time. `onTickCompleted` is called for each new number
    /// on the way.
    void SetNumberWithAnimation(std::int64_t number, float animationTime = 0.4f, float delay = 0.0f,
                                Engine::Callback<> onTickCompleted = {}, Engine::Callback<> onFinished = {});
    void SetNumberWithAnimationFloat(float fromNumber, float toNumber, int maxPrecision = 1, float animationTime = 0.4f,
                                     float delay = 0.0f, Engine::Callback<> onTickCompleted = {},
                                     Engine::Callback<> onFinished = {});
    void StopTweeen();

private:
    Engine::Label* Target();
    /// While it counts, not more often than wished.
    void ShowCount();

    Engine::Ref<Engine::Label> m_Text;
    bool m_ClearZero = true; // shows nothing for 0
    std::string m_Prefix;
    std::string m_Suffix;
    float m_UpdateDuration = 0.0f; // least seconds between two numbers shown while it counts

    std::int64_t m_CurrentNumber = 0;
    float m_Timeout = 0.0f;

    BOOST_DESCRIBE_CLASS(TextHelper, (Engine::Component), (), (),
                         (m_Text, m_ClearZero, m_Prefix, m_Suffix, m_UpdateDuration))
};

}
