/*
 * Measures the shop of a player in arena 6, both its opening and its frames once it is open. The
 * times come from the drawn game, which leaves out the driver's share, and are handed over in
 * seconds as manual time.
 */
#include <benchmark/benchmark.h>

#include "Benchmarks/Allocations.h"
#include "Benchmarks/Game/DrawnGame.h"
#include "Game/Economy/Shop/Screens/ShopScreen.h"

using namespace Vardun;

namespace
{

/// The longest frame while the shop opens: for the first time since the game was started, and again.
void OpenShop(benchmark::State& state)
{
    DrawnGame game([] { Playing::ReachArena(6); });
    state.counters["first, ms"] = game.Open<ShopScreen>() * 1000.0;
    for (auto _ : state)
    {
        DrawnGame::Screens().Close(ShopScreen::ID);
        game.Game.WaitUntilGone("ShopScreen");
        state.SetIterationTime(game.Open<ShopScreen>());
    }
}
BENCHMARK(OpenShop)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(3);

// A frame of the open shop while nothing is touched, with the average number of allocations.
void RestInShop(benchmark::State& state)
{
    DrawnGame game([] { Playing::ReachArena(6); });
    game.Open<ShopScreen>();
    const int before = Allocations();
    for (auto _ : state)
        state.SetIterationTime(game.Frame());
    state.counters["allocations"] = benchmark::Counter(Allocations() - before, benchmark::Counter::kAvgIterations);
}
BENCHMARK(RestInShop)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(60);

}
