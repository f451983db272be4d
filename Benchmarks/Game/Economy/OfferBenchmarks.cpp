/*
 * Measures what running special offers cost: an ordinary update, the base class's update, and the
 * making of their posters. Each benchmark starts a game of its own and lets StartOffers bring it
 * to the shop with offers running. Two of them also report how many offers there are, since the
 * time can only be compared for equal numbers.
 */
#include <benchmark/benchmark.h>

#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Economy/Offers/Screens/SpecialOfferPanels.h"
#include "Game/Economy/Offers/VardunSpecialOffersAggregator.h"
#include "Game/Economy/Shop/Screens/ShopScreen.h"
#include "Packages/Screens/IScreenHolder.h"
#include "Tests/Driver/Driver.h"
#include "Tests/Game/Playing.h"

using namespace Vardun;

namespace
{

/// In the shop of a player for whom several offers run.
VardunSpecialOffersAggregator& StartOffers(Driver& game)
{
    game.Start();
    game.ArriveHome();
    Playing::ReachArena(6);
    Playing::Service<IScreenHolderLocator>().GetScreenHolder()->Show(ShopScreen::ID);
    // The arena is reached and the shop shown before the days pass, so that time runs for a player
    // who has both.
    Playing::PassTime(game, Engine::TimeSpan::FromDays(10.1));
    game.Pass(6.0);
    return dynamic_cast<VardunSpecialOffersAggregator&>(Playing::Service<ISpecialOffersAggregator>());
}

/// A frame in which nothing is due.
void OffersIdleFrame(benchmark::State& state)
{
    Driver game;
    VardunSpecialOffersAggregator& offers = StartOffers(game);
    for (auto _ : state)
        offers.OnUpdate();
    state.counters["running"] = static_cast<double>(offers.GetActive().size());
}
BENCHMARK(OffersIdleFrame);

/// What one frame in five seconds does.
void OffersAskAllKinds(benchmark::State& state)
{
    Driver game;
    VardunSpecialOffersAggregator& offers = StartOffers(game);
    // The qualified name bypasses virtual dispatch, so the base class's version runs in each
    // iteration, whatever an override would do.
    for (auto _ : state)
        offers.SpecialOffersAggregator::OnUpdate();
}
BENCHMARK(OffersAskAllKinds)->Unit(benchmark::kMicrosecond);

/// What their posters add to the frame in which the shop opens.
void OffersHangPosters(benchmark::State& state)
{
    Driver game;
    std::vector<ISpecialOfferWithPrefab*> running;
    for (ISpecialOffer* offer : StartOffers(game).GetActive())
        running.push_back(dynamic_cast<ISpecialOfferWithPrefab*>(offer));
    auto& panel = *game.Find("ShopScreen/Poster").GetBelow<VardunSpecialOfferPanel>(Engine::Search::All);
    for (auto _ : state)
    {
        panel.Create(running);
        // Timed as well, so that work the new posters leave for the next frame is counted.
        game.Step();
    }
    state.counters["posters"] = static_cast<double>(running.size());
}
BENCHMARK(OffersHangPosters)->Unit(benchmark::kMillisecond);

}
