#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "Engine/Content/Asset.h"
#include "MapGenerator/Pipeline/IMapGeneratorModule.h"

namespace Generator
{

class MapModulesSetup;

/// Runs its modules in order over one shared record, and keeps the record so that some of them can run again. A module
/// that fails ends the run; those before it keep their results.
class MapGenerator : public Engine::Asset
{
public:
    std::vector<const Engine::Asset*> MapGeneratorModules;
    int Seed = 0; // its own seeds, which only RecalculateModule uses
    int StorySeed = 0;
    int MapSize = 200;

    /// Of the last run; none before the first.
    MapModulesData* MapData() const { return m_MapData.get(); }

    Engine::Task<> GenerateData(const MapModulesSetup& generationSetup) const;
    /// The modules from this position on, over the present record.
    Engine::Task<> RecalculateFrom(int index, std::optional<int> seedOverride = {}) const;
    /// The first module that is a T, with the generator's own seeds where no other is given.
    template <class T>
    Engine::Task<> RecalculateModule(std::optional<int> seedOverride = {},
                                     std::optional<int> storySeedOverride = {}) const
    {
        const T* found = nullptr;
        for (const Engine::Asset* entry : MapGeneratorModules)
            if (!found)
                found = dynamic_cast<const T*>(entry);
        return Recalculate(found, seedOverride.value_or(Seed), storySeedOverride.value_or(StorySeed));
    }

private:
    Engine::Task<> Recalculate(const IMapGeneratorModule* module, int seed, int storySeed) const;
    Engine::Task<> Run(const Engine::Asset& module) const;
    // These two log why not.
    bool HasRun() const;
    bool AreModulesFrom(std::size_t index) const;

    mutable std::shared_ptr<MapModulesData> m_MapData;

    BOOST_DESCRIBE_CLASS(MapGenerator, (Engine::Asset), (MapGeneratorModules, Seed, StorySeed, MapSize), (), ())
};

/// For programs without a frame loop: steps frames until the task has ended, and throws what it failed with.
void RunToEnd(Engine::Task<> task);

}
