/*
 * Times raising an event, stepping ten thousand objects and resuming a thousand waiting tasks. The
 * first also reports how far Allocations() rose meanwhile.
 */
#include "Benchmarks/Allocations.h"
#include "Engine/Events/Event.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"

#include <benchmark/benchmark.h>

using namespace Engine;

namespace
{

// Does next to nothing in a frame, so the time measured is that of reaching the components.
class Counting : public Component
{
public:
    int Frames = 0;
    void EachFrame() override { Frames++; }

    BOOST_DESCRIBE_CLASS(Counting, (Component), (Frames), (), ())
};

ENGINE_TYPE(Counting);

struct Hearer
{
    int Sum = 0;
    void Hear(int value) { Sum += value; }
};

void RaiseAnEventWithThreeListeners(benchmark::State& state)
{
    Event<int> event;
    Hearer hearers[3];
    for (Hearer& hearer : hearers)
        event.Add(&hearer, &Hearer::Hear);
    // Read after the listeners were added, so the memory they take does not count. The result is
    // the total of the run, not an average.
    const int before = Allocations();
    for (auto _ : state)
        event(1);
    state.counters["allocations"] = Allocations() - before;
}
BENCHMARK(RaiseAnEventWithThreeListeners);

void StepTenThousandObjects(benchmark::State& state)
{
    for (int i = 0; i < 10000; i++)
        MakeObject("Object").Add<Counting>();
    // One step goes untimed, to keep out what happens only in an object's first frame.
    Frames::Step(0.01);
    for (auto _ : state)
        Frames::Step(0.01);
    Frames::Reset();
}
BENCHMARK(StepTenThousandObjects)->Unit(benchmark::kMicrosecond);

void WaitAFrame(benchmark::State& state)
{
    const auto wait = []() -> Task<> { co_await NextFrame(); };
    constexpr int count = 1000;
    for (auto _ : state)
    {
        // Nobody holds these tasks: all 1,000 wait together for the one step below.
        for (int i = 0; i < count; i++)
            wait().Forget();
        Frames::Step(0.01);
    }
    // An item is one wait, so the rate shown is not that of whole rounds.
    state.SetItemsProcessed(state.iterations() * count);
    Frames::Reset();
}
BENCHMARK(WaitAFrame)->Unit(benchmark::kMicrosecond);

}
