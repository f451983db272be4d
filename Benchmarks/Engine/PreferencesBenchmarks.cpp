/*
 * Times the change of 400 records of 3,000 characters together with the flush that follows, in a
 * temporary data folder that is closed before it is deleted.
 */
#include "Engine/Storage/Preferences.h"

#include <filesystem>

#include <benchmark/benchmark.h>

#include "Engine/Storage/Files.h"

/// Every saved record of a grown game changes at once. The target is 5 ms.
static void SaveAllRecords(benchmark::State& state)
{
    const std::string folder = std::filesystem::temp_directory_path() / "Vardun-benchmark";
    Engine::SetDataFolder(folder);
    int round = 0;
    for (auto _ : state)
    {
        ++round;
        for (int record = 0; record < 400; ++record)
        {
            // The letter moves on with the round, so a record never equals its previous text:
            // round 1 writes b, round 26 writes a.
            Engine::Preferences::SetText("Record_" + std::to_string(record),
                                         std::string(3000, static_cast<char>('a' + round % 26)));
        }
        Engine::Preferences::Flush();
    }
    Engine::Preferences::Close();
    std::filesystem::remove_all(folder);
}
BENCHMARK(SaveAllRecords)->Unit(benchmark::kMillisecond);
