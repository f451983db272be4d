#include <benchmark/benchmark.h>

#include <random>

#include "Engine/Application/Rhythm.h"

using namespace Engine;

namespace
{

/// Stands in for a display: it takes one picture at a refresh, and lets the game wait while two are ready. Time is only
/// counted, so a busy machine changes nothing.
class DisplayModel
{
public:
    DisplayModel(int rate, int refreshes) : m_Refresh(1.0 / rate), m_Refreshes(refreshes) {}

    /// Gives the time at which the game goes on.
    double Show(double now)
    {
        const double refresh = std::max(std::ceil(now / m_Refresh), m_Last + m_Refreshes);
        m_Late += m_Last > 0.0 && refresh > m_Last + m_Refreshes;
        return std::max(now, std::exchange(m_Last, refresh) * m_Refresh);
    }
    int Late() const { return m_Late; }
    double Seconds() const { return m_Last * m_Refresh; }

private:
    double m_Refresh;
    int m_Refreshes;
    double m_Last = 0.0; // the refresh that takes the last picture
    int m_Late = 0;
};

/// Pictures that stayed too long, of a thousand. A frame takes 3 to 8 ms, and every fiftieth some 8 ms more.
void ShowOnDisplay(benchmark::State& state)
{
    constexpr int Pictures = 1000;
    const int rate = static_cast<int>(state.range(0));
    const Rhythm rhythm(rate, static_cast<int>(state.range(1)));
    for (auto _ : state)
    {
        std::mt19937 random(1);
        std::uniform_real_distribution<double> part(0.0, 1.0);
        DisplayModel display(rate, rhythm.Refreshes);
        double now = 0.0;
        for (int i = 0; i < Pictures; i++)
        {
            const double begun = now;
            now += 0.003 + 0.005 * part(random) + (i % 50 == 49 ? 0.004 + 0.008 * part(random) : 0.0);
            now = display.Show(now);
            if (now < begun + rhythm.LeastLength)
                now = begun + rhythm.LeastLength + 0.0003 * part(random); // a sleep lasts a little longer
        }
        state.counters["late"] = display.Late();
        state.counters["a second"] = Pictures / display.Seconds();
    }
}
BENCHMARK(ShowOnDisplay)->ArgNames({"display", "wished"})->ArgsProduct({{60, 75, 120, 144}, {60, 30}});

}
