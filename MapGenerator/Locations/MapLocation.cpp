/*
 * Builds a location from the tiles that a region grew over, and links it with others. The
 * constructor keeps tiles, notes the walls of those at the edge, and drops spikes.
 * ConnectLocations records both directions; each takes points of interest off the border and adds
 * walls along it. Being reachable from the main location spreads through these links.
 */
#include "MapGenerator/Locations/MapLocation.h"

#include "MapGenerator/Tiles/TileGrid.h"

namespace Generator
{

namespace
{

constexpr int WallsOfASpike = 7;

LocationEdge WallsOf(MapTile& tile, const std::unordered_set<const MapTile*>& inside, TileGrid& grid)
{
    LocationEdge edge{&tile};
    for (int x = -1; x <= 1; x++)
        for (int y = -1; y <= 1; y++)
        {
            const glm::ivec2 cell(tile.Coordinates.x + x, tile.Coordinates.y + y);
            const MapTile* other = grid.IsInMapRange(cell.x, cell.y) ? &grid[cell] : nullptr;
            // Walkable ground outside the location is a wall as well. The tile itself is among the
            // nine cells and counts when it is not walkable.
            if (!other || !other->IsWalkable() || !inside.contains(other))
                edge.CornerDirections.emplace_back(ToGridDirection({x, y}), other ? other->Type : nullptr);
        }
    return edge;
}

}

std::vector<const TileType*> LocationEdge::GetCornerTypes() const
{
    std::vector<const TileType*> types;
    for (const auto& [direction, type] : CornerDirections)
        types.push_back(type);
    return types;
}

bool LocationEdge::HaveWall(GriDirection direction) const
{
    return std::ranges::any_of(CornerDirections, [&](const auto& wall) { return wall.first == direction; });
}

MapLocation::MapLocation(int region, TileList pointsOfInterest, GridPath mainPath, TileList tiles, TileGrid& grid)
    : Region(region), PointsOfInterest(std::move(pointsOfInterest)), MainPath(std::move(mainPath)),
      LocationSize(static_cast<int>(tiles.size()))
{
    std::unordered_set<const MapTile*> inside(tiles.begin(), tiles.end());
    for (MapTile* tile : tiles)
    {
        LocationEdge edge = WallsOf(*tile, inside, grid);
        if (edge.WallCount() >= WallsOfASpike)
        {
            // Tiles looked at later see the dropped spike as a wall, while edges made earlier stay
            // as they are, so the order of the tiles matters.
            inside.erase(tile);
            continue;
        }
        Tiles.push_back(tile);
        if (edge.WallCount() > 0)
            Edges.push_back(std::move(edge));
    }
}

bool MapLocation::Contains(const MapTile& tile) const
{
    return std::ranges::find(Tiles, &tile) != Tiles.end();
}

bool MapLocation::IsConnected(const MapLocation& other) const
{
    return std::ranges::find(ConnectedLocations, &other, &MapLocationConnection::Target) != ConnectedLocations.end();
}

void MapLocation::ConnectLocations(MapLocation& a, MapLocation& b, const TileList& connectionPath,
                                   const TileList& border, TileGrid& grid)
{
    // Both sides are asked in turn, so either may be the reachable one; the other then passes it
    // on to the connections it has.
    if (a.IsAccessibleFromMain)
        b.SetAccessibleFromMain();
    a.AddConnection(b, connectionPath, border, grid);
    if (b.IsAccessibleFromMain)
        a.SetAccessibleFromMain();
    b.AddConnection(a, connectionPath, border, grid);
}

void MapLocation::AddConnection(MapLocation& location, const TileList& connectionPath, const TileList& border,
                                TileGrid& grid)
{
    // The target is held by plain pointer, so a location must stay at its address once it is
    // connected.
    ConnectedLocations.push_back({&location, connectionPath, border});
    for (const MapTile* borderTile : border)
    {
        if (const auto point = std::ranges::find(PointsOfInterest, borderTile); point != PointsOfInterest.end())
            PointsOfInterest.erase(point);
        // Only this location's own tiles get a wall here; those on the far side get theirs from
        // the call for the other location.
        for (MapTile* beside : grid.GetNeigbours(*borderTile, 1))
            if (beside->IsWalkable() && std::ranges::find(border, beside) == border.end() && Contains(*beside))
                AddWall(*beside, *borderTile);
    }
}

void MapLocation::AddWall(MapTile& tile, const MapTile& wall)
{
    const GriDirection side = ToGridDirection(tile.Coordinates.GetDirection(wall.Coordinates));
    const auto edge = std::ranges::find(Edges, &tile, &LocationEdge::Tile);
    if (edge != Edges.end() && !edge->HaveWall(side))
        edge->CornerDirections.emplace_back(side, wall.Type);
    else
        Edges.push_back({&tile, {{side, wall.Type}}});
}

void MapLocation::SetAccessibleFromMain()
{
    // The flag is set before the walk goes on, so a ring of connected locations ends it.
    if (std::exchange(IsAccessibleFromMain, true))
        return;
    for (const MapLocationConnection& connection : ConnectedLocations)
        connection.Target->SetAccessibleFromMain();
}

}
