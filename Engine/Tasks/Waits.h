#pragma once

#include <concepts>
#include <functional>
#include <memory>

#include "Engine/Tasks/Task.h"

namespace Engine
{

class Component;

/// A place in the queue of everything that waits for a frame. It lies in the waiting function itself, so waiting
/// allocates nothing and a dropped function leaves the queue by itself.
class Wait : public CancelListener, public RingPlace<Wait>
{
public:
    enum class Kind : std::uint8_t
    {
        Frame,
        Turn,
        Game,
        Real,
        Scaled,
        Condition
    };

    explicit Wait(Kind kind, double seconds = 0.0, const CancelToken& token = {});

    bool await_ready() const;
    void await_suspend(std::coroutine_handle<> waiter);
    void await_resume() const noexcept {}

protected:
    virtual bool IsFulfilled() { return true; }

private:
    friend class Tasks;

    void Cancelled() override;
    bool IsDue();
    Kind m_Kind;
    double m_Seconds;         // still to go, or the moment of the real clock
    std::int64_t m_Frame = 0; // when it began
    CancelToken m_Token;
    std::coroutine_handle<> m_Waiter;
};

/// In a later frame, after this one was drawn.
inline Wait NextFrame()
{
    return Wait(Wait::Kind::Frame);
}

/// At the next task stage, perhaps still in this frame.
inline Wait NextTurn()
{
    return Wait(Wait::Kind::Turn);
}

/// Adds up scaled frame time, so it follows every change of speed. Ends at the next task stage at the earliest.
inline Wait WaitGame(float seconds, const CancelToken& token = {})
{
    return Wait(Wait::Kind::Game, seconds, token);
}

/// The real clock, in whole milliseconds; 0 is over at once.
inline Wait WaitReal(float seconds, const CancelToken& token = {})
{
    return Wait(Wait::Kind::Real, seconds, token);
}

/// Reads the time scale once and waits real time; at scale 0 it starts when the game moves again. 0 is over at once.
inline Wait WaitScaled(float seconds, const CancelToken& token = {})
{
    return Wait(Wait::Kind::Scaled, seconds, token);
}

/// Tests the condition once a frame at the task stage, never inside the call.
template <std::predicate Condition>
class ConditionWait final : public Wait
{
public:
    ConditionWait(Condition condition, const CancelToken& token)
        : Wait(Kind::Condition, 0.0, token), m_Condition(std::move(condition))
    {
    }

private:
    bool IsFulfilled() override { return m_Condition(); }

    Condition m_Condition;
};

template <std::predicate Condition>
ConditionWait<Condition> WaitUntil(Condition condition, const CancelToken& token = {})
{
    return ConditionWait<Condition>(std::move(condition), token);
}

/// Ends when all have ended, then passes the first failure on.
Task<> All(std::vector<Task<>> tasks);

template <class... T>
Task<> All(Task<T>... tasks)
{
    std::exception_ptr failure;
    const auto finish = [&failure](auto& task) -> Task<> {
        try
        {
            co_await task;
        }
        catch (...)
        {
            if (!failure)
                failure = std::current_exception();
        }
    };
    (co_await finish(tasks), ...);
    if (failure)
        std::rethrow_exception(failure);
}

/// Whether the task ended in time (real seconds). It is left running; the caller keeps it alive meanwhile.
template <class T>
Task<bool> Within(const Task<T>& task, float seconds)
{
    CancelSource timeout;
    timeout.CancelAfter(seconds);
    co_await WaitUntil([&] { return task.IsDone(); }, timeout.Token());
    co_return task.IsDone();
}

namespace Detail
{
struct RoutineState;
}

/// A task that works for a component: it ends with it, and also when the component is switched off.
class Routine
{
public:
    Routine() = default;

    /// Ends it where it waits; from inside itself, at its next wait.
    void Stop();
    bool IsRunning() const;

private:
    friend class Tasks;
    friend Routine RunOn(Component& component, Task<> task);

    explicit Routine(std::shared_ptr<Detail::RoutineState> state) : m_State(std::move(state)) {}

    std::shared_ptr<Detail::RoutineState> m_State;
};

Routine RunOn(Component& component, Task<> task);

/// Runs a function that touches nothing of the engine beside the game. What it returns or throws arrives on the main
/// thread.
Task<> OnWorker(std::function<void()> work);

template <class Function>
auto OnWorkerFor(Function function) -> Task<std::invoke_result_t<Function>>
{
    struct Job
    {
        Function Work;
        std::optional<std::invoke_result_t<Function>> Result;
    };
    // The worker goes on when the waiting task is dropped.
    const auto job = std::make_shared<Job>(Job{std::move(function), {}});
    co_await OnWorker([job] { job->Result.emplace(job->Work()); });
    co_return std::move(*job->Result);
}

/// The queue itself, for the frame loop.
class Tasks
{
public:
    /// Resumes what waits for this moment, in the order in which it began to wait.
    static void Run();
    /// Nothing that waits now goes on: what it works for is gone. The restart that must follow throws it away.
    static void Abandon();
    /// Throws everything away that waits. Called between frames, before the scenes go.
    static void BeginDrop();
    static void EndDrop();
    static int Waiting();
    /// Stands still until all that was given to workers is done. For tests, whose frames take next to no time.
    static void AwaitWorkers();

    /// Goes on with a waiting function from outside the queue.
    static void Resume(std::coroutine_handle<> waiter);

private:
    friend class Wait;
    friend class Routine;
    friend class Component;
    friend class SceneObject;
    friend Routine RunOn(Component& component, Task<> task);

    static void EndRoutinesOf(Component& component);
};

}
