#include <benchmark/benchmark.h>

#include "Tests/Driver/Driver.h"
#include "Tests/Game/Battle/RealBattles.h"

using namespace Vardun;

/// Six stacks against six with heroes, spells and trees. A play lasts from one unit's turn to the next one's, so the
/// longest holds the longest decision.
static void BattleOfTrees(benchmark::State& state)
{
    using Clock = std::chrono::steady_clock;
    Driver game;
    game.Start();
    game.ArriveHome();
    RealBattles battles;
    std::vector<double> plays;
    std::optional<Clock::time_point> last;
    battles.Machine.UnitChanged.Add([&](IUnit&) {
        if (last)
            plays.push_back(std::chrono::duration<double, std::milli>(Clock::now() - *last).count());
        last = Clock::now();
    });
    int seed = 0;
    for (auto _ : state)
    {
        last.reset();
        seed += 2;
        if (!battles.Fight(seed / 2, {battles.Side(seed, 6, "Auto"), battles.Side(seed + 1, 6, "Tempest")}))
            state.SkipWithError("A battle does not end");
    }
    state.counters["longest play, ms"] = std::ranges::max(plays);
}
BENCHMARK(BattleOfTrees)->Unit(benchmark::kMillisecond);

/// Equal armies, heroes and spells; the sides are swapped for every second battle.
static void AutoAgainst(benchmark::State& state, const char* other)
{
    Driver game;
    game.Start();
    game.ArriveHome();
    RealBattles battles;
    int fought = 0;
    int won = 0;
    for (auto _ : state)
    {
        const int seed = fought / 2;
        const int own = fought++ % 2;
        won += battles.Fight(seed, {battles.Side(seed, 6, own == 0 ? "Auto" : other),
                                    battles.Side(seed, 6, own == 1 ? "Auto" : other)}) == own;
    }
    state.counters["% won"] = 100.0 * won / fought;
}
BENCHMARK_CAPTURE(AutoAgainst, Simple, "Simple")->Iterations(400)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(AutoAgainst, SimpleCaster, "Camp")->Iterations(400)->Unit(benchmark::kMillisecond);
