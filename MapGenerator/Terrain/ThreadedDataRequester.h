#pragma once

#include <deque>
#include <functional>
#include <list>
#include <memory>
#include <mutex>
#include <thread>

#include "Engine/Objects/Component.h"

namespace Generator
{

/// Computes on a thread a request and hands the results back on the main thread, half of those that wait each frame.
/// When it goes, it waits for its threads.
class ThreadedDataRequester : public Engine::Component
{
public:
    ~ThreadedDataRequester() override { JoinAll(); }

    /// Through the first requester of the scene; throws when there is none. Work that fails is logged; the result for
    /// an owner that is gone is dropped.
    template <class Work, class Callback>
    static void RequestData(std::weak_ptr<void> owner, Work generateData, Callback callback)
    {
        Instance().Start(std::move(owner), [generateData, callback]() -> Delivery {
            return [callback, result = generateData()] { callback(result); };
        });
    }

    /// Requests whose results have not been handed back yet.
    int Unanswered() const { return static_cast<int>(m_Threads.size()); }
    /// Until every result is in the queue.
    void JoinAll();

    void EachFrame() override;
    void Destroyed() override { JoinAll(); }

private:
    using Delivery = std::function<void()>;

    struct ThreadInfo
    {
        std::list<std::thread>::iterator Thread;
        std::weak_ptr<void> Owner;
        Delivery Deliver; // none: the work has failed
    };

    static ThreadedDataRequester& Instance();
    void Start(std::weak_ptr<void> owner, std::function<Delivery()> work);
    void DataThread(ThreadInfo info, const std::function<Delivery()>& work);
    /// None when no more than `delivered` are waiting.
    std::optional<ThreadInfo> Dequeue(std::size_t delivered);

    std::list<std::thread> m_Threads;
    std::mutex m_Lock; // of the queue
    std::deque<ThreadInfo> m_DataQueue;

    BOOST_DESCRIBE_CLASS(ThreadedDataRequester, (Engine::Component), (), (), ())
};

}
