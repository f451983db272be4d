/*
 * Makes the land in one go over a Survey, which refers to the grid and the flow, so results land
 * in the map's own data. Regions are shaped first, then come necks and cover; after that tiles get
 * their region, ends are chosen and roads are laid. The order is fixed: ends are measured from the
 * necks, and roads lead to the ends. The single wait for the next frame follows all of this.
 */
#include "MapGenerator/Land/ShapeLand.h"

#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"
#include "MapGenerator/Flow/MapFlowModule.h"
#include "MapGenerator/Land/Cover.h"
#include "MapGenerator/Land/Necks.h"
#include "MapGenerator/Land/RegionShapes.h"
#include "MapGenerator/Land/Survey.h"
#include "MapGenerator/Pipeline/MapModulesData.h"

ENGINE_TYPE(Generator::ShapeLand);

namespace Generator
{

namespace
{

constexpr int RoadNoise = 4;

/// The cell of a region that is furthest from another, has room around it, and lies before no lock.
Cell FarEnd(const Survey& survey, const FlowRegion& region, const Cell& from, const Flood& clearance)
{
    Flood walk(survey.All.Size());
    walk.Start(from);
    walk.Run([&](const Cell& cell) { return survey.Owner[cell] == region.Id ? 1.0f : Flood::Never; });
    const std::optional<Cell> end = BestOf(region.Cells, [&](const Cell& cell) {
        if (clearance.CostAt(cell) < 2.0f || walk.CostAt(cell) < 2.0f)
            return -Flood::Never;
        float score = walk.CostAt(cell);
        // Nearness to the way into a child costs score: 3 cells from it loses 4 * (8 - 3) = 20,
        // and 8 or more loses nothing.
        for (const FlowRegion& child : survey.Flow.Regions)
            if (child.Parent == region.Id)
                score -= 4.0f * std::max(8.0f - Distance(cell, child.Neck.Start), 0.0f);
        return score;
    });
    if (!end)
        survey.Setup.Refuse(region.Id, "it is too narrow everywhere");
    return *end;
}

void FindEnds(Survey& survey, const Flood& clearance)
{
    MapFlow& flow = survey.Flow;
    for (FlowRegion& region : flow.Regions)
        if (region.Parent != 0)
            region.End = FarEnd(survey, region, region.Neck.Behind(), clearance);
    // The first region has no parent to measure from, so its end is the furthest place from the
    // way into the next story region, and the origin goes there.
    const FlowRegion& second = *std::ranges::find_if(
        flow.Regions, [](const FlowRegion& region) { return region.Parent == 1 && !region.Plan->IsSide; });
    flow.Origin = flow.Region(1).End = FarEnd(survey, flow.Region(1), second.Neck.Before(), clearance);
}

/// Roads keep to the middle of the land, and wind a little. Side roads leave the main road where that is shortest.
void LayRoads(Survey& survey, const Flood& clearance)
{
    const auto price = [&](const Cell& cell) {
        if (survey.Owner[cell] == Survey::Wild)
            return Flood::Never;
        // Before noise, a cell beside the wilds, at clearance 1, costs 3.5, and one at clearance 3
        // or more costs 1.5. Land has at least 1, so the division holds.
        return 0.5f + 3.0f / std::min(clearance.CostAt(cell), 3.0f) + survey.NoiseAt(cell, 5.0f, RoadNoise) * 1.5f;
    };
    const auto pave = [&](const std::vector<Cell>& road) {
        // A road may cross a bridge, but the bridge tile is not marked as path.
        for (const Cell& cell : road)
            survey.Grid[cell].Path = survey.Grid[cell].Type != survey.Setup.Land.Bridge;
    };
    MapFlow& flow = survey.Flow;
    Flood main(survey.All.Size());
    main.Start(flow.Origin);
    flow.Road = main.Run(price).WayTo(flow.LastOfStory().End);
    pave(flow.Road);

    Flood branches(survey.All.Size());
    for (const Cell& cell : flow.Road)
        branches.Start(cell);
    branches.Run(price);
    for (const FlowRegion& region : flow.Regions)
        if (region.Plan->IsSide)
            pave(branches.WayTo(region.End));
}

}

Engine::Task<> ShapeLand::Generate(MapModulesData& data) const
{
    Survey survey(MadeBefore(data.TileGrid, *this, "tile grid"), FlowOf(data), AdventureOf(data),
                  data.GenerationSetup->Seed);
    if (survey.Grid.Locations.size() != survey.Flow.Regions.size())
        throw SetupError(*this, "no module before it has made the locations of the flow");
    // LayRoads fills Road, so a full one shows that this step has run on the same data.
    if (!survey.Flow.Road.empty())
        throw SetupError(*this, "the land has its shape already: run again from the module that makes the tile grid");
    ShapeRegions(survey);
    CutNecks(survey);
    CoverLand(survey);
    for (MapTile& tile : survey.Grid)
    {
        const Cell cell = tile.Coordinates.AsVector();
        // Wild tiles get a region too. Path and border marks from earlier steps are cleared here,
        // before LayRoads sets new ones.
        tile.Location = survey.Owner[cell] != Survey::Wild ? survey.Owner[cell] : survey.Nearest[cell];
        tile.Path = tile.Border = false;
    }
    const Flood clearance = survey.Clearance();
    FindEnds(survey, clearance);
    LayRoads(survey, clearance);
    co_await Engine::NextFrame();
}

}
