/*
 * Hands the map graph, the seed, the map size and the distance limits to the story walk, which
 * runs to its end in one go, then yields for a frame.
 */
#include "MapGenerator/Roads/StoryPathGeneratorModule.h"

#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"
#include "MapGenerator/Pipeline/MapModulesData.h"
#include "MapGenerator/Roads/StoryWalk.h"

ENGINE_TYPE(Generator::StoryPathGeneratorModule);

namespace Generator
{

Engine::Task<> StoryPathGeneratorModule::Generate(MapModulesData& data) const
{
    // The walk keeps a reference to this, so it must live until the call returns.
    const StoryGenSetup setup{data.GenerationSetup->StoryPathSeed, data.GenerationSetup->MapSize,
                              m_AllowedDistanceMultiplier, m_AllowedMinDistanceCap, m_AllowedMaxDistanceCap};
    const Stopwatch watch;
    StoryWalk::FindStoryPath(MadeBefore(data.Graph, *this, "map graph"), setup);
    Log().Info("FindStoryPath Generated: ", watch.Text(), " Seed: ", setup.Seed);
    co_await Engine::NextFrame();
}

}
