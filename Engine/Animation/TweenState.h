#pragma once

#include <memory>
#include <vector>

#include "Engine/Animation/Tween.h"
#include "Engine/Numbers/Curve.h"

namespace Engine::Detail
{

/// How a tween plays; it goes back to this when its state is lent again.
struct TweenPlan
{
    double Seconds = 0.0; // of one round
    double Delay = 0.0;
    float Speed = 1.0f;
    int Rounds = 1; // below 0: without end
    Ease Shape = DefaultEase;
    bool IsChain = false;
    bool GoesBack = false; // every second round
    bool IsRelative = false;
    bool IsReal = false;
    bool IsPaused = false;

    bool IsPart = false;     // of a chain, which moves it
    bool HasBegun = false;   // its delay is over
    bool IsDone = false;     // parts of a chain that starts again may still come back
    bool WasStopped = false; // before its end, for good
    bool HasLost = false;    // because its target is gone
    std::int64_t Born = 0;   // the frame
    double At = 0.0;         // own seconds since its start
    double Shown = 0.0;      // chains: seconds up to which the parts are shown
    int Round = 0;           // chains: the one that is shown
    double LastStart = 0.0;  // chains: of the part appended last

    Ref<Object> Target;
    Ref<Object> Owner;
    bool HasTarget = false;
    bool HasOwner = false;
    Callback<> Step;
    Callback<> End;
    Callback<> Kill;
};

/// A playing tween. States are lent again and never freed, so a handle may always look at one.
struct TweenState : TweenPlan
{
    struct Part
    {
        TweenState* Tween;
        double Start; // seconds of the chain
        double End;
    };

    std::uint32_t Generation = 1;
    std::unique_ptr<Change> What; // none for chains, gaps and calls
    Curve Bend;                   // with keys: in place of the ease
    std::vector<Part> Parts;
    RingPlace<Tween::Awaiter> Waiters;

    /// One that plays from now on.
    static TweenState& Lend();
    static void StopAll(const Object& target);

    /// Own seconds from start to end.
    double Length() const;
    bool HasLostTarget() const { return (HasTarget && !Target) || (HasOwner && !Owner); }
    /// Shows how it stands after so many own seconds.
    void Run(double time, bool isAtEnd);
    /// Where it stands. Who lost its target ends silently.
    void Stop(bool hasLostTarget = false);

private:
    void RunBack(double time);
    void ShowRound(int round, double share);
    void ShowShare(double share);
    void ShowParts(double to);
    void Finish();
    void WakeWaiters();
    static void Call(const Callback<>& callback);
};

}
