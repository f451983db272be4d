/*
 * Keeps the map's tiles and answers questions about what lies around, between and within reach of
 * them. GetSquareAround is the base: GetNeigbours sorts its result, GetVerticalNeighbours cuts it
 * down to a cross, and GetRegionTiles floods the map with that cross. The lists hold pointers into
 * m_Tiles, so they must not outlive the grid, and the tiles' coordinates point back to it.
 */
#include "MapGenerator/Tiles/TileGrid.h"

#include "Engine/Numbers/Rounding.h"

namespace Generator
{

TileGrid::TileGrid(int width, int height, const TileType* defaultType) : m_Tiles(width, height)
{
    for (int x = 0; x < width; x++)
        for (int y = 0; y < height; y++)
            m_Tiles(x, y) = {TileCoords(x, y, *this), defaultType};
}

MapLocation& TileGrid::AddLocation(int regionId, GridPath locationPath, TileList pointsOfInterest, TileList tiles)
{
    return Locations.emplace_back(regionId, std::move(pointsOfInterest), std::move(locationPath), std::move(tiles),
                                  *this);
}

TileList TileGrid::GetSquareAround(const MapTile& tile, int radius)
{
    const TileCoords& middle = tile.Coordinates;
    // The cap still reaches past every edge from a tile of the grid, and keeps a huge radius from
    // overflowing the sums below.
    radius = std::min(radius, Width() + Height());
    const int right = std::min(middle.x + radius, Width() - 1);
    const int top = std::min(middle.y + radius, Height() - 1);
    TileList square;
    for (int x = std::max(middle.x - radius, 0); x <= right; x++)
        for (int y = std::max(middle.y - radius, 0); y <= top; y++)
            if (x != middle.x || y != middle.y)
                square.push_back(&m_Tiles(x, y));
    return square;
}

TileList TileGrid::GetNeigbours(const MapTile& tile, int radius)
{
    TileList neighbours = GetSquareAround(tile, radius);
    for (MapTile* neighbour : neighbours)
        neighbour->NeighbourPwrDistance = GetDistance(tile, *neighbour);
    // Being stable, the sort leaves tiles of equal distance column by column, so the same grid
    // gives the same order each time.
    std::stable_sort(neighbours.begin(), neighbours.end(), [](const MapTile* a, const MapTile* b) {
        return a->NeighbourPwrDistance < b->NeighbourPwrDistance;
    });
    return neighbours;
}

TileList TileGrid::GetVerticalNeighbours(const MapTile& tile, int size)
{
    TileList cross = GetSquareAround(tile, size);
    // At size 1 this leaves 4 of the 8 tiles around.
    std::erase_if(cross, [&](const MapTile* other) {
        return other->Coordinates.x != tile.Coordinates.x && other->Coordinates.y != tile.Coordinates.y;
    });
    return cross;
}

TileList TileGrid::GetRegionTiles(int startX, int startY, const std::function<bool(const MapTile&)>& fits, int radius)
{
    MapTile& start = m_Tiles(startX, startY);
    std::unordered_set<const MapTile*> visited{&start};
    TileList reached{&start};
    // Squared like the distances it is compared with: at radius 3 an offset of (2, 2) is in with 8
    // <= 9, and (3, 1) is out with 10.
    const float reach = static_cast<float>(radius) * static_cast<float>(radius);
    // The list is queue and result in one. It grows during the loop, so it is walked by index;
    // iterators would break when it moves its storage. Each tile is marked as visited at its first
    // sight, fitting or not, so it is tested once.
    for (std::size_t i = 0; i < reached.size(); i++)
        for (MapTile* next : GetVerticalNeighbours(*reached[i], 1))
            if (visited.insert(next).second && fits(*next) &&
                (radius == AnyRadius || GetDistance(start, *next) <= reach))
                reached.push_back(next);
    // The start had to be in the list to set the flood going; it is still the first entry.
    if (!fits(start))
        reached.erase(reached.begin());
    return reached;
}

TileCoords TileGrid::GetGridCords(const glm::vec3& point, const Rect& plot)
{
    // Divides by the size of one tile: with 50 tiles on a plot 100 wide, x = 7 falls into column
    // 3. The point's z becomes the grid's y.
    return {Engine::Truncate(point.x / (plot.Size.x / static_cast<float>(Width()))),
            Engine::Truncate(point.z / (plot.Size.y / static_cast<float>(Height()))), *this};
}

std::vector<TileCoords> TileGrid::GetOrthogonalLine(const TileCoords& from, const TileCoords& to)
{
    const int across = std::abs(to.x - from.x);
    const int along = std::abs(to.y - from.y);
    std::vector<TileCoords> line;
    glm::ivec2 at = from.AsVector();
    // The sign of the error picks the axis of the next step. From (0, 0) to (2, 1) it runs 1, -1,
    // 3, 1, which gives (0, 0), (1, 0), (1, 1), (2, 1). The move after the last point is not used.
    int error = across - along;
    for (int step = 0; step <= across + along; step++)
    {
        line.emplace_back(at.x, at.y, *this);
        if (error > 0)
        {
            at.x += from.x < to.x ? 1 : -1;
            error -= 2 * along;
        }
        else
        {
            at.y += from.y < to.y ? 1 : -1;
            error += 2 * across;
        }
    }
    return line;
}

float TileGrid::GetDistance(const MapTile& a, const MapTile& b)
{
    return static_cast<float>(a.Coordinates.CompareTo(b.Coordinates));
}

}
