/*
 * Fills the layers of a map from the tile grid. Paint visits each cell of the grid and a frame
 * around it, chooses a row of the tilemap setup for it and hands that to Put, which sets the row's
 * tile and whatever belongs in the layers below. Cells that need a substitute take the commonest
 * fitting type nearby. The grid must have its locations already, since their number, taken once at
 * construction, decides which biome a region gets.
 */
#include "MapGenerator/Painting/TilePainter.h"

#include "MapGenerator/Pipeline/MapModulesSetup.h"
#include "MapGenerator/Pipeline/Reports.h"
#include "MapGenerator/Tiles/TileGrid.h"

namespace Generator
{

namespace
{

// Reach in tiles of the search for a substitute type, and so also the widest useful frame.
constexpr int Nearby = 3;

}

TilePainter::TilePainter(TileGrid& grid, const MapModulesSetup& setup, MapMonoTilemap& map)
    : m_Grid(grid), m_Setup(setup), m_Tiles(*setup.TilemapSetup), m_Map(map),
      m_RegionCount(static_cast<int>(grid.Locations.size()))
{
}

void TilePainter::Paint()
{
    // Further out no cell is near enough to the grid to get a tile.
    const Engine::CellBox cells = Engine::CellBox{{0, 0}, m_Map.Size}.Grown(std::clamp(m_Setup.OuterBounds, 0, Nearby));
    for (const Engine::Ref<Engine::TileLayer>& layer : m_Map.Layers)
        layer->Reset(cells);
    m_Map.Path->Reset(cells);

    for (const glm::ivec2 cell : cells)
        if (m_Grid.IsInMapRange(cell.x, cell.y))
            PaintInside(m_Grid[cell]);
        else
            PaintOutside(cell);
}

void TilePainter::PaintOutside(const glm::ivec2& cell)
{
    // A stand-alone tile lets a cell outside the grid use the same neighbour search. The first
    // search only asks whether a location is near; if not, the cell stays empty.
    const MapTile tile{TileCoords(cell.x, cell.y, m_Grid)};
    if (GetClosestTile(tile, [](const MapTile& other) { return other.Location != MapTile::NoLocation; }))
        Put(GetClosestTileType(tile, false), tile);
}

void TilePainter::PaintInside(const MapTile& tile)
{
    if (tile.Type && tile.Location != MapTile::NoLocation)
        Put(GetCorespondingTile(tile), tile);
    // Independent of the test above: a path tile is drawn even where the cell has no type or
    // location.
    if (tile.Path)
        m_Map.Path->Set(tile.Coordinates.AsVector(), m_Tiles.PathTile);
}

void TilePainter::Put(const TilemapToTileType& row, const MapTile& tile)
{
    // GetTile answers with an empty row when the biome has none for the type; nothing is painted
    // then.
    if (!row.Type)
        return;
    Set(row.Layer, tile, row.Tile);
    FillUnderLayer(row, tile);
}

void TilePainter::FillUnderLayer(const TilemapToTileType& row, const MapTile& tile)
{
    if (row.PaintType == TilePaintType::ConnectUnderLayer)
        for (const MapTile* neighbour : m_Grid.GetNeigbours(tile, 1))
        {
            // Each neighbour is looked up by its own region, so another biome's tile can run under
            // this one. For a row in layer 2, neighbours in layers 0 and 3 add only the tile of
            // layer 0.
            const TilemapToTileType beside = m_Tiles.GetTile(neighbour->Type, neighbour->Location, m_RegionCount);
            if (neighbour->Type != row.Type && beside.Layer < row.Layer)
                Set(beside.Layer, tile, beside.Tile);
        }
    else if (row.PaintType == TilePaintType::FillUnderLayer && row.Layer > 0)
    {
        const std::vector<TilemapToTileType>& rows = m_Tiles.GetBiome(tile.Location, m_RegionCount).Tiles;
        const auto under = std::ranges::find(rows, row.UnderLayer, &TilemapToTileType::Layer);
        // The biome may have no row for this layer although another biome has; the default tile
        // then fills it.
        Set(row.UnderLayer, tile, under != rows.end() && under->Tile ? under->Tile : m_Tiles.DefaultTile);
    }
}

void TilePainter::Set(int layer, const MapTile& tile, const Engine::Tile* painted)
{
    // A layer's number is its index here, which relies on TilemapSetup numbering layers from 0
    // without gaps.
    m_Map.Layers.at(static_cast<std::size_t>(layer))->Set(tile.Coordinates.AsVector(), painted);
}

TilemapToTileType TilePainter::GetCorespondingTile(const MapTile& tile)
{
    if (m_Setup.FillOuterLocations)
    {
        // Borders and walkable surroundings off the path are closed with an unwalkable type, while
        // a path over unwalkable ground gets a walkable one. Other tiles keep their own type.
        if (!tile.Path && (tile.Border || (tile.IsWalkable() && tile.Location == MapTile::Surroundings)))
            return GetClosestTileType(tile, false);
        if (tile.Path && !tile.IsWalkable())
            return GetClosestTileType(tile, true);
    }
    return m_Tiles.GetTile(tile.Type, tile.Location, m_RegionCount);
}

TilemapToTileType TilePainter::GetClosestTileType(const MapTile& tile, bool isWalkable)
{
    const auto fits = [&](const TileType* type) { return type && type->Walkable == isWalkable; };
    if (const MapTile* near = GetClosestTile(tile, [&](const MapTile& other) { return fits(other.Type); }))
        return m_Tiles.GetTile(near->Type, tile.Location, m_RegionCount);

    // With no fitting type nearby, the first fitting row in the biome's own order serves.
    const TilemapBiomeSetup& biome = m_Tiles.GetBiome(tile.Location, m_RegionCount);
    const auto row = std::ranges::find_if(biome.Tiles, fits, &TilemapToTileType::Type);
    if (row == biome.Tiles.end())
        throw SetupError(biome, isWalkable ? "it has no walkable row" : "it has no row that is not walkable");
    return *row;
}

const MapTile* TilePainter::GetClosestTile(const MapTile& tile, const std::function<bool(const MapTile&)>& fits)
{
    struct Group
    {
        const MapTile* Nearest;
        int Count;
    };
    std::vector<Group> groups;
    for (const MapTile* other : m_Grid.GetNeigbours(tile, Nearby))
    {
        if (!fits(*other))
            continue;
        // Only the first tile of a type is kept, so it is the nearest only if GetNeigbours lists
        // near tiles first.
        const auto group =
            std::ranges::find(groups, other->Type, [](const Group& group) { return group.Nearest->Type; });
        if (group == groups.end())
            groups.push_back({other, 1});
        else
            group->Count++;
    }
    // On a tie the type met first wins: neighbours of types A, B, B, A, C count 2, 2 and 1, and
    // the first A is returned.
    return groups.empty() ? nullptr : std::ranges::max_element(groups, {}, &Group::Count)->Nearest;
}

}
