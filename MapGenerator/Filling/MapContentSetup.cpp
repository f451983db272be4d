/*
 * Runs the content passes of a setup one after another and reports the time of each. They share a
 * list of taken tiles that starts empty on each call, so earlier passes get the first choice of
 * ground.
 */
#include "MapGenerator/Filling/MapContentSetup.h"

#include "Engine/Types/Describe.h"
#include "MapGenerator/Painting/MapMonoTilemap.h"
#include "MapGenerator/Pipeline/MapModulesData.h"

ENGINE_TYPE(Generator::MapContentSetup);

namespace Generator
{

Engine::SceneObject& MapContentSetup::CreateContentParent(MapModulesData& data) const
{
    return Engine::MakeObject("Interactables", &data.TileMap->Root->Owner());
}

void MapContentSetup::FillUpLocations(MapModulesData& data, Engine::SceneObject& parent, int layer) const
{
    TileList usedTiles;
    for (const ContentGeneratorPass* pass : ContentPasses)
    {
        const Stopwatch watch;
        Required(pass, *this, "one of ContentPasses").GenerateContent(data, *this, parent, layer, usedTiles);
        watch.Report("Content fill pass " + pass->Name());
    }
}

}
