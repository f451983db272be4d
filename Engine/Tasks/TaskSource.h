/*
 * Holds a result or a failure in a state that copies of the source share, with a ring of the
 * functions that wait for it. Awaiting puts a place from the waiter's own frame into that ring.
 * Completing or failing stores the outcome first and then resumes the waiters one by one, so they
 * find it when they go on.
 */
#pragma once

#include <memory>

#include "Engine/Tasks/Task.h"
#include "Engine/Tasks/Waits.h"

namespace Engine
{

/// A result that somebody will deliver. Many may wait for it; a copy is the same source.
template <class T = void>
class TaskSource
{
    using Stored = std::conditional_t<std::is_void_v<T>, bool, T>;

    struct Waiter : RingPlace<Waiter>
    {
        std::coroutine_handle<> Function;
    };

    struct State
    {
        std::optional<Stored> Value;
        std::exception_ptr Failure;
        RingPlace<Waiter> Waiters;
    };

public:
    TaskSource() : m_State(std::make_shared<State>()) {}

    bool IsDone() const { return m_State->Value || m_State->Failure; }

    /// False when it was completed before. The waiters go on inside the call.
    template <class... U>
    bool Complete(U&&... value)
    {
        if (IsDone())
            return false;
        // Without a result, the mere presence of a value marks completion.
        if constexpr (std::is_void_v<T>)
            m_State->Value = true;
        else
            m_State->Value.emplace(std::forward<U>(value)...);
        GoOn();
        return true;
    }
    bool Fail(std::exception_ptr failure)
    {
        if (IsDone())
            return false;
        m_State->Failure = std::move(failure);
        GoOn();
        return true;
    }
    bool Cancel() { return Fail(std::make_exception_ptr(OperationCancelled())); }

    struct Awaiter
    {
        std::shared_ptr<State> Source;
        // Declared after the source, so destroyed before it: a dropped function leaves the ring
        // while the state still exists.
        Waiter Place;

        explicit Awaiter(std::shared_ptr<State> source) : Source(std::move(source)) {}

        bool await_ready() const { return Source->Value || Source->Failure; }
        void await_suspend(std::coroutine_handle<> function)
        {
            Place.Function = function;
            Source->Waiters.Append(Place);
        }
        T await_resume()
        {
            if (Source->Failure)
                std::rethrow_exception(Source->Failure);
            if constexpr (!std::is_void_v<T>)
                return *Source->Value;
        }
    };
    Awaiter operator co_await() const { return Awaiter(m_State); }

    Task<T> Wait() const { return WaitFor(*this); }

private:
    // Takes the source by value, so the task can outlive the object that was asked to wait.
    static Task<T> WaitFor(TaskSource source) { co_return co_await source; }

    void GoOn()
    {
        const auto state = m_State; // a waiter may destroy the source
        while (Waiter* first = state->Waiters.First())
        {
            // Must come before the resume, which may destroy this place. The loop ends because
            // awaiting a completed source does not suspend.
            first->Leave();
            Tasks::Resume(first->Function);
        }
    }

    std::shared_ptr<State> m_State;
};

}
