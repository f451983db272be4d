/*
 * Runs queued jobs on threads that are added one per job until the limit is reached, with one
 * mutex guarding the queue and the ending flag.
 */
#include "Engine/Tasks/Workers.h"

namespace Engine
{

Workers::~Workers()
{
    {
        const std::lock_guard lock(m_Mutex);
        m_IsEnding = true;
    }
    m_Wake.notify_all();
    for (std::thread& thread : m_Threads)
        thread.join();
}

void Workers::Give(std::function<void()> job)
{
    {
        const std::lock_guard lock(m_Mutex);
        m_ToDo.push_back(std::move(job));
        if (m_Threads.size() < m_Most)
            m_Threads.emplace_back([this] { Run(); });
    }
    m_Wake.notify_one();
}

void Workers::Run()
{
    std::unique_lock lock(m_Mutex);
    while (true)
    {
        m_Wake.wait(lock, [this] { return m_IsEnding || !m_ToDo.empty(); });
        if (m_IsEnding)
            return;
        const std::function<void()> job = std::move(m_ToDo.front());
        m_ToDo.pop_front();
        // Unlocked for the job's own time, so that other threads can take work and the job itself
        // can call Give.
        lock.unlock();
        job();
        lock.lock();
    }
}

}
