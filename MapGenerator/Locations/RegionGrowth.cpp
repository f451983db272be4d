/*
 * Turns region definitions into candidates: tiles with a path and points of interest. Story
 * regions get spans of the path's points, in order, and grow around them; side regions grow in
 * steps from an open edge of an existing location, so m_Grid.Locations must be filled before they
 * are made. Claim writes a region's id into its tiles as soon as it has grown, and growth skips
 * claimed tiles, so earlier regions have first choice. A region without room ends the run with a
 * SetupError.
 */
#include "MapGenerator/Locations/RegionGrowth.h"

#include "Engine/Numbers/OrderedSet.h"
#include "Engine/Numbers/Rounding.h"
#include "Engine/Random/Random.h"
#include "Engine/Text/Format.h"
#include "MapGenerator/Pipeline/Reports.h"
#include "MapGenerator/Tiles/TileGrid.h"

namespace Generator
{

namespace
{

using TileSet = Engine::OrderedSet<MapTile*>;

void AddAll(TileSet& set, const TileList& tiles)
{
    for (MapTile* tile : tiles)
        set.insert(tile);
}

/// Every draw begins the sequence anew, so a side region does not depend on those before it.
std::size_t FirstDraw(int seed, std::size_t count)
{
    Engine::RandomSource random(static_cast<std::uint32_t>(seed));
    return static_cast<std::size_t>(random.Range(0, static_cast<int>(count)));
}

bool IsOpenToPathRegions(const MapTile& tile)
{
    // Tiles of the story path are open even where they are not walkable, so that growth does not
    // leave them out.
    return tile.Location <= MapTile::Surroundings && (tile.IsWalkable() || tile.Path);
}

bool IsOpenToSideRegions(const MapTile& tile)
{
    return tile.Location <= MapTile::Surroundings && tile.IsWalkable();
}

bool IsEntry(const LocationEdge& edge)
{
    // A wall with a walkable type is ground outside the location, so at least four of them mean
    // room to grow. Beyond the grid there is no type, and nothing is counted.
    const auto openWalls =
        std::ranges::count_if(edge.GetCornerTypes(), [](const TileType* type) { return type && type->Walkable; });
    const bool isTip = edge.HaveWall(GriDirection::CenterRight) && edge.HaveWall(GriDirection::LowerCenter) &&
                       edge.HaveWall(GriDirection::UpperCenter);
    return !edge.Tile->Path && !edge.Tile->Border && openWalls > 3 && !isTip;
}

void Claim(RegionCandidate& candidate, int regionId)
{
    candidate.RegionId = regionId;
    for (MapTile* tile : candidate.Tiles)
        tile->Location = regionId;
    for (MapTile* tile : candidate.PointsOfInterest)
        tile->IsPointOfInterest = true;
}

}

std::vector<RegionCandidate> RegionGrowth::CreatePathLocationCandidates(const std::vector<RegionDefinition>& regions,
                                                                        TileList cities, int radius)
{
    const std::vector<Span> spans = SpansOf(regions);
    std::vector<RegionCandidate> candidates;
    for (std::size_t i = 0; i < regions.size(); i++)
    {
        // The call takes the cities it uses out of the list, so no later region gets them.
        RegionCandidate& candidate = candidates.emplace_back(GrowAlong(spans[i], radius, cities));
        if (std::ranges::none_of(candidate.LocationPath.Path, &MapTile::IsWalkable))
            Refuse(regions[i], "its stretch of the story path has no walkable tile");
        Claim(candidate, regions[i].RegionId);
    }
    return candidates;
}

std::vector<RegionGrowth::Span> RegionGrowth::SpansOf(const std::vector<RegionDefinition>& regions) const
{
    const auto points = static_cast<int>(m_Grid.Story.Points->size());
    float total = 0.0f;
    for (const RegionDefinition& region : regions)
        total += static_cast<float>(region.RelativeSize);

    std::vector<Span> spans;
    int start = 0;
    for (const RegionDefinition& region : regions)
    {
        const float share = static_cast<float>(region.RelativeSize) / total * static_cast<float>(points);
        // With ten points and three equal regions, each share of 3.33 rounds to 3: the spans are 0
        // to 2, 3 to 5 and 6 to 10, ends excluded. The last takes what rounding leaves.
        const int count = Engine::Truncate(Engine::RoundEven(share));
        // The point after a region belongs to none.
        const int end = &region == &regions.back() ? points : start + count - 1;
        // A region before the last needs a count of at least 2, since it gives up one point.
        if (end <= start || end > points)
            Refuse(region, Engine::Format("the {0} points of the story path leave none for it", points));
        spans.push_back({start, end});
        start += count;
    }
    return spans;
}

RegionCandidate RegionGrowth::GrowAlong(const Span& span, int radius, TileList& unusedCities)
{
    const std::span<const GridPathPoint> story = *m_Grid.Story.Points;
    const auto later = story.subspan(static_cast<std::size_t>(span.End));
    const auto own = story.first(story.size() - later.size()).subspan(static_cast<std::size_t>(span.Start));

    RegionCandidate candidate{.Center = own.front().TilePoint->Coordinates};
    candidate.LocationPath.Points.emplace(own.begin(), own.end());
    for (const GridPathPoint& point : own)
        std::ranges::copy(point.PathTo, std::back_inserter(candidate.LocationPath.Path));

    TileSet tiles;
    const int last = static_cast<int>(own.size()) - 1;
    // The last point is left out; its tile and the way to it are added below without smoothing, so
    // they belong to the region whatever grew.
    for (int position = 0; position < last; position++)
    {
        const TileCoords& at = own[static_cast<std::size_t>(position)].TilePoint->Coordinates;
        const int reach = GetDampedRadius(position, last, radius, span.Start == 0, later.empty());
        AddAll(tiles, SmoothRegion(m_Grid.GetRegionTiles(at.x, at.y, IsOpenToPathRegions, reach)));
    }
    const std::unordered_set<const MapTile*> cities(unusedCities.begin(), unusedCities.end());
    // Here later begins at the point after this span, so cities still to come on the path are left
    // alone.
    for (MapTile* tile : tiles)
        if (tile->IsWalkable() && cities.contains(tile) &&
            std::ranges::find(later, tile, &GridPathPoint::TilePoint) == later.end())
        {
            std::erase(unusedCities, tile);
            candidate.PointsOfInterest.push_back(tile);
        }

    AddAll(tiles, own.back().PathTo);
    tiles.insert(own.back().TilePoint);
    candidate.PointsOfInterest.push_back(own.back().TilePoint);
    candidate.Tiles.assign(tiles.begin(), tiles.end());
    return candidate;
}

int RegionGrowth::GetDampedRadius(int position, int lastPosition, int radius, bool isFirstRegion, bool isLastRegion)
{
    const bool tapers = (position < radius && !isFirstRegion) || (position > lastPosition - radius && !isLastRegion);
    if (!tapers)
        return radius;
    // Near an end that meets another region, the reach is the distance to that end. With radius 4
    // and last position 10, positions 0, 1 and 3 give 0, 1 and 3, positions 4 to 6 give 4, and 7
    // gives 3.
    const int offset = position < radius ? -position : position - lastPosition;
    const auto whole = static_cast<float>(radius);
    return radius - Engine::Truncate(std::floor(static_cast<float>(radius + offset) / whole * whole));
}

std::vector<RegionCandidate> RegionGrowth::CreateSideLocationCandidates(const std::vector<RegionDefinition>& regions,
                                                                        int seed)
{
    std::vector<RegionCandidate> candidates;
    for (const RegionDefinition& region : regions)
        Claim(candidates.emplace_back(GrowBeside(region, seed)), region.RegionId);
    return candidates;
}

RegionCandidate RegionGrowth::GrowBeside(const RegionDefinition& region, int seed)
{
    constexpr std::size_t leastTiles = 5;
    constexpr int firstRadius = 3;
    const std::deque<MapLocation>& locations = m_Grid.Locations;
    // If the named region has no location, a drawn one takes its place, so there must be at least
    // one.
    const auto named = std::ranges::find(locations, region.RegionConnection, &MapLocation::Region);
    const TileList entries =
        EntriesOf(named != locations.end() ? *named : locations[FirstDraw(seed, locations.size())]);

    TileSet tiles;
    const auto growFrom = [&](const MapTile& tile, int radius) {
        const TileCoords& at = tile.Coordinates;
        TileList grown = SmoothRegion(m_Grid.GetRegionTiles(at.x, at.y, IsOpenToSideRegions, radius));
        AddAll(tiles, grown);
        return grown;
    };
    TileList grown;
    // Entries are tried from the middle outward, and what each one adds is kept. Having no entries
    // is refused here too, which makes entries.front() below valid.
    for (std::size_t entry = 0; tiles.size() < leastTiles; entry++)
    {
        if (entry == entries.size())
            Refuse(region, "there is no room for it beside its neighbour");
        grown = growFrom(*entries[entry], firstRadius);
    }
    // Relative size 3 grows with radius 3, then 4, then 5, each time from a drawn tile of the
    // patch before.
    for (int step = 1; step < region.RelativeSize && !grown.empty(); step++)
        grown = growFrom(*grown[FirstDraw(seed, grown.size())], firstRadius + step);
    if (grown.empty())
        Refuse(region, "it has nowhere to grow");

    const MapTile& entry = *entries.front();
    RegionCandidate candidate{.Center = entry.Coordinates, .Tiles = {tiles.begin(), tiles.end()}};
    const MapTile* far = &entry;
    for (const MapTile* tile : candidate.Tiles)
        if (TileGrid::GetDistance(entry, *tile) >= TileGrid::GetDistance(entry, *far))
            far = tile;
    for (const TileCoords& coords : m_Grid.GetOrthogonalLine(entry.Coordinates, far->Coordinates))
    {
        m_Grid[coords].Path = true;
        candidate.LocationPath.Path.push_back(&m_Grid[coords]);
    }
    // The path now runs from the far tile to the entry. Its Points stay unset, as for all that
    // lies beside the story path.
    std::ranges::reverse(candidate.LocationPath.Path);
    return candidate;
}

TileList RegionGrowth::EntriesOf(const MapLocation& location) const
{
    const MapTile& middle = *location.MainPath.Path[location.MainPath.Path.size() / 2];
    TileList entries;
    for (const LocationEdge& edge : location.Edges)
        if (IsEntry(edge))
            entries.push_back(edge.Tile);
    // The sort is stable, so entries at the same distance keep the order of the edges.
    std::ranges::stable_sort(entries, {}, [&](const MapTile* tile) { return TileGrid::GetDistance(middle, *tile); });
    return entries;
}

TileList RegionGrowth::SmoothRegion(const TileList& region)
{
    constexpr int mostOutside = 4;
    const std::unordered_set<const MapTile*> inside(region.begin(), region.end());
    TileList smooth;
    // A tile on a straight side has 3 neighbours outside and stays; the corner of a square has 5
    // and goes. All are judged by the region as it came in.
    for (MapTile* tile : region)
        if (std::ranges::count_if(m_Grid.GetSquareAround(*tile, 1),
                                  [&](const MapTile* other) { return !inside.contains(other); }) <= mostOutside)
            smooth.push_back(tile);
    return smooth;
}

void RegionGrowth::Refuse(const RegionDefinition& region, std::string_view reason) const
{
    // Callers rely on this not returning, as they go on to use what they have just found missing.
    throw SetupError(m_Owner, Engine::Format("region {0}: {1}", region.RegionId, reason));
}

}
