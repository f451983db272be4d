#pragma once

#include <boost/describe.hpp>
#include <glm/vec2.hpp>

#include "Engine/Numbers/Curve.h"
#include "Packages/Animators/RepeatingClocks.h"

namespace Orlamet
{

/// What a start does. Those that end in "Once" do so only the first time.
enum class PlayMode
{
    FromBegin,
    FromBeginOnce,
    RandomInTime, // so that equal things side by side do not move as one
    RandomInTimeOnce,
    OnPlay // waits until somebody says so
};

BOOST_DESCRIBE_ENUM(PlayMode, FromBegin, FromBeginOnce, RandomInTime, RandomInTimeOnce, OnPlay)

enum class EaseFunctions
{
    Linear,
    QuaterSin,
    HalfSin, // there and back
    Sin,     // the same, gently
    OutQuint,
    OutElastic,
    InOutCubic,
    InCubic,
    Digital // on, then off
};

BOOST_DESCRIBE_ENUM(EaseFunctions, Linear, QuaterSin, HalfSin, Sin, OutQuint, OutElastic, InOutCubic, InCubic, Digital)

enum class TimeEndValue
{
    Start,
    End,
    Custom
};

BOOST_DESCRIBE_ENUM(TimeEndValue, Start, End, Custom)

/// How a loop is reshaped.
struct TimeDimension
{
    unsigned TSplit = 1;             // into so many steps
    float TSplitPercentDelay = 0.0f; // the share of the loop that goes into pauses between them
    Engine::Curve TSplitEaseCurve{{{0.0f, 0.0f, 1.0f, 1.0f}, {1.0f, 1.0f, 1.0f, 1.0f}}};
    bool YoyoEmulation = false; // there in the first half, back in the second
    glm::vec2 TRange{0.0f, 1.0f};
    float TShift = 0.0f;                        // within the range, wrapping round
    TimeEndValue TEndValue = TimeEndValue::End; // what a finished loop gives
    float TEndValueCustom = 0.0f;

    BOOST_DESCRIBE_CLASS(TimeDimension, (),
                         (TSplit, TSplitPercentDelay, TSplitEaseCurve, YoyoEmulation, TRange, TShift, TEndValue,
                          TEndValueCustom),
                         (), ())
};

/// Turns the lengths of frames into the progress of one animation. Times are seconds.
class TimeControler
{
public:
    static constexpr float MINIMAL_DURATION = 0.0001f;

    Engine::Event<> TIMING_COMPETED;
    Engine::Event<> RESET_FROM_ENABLE;

    float Duration = 1.0f; // of a loop
    float FirstDelay = 0.0f;
    float Delay = 0.0f; // between loops
    int Loops = -1;     // negative: without end
    float SequenceLoopDelay = 0.0f;
    int SequenceLoops = 0; // further runs of all loops; -1 without end
    Orlamet::PlayMode PlayMode = Orlamet::PlayMode::FromBegin;
    bool CustomEase = false;       // by the curve, not by the function
    bool OverrideDuration = false; // a loop is as long as the curve
    Engine::Curve EaseCurve{{{0.0f, 0.0f, 0.0f, 0.0f}, {1.0f, 1.0f, 0.0f, 0.0f}}};
    EaseFunctions EaseFunction = EaseFunctions::QuaterSin;
    TimeDimension TDimension;

    Engine::Event<BasicT::ActionTypes>& Action() { return m_SequenceT.GetBasicT().Action; }

    /// Gives the progress.
    float Update(float deltaTime);
    /// Starts as the play mode says.
    void ProcessPlay();
    void Reset(bool randomFirstDelay, bool randomDelay);
    /// It counts as completed after the next update.
    void Stop();
    /// Takes over another's timing, but for its first delay and its listeners.
    void Set(const TimeControler& other);

    bool IsLoopingProgressing() const { return m_SequenceT.IsProgressing(); }
    bool IsLoopingCompleted() const { return m_SequenceT.IsCompleted(); }
    bool IsCompleted() const { return m_Completed; }
    /// Of the last update: the progress, and the clock that it came from.
    float GetTFromFunction() const { return m_OverridedTByFunction; }
    float GetTOriginal() const { return m_OriginalT; }

    /// The progress at a time of the loop, 0 to 1.
    float GetT(float t) const;
    static float GetTByFunction(float t, EaseFunctions function);

private:
    void Begin(int loops, bool randomFirstDelay, bool randomDelay);
    float Eased(float t) const;
    float InSteps(float t) const;
    float InRange(float share) const;

    SequenceT m_SequenceT;
    float m_OverridedTByFunction = 0.0f;
    float m_OriginalT = 0.0f;
    bool m_Completed = false;
    bool m_StartTimeSet = false;

    BOOST_DESCRIBE_CLASS(TimeControler, (),
                         (Duration, FirstDelay, Delay, Loops, SequenceLoopDelay, SequenceLoops, PlayMode, CustomEase,
                          OverrideDuration, EaseCurve, EaseFunction, TDimension),
                         (), ())
};

}
