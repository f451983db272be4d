#include <benchmark/benchmark.h>

#include "Tests/Game/Battle/RandomBattles.h"

using namespace Vardun;

/// Six stacks against six, another battle each time, as fast as the machine can.
static void WholeBattle(benchmark::State& state)
{
    RandomBattles battles;
    int seed = 0;
    int turns = 0;
    for (auto _ : state)
    {
        battles.Begin(seed++, 6);
        if (!battles.RunToEnd())
            state.SkipWithError("A battle does not end");
        turns += battles.Machine->Context()->Turn.Number;
    }
    state.counters["turns"] = benchmark::Counter(turns, benchmark::Counter::kAvgIterations);
}
BENCHMARK(WholeBattle)->Unit(benchmark::kMillisecond);
