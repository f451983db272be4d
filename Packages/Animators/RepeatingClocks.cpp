/*
 * Counts frame time into loops and runs. SequenceT drives one BasicT until that completes, waits,
 * and resets it for the next run. BasicT goes through its first pause, its loop and the pause
 * after it, raising Action at the turns.
 */
#include "Packages/Animators/RepeatingClocks.h"

#include "Engine/Random/Random.h"

namespace Orlamet
{

void BasicT::SetSettings(int loops, float firstTimeDelay, float delayTime, bool randomFirstTimeDelay, bool randomDelay)
{
    m_Loops = loops;
    m_FirstTimeDelay = firstTimeDelay;
    m_DelayTime = delayTime;
    // Reset comes before the random values, because it sets the first delay to its full length and
    // m_T to 0. With a delay of 4 and a random 0.25, 3 seconds remain.
    Reset(true);
    if (randomFirstTimeDelay)
        m_FirstDelayLeft = (1.0f - Engine::Random::Shared().Value()) * firstTimeDelay;
    if (randomDelay)
        m_T = m_DefaultT = Engine::Random::Shared().Value();
}

void BasicT::Reset(bool resetFirstDelay)
{
    m_LoopsLeft = m_Loops;
    m_DelayLeft = m_DelayTime;
    if (resetFirstDelay)
        m_FirstDelayLeft = m_FirstTimeDelay;
    m_T = m_DefaultT = 0.0f;
    m_ProgressCompleted = m_DispatchLoopCompleted = m_DispatchLoopStart = false;
}

float BasicT::Update(float increment, float deltaTime)
{
    m_ProgressCompleted = m_ProgressCompleted || m_Loops == 0;
    if (m_ProgressCompleted)
        return GetT();
    if (m_FirstDelayLeft != 0.0f && m_FirstDelayLeft == m_FirstTimeDelay)
        Action(ActionTypes::FirstTimeDelayStart);
    m_FirstDelayLeft -= deltaTime;
    if (m_FirstDelayLeft > 0.0f)
        return GetT();

    // A loop that overshoots shows 1 for that update and is closed in the next: steps of 0.4 give
    // 0.4, 0.8, 1, then 0.4 again when there is no pause.
    if (m_T > 1.0f)
        AfterLoop(deltaTime);
    if (!m_DispatchLoopStart && m_T == m_DefaultT)
    {
        m_DispatchLoopStart = true;
        Action(ActionTypes::ProgressStart);
    }
    m_T += increment;
    return GetT();
}

void BasicT::AfterLoop(float deltaTime)
{
    m_DelayLeft -= deltaTime;
    if (!m_DispatchLoopCompleted)
    {
        m_DispatchLoopCompleted = true;
        m_DispatchLoopStart = false;
        // The increment that Update adds afterwards lifts m_T above 1 again, which brings it back
        // here until the pause is over.
        m_T = 1.0f;
        Action(ActionTypes::ProcessEnd);
        if (m_LoopsLeft == 1)
        {
            m_ProgressCompleted = true;
            Action(ActionTypes::ProgressCompleted);
        }
    }
    if (m_DelayLeft > 0.0f || m_LoopsLeft == 0 || m_LoopsLeft == 1)
        return;
    m_T = m_DefaultT = 0.0f;
    if (m_LoopsLeft > 0)
        m_LoopsLeft--;
    m_DelayLeft = m_DelayTime;
    m_DispatchLoopCompleted = false;
}

void SequenceT::SetSettings(int timesAnimate, float delayOnAnimation, float firstTimeDelay, int repeatAnimationSequence,
                            float delayOnAnimationSequence, bool randomFirstTimeDelay, bool randomDelay)
{
    m_Runs = repeatAnimationSequence;
    m_Delay = delayOnAnimationSequence;
    Reset(true);
    // Set last, since the Reset above would wipe out a random start.
    m_BasicT.SetSettings(timesAnimate, firstTimeDelay, delayOnAnimation, randomFirstTimeDelay, randomDelay);
}

void SequenceT::Reset(bool resetFirstDelay)
{
    m_BasicT.Reset(resetFirstDelay);
    m_RunsLeft = m_Runs;
    m_DelayLeft = m_Delay;
}

float SequenceT::Update(float increment, float deltaTime)
{
    if (!m_BasicT.IsCompleted())
        return m_BasicT.Update(increment, deltaTime);
    if (!HasMoreRuns())
        return GetT();
    m_DelayLeft -= deltaTime;
    if (m_DelayLeft <= 0.0f)
    {
        if (m_RunsLeft > 0)
            m_RunsLeft--;
        // Zero before the final run lets IsCompleted hold as soon as that run ends.
        m_DelayLeft = HasMoreRuns() ? m_Delay : 0.0f;
        m_BasicT.Reset(false);
    }
    return GetT();
}

}
