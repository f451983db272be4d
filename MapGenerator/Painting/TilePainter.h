#pragma once

#include <functional>

#include "MapGenerator/Painting/TilemapSetup.h"
#include "MapGenerator/Tiles/MapTile.h"

namespace Generator
{

class MapModulesSetup;

/// Chooses the tiles of every cell of a grid, and of the frame around it, and sets them in the layers.
class TilePainter
{
public:
    TilePainter(TileGrid& grid, const MapModulesSetup& setup, MapMonoTilemap& map);

    void Paint();

private:
    void PaintOutside(const glm::ivec2& cell);
    void PaintInside(const MapTile& tile);
    void Put(const TilemapToTileType& row, const MapTile& tile);
    void FillUnderLayer(const TilemapToTileType& row, const MapTile& tile);
    void Set(int layer, const MapTile& tile, const Engine::Tile* painted);

    TilemapToTileType GetCorespondingTile(const MapTile& tile);
    /// The row, in this tile's biome, of the commonest type nearby that can or cannot be walked on.
    TilemapToTileType GetClosestTileType(const MapTile& tile, bool isWalkable);
    /// The nearest of the commonest type among those nearby that fit; none when none does.
    const MapTile* GetClosestTile(const MapTile& tile, const std::function<bool(const MapTile&)>& fits);

    TileGrid& m_Grid;
    const MapModulesSetup& m_Setup;
    const TilemapSetup& m_Tiles;
    MapMonoTilemap& m_Map;
    int m_RegionCount;
};

}
