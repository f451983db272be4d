#pragma once

#include "Engine/Events/Event.h"

namespace Orlamet
{

/// A clock that runs from 0 to 1, loop after loop, with a pause before the first and one between them.
class BasicT
{
public:
    enum class ActionTypes
    {
        FirstTimeDelayStart,
        ProgressStart,
        ProcessEnd,       // of each loop
        ProgressCompleted // of the last
    };

    Engine::Event<ActionTypes> Action;

    /// A negative number of loops has no end. By chance it may begin somewhere in its first pause, or in its first
    /// loop.
    void SetSettings(int loops, float firstTimeDelay, float delayTime, bool randomFirstTimeDelay, bool randomDelay);
    void Reset(bool resetFirstDelay);
    /// `increment` is the frame's length by that of a loop.
    float Update(float increment, float deltaTime);

    float GetT() const { return std::min(m_T, 1.0f); }
    bool IsProgressing() const { return m_DispatchLoopStart && m_T != m_DefaultT; }
    bool IsCompleted() const { return m_ProgressCompleted; }

private:
    void AfterLoop(float deltaTime);

    int m_Loops = -1;
    float m_DelayTime = 0.0f;
    float m_FirstTimeDelay = 0.0f;

    float m_T = 0.0f;        // goes on beyond 1 during a pause
    float m_DefaultT = 0.0f; // where this loop began
    int m_LoopsLeft = -1;
    float m_DelayLeft = 0.0f;
    float m_FirstDelayLeft = 0.0f;
    bool m_ProgressCompleted = false;
    bool m_DispatchLoopCompleted = false;
    bool m_DispatchLoopStart = false;
};

/// Repeats all loops of such a clock, with a pause before each further run.
class SequenceT
{
public:
    /// `repeatAnimationSequence` runs follow the first; -1 has no end.
    void SetSettings(int timesAnimate, float delayOnAnimation, float firstTimeDelay, int repeatAnimationSequence,
                     float delayOnAnimationSequence, bool randomFirstTimeDelay, bool randomDelay);
    void Reset(bool resetFirstDelay);
    float Update(float increment, float deltaTime);

    float GetT() const { return m_BasicT.GetT(); }
    bool IsProgressing() const { return m_BasicT.IsProgressing(); }
    bool IsCompleted() const { return m_BasicT.IsCompleted() && !HasMoreRuns() && !WaitingForSequenceDalay(); }
    bool WaitingForSequenceDalay() const { return m_DelayLeft > 0.0f; }
    BasicT& GetBasicT() { return m_BasicT; }

private:
    bool HasMoreRuns() const { return m_RunsLeft > 0 || m_Runs == -1; }

    int m_Runs = 0;
    float m_Delay = 0.0f;
    int m_RunsLeft = 0;
    float m_DelayLeft = 0.0f;
    BasicT m_BasicT;
};

}
