/*
 * Times the quest service of a running game, once through its whole update and once by asking each
 * active quest directly. Both benchmarks start a game of their own through StartQuests.
 */
#include <benchmark/benchmark.h>

#include "Game/Progress/Quests/VardunQuestSystemService.h"
#include "Tests/Driver/Driver.h"
#include "Tests/Game/Playing.h"

using namespace Vardun;

namespace
{

// The service belongs to the running game, so the driver must outlive the reference. The cast
// throws if another class provides the interface.
VardunQuestSystemService& StartQuests(Driver& game)
{
    game.Start();
    game.ArriveHome();
    Playing::ReachArena(1);
    game.Step(2);
    return dynamic_cast<VardunQuestSystemService&>(Playing::Service<IVardunQuestSystemService>());
}

/// A frame in which nothing is due.
void QuestsIdleFrame(benchmark::State& state)
{
    Driver game;
    VardunQuestSystemService& quests = StartQuests(game);
    for (auto _ : state)
        quests.OnUpdate();
}
BENCHMARK(QuestsIdleFrame);

/// What one frame of each second does.
void QuestsAskAllConditions(benchmark::State& state)
{
    Driver game;
    VardunQuestSystemService& quests = StartQuests(game);
    for (auto _ : state)
        for (IVardunQuestSystem* system : quests.Systems())
            for (const auto& quest : system->ActiveGoals())
                quest->Update();
}
BENCHMARK(QuestsAskAllConditions)->Unit(benchmark::kMicrosecond);

}
