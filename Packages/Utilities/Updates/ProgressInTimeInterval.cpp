/*
 * Advances a share through runs and pauses, counted down by the caller's frame times.
 * `SetSettings` stores the plan and resets; each `Update` then passes the first pause, the run and
 * the pause after it. The sequence class wraps such a progress and restarts it when a series is
 * completed and the pause between series is over.
 */
#include "Packages/Utilities/Updates/ProgressInTimeInterval.h"

namespace Orlamet
{

void ProgressInTimeInterval::SetSettings(int times, float firstTimeDelay, float delayTime)
{
    m_Times = times;
    m_FirstTimeDelay = firstTimeDelay;
    m_DelayTime = delayTime;
    Reset(true);
}

void ProgressInTimeInterval::Reset(bool resetFirstDelay)
{
    m_TimesLeft = m_Times;
    m_DelayLeft = m_DelayTime;
    if (resetFirstDelay)
        m_FirstDelayLeft = m_FirstTimeDelay;
    SetT(0.0f);
}

float ProgressInTimeInterval::Update(float speed, float deltaTime)
{
    // No runs means completed. It is tested at each call because `SetT` clears the flag.
    m_IsCompleted |= m_Times == 0;
    if (m_IsCompleted)
        return GetT();
    m_FirstDelayLeft -= deltaTime;
    if (m_FirstDelayLeft > 0.0f)
        return GetT();
    // The share keeps growing during the pause; `GetT` caps it at 1.
    if (m_Portion > 1.0f)
    {
        m_DelayLeft -= deltaTime;
        // With 2 runs the first pause lowers `m_TimesLeft` to 1 and the second one completes.
        // Starting at -1 it only falls further, so 1 is not met and the runs go on.
        if (m_DelayLeft <= 0.0f && m_TimesLeft == 1)
        {
            m_IsCompleted = true;
            m_Portion = 1.0f;
        }
        else if (m_DelayLeft <= 0.0f)
        {
            m_TimesLeft--;
            m_Portion = 0.0f;
            m_DelayLeft = m_DelayTime;
            // Called after the state is set for the new run, so a handler sees a share of 0.
            CallBackCurrentTimeCompleted();
        }
    }
    m_Portion += speed;
    return GetT();
}

void ProgressInTimeInterval::SetT(float t)
{
    m_Portion = t;
    m_IsCompleted = false;
}

void ProgressInTimeInterval::SetFirstTimeProgress(float share)
{
    // A share of 0.25 with a first pause of 4 seconds leaves 3.
    m_FirstDelayLeft = (1.0f - share) * m_FirstTimeDelay;
    m_IsCompleted = false;
}

void ProgressIntervalWithSequence::SetSettings(int timesAnimate, float delayOnAnimation, float firstTimeDelay,
                                               int repeatAnimationSequence, float delayOnAnimationSequence)
{
    m_Progress.SetSettings(timesAnimate, firstTimeDelay, delayOnAnimation);
    m_Repeats = repeatAnimationSequence;
    m_Delay = delayOnAnimationSequence;
    // Also fills the counters of the series, which the inner `SetSettings` does not know.
    Reset(true);
}

void ProgressIntervalWithSequence::Reset(bool resetFirstDelay)
{
    m_Progress.Reset(resetFirstDelay);
    m_RepeatsLeft = m_Repeats;
    m_DelayLeft = m_Delay;
}

float ProgressIntervalWithSequence::Update(float speed, float deltaTime)
{
    if (!m_Progress.IsCompleted())
        return m_Progress.Update(speed, deltaTime);
    if (HasMoreSeries())
    {
        m_DelayLeft -= deltaTime;
        if (m_DelayLeft <= 0.0f)
        {
            // With 2 repeats there are 3 series in all. For -1 this falls below 0, which
            // `HasMoreSeries` ignores.
            m_RepeatsLeft--;
            m_DelayLeft = m_Delay;
            // The first pause belongs to the first series alone, so it is not set again.
            m_Progress.Reset(false);
        }
    }
    return GetT();
}

}
