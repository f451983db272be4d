#include "MapGenerator/Pipeline/MapGenerator.h"

#include "Engine/Objects/Frames.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"
#include "MapGenerator/Pipeline/MapModulesData.h"
#include "Packages/Logging/ClassName.h"

ENGINE_TYPE(Generator::MapGenerator);

namespace Generator
{

Engine::Task<> MapGenerator::GenerateData(const MapModulesSetup& generationSetup) const
{
    if (!AreModulesFrom(0))
        co_return;
    const Stopwatch watch;
    m_MapData = std::make_shared<MapModulesData>();
    m_MapData->GenerationSetup = &generationSetup;
    for (const Engine::Asset* module : MapGeneratorModules)
    {
        Log().Info("Starting: ", Orlamet::ClassName(typeid(*module)));
        co_await Run(*module);
    }
    watch.Report("Map Generated");
}

Engine::Task<> MapGenerator::RecalculateFrom(int index, std::optional<int> seedOverride) const
{
    if (index < 0)
    {
        Log().Error(Name(), " has no module at ", index);
        co_return;
    }
    const auto first = static_cast<std::size_t>(index);
    if (!HasRun() || !AreModulesFrom(first))
        co_return;
    if (seedOverride)
        m_MapData->GenerationSetup->Seed = *seedOverride;
    for (std::size_t i = first; i < MapGeneratorModules.size(); i++)
        co_await Run(*MapGeneratorModules[i]);
}

Engine::Task<> MapGenerator::Recalculate(const IMapGeneratorModule* module, int seed, int storySeed) const
{
    if (!HasRun())
        co_return;
    m_MapData->GenerationSetup->Seed = seed;
    m_MapData->GenerationSetup->StoryPathSeed = storySeed;
    if (module)
        co_await module->Generate(*m_MapData);
    else
        co_await Engine::NextFrame();
}

Engine::Task<> MapGenerator::Run(const Engine::Asset& module) const
{
    const Stopwatch watch;
    co_await dynamic_cast<const IMapGeneratorModule&>(module).Generate(*m_MapData);
    watch.Report(std::string(Orlamet::ClassName(typeid(module))) + " Generated");
}

bool MapGenerator::HasRun() const
{
    if (!m_MapData)
        Log().Error(Name(), " cannot run a module again before it has generated a map");
    return m_MapData != nullptr;
}

bool MapGenerator::AreModulesFrom(std::size_t index) const
{
    for (std::size_t i = index; i < MapGeneratorModules.size(); i++)
        if (!dynamic_cast<const IMapGeneratorModule*>(MapGeneratorModules[i]))
        {
            Log().Error("Entry ", i, " of ", Name(), " is no module");
            return false;
        }
    return true;
}

void RunToEnd(Engine::Task<> task)
{
    while (!task.IsDone())
        Engine::Frames::Step(0.0);
    task.operator co_await().await_resume();
}

}
