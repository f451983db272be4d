/*
 * Measures one update of a manager with a thousand running timers. Each timer has a listener that
 * adds the remaining ticks to one sum, which is handed to the benchmark library at the end so that
 * the work is not optimised away.
 */
#include <benchmark/benchmark.h>

#include "Packages/Persistence/PersistenceManager.h"
#include "Packages/Persistence/PlayerPrefsPersistenceService.h"
#include "Packages/Timers/TimeService.h"
#include "Packages/Timers/TimersManager.h"

using namespace Orlamet;

namespace
{

class SteadyClock final : public ITimeService
{
public:
    Engine::DateTime Now() const override { return Engine::DateTime::Now(); }
    Engine::DateTime UtcNow() const override { return Engine::DateTime::UtcNow(); }
    // Every call moves the time on by a second, first 1, then 2, so that an update need not wait
    // for real time to pass.
    float Time() const override { return m_Time += 1.0f; }

private:
    mutable float m_Time = 0.0f;
};

/// With a listener each, as when a screen shows them. The target is 50 µs.
void RefreshAThousandTimers(benchmark::State& state)
{
    SteadyClock clock;
    PersistenceManager manager(PlayerPrefsPersistenceService::Shared());
    TimersManager timers(&clock, &manager, "Timers");
    timers.OnLoadUnSuccessful();
    std::int64_t heard = 0;
    for (int i = 0; i < 1000; i++)
    {
        const auto timer = timers.CreateTimer("Timer" + std::to_string(i), Engine::TimeSpan(1, 0, 0));
        timer->OnRemainingTimeUpdate.Add([&heard](ITimer&, Engine::TimeSpan left) { heard += left.Ticks(); });
        timer->Start();
    }
    for (auto _ : state)
        timers.OnUpdate();
    benchmark::DoNotOptimize(heard);
}
BENCHMARK(RefreshAThousandTimers)->Unit(benchmark::kMicrosecond);

}
