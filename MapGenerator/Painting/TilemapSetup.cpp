/*
 * Creates the scene objects for a painted map and answers which row of the setup draws a tile.
 * CreateTilemap makes one layer per layer number used by the biomes, after FirstRows has checked
 * that these run from 0 without gaps. While painting, GetTile finds the biome for a region through
 * GetBiome and then the row for a type in it.
 */
#include "MapGenerator/Painting/TilemapSetup.h"

#include "Engine/Numbers/Rounding.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "MapGenerator/Pipeline/Reports.h"

ENGINE_TYPE(Generator::TilemapToTileType);
ENGINE_TYPE(Generator::TilemapBiomeSetup);
ENGINE_TYPE(Generator::TilemapSetup);

namespace Generator
{

void TilemapSetup::CreateTilemap(MapMonoTilemap& dataTileMap) const
{
    // Comes first because it throws on a bad setup, which leaves the previous painting in the
    // scene.
    const std::vector<const TilemapToTileType*> rows = FirstRows();
    for (const PaintedGrid* old : Engine::Scenes::AllOf<PaintedGrid>())
    {
        old->Owner().SetActive(false);
        Engine::Destroy(&old->Owner());
    }

    Engine::SceneObject& root = Engine::MakeObject("TileGrid");
    root.Add<PaintedGrid>();
    dataTileMap.Root = &root.Add<Engine::TileCells>();
    for (const TilemapToTileType* row : rows)
    {
        const std::string name = Engine::Format("Tilemap_{0}[{1}]", row->Type->Name(), row->Layer);
        Engine::TileLayer& layer = AddPaintedLayer(root, name, row->Layer);
        layer.SetSolid(!row->Type->Walkable);
        PaintedLayer& look = *layer.Owner().Get<PaintedLayer>();
        look.Mode = row->Mode;
        look.Material = TilemapMaterail;
        // Rows come in ascending layer order without gaps, so the position in Layers equals the
        // layer number.
        dataTileMap.Layers.emplace_back(&layer);
    }
    dataTileMap.Path = &AddPaintedLayer(root, Engine::Format("Path_[{0}]", rows.size()), RenderLayer - 1);
    dataTileMap.RenderSortLayer = RenderLayer;
}

std::vector<const TilemapToTileType*> TilemapSetup::FirstRows() const
{
    if (Biomes.empty())
        throw SetupError(*this, "it has no biome");
    std::map<int, const TilemapToTileType*> firstRows;
    for (const TilemapBiomeSetup* biome : Biomes)
        for (const TilemapToTileType& row : Required(biome, *this, "a biome").Tiles)
            firstRows.emplace(row.Layer, &row);

    // With n distinct numbers, all lying in 0 to n - 1 means that none is missing. Layers 0, 1 and
    // 3 make n = 3, so 3 is refused.
    const auto isLayer = [&](int number) { return number >= 0 && number < std::ssize(firstRows); };
    for (const TilemapBiomeSetup* biome : Biomes)
        for (const TilemapToTileType& row : biome->Tiles)
        {
            const std::string& name = Required(row.Type, *biome, "the Type of a row").Name();
            if (!isLayer(row.Layer))
                throw SetupError(*biome,
                                 Engine::Format("the row of {0} leaves a gap before layer {1}", name, row.Layer));
            if (row.PaintType == TilePaintType::FillUnderLayer && !isLayer(row.UnderLayer))
                throw SetupError(*biome, Engine::Format("the row of {0} fills a layer that is not there", name));
        }

    std::vector<const TilemapToTileType*> rows;
    for (const auto& [layer, row] : firstRows)
        rows.push_back(row);
    return rows;
}

const TilemapBiomeSetup& TilemapSetup::GetBiome(int tileRegion, int regionCount) const
{
    // Tiles outside any region use the first biome. Returning early also avoids the division when
    // there are no locations.
    if (tileRegion <= 0)
        return *Biomes.at(0);
    // Spreads the regions over the biomes in order. With 5 regions and 2 biomes, region 3 gives
    // 0.4 * 2 = 0.8, so biome 0, and region 4 gives 1.2, so biome 1.
    const float share = static_cast<float>(tileRegion - 1) / static_cast<float>(regionCount);
    const auto index = static_cast<std::size_t>(Engine::Truncate(share * static_cast<float>(Biomes.size())));
    // Region ids may exceed the number of regions: id 6 of 5 gives index 2, which is cut back to
    // the last biome.
    return *Biomes.at(std::min(index, Biomes.size() - 1));
}

TilemapToTileType TilemapSetup::GetTile(const TileType* type, int tileRegion, int regionCount) const
{
    for (const TilemapToTileType& row : GetBiome(tileRegion, regionCount).Tiles)
        if (row.Type == type)
            return row;
    // A type without a row in this biome gets an empty row, whose missing Type tells the painter
    // to skip it.
    return {};
}

}
