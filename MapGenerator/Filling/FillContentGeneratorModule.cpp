/*
 * Replaces the content of a painted map: it removes what an earlier run left, creates a new parent
 * and has the setup's passes fill it, one order above the path. The map must have been painted
 * before.
 */
#include "MapGenerator/Filling/FillContentGeneratorModule.h"

#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"
#include "MapGenerator/Filling/MapContentSetup.h"
#include "MapGenerator/Painting/MapMonoTilemap.h"
#include "MapGenerator/Pipeline/MapModulesData.h"

ENGINE_TYPE(Generator::FillContentGeneratorModule);

namespace Generator
{

Engine::Task<> FillContentGeneratorModule::Generate(MapModulesData& data) const
{
    const MapContentSetup& content =
        Required(data.GenerationSetup->ContentSetup, *data.GenerationSetup, "ContentSetup");
    MapMonoTilemap& map = MadeBefore(data.TileMap, *this, "painted map");
    if (map.Interactables) // of an earlier run over the same painting
    {
        map.Interactables->SetActive(false); // nobody finds it any more
        Engine::Destroy(map.Interactables.Get());
    }
    // Comes before the filling because a setup may also clear its old marks here, as
    // AdventureSetup does.
    map.Interactables = &content.CreateContentParent(data);
    content.FillUpLocations(data, *map.Interactables, map.PathOrder() + 1);
    co_await Engine::NextFrame();
}

}
