/*
 * Queues waiting functions and resumes them at the task stage. A wait joins one ring when its
 * function suspends; the stage first delivers what workers have finished, then looks at the waits
 * in order, resumes those that are due and keeps the others. Routines and scopes own tasks that
 * nobody awaits. A stopped routine is destroyed only when no function runs, which a depth counter
 * tells, since a running function must not be destroyed.
 */
#include "Engine/Tasks/Waits.h"

#include "Engine/Debug/Logger.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/TaskScope.h"
#include "Engine/Tasks/TaskSource.h"
#include "Engine/Tasks/Workers.h"
#include "Engine/Time/Time.h"

namespace Engine
{

struct Detail::RoutineState
{
    Ref<Component> Worker;
    Task<> Work;
    bool IsStopped = false;
};

namespace
{

RingPlace<Wait> g_Waiting; // in the order in which they began
RingPlace<Wait> g_Looking; // while the stage runs: those still to be looked at
RingPlace<Wait> g_Kept;    // and those that were, and wait on
int g_Depth = 0;           // waiting functions that run right now, one inside the other
bool g_IsDropping = false;

std::vector<std::shared_ptr<Detail::RoutineState>> g_Routines;
std::vector<Task<>> g_Stopped; // stopped from inside: dropped as soon as nothing of theirs runs

std::vector<TaskScope*> g_BusyScopes;

/// A task's failure is logged when it is let go.
void LetEndedTasksGo()
{
    // After an erasure the index stays, because the next scope has moved into its place.
    for (std::size_t i = 0; i < g_BusyScopes.size();)
        if (TaskScope* scope = g_BusyScopes[i]; scope->IsAtRest())
            std::erase(g_BusyScopes, scope);
        else
            i++;
}

void DropStopped()
{
    while (g_Depth == 0 && !g_Stopped.empty())
    {
        // Taken off the list before the drop, whose destructors may stop further routines and come
        // back here.
        Task<> task = std::move(g_Stopped.back());
        g_Stopped.pop_back();
        task.Drop();
    }
}

// The worker writes the failure; the source is completed on the thread that runs the task stage,
// so waiters go on there.
struct Job
{
    std::function<void()> Work;
    std::exception_ptr Failure;
    TaskSource<> Done;
};

/// Two threads that compute; what they finished is handed over at the task stage.
class Jobs
{
public:
    static Jobs& The()
    {
        static Jobs jobs;
        return jobs;
    }

    void Give(std::shared_ptr<Job> job)
    {
        // Counted before it is handed over, so that AwaitAll cannot see zero while the job is
        // still queued.
        m_Unfinished++;
        m_Workers.Give([this, job = std::move(job)]() mutable { Run(std::move(job)); });
    }

    void AwaitAll()
    {
        std::unique_lock lock(m_Mutex);
        m_HasEnded.wait(lock, [this] { return m_Unfinished == 0; });
    }

    std::vector<std::shared_ptr<Job>> TakeFinished()
    {
        // Spares the lock when nothing has finished. A job that ends between this line and the
        // lock is taken now and leaves the flag set, so the next call merely finds an empty list.
        if (!m_HasFinished.exchange(false))
            return {};
        std::lock_guard lock(m_Mutex);
        return std::exchange(m_Finished, {});
    }

private:
    void Run(std::shared_ptr<Job> job)
    {
        try
        {
            job->Work();
        }
        catch (...)
        {
            job->Failure = std::current_exception();
        }
        // One lock covers the list and the count: once AwaitAll returns, the results are there to
        // be taken.
        std::lock_guard lock(m_Mutex);
        m_Finished.push_back(std::move(job));
        m_HasFinished = true;
        m_Unfinished--;
        m_HasEnded.notify_one();
    }

    std::mutex m_Mutex;
    std::condition_variable m_HasEnded;
    std::atomic<int> m_Unfinished = 0;
    std::vector<std::shared_ptr<Job>> m_Finished;
    std::atomic<bool> m_HasFinished = false;
    Workers m_Workers{2}; // they end first
};

void DeliverWork()
{
    for (const auto& job : Jobs::The().TakeFinished())
        if (job->Failure)
            job->Done.Fail(job->Failure);
        else
            job->Done.Complete();
}

}

namespace Detail
{

namespace
{
// Functions that go on alone. Destroying one takes it out of this ring.
RingPlace<PromiseBase> g_Forgotten;
}

void PromiseBase::GoOnAlone(std::coroutine_handle<> self)
{
    IsForgotten = true;
    Self = self;
    g_Forgotten.Append(*this);
}

void PromiseBase::LogFailure(const std::exception_ptr& failure) noexcept
{
    if (!failure)
        return;
    // Thrown again only to tell the types apart; a cancellation is passed over in silence.
    try
    {
        std::rethrow_exception(failure);
    }
    catch (const OperationCancelled&)
    {
    }
    catch (const std::exception& error)
    {
        Logger::For("Tasks").Error("A task failed: ", error.what());
    }
    catch (...)
    {
        Logger::For("Tasks").Error("A task failed");
    }
}

bool IsDroppingTasks()
{
    return g_IsDropping;
}

void DropTask(std::coroutine_handle<> function)
{
    // While this is set, tasks held by the destroyed function are destroyed too instead of going
    // on alone. The former value returns because drops can nest.
    const bool wasDropping = std::exchange(g_IsDropping, true);
    function.destroy();
    g_IsDropping = wasDropping;
}

}

Wait::Wait(Kind kind, double seconds, const CancelToken& token) : m_Kind(kind), m_Seconds(seconds), m_Token(token)
{
    // Cut to whole milliseconds: 0.0004 becomes 0 and does not wait at all.
    if (kind == Kind::Real)
        m_Seconds = std::trunc(seconds * 1000.0) / 1000.0;
}

// With a cancelled token the function goes on at once and nothing is thrown; it has to ask the
// token itself.
bool Wait::await_ready() const
{
    return m_Token.IsCancelled() || ((m_Kind == Kind::Real || m_Kind == Kind::Scaled) && m_Seconds <= 0.0);
}

void Wait::await_suspend(std::coroutine_handle<> waiter)
{
    m_Waiter = waiter;
    m_Frame = Time::Frame();
    // From here on a real wait holds the moment of its end, no longer a duration.
    if (m_Kind == Kind::Real)
        m_Seconds += Time::Real();
    else if (m_Kind == Kind::Scaled && Time::Scale() > 0.0f)
    {
        // At scale 2, 3 seconds become 1.5 real ones. At scale 0 the kind stays, and IsDue
        // converts it later.
        m_Kind = Kind::Real;
        m_Seconds = Time::Real() + std::round(m_Seconds / Time::Scale() * 1000.0) / 1000.0;
    }
    m_Token.Listen(*this);
    g_Waiting.Append(*this);
}

// The source has already taken it off the listeners, so only the queue is left. The resume may
// destroy this wait; nothing may touch it afterwards.
void Wait::Cancelled()
{
    RingPlace<Wait>::Leave();
    Tasks::Resume(m_Waiter);
}

bool Wait::IsDue()
{
    switch (m_Kind)
    {
    case Kind::Frame:
        return Time::Frame() > m_Frame;
    case Kind::Turn:
        return true;
    case Kind::Game:
        // The frame in which the wait began does not count. With frames of 0.02, a wait of 0.05
        // goes to 0.03, 0.01 and -0.01, and ends in the third later frame. Asking changes the
        // rest, so a second look in one frame would count its time twice.
        if (Time::Frame() > m_Frame)
            m_Seconds -= Time::FrameGame();
        return m_Seconds <= 0.0;
    case Kind::Real:
        return Time::Real() >= m_Seconds;
    case Kind::Scaled:
        if (Time::Scale() > 0.0f)
        {
            m_Kind = Kind::Real;
            m_Seconds = Time::Real() + std::round(m_Seconds / Time::Scale() * 1000.0) / 1000.0;
        }
        return false;
    case Kind::Condition:
        return IsFulfilled();
    }
    return true;
}

// Only the outermost call gets back to depth 0 and drops what was stopped meanwhile.
void Tasks::Resume(std::coroutine_handle<> waiter)
{
    g_Depth++;
    waiter.resume();
    g_Depth--;
    DropStopped();
}

void Tasks::Run()
{
    // Comes before the queue is taken, so what goes on here and waits for a turn is still looked
    // at in this stage.
    DeliverWork();
    // Who begins to wait from here on comes after those who still wait, and is looked at in the next stage.
    g_Looking.TakeAll(g_Waiting);
    // The first is fetched anew each time, because a resumed function may destroy other waits,
    // which then leave their ring.
    while (Wait* wait = g_Looking.First())
    {
        bool isDue = true; // a condition that fails ends the wait: its function would never hear of it otherwise
        g_Kept.Append(*wait);
        g_Depth++; // a condition may stop the very function that waits for it
        try
        {
            isDue = wait->IsDue();
        }
        catch (...)
        {
            Detail::PromiseBase::LogFailure(std::current_exception());
        }
        g_Depth--;
        if (isDue)
        {
            static_cast<RingPlace<Wait>*>(wait)->Leave();
            // Otherwise a later cancel would resume the function a second time.
            static_cast<CancelListener*>(wait)->Leave();
            Resume(wait->m_Waiter);
        }
        else
            DropStopped();
    }
    // Keeps the order of beginning: A and B kept, C new, gives A, B, C.
    g_Kept.TakeAll(g_Waiting);
    g_Waiting.TakeAll(g_Kept);
    LetEndedTasksGo();
}

void Tasks::Abandon()
{
    // Emptying the ring being looked at also ends a stage that is under way.
    for (const RingPlace<Wait>* ring : {&g_Waiting, &g_Looking, &g_Kept})
        while (Wait* wait = ring->First())
        {
            static_cast<RingPlace<Wait>*>(wait)->Leave();
            static_cast<CancelListener*>(wait)->Leave();
        }
}

void Tasks::AwaitWorkers()
{
    Jobs::The().AwaitAll();
}

int Tasks::Waiting()
{
    int count = 0;
    // The ring keeps no count, so the places pass through a second one and return in the same
    // order.
    RingPlace<Wait> all;
    all.TakeAll(g_Waiting);
    while (Wait* wait = all.First())
    {
        g_Waiting.Append(*wait);
        count++;
    }
    return count;
}

void Tasks::BeginDrop()
{
    g_IsDropping = true;
    for (const auto& state : std::exchange(g_Routines, {})) // a component may keep its routine, and be kept by it
    {
        // Tells handles still held elsewhere that the routine no longer runs.
        state->IsStopped = true;
        state->Work.Drop();
    }
    g_Stopped.clear();
    // Destroying one may destroy others, hence the fresh look at the first.
    while (Detail::PromiseBase* promise = Detail::g_Forgotten.First())
        promise->Self.destroy();
}

void Tasks::EndDrop()
{
    g_IsDropping = false;
}

Routine RunOn(Component& component, Task<> task)
{
    if (task.IsDone())
        return {}; // a failure is logged by letting it go
    Routine routine(std::make_shared<Detail::RoutineState>(Detail::RoutineState{&component, std::move(task), false}));
    component.m_HasRoutines = true;
    std::erase_if(g_Routines, [](const auto& state) { return state->IsStopped || state->Work.IsDone(); });
    g_Routines.push_back(routine.m_State);
    // The task has already run up to its first wait by now; only the rest is prevented.
    if (!component.IsWorking())
        routine.Stop();
    return routine;
}

bool Routine::IsRunning() const
{
    return m_State && !m_State->IsStopped && !m_State->Work.IsDone();
}

void Routine::Stop()
{
    if (!IsRunning())
        return;
    m_State->IsStopped = true;
    // The task moves out of the state, so handles may go while it waits to be dropped.
    g_Stopped.push_back(std::move(m_State->Work));
    DropStopped();
}

void Tasks::EndRoutinesOf(Component& component)
{
    const auto all = g_Routines; // ending one may start or end others
    for (const auto& state : all)
        if (state->Worker == &component)
            Routine(state).Stop();
    std::erase_if(g_Routines, [](const auto& state) { return state->IsStopped || state->Work.IsDone(); });
}

void TaskScope::Run(Task<> task)
{
    if (task.IsDone())
        return;
    m_Running.push_back(std::move(task));
    if (std::ranges::count(g_BusyScopes, this) == 0)
        g_BusyScopes.push_back(this);
}

// Also discards ended tasks, which logs their failures.
bool TaskScope::IsAtRest()
{
    std::erase_if(m_Running, [](const Task<>& task) { return task.IsDone(); });
    return m_Running.empty();
}

void TaskScope::Drop()
{
    std::erase(g_BusyScopes, this);
    // Ended tasks are not dropped but go with the temporary list, because a drop would swallow
    // their failure.
    for (Task<>& task : std::exchange(m_Running, {}))
        if (!task.IsDone())
            task.Drop();
}

Task<> All(std::vector<Task<>> tasks)
{
    std::exception_ptr failure;
    // The tasks already run side by side, so waits of 3 and 1 seconds take 3 together. The failure
    // passed on is the first in list order, not in time.
    for (Task<>& task : tasks)
        try
        {
            co_await task;
        }
        catch (...)
        {
            if (!failure)
                failure = std::current_exception();
        }
    if (failure)
        std::rethrow_exception(failure);
}

Task<> OnWorker(std::function<void()> work)
{
    // Shared with the worker, which can finish the job even if this function is dropped.
    const auto job = std::make_shared<Job>(Job{std::move(work), {}, {}});
    Jobs::The().Give(job);
    co_await job->Done;
}

}
