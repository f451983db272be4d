/*
 * Plays the running tweens, a step each frame in the Motion stage. Lend puts a pooled state into
 * Running; StepAll adds the passed time and calls Run, which goes through ShowRound and ShowShare
 * to the Change or, for a chain, through ShowParts to Run of its parts. Finish and Stop mark a
 * state as done and tell callbacks and waiters; it is released only after the loop of StepAll, so
 * that callbacks may start or stop tweens in the middle of a step.
 */
#include "Engine/Animation/TweenState.h"

#include <deque>
#include <memory_resource>

#include "Engine/Events/Event.h"
#include "Engine/Objects/Component.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Time.h"

namespace Engine::Detail
{

namespace
{

/// Sums of frame times miss the round numbers that tweens last by less than this.
constexpr double Tolerance = 1e-6;

struct Pool
{
    // A deque, because handles, parts and lists point at its states, and growth at the end must
    // not move them.
    std::deque<TweenState> All;
    std::vector<TweenState*> Free;
    std::vector<TweenState*> Running; // in the order of their start
    std::vector<TweenState*> Done;    // keeps its memory
    std::pmr::unsynchronized_pool_resource Changes;
};

Pool& ThePool()
{
    static Pool& pool = *new Pool(); // handles in static objects may outlive main
    return pool;
}

void Release(TweenState& state)
{
    for (const TweenState::Part& part : state.Parts)
        Release(*part.Tween);
    state.Parts.clear();
    state.What.reset();
    state.Bend.Clear();
    while (Tween::Awaiter* waiter = state.Waiters.First())
        waiter->Leave();
    state.Generation++;
    // Resets the plan alone, so that Generation goes on counting. Letting callbacks go may start
    // tweens, so the state joins Free only afterwards.
    static_cast<TweenPlan&>(state) = {};
    ThePool().Free.push_back(&state);
}

void StepAll()
{
    auto& running = ThePool().Running;
    const std::size_t count = running.size(); // newcomers wait for the next frame
    for (std::size_t i = 0; i < count; i++)
    {
        TweenState& state = *running[i];
        if (state.IsDone || state.IsPart)
            continue;
        if (state.IsPaused)
        {
            if (state.HasLostTarget())
                state.Stop(true);
            continue;
        }
        // Like all that waits, it counts from the frame after the one in which it began.
        const double passed = (state.IsReal ? Time::FrameReal() : Time::FrameGame()) * state.Speed;
        if (state.Born != Time::Frame() && passed > 0.0)
            state.At += passed;
        state.Run(state.At, state.At >= state.Length() - Tolerance);
    }
    // A part leaves the list for good, as its chain steps and releases it.
    std::erase_if(running, [](const TweenState* state) { return state->IsPart; });
    // What they held may start others when it is let go.
    std::vector<TweenState*> done = std::move(ThePool().Done);
    std::ranges::copy_if(running, std::back_inserter(done), &TweenState::IsDone);
    // Before the release: a freed state may be lent at once and would then stand in the list
    // twice.
    std::erase_if(running, [](const TweenState* state) { return state->IsDone; });
    for (TweenState* state : done)
        Release(*state);
    done.clear();
    ThePool().Done = std::move(done);
}

// Calls no End or Kill and resumes no waiter; what starts during the release goes into the fresh
// list.
void ClearAll()
{
    auto& running = ThePool().Running;
    std::erase_if(running, [](const TweenState* state) { return state->IsPart; });
    for (TweenState* state : std::exchange(running, {}))
        Release(*state);
}

const FrameStep g_Step(Frames::Stage::Motion, &StepAll);
const RestartStep g_Clear(&ClearAll);

bool IsAbout(const Ref<Object>& reference, const Object& target)
{
    const Object* object = reference.Get();
    if (object == &target)
        return true;
    const auto* component = dynamic_cast<const Component*>(object);
    return component && component->HasOwner() && &component->Owner() == &target;
}

void StopAllAbout(TweenState& state, const Object& target)
{
    if (IsAbout(state.Target, target) || IsAbout(state.Owner, target))
        state.Stop();
    for (std::size_t i = 0; i < state.Parts.size() && !state.IsDone; i++)
        StopAllAbout(*state.Parts[i].Tween, target);
}

}

void* Change::operator new(std::size_t size)
{
    return ThePool().Changes.allocate(size);
}

void Change::operator delete(void* memory, std::size_t size)
{
    ThePool().Changes.deallocate(memory, size);
}

TweenState& TweenState::Lend()
{
    Pool& pool = ThePool();
    if (pool.Free.empty())
        pool.Free.push_back(&pool.All.emplace_back());
    TweenState& state = *pool.Free.back();
    pool.Free.pop_back();
    state.Born = Time::Frame();
    pool.Running.push_back(&state);
    return state;
}

void TweenState::StopAll(const Object& target)
{
    auto& running = ThePool().Running;
    const std::size_t count = running.size(); // their callbacks may start others
    for (std::size_t i = 0; i < count; i++)
        if (!running[i]->IsPart)
            StopAllAbout(*running[i], target);
}

double TweenState::Length() const
{
    // The delay counts once: 0.5 s and 3 rounds of 2 s make 6.5.
    return Rounds < 0 ? std::numeric_limits<double>::infinity() : Delay + Seconds * Rounds;
}

void TweenState::Run(double time, bool isAtEnd)
{
    if (IsDone)
        return;
    if (HasLostTarget())
        return Stop(true);
    const double length = Length();
    const double gone = isAtEnd ? Seconds * Rounds : time - Delay;
    if (gone < 0.0 && !HasBegun)
        return;
    try
    {
        if (!std::exchange(HasBegun, true) && What)
            What->Begin(IsRelative);
        // Counted like the rest, 6 s in 3 rounds of 2 s would give round 3 with share 0, the start
        // of a round too many.
        if (isAtEnd)
            ShowRound(Rounds - 1, 1.0);
        else
        {
            const double rounds = Seconds > 0.0 ? std::max(gone, 0.0) / Seconds : 0.0;
            ShowRound(static_cast<int>(rounds), rounds - std::floor(rounds));
        }
    }
    catch (...)
    {
        LogListenerFailure();
        Stop();
    }
    if (IsDone)
        return;
    Call(Step);
    if (isAtEnd && !IsDone && Length() == length) // what was just called may have extended it
        Finish();
}

// For a chain that goes back. A part that had finished plays again and may call its End again; one
// that was stopped or has not begun stays as it is.
void TweenState::RunBack(double time)
{
    if (WasStopped || !HasBegun)
        return;
    IsDone = false;
    if (HasLostTarget())
        Stop(true);
    else if (time <= Delay)
        ShowRound(0, 0.0);
    else
        Run(time, false);
}

void TweenState::ShowRound(int round, double share)
{
    const auto turned = [this](int which, double part) { return GoesBack && which % 2 ? 1.0 - part : part; };
    // A chain first completes the round it leaves, then rewinds unless it plays back and forth.
    // From 1.9 s to 2.1 s with rounds of 2 s: round 0 to its end, back to 0, then round 1 at share
    // 0.05.
    if (IsChain && round > Round)
    {
        ShowShare(turned(Round, 1.0));
        if (!GoesBack)
            ShowParts(0.0);
    }
    Round = round;
    ShowShare(turned(round, share));
}

void TweenState::ShowShare(double share)
{
    const auto t = static_cast<float>(share);
    const float eased = Bend.Keys().empty() ? Apply(Shape, t) : Bend.At(t);
    if (What)
        What->Show(eased);
    else if (IsChain)
        ShowParts(Shape == Ease::Linear && Bend.Keys().empty() ? share * Seconds : eased * Seconds);
}

void TweenState::ShowParts(double to)
{
    // Going back runs from the last part to the first: where two change the same value, the start
    // of the earlier one must be written last.
    const bool isBack = to < Shown;
    Shown = to;
    if (isBack)
        for (std::size_t i = Parts.size(); i-- > 0;)
        {
            // Parts from 0 to 1 and 1 to 2, back to 0.5: the second gets -0.5 and shows its start,
            // the first gets 0.5.
            if (Parts[i].End > to)
                Parts[i].Tween->RunBack((to - Parts[i].Start) * Parts[i].Tween->Speed);
        }
    else
        for (std::size_t i = 0; i < Parts.size() && !IsDone; i++)
        {
            // A copy, as callbacks may extend the chain and move Parts.
            const Part part = Parts[i];
            if (part.Start <= to)
                part.Tween->Run((to - part.Start) * part.Tween->Speed, to >= part.End - Tolerance);
            // What follows may need what was lost.
            if (part.Tween->HasLost)
                return Stop(true);
        }
}

void TweenState::Finish()
{
    // Set first: a callback that appends then gets a new chain from Extended, and Parts does not
    // grow during the loop.
    IsDone = true;
    for (const Part& part : Parts)
        if (!part.Tween->IsDone) // the chain's ease has left it short of its end
            part.Tween->Finish();
    Call(End);
    WakeWaiters();
}

void TweenState::Stop(bool hasLostTarget)
{
    // Even when it is done already, so that RunBack cannot revive it.
    WasStopped = true;
    HasLost = hasLostTarget;
    if (std::exchange(IsDone, true))
        return;
    for (const Part& part : Parts)
        part.Tween->Stop(hasLostTarget);
    if (!hasLostTarget)
        Call(Kill);
    WakeWaiters();
}

void TweenState::WakeWaiters()
{
    while (Tween::Awaiter* waiter = Waiters.First())
    {
        // It leaves first, as the awaiter lies in the coroutine's frame and may be gone once that
        // runs on.
        waiter->Leave();
        Tasks::Resume(waiter->Function);
    }
}

void TweenState::Call(const Callback<>& callback)
{
    try
    {
        callback();
    }
    catch (...)
    {
        LogListenerFailure();
    }
}

}
