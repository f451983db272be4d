#include "MapGenerator/Export/GeneratedMapExporter.h"

#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"
#include "MapGenerator/Export/SceneText.h"
#include "MapGenerator/Flow/AdventureSetup.h"
#include "MapGenerator/Flow/MapFlow.h"
#include "MapGenerator/Flow/MapFlowModule.h"
#include "MapGenerator/Pipeline/MapGenerator.h"
#include "MapGenerator/Pipeline/MapModulesData.h"

ENGINE_TYPE(Generator::GeneratedMapExporter);

namespace Generator
{

Engine::Task<> GeneratedMapExporter::ExportMap(MapExportData data)
{
    const SceneText scene(data);
    Files = {{"Scenes/" + data.ExportScene, scene.Text()}};
    co_await Engine::NextFrame();
}

MapExportData GeneratedMapExporter::GetExportData() const
{
    MapModulesData* run = Generator->MapData();
    if (!run || !run->TileMap)
        throw SetupError(*Generator, "it has painted no map");
    return {run->TileMap, AdventureOf(*run).ExportScene, FlowOf(*run).Origin};
}

}
