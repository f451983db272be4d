#pragma once

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

#include "Engine/Events/Event.h"
#include "Engine/Numbers/Curve.h"
#include "Packages/Utilities/Updates/ProgressInTimeInterval.h"

namespace Orlamet
{

/// The clock of a repeating animation: it turns the time that passes into a wave between 0 and 1. Its owner starts it
/// with `OnEnable` and advances it each frame.
class TimingWrapper
{
public:
    enum class ANIMATION_TYPE
    {
        SIN,
        HALF_SIN,
        QUATER_SIN,
        COS,
        DIGITAL,
        LINEAR,
        OUT_QUINT
    };
    BOOST_DESCRIBE_NESTED_ENUM(ANIMATION_TYPE, SIN, HALF_SIN, QUATER_SIN, COS, DIGITAL, LINEAR, OUT_QUINT)

    /// Where it begins, and whether it does so each time that it is enabled.
    enum class START_TIME
    {
        START,
        START_ONCE,
        RANDOM,
        RANDOM_ONCE
    };
    BOOST_DESCRIBE_NESTED_ENUM(START_TIME, START, START_ONCE, RANDOM, RANDOM_ONCE)

    static constexpr float MINIMAL_DURATION = 0.0001f;

    Engine::Event<TimingWrapper&> COMPLETED_ANIMATION;

    ANIMATION_TYPE AnimationType = ANIMATION_TYPE::SIN;
    bool CustomAnimation = false; // the curve in place of the type
    Engine::Curve CustomCurve;
    START_TIME StartType = START_TIME::START;
    float Duration = 1.0f;
    int Repeats = -1; // without end
    float FirstDelay = 0.0f;
    float Delay = 0.0f;
    int RepeatSequence = 0;
    float TimesSequenceDelay = 0.0f;

    static float GetOverrideTime(float t, ANIMATION_TYPE type);

    void OnEnable();
    void Reset();
    /// The wave's value; 1 from the frame after its end.
    float Update(float deltaTime);
    /// What `Update` gave last.
    float T() const { return m_T; }

private:
    void StartAnywhere();

    float m_T = 0.0f;
    ProgressIntervalWithSequence m_ProgressTWithSequence;
    bool m_Completed = false;
    bool m_StartTimeSet = false;

    BOOST_DESCRIBE_CLASS(TimingWrapper, (),
                         (AnimationType, CustomAnimation, CustomCurve, StartType, Duration, Repeats, FirstDelay, Delay,
                          RepeatSequence, TimesSequenceDelay),
                         (), ())
};

}
