/*
 * Measures what a frame costs when a save point watches a large profile, with nothing changed or
 * with the heroes saved each time. Sample records go into storages that register with one
 * persistence manager, and the save point is built over that manager. The timed loop calls no
 * method of the save point: it may save one record, then steps a frame. A temporary data folder
 * takes the files, and the previous one is set again at the end.
 */
#include "Game/Core/Saving/SavePoint.h"

#include <filesystem>

#include <benchmark/benchmark.h>

#include "Engine/Objects/Frames.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/Preferences.h"
#include "Engine/Types/Describe.h"
#include "Packages/Persistence/BasicDataStorage.h"
#include "Packages/Persistence/PersistenceManager.h"
#include "Packages/Persistence/PlayerPrefsPersistenceService.h"
#include "Packages/Persistence/SerializableTime.h"

using namespace Orlamet;

namespace
{

struct SampleCard
{
    int Id = 0;
    int Count = 0;
    int Level = 1;
    int CardVariant = 0;
    bool IsNew = false;
    BOOST_DESCRIBE_CLASS(SampleCard, (), (Id, Count, Level, CardVariant, IsNew), (), ())
};
ENGINE_TYPE(SampleCard);

struct SampleHero
{
    int Id = 0;
    std::string Name = "Adalbert the Bold";
    std::int64_t Experience = 123456789;
    std::vector<int> Properties = std::vector<int>(12, 7);
    std::vector<SampleCard> Army = std::vector<SampleCard>(7);
    BOOST_DESCRIBE_CLASS(SampleHero, (), (Id, Name, Experience, Properties, Army), (), ())
};
ENGINE_TYPE(SampleHero);

struct SampleMap
{
    int Id = 0;
    std::vector<int> Visited = std::vector<int>(200, 1234);
    std::vector<SerializableDateTime> Refills = std::vector<SerializableDateTime>(20);
    BOOST_DESCRIBE_CLASS(SampleMap, (), (Id, Visited, Refills), (), ())
};
ENGINE_TYPE(SampleMap);

/// As many records as a service would have, each with its share of the profile.
template <class T>
void AddRecords(std::vector<std::unique_ptr<IPersistentObject>>& objects, PersistenceManager& manager,
                const std::string& name, int records, std::size_t entries)
{
    for (int i = 0; i < records; i++)
    {
        // The number keeps the records' names apart: "Cards" with three records gives Cards0,
        // Cards1 and Cards2.
        auto storage = std::make_unique<BasicDataStorage<std::vector<T>>>(name + std::to_string(i));
        storage->RegisterToManager(manager);
        // Hands over default entries as if they had just been loaded, so the profile need not
        // exist on disk.
        storage->OnLoadSuccessful(std::vector<T>(entries));
        objects.push_back(std::move(storage));
    }
}

/// An empty frame over a large profile: 300 cards, 40 heroes, 20 maps and 40 small records. When it saves the heroes,
/// the target is 2 ms more.
void EndAFrame(benchmark::State& state, bool savesARecord)
{
    const std::string before = Engine::DataFolder().Root();
    const std::string folder = std::filesystem::temp_directory_path() / "Vardun-benchmark";
    Engine::Preferences::Close();
    Engine::SetDataFolder(folder);
    {
        // The inner block ends the save point, the storages and the manager, in that order, before
        // their folder is left and deleted.
        PersistenceManager manager(PlayerPrefsPersistenceService::Shared());
        std::vector<std::unique_ptr<IPersistentObject>> objects;
        AddRecords<SampleCard>(objects, manager, "Cards", 3, 100);
        AddRecords<SampleHero>(objects, manager, "Heroes", 1, 40);
        AddRecords<SampleMap>(objects, manager, "Maps", 20, 1);
        AddRecords<SampleCard>(objects, manager, "Small", 40, 1);
        // The three card records take indices 0 to 2, so the heroes are at 3. With the calls above
        // in another order this cast would give null.
        auto* heroes = dynamic_cast<BasicDataStorage<std::vector<SampleHero>>*>(objects[3].get());
        Vardun::SavePoint savePoint(manager, [] { return true; });
        // Saves once before the timing, so that the first round does not pay for the whole new
        // profile.
        savePoint.SaveNow();
        int round = 0;
        for (auto _ : state)
        {
            // The rising Id makes each round's heroes differ from those saved before.
            if (savesARecord)
                heroes->SaveData(std::vector<SampleHero>(40, SampleHero{.Id = ++round}));
            Engine::Frames::Step(1.0 / 60.0);
        }
    }
    Engine::Preferences::Close();
    Engine::SetDataFolder(before);
    std::filesystem::remove_all(folder);
}
BENCHMARK_CAPTURE(EndAFrame, ThatChangesNothing, false)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(EndAFrame, WithASavePoint, true)->Unit(benchmark::kMicrosecond);

}
