#pragma once

#include "Engine/Events/Event.h"

namespace Orlamet
{

/// A share of an animation that runs from 0 to 1, perhaps several times, with a pause before the first run and one
/// after each. Whoever owns it advances it each frame.
class ProgressInTimeInterval
{
public:
    /// Whenever a further run begins.
    Engine::Event<> CallBackCurrentTimeCompleted;

    /// -1 runs repeat without end.
    void SetSettings(int times, float firstTimeDelay, float delayTime);
    void Reset(bool resetFirstDelay);

    /// Adds `speed` to the share (the frame's length by that of a run) and gives it, 0 to 1.
    float Update(float speed, float deltaTime);

    float GetT() const { return m_Portion < 1.0f ? m_Portion : 1.0f; }
    void SetT(float t);
    /// How much of the first pause is over, 0 to 1.
    void SetFirstTimeProgress(float share);

    bool IsProgressing() const { return m_Portion != 0.0f && m_Portion < 1.0f; }
    bool IsCompleted() const { return m_IsCompleted; }

private:
    float m_Portion = 0.0f;
    bool m_IsCompleted = false;
    int m_Times = -1;
    float m_DelayTime = 0.0f;
    float m_FirstTimeDelay = 0.0f;

    // What is left of each.
    int m_TimesLeft = -1;
    float m_DelayLeft = 0.0f;
    float m_FirstDelayLeft = 0.0f;
};

/// Repeats a whole series of such runs, with a pause between the series.
class ProgressIntervalWithSequence
{
public:
    /// Runs and the pause after each, the pause before all, further series (-1 without end) and the pause before each.
    void SetSettings(int timesAnimate, float delayOnAnimation, float firstTimeDelay, int repeatAnimationSequence,
                     float delayOnAnimationSequence);
    void Reset(bool resetFirstDelay);

    /// See ProgressInTimeInterval.
    float Update(float speed, float deltaTime);

    float GetT() const { return m_Progress.GetT(); }
    void SetT(float t) { m_Progress.SetT(t); }
    void SetFirstTimeDelay(float share) { m_Progress.SetFirstTimeProgress(share); }

    bool IsProgressing() const { return m_Progress.IsProgressing(); }
    bool IsCompleted() const { return m_Progress.IsCompleted() && !HasMoreSeries(); }
    bool WaitingForSequenceDalay() const { return HasMoreSeries() && m_DelayLeft > 0.0f; }

private:
    bool HasMoreSeries() const { return m_Repeats == -1 || m_RepeatsLeft > 0; }

    ProgressInTimeInterval m_Progress;
    int m_Repeats = 0;
    float m_Delay = 0.0f;

    int m_RepeatsLeft = 0;
    float m_DelayLeft = 0.0f;
};

}
