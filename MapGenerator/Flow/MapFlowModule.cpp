/*
 * Checks the regions of an AdventureSetup and stores them in the run's data in two forms: the
 * MapFlow for later steps and the GeneratedRegionData for the locations. Both are stored only once
 * every check has passed. Later steps reach the setup and the flow through AdventureOf and FlowOf,
 * which throw when the run lacks them.
 */
#include "MapGenerator/Flow/MapFlowModule.h"

#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Game/Map/Dungeons/MapPromotionSettings.h"
#include "MapGenerator/Flow/AdventureSetup.h"
#include "MapGenerator/Flow/MapFlow.h"
#include "MapGenerator/Locations/RegionsSetup.h"
#include "MapGenerator/Pipeline/MapModulesData.h"

ENGINE_TYPE(Generator::MapFlowModule);

namespace Generator
{

namespace
{

bool CanLock(SpotKind kind, bool isSide)
{
    using enum SpotKind;
    return kind == Camp ||
           (isSide ? kind == TreasureGate || kind == Barrier || kind == PromotionGate : kind == ProgressGate);
}

void CheckPlan(const FlowRegion& region, const AdventureSetup& setup)
{
    const RegionPlan& plan = *region.Plan;
    // A Parent of 0 means that no story region came before, which only the first of the list may
    // have.
    if (plan.IsSide && region.Parent == 0)
        setup.Refuse(region.Id, "the first region must lie on the story path");
    if (plan.Area < 1)
        setup.Refuse(region.Id, "its Area must be at least 1");
    if (!CanLock(plan.Lock, plan.IsSide))
        setup.Refuse(region.Id, "a camp or a progress gate locks the story path; a camp or another gate a side region");
    // Compares two truths, so either one without the other is refused.
    if ((plan.Lock == SpotKind::PromotionGate) != (plan.Promotion != nullptr))
        setup.Refuse(region.Id, "a promotion gate and a Promotion go together");
    if (plan.Promotion && setup.ExportScene != Engine::Format("Map_{0}", plan.Promotion->MapID))
        setup.Refuse(region.Id, Engine::Format("its Promotion lies on map {0}", plan.Promotion->MapID));
    if (plan.Wall && plan.Wall->Walkable)
        setup.Refuse(region.Id, "its Wall must not be walkable");
    if (plan.Ground && !plan.Ground->Walkable)
        setup.Refuse(region.Id, "its Ground must be walkable");
}

}

Engine::Task<> MapFlowModule::Generate(MapModulesData& data) const
{
    const AdventureSetup& setup = AdventureOf(data);
    MapFlow flow;
    GeneratedRegionData generated;
    int lastOfStory = 0;
    // Ids count up from 1 in list order, and MapFlow::Region relies on that when it looks up id -
    // 1. Only story regions move lastOfStory on: story, side, story gives the parents 0, 1, 1.
    for (int id = 1; const RegionPlan& plan : setup.Regions)
    {
        // The flow keeps a pointer to the plan, so the setup's list must stay unchanged as long as
        // the flow is used.
        CheckPlan(flow.Regions.emplace_back(FlowRegion{&plan, id, lastOfStory}), setup);
        // A side location only shows the way: one step of growth is enough.
        generated.RegionDefinitions.push_back({id, plan.IsSide ? 1 : plan.Length, !plan.IsSide, lastOfStory});
        if (!plan.IsSide)
            lastOfStory = id;
        id++;
    }
    // This is an id, not a count, but the first region is known to be a story one, so 2 or more
    // means at least two of them. LastOfStory below depends on it.
    if (lastOfStory < 2)
        throw SetupError(setup, "the story path needs two regions or more");
    if (flow.LastOfStory().Plan->Lock != SpotKind::Camp)
        setup.Refuse(lastOfStory, "the last lock of the story path must be a camp");

    data.AddModuleData(std::move(flow));
    data.AddModuleData(std::move(generated));
    co_await Engine::NextFrame();
}

const AdventureSetup& AdventureOf(const MapModulesData& data)
{
    const auto* setup = dynamic_cast<const AdventureSetup*>(data.GenerationSetup->ContentSetup);
    // An unset ContentSetup ends here too, since the cast of a null pointer is null.
    if (!setup)
        throw SetupError(*data.GenerationSetup, "its ContentSetup is no AdventureSetup");
    return *setup;
}

MapFlow& FlowOf(MapModulesData& data)
{
    auto* flow = data.TryGetModuleData<MapFlow>();
    if (!flow)
        throw SetupError(*data.GenerationSetup, "its generator has run no MapFlowModule");
    return *flow;
}

}
