/*
 * Turns passing time into a share of the present run and that share into a wave value. `OnEnable`
 * chooses the start, `Update` advances it, and listeners are told once when the repeats are over.
 */
#include "Packages/Visuals/TimingWrapper.h"

#include <cmath>

#include "Engine/Random/Random.h"
#include "Engine/Types/Describe.h"

ENGINE_TYPE(Orlamet::TimingWrapper);

namespace Orlamet
{

// For t from 0 to 1, `SIN` starts at 0.5, peaks at 0.25 and is lowest at 0.75; `HALF_SIN` rises
// and falls again; `QUATER_SIN` only rises.
float TimingWrapper::GetOverrideTime(float t, ANIMATION_TYPE type)
{
    switch (type)
    {
    case ANIMATION_TYPE::SIN:
        return (std::sin(6.283f * t) + 1.0f) / 2.0f;
    case ANIMATION_TYPE::HALF_SIN:
        return std::sin(3.1415f * t);
    case ANIMATION_TYPE::QUATER_SIN:
        return std::sin(1.57079f * t);
    case ANIMATION_TYPE::COS:
        return (std::cos(6.283f * t) + 1.0f) / 2.0f;
    case ANIMATION_TYPE::LINEAR:
        return t;
    case ANIMATION_TYPE::OUT_QUINT:
        // Fast at first, then slow: half way it has reached 1 - 0.03125 = 0.96875.
        return std::pow(t - 1.0f, 5.0f) + 1.0f;
    default:
        return t > 0.5f ? 0.0f : 1.0f;
    }
}

void TimingWrapper::OnEnable()
{
    const bool startsOnce = StartType == START_TIME::START_ONCE || StartType == START_TIME::RANDOM_ONCE;
    // The kinds that start once go on where they were when enabled again.
    if (startsOnce && m_StartTimeSet)
        return;
    Reset();
    if (StartType == START_TIME::RANDOM || StartType == START_TIME::RANDOM_ONCE)
        StartAnywhere();
    // Must follow `Reset`, which clears it.
    m_StartTimeSet = true;
}

void TimingWrapper::StartAnywhere()
{
    const float share = Engine::Random::Shared().Value();
    // With a first delay the random share goes into that delay, not into the wave.
    if (FirstDelay != 0.0f)
        m_ProgressTWithSequence.SetFirstTimeDelay(share);
    else
        m_ProgressTWithSequence.SetT(share);
}

void TimingWrapper::Reset()
{
    m_Completed = false;
    m_StartTimeSet = false;
    m_ProgressTWithSequence.SetSettings(Repeats, Delay, FirstDelay, RepeatSequence, TimesSequenceDelay);
}

float TimingWrapper::Update(float deltaTime)
{
    // Keeps the division below from meeting zero.
    Duration = std::max(Duration, MINIMAL_DURATION);
    const float share = m_ProgressTWithSequence.Update(deltaTime / Duration, deltaTime);
    if (m_Completed)
        return m_T = 1.0f;

    const float value = CustomAnimation ? CustomCurve.At(share) : GetOverrideTime(share, AnimationType);
    m_T = value;
    // The frame that completes still gives the wave's own value; the fixed 1 begins with the next
    // call.
    m_Completed = m_ProgressTWithSequence.IsCompleted();
    if (m_Completed)
        COMPLETED_ANIMATION(*this);
    return value;
}

}
