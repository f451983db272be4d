/*
 * Prepares the flow of a map for a fresh round of content passes, and words the errors that
 * concern one region. The regions and the road stay, as they come from earlier steps.
 */
#include "MapGenerator/Flow/AdventureSetup.h"

#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Game/Map/Dungeons/DungeonSettings.h"
#include "Game/Map/Dungeons/MapPromotionSettings.h"
#include "MapGenerator/Flow/MapFlow.h"
#include "MapGenerator/Flow/MapFlowModule.h"
#include "MapGenerator/Painting/MapMonoTilemap.h"
#include "MapGenerator/Passes/MapBalance.h"
#include "MapGenerator/Pipeline/MapGenerator.h"
#include "MapGenerator/Pipeline/MapModulesData.h"
#include "MapGenerator/Pipeline/Reports.h"

ENGINE_TYPE(Generator::RegionPlan);
ENGINE_TYPE(Generator::LandPlan);
ENGINE_TYPE(Generator::AdventureSetup);

namespace Generator
{

Engine::SceneObject& AdventureSetup::CreateContentParent(MapModulesData& data) const
{
    MapFlow& flow = FlowOf(data);
    flow.Spots.clear();
    // The exchange empties Lanes and hands the old cells to the loop, which takes their tiles off
    // the path layer.
    for (const Cell& cell : std::exchange(flow.Lanes, {}))
        data.TileMap->Path->Set(cell, nullptr);
    return MapContentSetup::CreateContentParent(data);
}

void AdventureSetup::Refuse(int region, std::string_view reason) const
{
    throw SetupError(*this, Engine::Format("region {0} of {1}: {2}", region, ExportScene, reason));
}

}
