#pragma once

#include "Engine/Drawing/Material.h"
#include "Engine/Tiles/Tile.h"
#include "MapGenerator/Painting/MapMonoTilemap.h"
#include "MapGenerator/Tiles/TileType.h"

namespace Generator
{

/// What lies under a tile.
enum class TilePaintType
{
    None,
    ConnectUnderLayer, // its neighbours' tiles, where those are on lower layers
    FillUnderLayer     // the biome's first tile of `UnderLayer`
};
BOOST_DESCRIBE_ENUM(TilePaintType, None, ConnectUnderLayer, FillUnderLayer)

/// How a biome paints one kind of ground. The first row of a layer names it, and makes it solid or not.
struct TilemapToTileType
{
    int Layer = 0;
    TilemapMode Mode = TilemapMode::Chunk;
    const TileType* Type = nullptr;
    const Engine::Tile* Tile = nullptr;
    TilePaintType PaintType = TilePaintType::None;
    int UnderLayer = 0;
};
BOOST_DESCRIBE_STRUCT(TilemapToTileType, (), (Layer, Mode, Type, Tile, PaintType, UnderLayer))

class TilemapBiomeSetup : public Engine::Asset
{
public:
    std::vector<TilemapToTileType> Tiles;

    BOOST_DESCRIBE_CLASS(TilemapBiomeSetup, (Engine::Asset), (Tiles), (), ())
};

/// The tiles of a map: its biomes, which share the regions evenly and in order, and its road.
class TilemapSetup : public Engine::Asset
{
public:
    const Engine::Tile* DefaultTile = nullptr; // under a tile when the biome has none for that
    std::shared_ptr<Engine::Material> TilemapMaterail;
    const Engine::Tile* PathTile = nullptr;
    int RenderLayer = 0; // the order of what stands on the map
    std::vector<const TilemapBiomeSetup*> Biomes;

    /// Makes the grid "TileGrid" with its empty layers, in place of the one it made before.
    void CreateTilemap(MapMonoTilemap& dataTileMap) const;

    /// The first also paints what belongs to no region.
    const TilemapBiomeSetup& GetBiome(int tileRegion, int regionCount) const;
    /// A row without a tile when the biome does not know the type.
    TilemapToTileType GetTile(const TileType* type, int tileRegion, int regionCount) const;

private:
    /// By layer number; a SetupError when the numbers leave a gap.
    std::vector<const TilemapToTileType*> FirstRows() const;

    BOOST_DESCRIBE_CLASS(TilemapSetup, (Engine::Asset), (DefaultTile, TilemapMaterail, PathTile, RenderLayer, Biomes),
                         (), ())
};

}
