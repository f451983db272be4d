#include <benchmark/benchmark.h>

#include <cstdio>

#include "Benchmarks/Allocations.h"
#include "Benchmarks/Game/FrameClock.h"
#include "Engine/Art/Atlas.h"
#include "Engine/Art/Studio.h"
#include "Tests/Game/Players/Tour.h"

using namespace Vardun;

namespace
{

/// Prints a line for each sight of the tour, in our own time.
class Timekeeper final : public Tour::Visitor
{
public:
    Timekeeper()
    {
        m_Clock.AfterFrame = [this] {
            m_Last = m_Clock.Draw();
            m_Longest = std::max(m_Longest, m_Last);
            m_Incomplete += Engine::Studio::IsBusy() ? 1 : 0;
            m_Clock.Start();
        };
        std::printf("%-28s %12s %22s %12s %22s\n", "", "opening, ms", "frames lacking art", "resting, ms",
                    "frames that allocate");
    }

    void Approach() override
    {
        m_Longest = 0.0;
        m_Incomplete = 0;
        m_Clock.Start();
    }

    void Look(Driver& game, const std::string& sight) override
    {
        constexpr int Frames = 120;
        const double opening = m_Longest * 1000.0;
        game.Pass(1.0);
        double resting = 0.0;
        int allocating = 0;
        for (int frame = 0; frame < Frames; frame++)
        {
            const int before = Allocations();
            game.Step();
            resting += m_Last * 1000.0 / Frames;
            allocating += Allocations() > before ? 1 : 0;
        }
        std::printf("%-28s %12.1f %22d %12.2f %15d of %d\n", sight.c_str(), opening, m_Incomplete, resting, allocating,
                    Frames);
        SlowestOpening = std::max(SlowestOpening, opening);
        SlowestRest = std::max(SlowestRest, resting);
    }

    double SlowestOpening = 0.0;
    double SlowestRest = 0.0;

private:
    FrameClock m_Clock;
    double m_Last = 0.0;
    double m_Longest = 0.0;
    int m_Incomplete = 0;
};

/// The longest frame while each screen opens, and a frame in which it rests. Two things are no rest, and do
/// allocate: the loading screen, which is soon over, and the frame in which a unit has healed, which is saved.
void Sights(benchmark::State& state)
{
    Timekeeper timekeeper;
    for (auto _ : state)
        for (const Tour::Leg& leg : Tour::Legs())
            Tour::Walk(leg, timekeeper);
    state.counters["slowest opening, ms"] = timekeeper.SlowestOpening;
    state.counters["atlas pages"] = Engine::Atlas::Pages();
    state.counters["slowest rest, ms"] = timekeeper.SlowestRest;
}
BENCHMARK(Sights)->Unit(benchmark::kSecond)->Iterations(1);

}
