#include <benchmark/benchmark.h>

#include "Game/Progress/Events/TimedEventsSystem.h"
#include "Tests/Driver/Driver.h"
#include "Tests/Game/Playing.h"

using namespace Vardun;

namespace
{

/// On the busiest of days: a week of raids, and a festival with both its games.
TimedEventsSystem& StartEvents(Driver& game)
{
    game.SetClock(Engine::DateTime(2027, 6, 22, 9));
    game.Start();
    game.ArriveHome();
    Playing::ReachArena(4);
    game.Pass(3.0);
    return dynamic_cast<TimedEventsSystem&>(Playing::Service<ITimedEventsSystem>());
}

/// A frame in which nothing is due.
void EventsIdleFrame(benchmark::State& state)
{
    Driver game;
    TimedEventsSystem& events = StartEvents(game);
    for (auto _ : state)
        events.OnUpdate();
}
BENCHMARK(EventsIdleFrame);

/// What every save point costs for them.
void EventsCollectTheirRecords(benchmark::State& state)
{
    Driver game;
    TimedEventsSystem& events = StartEvents(game);
    for (auto _ : state)
        benchmark::DoNotOptimize(events.OnSave());
}
BENCHMARK(EventsCollectTheirRecords)->Unit(benchmark::kMicrosecond);

/// What every start of the game costs for them: all opponents are made again.
void EventsGoOnAfterAStart(benchmark::State& state)
{
    Driver game;
    TimedEventsSystem& events = StartEvents(game);
    const TimedEventsData saved = *events.OnSave();
    for (auto _ : state)
        events.OnLoadSuccessful(saved);
}
BENCHMARK(EventsGoOnAfterAStart)->Unit(benchmark::kMillisecond);

}
