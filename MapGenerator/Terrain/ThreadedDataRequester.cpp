/*
 * Runs each request on a thread of its own and brings its result back through a queue. The worker
 * puts the result and its callback into one entry; EachFrame takes entries out, joins their
 * threads and runs the callbacks on its own thread. Workers share only the queue, under m_Lock;
 * they carry their place in m_Threads but do not touch the list.
 */
#include "MapGenerator/Terrain/ThreadedDataRequester.h"

#include "Engine/Objects/Scenes.h"
#include "Engine/Types/Describe.h"
#include "MapGenerator/Pipeline/Reports.h"

ENGINE_TYPE(Generator::ThreadedDataRequester);

namespace Generator
{

ThreadedDataRequester& ThreadedDataRequester::Instance()
{
    auto* instance = Engine::Scenes::First<ThreadedDataRequester>();
    if (!instance)
        throw std::runtime_error("The scene has no ThreadedDataRequester");
    return *instance;
}

void ThreadedDataRequester::Start(std::weak_ptr<void> owner, std::function<Delivery()> work)
{
    // The place in the list comes first, because the worker carries it along. Iterators of a
    // std::list stay valid while other threads are added or erased.
    const auto thread = m_Threads.emplace(m_Threads.end());
    *thread =
        std::thread(&ThreadedDataRequester::DataThread, this, ThreadInfo{thread, std::move(owner)}, std::move(work));
}

void ThreadedDataRequester::DataThread(ThreadInfo info, const std::function<Delivery()>& work)
{
    try
    {
        info.Deliver = work();
    }
    catch (const std::exception& error)
    {
        // The entry is queued even so, with an empty Deliver, so that EachFrame still joins and
        // erases the thread.
        Log().Error("A worker has failed: ", error.what());
    }
    const std::scoped_lock lock(m_Lock);
    m_DataQueue.push_back(std::move(info));
}

void ThreadedDataRequester::EachFrame()
{
    // The queue shrinks while the count grows, so about half is handled: of 5 waiting, 3 go now
    // and 2 stay.
    for (std::size_t delivered = 0; const std::optional<ThreadInfo> info = Dequeue(delivered); delivered++)
    {
        if (info->Thread->joinable())
            info->Thread->join();
        m_Threads.erase(info->Thread);
        // The locked pointer keeps the owner alive until its callback has returned.
        if (const std::shared_ptr<void> owner = info->Owner.lock(); owner && info->Deliver)
            info->Deliver();
    }
}

std::optional<ThreadedDataRequester::ThreadInfo> ThreadedDataRequester::Dequeue(std::size_t delivered)
{
    const std::scoped_lock lock(m_Lock);
    if (delivered >= m_DataQueue.size())
        return {};
    ThreadInfo info = std::move(m_DataQueue.front());
    m_DataQueue.pop_front();
    return info;
}

void ThreadedDataRequester::JoinAll()
{
    for (std::thread& thread : m_Threads)
        if (thread.joinable())
            thread.join();
}

}
