/*
 * Has pixels made by workers and hands them back on the thread that collects. An order waits in
 * s_Ordered until Collect begins it; then it lies in s_Begun until HandOver passes its result to
 * Take. Neither list has a lock, so orders and collecting belong on one thread.
 */
#include "Engine/Art/Studio.h"

#include <future>

#include "Engine/Debug/Logger.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Tasks/Workers.h"
#include "Engine/Time/Deadline.h"

namespace Engine
{

namespace
{

struct Commission
{
    std::weak_ptr<const void> Customer;
    std::function<Pixels()> Make;
    std::function<void(Pixels)> Take;
    std::future<Pixels> Result; // once it is begun
};

std::vector<Commission> s_Ordered;
std::vector<Commission> s_Begun;

Workers& Artists()
{
    // Leaves a core for the game: 8 threads give 6 workers, and one or an unknown number gives 1.
    static Workers s_Artists(std::clamp(std::thread::hardware_concurrency(), 2u, 7u) - 1);
    return s_Artists;
}

void Begin(Commission commission)
{
    // A packaged_task can only be moved; sharing it keeps the lambda below copyable.
    const auto work = std::make_shared<std::packaged_task<Pixels()>>(std::move(commission.Make));
    commission.Result = work->get_future();
    s_Begun.push_back(std::move(commission));
    Artists().Give([work] { (*work)(); });
}

/// False when it is late.
bool HandOver(Commission& commission)
{
    if (Deadline::Moment() && commission.Result.wait_until(*Deadline::Moment()) != std::future_status::ready)
        return false;
    try
    {
        // Waits when there is no deadline, and throws here what Make threw on the worker. Such an
        // order counts as handed over, too, and is not tried again.
        Pixels pixels = commission.Result.get();
        if (!commission.Customer.expired())
            commission.Take(std::move(pixels));
    }
    catch (const std::exception& error)
    {
        Logger::For("Studio").Error("A picture stays empty: ", error.what());
    }
    return true;
}

const RestartStep g_FinishPictures([] {
    Deadline::Lift();
    std::erase_if(s_Begun, HandOver);
});

}

void Studio::Order(std::weak_ptr<const void> customer, std::function<Pixels()> make, std::function<void(Pixels)> take)
{
    s_Ordered.push_back({std::move(customer), std::move(make), std::move(take)});
}

bool Studio::Collect()
{
    for (Commission& commission : s_Ordered)
        if (!commission.Customer.expired())
            Begin(std::move(commission));
    s_Ordered.clear();
    std::erase_if(s_Begun, HandOver);
    return !IsBusy();
}

void Studio::CollectAll()
{
    if (Collect())
        return;
    for (const Commission& commission : s_Begun)
        commission.Result.wait();
    // Now every result is ready, and wait_until says so even after the deadline has passed.
    Collect();
}

Task<> Studio::Finish()
{
    do
        co_await NextFrame();
    while (IsBusy() && !Collect());
}

bool Studio::IsBusy()
{
    return !s_Begun.empty();
}

}
