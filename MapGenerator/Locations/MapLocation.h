#pragma once

#include "MapGenerator/Tiles/MapTile.h"

namespace Generator
{

class MapLocation;

/// A city or junction of the story path, on the grid.
struct GridPathPoint
{
    MapTile* TilePoint = nullptr;
    TileList PathTo;   // between the point before and this one
    TileList PathFrom; // between this one and the next
};

struct GridPath
{
    std::optional<std::vector<GridPathPoint>> Points; // none beside the story path
    TileList Path;
};

/// A tile of a location that touches what is not the location.
struct LocationEdge
{
    MapTile* Tile = nullptr;
    /// Its walls in the order of their finding, each with the kind of tile there; none outside of the grid.
    std::vector<std::pair<GriDirection, const TileType*>> CornerDirections;

    std::vector<const TileType*> GetCornerTypes() const;
    bool HaveWall(GriDirection direction) const;
    int WallCount() const { return static_cast<int>(CornerDirections.size()); }
    int WallCount(GriDirection direction) const { return HaveWall(direction) ? 1 : 0; }
};

/// One direction of a connection; the location at its other end has the same tiles.
struct MapLocationConnection
{
    MapLocation* Target = nullptr;
    TileList ConnectionPath;
    TileList CommonBorder;
};

/// The land that one region has grown to.
class MapLocation
{
public:
    /// Spikes, tiles with seven walls or more, are dropped.
    MapLocation(int region, TileList pointsOfInterest, GridPath mainPath, TileList tiles, TileGrid& grid);

    int Region;
    TileList PointsOfInterest;
    const GridPath MainPath;
    TileList Tiles;
    std::vector<LocationEdge> Edges;
    std::vector<MapLocationConnection> ConnectedLocations;
    const int LocationSize; // with its spikes
    bool IsAccessibleFromMain = false;
    bool IsMain = false;

    bool IsPartOfMainPath() const { return MainPath.Points.has_value(); }
    bool Contains(const MapTile& tile) const;
    bool IsConnected(const MapLocation& other) const;
    /// Below 0 when it is the larger one.
    int CompareTo(const MapLocation& other) const { return other.LocationSize - LocationSize; }

    /// In both directions. What the one can be reached from, the other can too.
    static void ConnectLocations(MapLocation& a, MapLocation& b, const TileList& connectionPath, const TileList& border,
                                 TileGrid& grid);
    /// One direction. The border gets no content, and the tiles along it get walls that face it.
    void AddConnection(MapLocation& location, const TileList& connectionPath, const TileList& border, TileGrid& grid);

private:
    void SetAccessibleFromMain();
    void AddWall(MapTile& tile, const MapTile& wall);
};

}
