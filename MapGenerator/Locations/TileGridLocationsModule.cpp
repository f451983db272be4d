/*
 * Turns the story path of the map graph into locations on the tile grid. Generate checks the
 * setup, lays lines of path tiles through the story cities, lets RegionGrowth share out tiles
 * around them and adds the results to the grid. Story locations are connected and their paths made
 * walkable before side regions grow, so side growth meets the grid as those steps leave it. The
 * steps share the grid and write the Type, Location and Path of its tiles in place, so their order
 * matters.
 */
#include "MapGenerator/Locations/TileGridLocationsModule.h"

#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "MapGenerator/Graph/MapGraph.h"
#include "MapGenerator/Locations/LocationConnections.h"
#include "MapGenerator/Locations/RegionGrowth.h"
#include "MapGenerator/Pipeline/MapModulesData.h"
#include "MapGenerator/Tiles/TileGrid.h"

ENGINE_TYPE(Generator::RegionDefinition);
ENGINE_TYPE(Generator::RegionsSetup);
ENGINE_TYPE(Generator::TileGridLocationsModule);

namespace Generator
{

namespace
{

using Regions = std::vector<RegionDefinition>;

// Filters its own copy, so the caller's list stays whole and can be split again for the other
// kind.
Regions RegionsOn(bool isCriticalPath, Regions regions)
{
    std::erase_if(regions, [&](const RegionDefinition& region) { return region.PartOfCriticalPath != isCriticalPath; });
    return regions;
}

void CheckRegions(const RegionsSetup& setup, const Regions& regions, const Engine::Asset& owner)
{
    if (setup.LocationRadius < 1)
        throw SetupError(owner, "LocationRadius must be at least 1");
    if (RegionsOn(true, regions).empty())
        throw SetupError(owner, "no region is part of the critical path");
    for (const RegionDefinition& region : regions)
    {
        const auto require = [&](bool isSo, std::string_view reason) {
            if (!isSo)
                throw SetupError(owner, Engine::Format("region {0}: {1}", region.RegionId, reason));
        };
        require(region.RegionId >= 1, "its id must be at least 1");
        require(region.RelativeSize >= 1, "RelativeSize must be at least 1");
        // ConnectSideLocations runs on the same switch and looks this id up without a test for a
        // miss, so an unknown one has to stop here.
        if (setup.ConnectLocations && !region.PartOfCriticalPath)
            require(std::ranges::count(regions, region.RegionConnection, &RegionDefinition::RegionId) > 0,
                    "RegionConnection names no region");
    }
}

/// The tile under a cell of the graph; where that cannot be walked on, a near one that can.
MapTile& GetNavigableLocationCenter(TileGrid& grid, const MapGraph& graph, const MapNode& node)
{
    // A cell on the rim of the plot bounds can map to coordinates just outside the grid; the clamp
    // brings them back to an edge tile.
    const TileCoords coords = grid.GetGridCords(node.centerPoint, graph.plotBounds);
    MapTile& tile = grid(std::clamp(coords.x, 0, grid.Width() - 1), std::clamp(coords.y, 0, grid.Height() - 1));
    if (tile.IsWalkable())
        return tile;
    // The search covers vertical neighbours up to two tiles away. If none of them is walkable
    // either, the original tile is returned, so callers can still get one that is not.
    TileList near = grid.GetVerticalNeighbours(tile, 2);
    std::erase_if(near, [](const MapTile* other) { return !other->IsWalkable(); });
    const auto distance = [&](const MapTile* other) { return TileGrid::GetDistance(tile, *other); };
    return near.empty() ? tile : **std::ranges::min_element(near, {}, distance);
}

/// Each tile once.
template <class Place>
TileList TilesUnder(const std::vector<Place*>& places, TileGrid& grid, const MapGraph& graph)
{
    TileList tiles;
    // Several graph nodes can end on one tile. The first keeps its place in the order and later
    // ones are dropped, so the result may be shorter than `places`.
    std::unordered_set<const MapTile*> known;
    for (const Place* place : places)
        if (MapTile& tile = GetNavigableLocationCenter(grid, graph, *place->Node); known.insert(&tile).second)
            tiles.push_back(&tile);
    return tiles;
}

// Joins each position to the next by an orthogonal line. Positions A, B, C give three points: A's
// PathFrom holds the tiles strictly between A and B, B starts with that same list as its second
// field and then gets its own PathFrom towards C, and C's PathFrom is not filled here. At least
// one position is needed.
GridPath GeneratePath(TileGrid& grid, const TileList& positions)
{
    TileList path;
    std::vector<GridPathPoint> points{{positions.front()}};
    for (std::size_t i = 1; i < positions.size(); i++)
    {
        TileList line;
        for (const TileCoords& coords :
             grid.GetOrthogonalLine(positions[i - 1]->Coordinates, positions[i]->Coordinates))
            line.push_back(&grid[coords]);
        path.insert(path.end(), line.begin(), line.end());
        // Cutting off both ends needs a line of two tiles or more, which holds because TilesUnder
        // gives no tile twice.
        points.back().PathFrom.assign(line.begin() + 1, line.end() - 1);
        points.push_back({positions[i], points.back().PathFrom});
    }
    for (MapTile* tile : path)
        tile->Path = true;
    return {std::move(points), std::move(path)};
}

// The maximum only ever raises a tile's Location, so one that already holds a greater value than
// Surroundings keeps it.
void MarkSurroundings(TileGrid& grid, const MapTile& tile, int width)
{
    for (MapTile* other : grid.GetSquareAround(tile, width))
        other->Location = std::max(other->Location, MapTile::Surroundings);
}

// The pointers are collected while further locations are still being added, so AddLocation must
// leave the earlier ones where they are.
std::vector<MapLocation*> CreateLocations(TileGrid& grid, const std::vector<RegionCandidate>& candidates,
                                          const RegionsSetup& setup)
{
    std::vector<MapLocation*> locations;
    for (const RegionCandidate& candidate : candidates)
    {
        MapLocation& location =
            grid.AddLocation(candidate.RegionId, candidate.LocationPath, candidate.PointsOfInterest, candidate.Tiles);
        for (const LocationEdge& edge : location.Edges)
            MarkSurroundings(grid, *edge.Tile, setup.LocationOuterBounds);
        locations.push_back(&location);
    }
    return locations;
}

/// Where the main path crosses what cannot be walked on, it takes the last ground along. Its ends stay as they are.
void CreatePath(TileGrid& grid, const MapLocation& location, const RegionsSetup& setup)
{
    const TileList& path = location.MainPath.Path;
    // Starting with the first walkable type gives ground to unwalkable tiles that come before any
    // walkable one in the loop.
    const TileType* ground = (*std::ranges::find_if(path, &MapTile::IsWalkable))->Type;
    // Of 10 path tiles this visits 2 to 6 and passes over the first two and the last three; with
    // five or fewer it visits none. Adding to `i` instead of subtracting from the unsigned size
    // keeps short paths from wrapping round.
    for (std::size_t i = 2; i + 3 < path.size(); i++)
    {
        MapTile& tile = *path[i];
        tile.Path = true;
        if (tile.IsWalkable())
            ground = tile.Type;
        // Along types grass, water, sand, water the result is grass, grass, sand, sand.
        tile.Type = ground;
        MarkSurroundings(grid, tile, setup.LocationOuterBounds);
        if (!setup.CarvePath)
            continue;
        // A width of 1 gives the three tiles; outer bounds of 0 narrow it to the path tile itself.
        // The tiles take this location's region whatever they held before.
        for (MapTile* beside : grid.GetSquareAround(tile, std::min(setup.LocationOuterBounds, 1)))
        {
            beside->Location = location.Region;
            if (!beside->IsWalkable())
                beside->Type = ground;
        }
    }
}

void ConnectSideLocations(TileGrid& grid, const Regions& sideRegions)
{
    const auto locationOf = [&](int id) { return &*std::ranges::find(grid.Locations, id, &MapLocation::Region); };
    for (const RegionDefinition& region : sideRegions)
        ConnectClosestLocations(grid, {locationOf(region.RegionId), locationOf(region.RegionConnection)});
}

}

Engine::Task<> TileGridLocationsModule::Generate(MapModulesData& data) const
{
    // Stored regions replace those of the setup, and errors then name the module setup instead of
    // the regions setup.
    const MapModulesSetup& inputs = *data.GenerationSetup;
    const RegionsSetup& setup = Required(inputs.RegionsSetup, inputs, "RegionsSetup");
    const MapGraph& graph = MadeBefore(data.Graph, *this, "map graph");
    TileGrid& grid = MadeBefore(data.TileGrid, *this, "tile grid");
    const auto* generated = data.TryGetModuleData<GeneratedRegionData>();
    const Regions regions = generated ? generated->RegionDefinitions : setup.RegionDefinitions();
    const Engine::Asset& owner = generated ? static_cast<const Engine::Asset&>(inputs) : setup;
    CheckRegions(setup, regions, owner);
    // Locations left from an earlier run would be found first when ConnectSideLocations searches
    // by region id.
    if (!grid.Locations.empty())
        throw SetupError(*this, "the tile grid has its locations already: run again from the module that makes it");

    Stopwatch watch;
    const TileList positions = TilesUnder(graph.StoryPath, grid, graph);
    // This counts distinct tiles, not graph nodes: two cities that fall on one tile are too few
    // for a line.
    if (positions.size() < 2)
        throw SetupError(inputs, "there is no story path: it needs two cities half the map apart, joined by roads");
    grid.Story = GeneratePath(grid, positions);
    RegionGrowth growth(grid, owner);
    const std::vector<RegionCandidate> candidates = growth.CreatePathLocationCandidates(
        RegionsOn(true, regions), TilesUnder(graph.NeighbourLocations, grid, graph), setup.LocationRadius);
    // The exchange starts a new watch and reports the old one, so each report covers only its own
    // step.
    std::exchange(watch, {}).Report("Story locations Generated");

    const std::vector<MapLocation*> story = CreateLocations(grid, candidates, setup);
    std::exchange(watch, {}).Report("Locations Created");
    // There is a front to take because CheckRegions insists on a region of the critical path.
    story.front()->IsMain = story.front()->IsAccessibleFromMain = true;
    if (setup.ConnectLocations)
    {
        ConnectClosestLocations(grid, story);
        std::exchange(watch, {}).Report("Locations Connected");
    }

    for (const MapLocation* location : story)
        CreatePath(grid, *location, setup);
    watch.Report("Paths Generated");

    const Regions sideRegions = RegionsOn(false, regions);
    CreateLocations(grid, growth.CreateSideLocationCandidates(sideRegions, inputs.Seed), setup);
    if (setup.ConnectLocations)
    {
        // Restarted here so that the time spent growing the side regions is not counted as
        // connecting.
        watch = {};
        ConnectSideLocations(grid, sideRegions);
        watch.Report("Locations Connected");
    }
    co_await Engine::NextFrame();
}

}
