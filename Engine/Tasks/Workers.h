#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>
#include <vector>

namespace Engine
{

/// Threads that take jobs in the order of their coming. They are started when there is work for them; what has not
/// begun when they end is dropped. The game itself uses `OnWorker`.
class Workers
{
public:
    explicit Workers(std::size_t most) : m_Most(most) {}
    ~Workers();

    /// The job must not throw.
    void Give(std::function<void()> job);

private:
    void Run();

    const std::size_t m_Most;
    std::mutex m_Mutex;
    std::condition_variable m_Wake;
    std::deque<std::function<void()>> m_ToDo;
    bool m_IsEnding = false;
    std::vector<std::thread> m_Threads;
};

}
