/*
 * Makes the height map from the setup in one go and stores it in the shared data, then waits a
 * frame.
 */
#include "MapGenerator/Heights/TerrainGeneratorModule.h"

#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"
#include "MapGenerator/Heights/HeightMapGenerator.h"
#include "MapGenerator/Pipeline/MapModulesData.h"

ENGINE_TYPE(Generator::TerrainGeneratorModule);

namespace Generator
{

Engine::Task<> TerrainGeneratorModule::Generate(MapModulesData& data) const
{
    const MapModulesSetup& setup = *data.GenerationSetup;
    // A copy, so that the setup's seed does not overwrite the one in the asset.
    HeightMapSettings seeded = Required(setup.HeightMapSettings, setup, "HeightMapSettings");
    seeded.noiseSettings.seed = setup.Seed;
    const int size = setup.CheckedSize();
    data.HeightMap = HeightMapGenerator::GenerateHeightMap(size, size, seeded, glm::vec2(0.0f));
    co_await Engine::NextFrame();
}

}
