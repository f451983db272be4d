/*
 * Times the writing of a grouped whole number between two texts, and of a real number with one
 * decimal.
 */
#include "Engine/Text/Format.h"

#include <benchmark/benchmark.h>

/// What a counter that ticks writes each frame.
static void WriteCounter(benchmark::State& state)
{
    // Raised before each use, so no text repeats; the first is "+1,234,568 gold".
    std::int64_t number = 1'234'567;
    for (auto _ : state)
        benchmark::DoNotOptimize(Engine::Format("{0}{1:#,##0}{2}", "+", ++number, " gold"));
}
BENCHMARK(WriteCounter);

static void WriteReal(benchmark::State& state)
{
    float number = 0.5f;
    for (auto _ : state)
        benchmark::DoNotOptimize(Engine::NumberText(number += 0.25f, "F1"));
}
BENCHMARK(WriteReal);
