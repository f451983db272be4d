/*
 * Turns frame time into shaped progress. Update advances the SequenceT by the frame's share of
 * Duration and passes its value through GetT: split curve, there and back, steps with easing, then
 * range and shift. Begin is where the clock gets its settings, so changed loops or delays count
 * from the next start, while duration and shaping count from the next update.
 */
#include "Packages/Animators/TimeControler.h"

#include "Engine/Numbers/Interpolation.h"
#include "Engine/Types/Describe.h"
#include "Packages/Utilities/Numbers/MathHelper.h"

namespace Orlamet
{

float TimeControler::Update(float deltaTime)
{
    if (CustomEase && OverrideDuration && !EaseCurve.Keys().empty())
        Duration = EaseCurve.Keys().back().Time;
    // Keeps the division below from dividing by zero, also when the curve's last key lies at 0.
    Duration = std::max(Duration, MINIMAL_DURATION);
    m_OriginalT = m_SequenceT.Update(deltaTime / Duration, deltaTime);
    // After completion the shape is taken at 1, since a clock stopped with zero loops still reads
    // 0.
    m_OverridedTByFunction = GetT(m_Completed ? 1.0f : m_OriginalT);
    if (!m_Completed && m_SequenceT.IsCompleted())
    {
        // Set before the event, so that a listener which starts the controller again does not find
        // it marked completed afterwards.
        m_Completed = true;
        TIMING_COMPETED();
    }
    return m_OverridedTByFunction;
}

void TimeControler::ProcessPlay()
{
    using enum Orlamet::PlayMode;
    if (m_StartTimeSet && (PlayMode == FromBeginOnce || PlayMode == RandomInTimeOnce))
        return;
    const bool isRandom = PlayMode == RandomInTime || PlayMode == RandomInTimeOnce;
    // With a FirstDelay of 2, chance picks a point in that pause; with none, it picks a point in
    // the loop.
    Reset(isRandom && FirstDelay != 0.0f, isRandom && FirstDelay == 0.0f);
    // Reset has just cleared this flag, so it must be set afterwards for the Once modes to hold.
    m_StartTimeSet = true;
    RESET_FROM_ENABLE();
}

void TimeControler::Reset(bool randomFirstDelay, bool randomDelay)
{
    Begin(Loops, randomFirstDelay, randomDelay);
}

void TimeControler::Stop()
{
    Begin(0, false, false);
}

void TimeControler::Begin(int loops, bool randomFirstDelay, bool randomDelay)
{
    m_StartTimeSet = m_Completed = false;
    m_SequenceT.SetSettings(loops, Delay, FirstDelay, SequenceLoops, SequenceLoopDelay, randomFirstDelay, randomDelay);
}

void TimeControler::Set(const TimeControler& other)
{
    TimeControler copy = other;
    copy.FirstDelay = FirstDelay;
    copy.OverrideDuration = OverrideDuration;
    copy.TIMING_COMPETED = TIMING_COMPETED;
    copy.RESET_FROM_ENABLE = RESET_FROM_ENABLE;
    // The clock stays its own, because it holds the Action listeners and the running time.
    copy.m_SequenceT = m_SequenceT;
    *this = std::move(copy);
}

float TimeControler::GetT(float t) const
{
    const TimeDimension& shape = TDimension;
    if (shape.TSplit > 1)
        t = shape.TSplitEaseCurve.At(t);
    const float along = shape.YoyoEmulation ? 2.0f * t : t;
    const bool isOnWayBack = shape.YoyoEmulation && along > 1.0f;
    // At t = 0.9 along is 1.8, on the way back: 1 - 0.8 = 0.2 with linear easing and no steps.
    const float progress = InRange(isOnWayBack ? 1.0f - InSteps(Modulo(along, 1.0f)) : InSteps(along));

    if (!EqualsInTolerance(t, 1.0f))
        return progress;
    if (shape.TEndValue == TimeEndValue::Custom)
        return shape.TEndValueCustom;
    return shape.TEndValue == TimeEndValue::Start && shape.TShift == 0.0f ? shape.TRange.x : progress;
}

float TimeControler::Eased(float t) const
{
    return CustomEase ? EaseCurve.At(t) : GetTByFunction(t, EaseFunction);
}

float TimeControler::InSteps(float t) const
{
    if (TDimension.TSplit < 2)
        return Eased(t);
    const float step = 1.0f / static_cast<float>(TDimension.TSplit);
    const float moving = GetDistribution(TDimension.TSplit, TDimension.TSplitPercentDelay).ProgressDistribution;
    // The small subtraction counts a boundary to the step that ends there: with 4 steps, t = 0.5
    // gives 1 done, not 2. Truncation keeps t = 0 at step 0.
    const float stepsDone = std::trunc((t - 0.00001f) / step);
    return step * (stepsDone + Eased(std::min(1.0f, Modulo(t, step) / moving)));
}

float TimeControler::InRange(float share) const
{
    const glm::vec2& range = TDimension.TRange;
    if (TDimension.TShift == 0.0f || range.x == range.y)
        return range.x + share * (range.y - range.x);
    const float span = std::abs(range.x - range.y);
    // For a range of 2 to 4, a shift of 0.25 and a share of 0.9, 1.15 * 2 = 2.3 wraps to 0.3,
    // which gives 2.3.
    const float shifted = std::min(range.x, range.y) + Modulo((share + TDimension.TShift) * span, span);
    return range.x > range.y ? 1.0f - shifted : shifted;
}

float TimeControler::GetTByFunction(float t, EaseFunctions function)
{
    t = Engine::Clamp01(t);
    switch (function)
    {
    case EaseFunctions::Linear:
        return t;
    case EaseFunctions::QuaterSin:
        return std::sin(1.57079f * t);
    case EaseFunctions::HalfSin:
        return std::sin(3.1415f * t);
    case EaseFunctions::Sin:
        return (std::cos(6.283f * std::fmod(t + 0.5f, 1.0f)) + 1.0f) / 2.0f;
    case EaseFunctions::OutQuint:
        return std::pow(t - 1.0f, 5.0f) + 1.0f;
    case EaseFunctions::OutElastic:
        // Passes above 1 before it settles, about 1.3 at t = 0.175.
        return std::pow(2.0f, -10.0f * t) * std::sin((t - 0.0875f) * 6.2831855f / 0.35f) + 1.0f;
    case EaseFunctions::InOutCubic:
        return t < 0.5f ? 8.0f * std::pow(t, 4.0f) : 1.0f - 8.0f * std::pow(t - 1.0f, 4.0f);
    case EaseFunctions::InCubic:
        return t * t * t;
    default:
        return t < 0.5f ? 1.0f : 0.0f;
    }
}

}

ENGINE_TYPE(Orlamet::TimeDimension);
ENGINE_TYPE(Orlamet::TimeControler);
