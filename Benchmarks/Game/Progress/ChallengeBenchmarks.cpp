#include <benchmark/benchmark.h>

#include "Game/Progress/Challenges/Challenge.h"
#include "Game/Progress/Challenges/ChallengesService.h"
#include "Tests/Driver/Driver.h"
#include "Tests/Game/Playing.h"

using namespace Vardun;

namespace
{

ChallengesService& StartChallenges(Driver& game)
{
    game.Start();
    game.ArriveHome();
    Playing::ReachArena(3);
    game.Pass(1.1);
    return dynamic_cast<ChallengesService&>(Playing::Service<IChallengesService>());
}

/// A frame in which nothing is due.
void ChallengesIdleFrame(benchmark::State& state)
{
    Driver game;
    ChallengesService& challenges = StartChallenges(game);
    for (auto _ : state)
        challenges.OnUpdate();
}
BENCHMARK(ChallengesIdleFrame);

/// What a deed that earns points costs more, with the writing of the record.
void ChallengesEarnPoints(benchmark::State& state)
{
    Driver game;
    auto& run = dynamic_cast<Challenge&>(*StartChallenges(game).GetChallenges().at(0).ActiveChallenge);
    for (auto _ : state)
        run.OnPointsChange(1);
}
BENCHMARK(ChallengesEarnPoints)->Unit(benchmark::kMicrosecond);

}
