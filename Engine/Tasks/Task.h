#pragma once

#include <concepts>
#include <coroutine>
#include <exception>
#include <optional>
#include <type_traits>
#include <utility>
#include <vector>

#include "Engine/Objects/Object.h"
#include "Engine/Tasks/Cancel.h"
#include "Engine/Tasks/Ring.h"

namespace Engine
{

template <class T = void>
class Task;

namespace Detail
{

/// What all running functions share. Those that nobody owns are kept in one list, so that a restart can drop them.
struct PromiseBase : RingPlace<PromiseBase>
{
    PromiseBase() = default;
    // The first argument of a member function's promise is its object.
    template <class Holder, class... Arguments>
        requires std::derived_from<std::remove_cv_t<Holder>, Object>
    explicit PromiseBase(Holder& holder, Arguments&...) : Held(const_cast<std::remove_cv_t<Holder>*>(&holder))
    {
        Held->Hold();
    }
    ~PromiseBase()
    {
        if (Held)
            Held->Release();
    }

    void unhandled_exception() { Failure = std::current_exception(); }
    std::suspend_never initial_suspend() noexcept { return {}; }

    struct AtEnd
    {
        bool await_ready() const noexcept { return false; }
        template <class P>
        std::coroutine_handle<> await_suspend(std::coroutine_handle<P> self) const noexcept
        {
            PromiseBase& promise = self.promise();
            promise.IsDone = true;
            const std::coroutine_handle<> next = promise.Waiter ? promise.Waiter : std::noop_coroutine();
            if (!promise.Waiter && promise.IsForgotten)
            {
                LogFailure(promise.Failure);
                self.destroy();
            }
            // An object may keep this task: when it goes now, the task goes, and this function with it.
            else if (Object* held = std::exchange(promise.Held, nullptr))
                held->Release();
            return next;
        }
        void await_resume() const noexcept {}
    };
    AtEnd final_suspend() noexcept { return {}; }

    /// Nobody owns it from here on.
    void GoOnAlone(std::coroutine_handle<> self);
    static void LogFailure(const std::exception_ptr& failure) noexcept;

    std::coroutine_handle<> Waiter;
    std::exception_ptr Failure;
    Object* Held = nullptr; // the object whose member function this is
    bool IsDone = false;
    bool IsForgotten = false;

    std::coroutine_handle<> Self; // set when it goes on alone
};

template <class T>
struct Promise : PromiseBase
{
    using PromiseBase::PromiseBase;

    Task<T> get_return_object();
    template <class U>
    void return_value(U&& value)
    {
        Value.emplace(std::forward<U>(value));
    }

    std::optional<T> Value;
};

template <>
struct Promise<void> : PromiseBase
{
    using PromiseBase::PromiseBase;

    Task<void> get_return_object();
    void return_void() {}
};

/// True while a restart throws waiting tasks away.
bool IsDroppingTasks();
/// Destroys a waiting function and all that it awaits.
void DropTask(std::coroutine_handle<> function);

}

/// An awaited function. It runs at once up to its first real wait; awaiting one that has ended does not yield; whoever
/// awaits it goes on in the same step in which it ends. A task that is let go runs on to its end by itself, and its
/// failure is logged. One waiter at a time; for many see TaskSource.
template <class T>
class [[nodiscard]] Task
{
public:
    using promise_type = Detail::Promise<T>;
    using Handle = std::coroutine_handle<promise_type>;

    /// Over already.
    Task() = default;
    explicit Task(Handle handle) : m_Handle(handle) {}
    Task(Task&& other) noexcept : m_Handle(std::exchange(other.m_Handle, nullptr)) {}
    Task& operator=(Task&& other) noexcept
    {
        if (this != &other)
        {
            LetGo();
            m_Handle = std::exchange(other.m_Handle, nullptr);
        }
        return *this;
    }
    ~Task() { LetGo(); }

    bool IsDone() const { return !m_Handle || m_Handle.promise().IsDone; }
    bool HasFailed() const { return m_Handle && m_Handle.promise().IsDone && m_Handle.promise().Failure; }

    /// Starts it without waiting.
    void Forget() { LetGo(); }

    /// Ends it where it waits. Not from inside itself: see RunOn.
    void Drop()
    {
        if (m_Handle)
            Detail::DropTask(std::exchange(m_Handle, nullptr));
    }

    struct Awaiter
    {
        Handle Awaited;
        bool IsWaiting = false;

        Awaiter(Handle awaited) : Awaited(awaited) {}
        Awaiter(const Awaiter&) = delete;
        ~Awaiter()
        {
            if (IsWaiting) // the waiting function was dropped
                Awaited.promise().Waiter = nullptr;
        }

        bool await_ready() const { return !Awaited || Awaited.promise().IsDone; }
        void await_suspend(std::coroutine_handle<> waiter)
        {
            IsWaiting = true;
            Awaited.promise().Waiter = waiter;
        }
        T await_resume()
        {
            IsWaiting = false;
            if (!Awaited)
            {
                if constexpr (!std::is_void_v<T>)
                    return T();
                else
                    return;
            }
            auto& promise = Awaited.promise();
            promise.Waiter = nullptr;
            // Whoever had it has let it go meanwhile: nobody else will free it.
            const Task last(promise.IsForgotten ? Awaited : Handle());
            if (promise.Failure)
                std::rethrow_exception(std::exchange(promise.Failure, nullptr));
            if constexpr (!std::is_void_v<T>)
                return std::move(*promise.Value);
        }
    };
    Awaiter operator co_await() const { return Awaiter(m_Handle); }

private:
    void LetGo()
    {
        if (!m_Handle)
            return;
        Handle handle = std::exchange(m_Handle, nullptr);
        auto& promise = handle.promise();
        if (promise.IsDone)
        {
            Detail::PromiseBase::LogFailure(promise.Failure);
            handle.destroy();
        }
        else if (Detail::IsDroppingTasks())
            handle.destroy();
        else
        {
            promise.GoOnAlone(handle);
        }
    }

    Handle m_Handle;
};

template <class T>
Task<T> Detail::Promise<T>::get_return_object()
{
    return Task<T>(std::coroutine_handle<Promise<T>>::from_promise(*this));
}

inline Task<void> Detail::Promise<void>::get_return_object()
{
    return Task<void>(std::coroutine_handle<Promise<void>>::from_promise(*this));
}

}
