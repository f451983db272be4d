/*
 * Times two recurring jobs: writing a large profile to disk and updating a thousand running
 * timers. The profile is built from made-up records that AddRecords registers with a
 * PersistenceManager, and each round changes the heroes, saves all and flushes. The timers run on
 * a clock that moves with each reading, so the benchmark needn't wait for real time.
 */
#include <filesystem>

#include <benchmark/benchmark.h>

#include "Engine/Storage/Files.h"
#include "Engine/Storage/Preferences.h"
#include "Engine/Types/Describe.h"
#include "Packages/Persistence/BasicDataStorage.h"
#include "Packages/Persistence/PersistenceManager.h"
#include "Packages/Persistence/PlayerPrefsPersistenceService.h"
#include "Packages/Timers/TimeService.h"
#include "Packages/Timers/TimersManager.h"

using namespace Orlamet;

namespace
{

// A field must also stand in the list of BOOST_DESCRIBE_CLASS to be part of the description.
struct OwnedCard
{
    int Id = 0;
    int Count = 0;
    int Level = 1;
    int CardVariant = 0;
    bool IsNew = false;
    BOOST_DESCRIBE_CLASS(OwnedCard, (), (Id, Count, Level, CardVariant, IsNew), (), ())
};
ENGINE_TYPE(OwnedCard);

struct Hero
{
    int Id = 0;
    std::string Name = "Adalbert the Bold";
    std::int64_t Experience = 123456789;
    std::vector<int> Properties = std::vector<int>(12, 7);
    std::vector<OwnedCard> Army = std::vector<OwnedCard>(7);
    BOOST_DESCRIBE_CLASS(Hero, (), (Id, Name, Experience, Properties, Army), (), ())
};
ENGINE_TYPE(Hero);

struct MapProgress
{
    int Id = 0;
    std::vector<int> Visited = std::vector<int>(200, 1234);
    std::vector<SerializableDateTime> Refills = std::vector<SerializableDateTime>(20);
    BOOST_DESCRIBE_CLASS(MapProgress, (), (Id, Visited, Refills), (), ())
};
ENGINE_TYPE(MapProgress);

/// As many records as a service would have, each with its share of the profile.
template <class T>
void AddRecords(std::vector<std::unique_ptr<IPersistentObject>>& objects, PersistenceManager& manager,
                const std::string& name, int records, std::size_t entries)
{
    for (int i = 0; i < records; i++)
    {
        // The number keeps the names apart: Cards0, Cards1, Cards2. Moving the pointer into the
        // list later leaves the storage at the address where it was registered.
        auto storage = std::make_unique<BasicDataStorage<std::vector<T>>>(name + std::to_string(i));
        storage->RegisterToManager(manager);
        storage->OnLoadSuccessful(std::vector<T>(entries));
        objects.push_back(std::move(storage));
    }
}

/// A large profile: 300 cards, 40 heroes, 20 maps and 40 small records. The target is 5 ms.
void SaveALargeProfile(benchmark::State& state)
{
    const std::string folder = std::filesystem::temp_directory_path() / "Vardun-benchmark";
    // Comes before the first use of the preferences here, so that the benchmark writes to a
    // temporary folder. The inner block then ends the storages and the manager before the
    // preferences are closed and the folder is removed.
    Engine::SetDataFolder(folder);
    {
        PersistenceManager manager(PlayerPrefsPersistenceService::Shared());
        std::vector<std::unique_ptr<IPersistentObject>> objects;
        AddRecords<OwnedCard>(objects, manager, "Cards", 3, 100);
        AddRecords<Hero>(objects, manager, "Heroes", 1, 40);
        AddRecords<MapProgress>(objects, manager, "Maps", 20, 1);
        AddRecords<OwnedCard>(objects, manager, "Small", 40, 1);
        // The three card records take places 0 to 2, so the heroes are at 3. Another order of the
        // calls above would make this cast null.
        auto* heroes = dynamic_cast<BasicDataStorage<std::vector<Hero>>*>(objects[3].get());
        int round = 0;
        for (auto _ : state)
        {
            // A new Id each round, so the heroes saved are never equal to those of the round
            // before.
            heroes->OnLoadSuccessful(std::vector<Hero>(40, Hero{.Id = ++round}));
            manager.SaveAll();
            Engine::Preferences::Flush();
        }
    }
    Engine::Preferences::Close();
    std::filesystem::remove_all(folder);
}
BENCHMARK(SaveALargeProfile)->Unit(benchmark::kMillisecond);

class SteadyClock final : public ITimeService
{
public:
    Engine::DateTime Now() const override { return Engine::DateTime::Now(); }
    Engine::DateTime UtcNow() const override { return Engine::DateTime::UtcNow(); }
    // Each call is a second later than the last, up to 16,777,216, from where a float no longer
    // grows by 1. The method is const, hence the mutable field.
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
    // Uses the sum, so that the listeners' work can't be dropped as having no effect.
    benchmark::DoNotOptimize(heard);
}
BENCHMARK(RefreshAThousandTimers)->Unit(benchmark::kMicrosecond);

}
