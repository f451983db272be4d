#pragma once

#include <deque>
#include <functional>

#include <glm/vec3.hpp>

#include "MapGenerator/Locations/MapLocation.h"
#include "MapGenerator/Pipeline/Array2D.h"
#include "MapGenerator/Sites/Voronoi.h"

namespace Generator
{

/// The map as square tiles, and the locations made of them. Distances between tiles are squared.
class TileGrid
{
public:
    static constexpr int AnyRadius = -1;

    TileGrid(int width, int height, const TileType* defaultType);
    TileGrid(const TileGrid&) = delete;
    TileGrid& operator=(const TileGrid&) = delete;

    /// Those on the story path in its order, then those beside it.
    std::deque<MapLocation> Locations;
    /// The whole story path, also between the locations.
    GridPath Story;

    int Width() const { return m_Tiles.Width(); }
    int Height() const { return m_Tiles.Height(); }
    bool IsInMapRange(int x, int y) const { return m_Tiles.Contains(x, y); }

    // These throw std::out_of_range outside of the grid.
    MapTile& operator()(int x, int y) { return m_Tiles(x, y); }
    MapTile& operator[](const glm::ivec2& cell) { return m_Tiles[cell]; }
    MapTile& operator[](const TileCoords& coords) { return m_Tiles(coords.x, coords.y); }

    /// Column by column.
    auto begin() { return m_Tiles.begin(); }
    auto end() { return m_Tiles.end(); }

    MapLocation& AddLocation(int regionId, GridPath locationPath, TileList pointsOfInterest, TileList tiles);

    /// The square around a tile, without it, column by column.
    TileList GetSquareAround(const MapTile& tile, int radius);
    /// The same, nearest first; each gets its `NeighbourPwrDistance`.
    TileList GetNeigbours(const MapTile& tile, int radius);
    /// Those in its row and its column.
    TileList GetVerticalNeighbours(const MapTile& tile, int size);
    /// What a flood reaches from side to side over tiles that fit, in the order of its coming. It leaves the start
    /// even when that does not fit.
    TileList GetRegionTiles(int startX, int startY, const std::function<bool(const MapTile&)>& fits, int radius);

    /// Of a point of the map graph. One on the far border of the plot lies outside of the grid.
    TileCoords GetGridCords(const glm::vec3& point, const Rect& plot);
    /// Both ends included; each point touches the one before by a side.
    std::vector<TileCoords> GetOrthogonalLine(const TileCoords& from, const TileCoords& to);
    static float GetDistance(const MapTile& a, const MapTile& b);

private:
    Array2D<MapTile> m_Tiles;
};

}
