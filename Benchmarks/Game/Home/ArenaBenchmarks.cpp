#include <chrono>

#include <benchmark/benchmark.h>

#include "Engine/Objects/Frames.h"
#include "Engine/UI/Button.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/ICombatController.h"
#include "Game/Progress/Opponents/IOpponentGeneratorService.h"
#include "Tests/Driver/Driver.h"
#include "Tests/Game/Playing.h"

using namespace Vardun;

namespace
{

/// In the arena that the argument names.
void GenerateOpponent(benchmark::State& state)
{
    Driver game;
    game.Start();
    game.ArriveHome();
    Playing::ReachArena(static_cast<int>(state.range(0)));
    Playing::OwnEverything();
    const auto& generator = Playing::Service<IOpponentGeneratorService>();
    for (auto _ : state)
        benchmark::DoNotOptimize(generator.GetMeOpponent());
}
BENCHMARK(GenerateOpponent)->Arg(1)->Arg(12)->Unit(benchmark::kMicrosecond);

/// What the player waits for his first battle of a session: each frame takes a sixtieth of a second, or what it costs
/// if that is more.
void FightToFirstMove(benchmark::State& state)
{
    constexpr double Frame = 1.0 / 60.0;
    for (auto _ : state)
    {
        Driver game;
        game.Start();
        game.ArriveHome();
        Playing::ReachArena(1);
        const auto& combat = Playing::Service<ICombatController>();
        double waited = 0.0;
        auto last = std::chrono::steady_clock::now();
        game.Find<Engine::Button>("Breath/Fight").Press();
        game.WaitUntil("a unit's turn", [&] {
            const auto now = std::chrono::steady_clock::now();
            waited += std::max(std::chrono::duration<double>(now - std::exchange(last, now)).count(), Frame);
            return combat.Context() && combat.Context()->CurrentPlayingUnit && !game.Has("Effects/Curtain");
        });
        state.SetIterationTime(waited);
    }
}
BENCHMARK(FightToFirstMove)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(3);

}
