#include <benchmark/benchmark.h>

#include "Benchmarks/Allocations.h"
#include "Benchmarks/Game/DrawnGame.h"
#include "Engine/UI/ScrollArea.h"
#include "Game/Cards/Screens/CardManagmentScreen.h"

using namespace Vardun;

namespace
{

/// The game of a player who owns all 98 cards, at home.
class FullCollection : public DrawnGame
{
public:
    FullCollection() : DrawnGame(&Playing::OwnEverything) {}

    /// Gives the longest frame.
    double Open() { return DrawnGame::Open<CardManagmentScreen>(CardNavigationTab::Army); }
};

/// The longest frame while the screen opens: for the first time since the game was started, and again.
void OpenCardScreen(benchmark::State& state)
{
    FullCollection collection;
    state.counters["first, ms"] = collection.Open() * 1000.0;
    for (auto _ : state)
    {
        FullCollection::Screens().Close(CardManagmentScreen::ID);
        collection.Game.WaitUntilGone("CardManagmentScreen");
        state.SetIterationTime(collection.Open());
    }
}
BENCHMARK(OpenCardScreen)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(3);

/// A frame on the way down the list of units, all of which have been in view before.
void ScrollCardScreen(benchmark::State& state)
{
    FullCollection collection;
    collection.Open();
    Engine::ScrollArea& list = *collection.Game.Find<CardManagmentScreen>("CardManagmentScreen").Scroller;
    constexpr int Steps = 40;
    int step = 0;
    const std::function<void()> scroll = [&] {
        list.SetNormalisedPosition({0.0f, 1.0f - static_cast<float>(step++ % Steps) / Steps});
    };
    for (int i = 0; i < Steps; i++)
        collection.Frame(scroll);

    const int before = Allocations();
    for (auto _ : state)
        state.SetIterationTime(collection.Frame(scroll));
    state.counters["allocations"] = benchmark::Counter(Allocations() - before, benchmark::Counter::kAvgIterations);
}
BENCHMARK(ScrollCardScreen)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(80);

}
