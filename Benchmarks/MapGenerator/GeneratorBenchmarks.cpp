#include <benchmark/benchmark.h>

#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Scenes.h"
#include "MapGenerator/Pipeline/MapModulesData.h"
#include "MapGenerator/Tool/Workshop.h"

namespace
{

/// The largest map's setup on a grid of another size, with the first seed from its own on that gives a map.
Generator::MapModulesSetup LargestMapAt(int size)
{
    constexpr int mostTries = 50;
    Generator::MapModulesSetup setup = Generator::SetupNamed("Map_14");
    setup.MapSize = size;
    for (int tries = 1;; tries++)
        try
        {
            Generator::GenerateMap(setup);
            return setup;
        }
        catch (const Generator::SetupError&)
        {
            if (tries == mostTries)
                throw;
            setup.Seed = ++setup.StoryPathSeed;
        }
}

}

/// From the first site to the texts of its files: as it is shipped, and on twice the area.
static void GenerateLargestMap(benchmark::State& state)
{
    Engine::Frames::Reset();
    Engine::Scenes::ReplaceByEmpty("Generator");
    Generator::AddGeneratorContent();
    const Generator::MapModulesSetup setup = LargestMapAt(static_cast<int>(state.range(0)));
    for (auto _ : state)
    {
        Generator::GenerateMap(setup);
        benchmark::DoNotOptimize(Generator::ExportMap(setup));
    }
    Engine::Frames::Reset();
}
BENCHMARK(GenerateLargestMap)->Arg(128)->Arg(181)->Unit(benchmark::kMillisecond);
