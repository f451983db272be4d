/*
 * Turns the finished tile grid into a painted map. Generate makes the MapMonoTilemap, has
 * TilemapSetup create its layers and then TilePainter fill them; the debug overlay comes last
 * because it hangs below the root and takes its order from the path layer.
 */
#include "MapGenerator/Painting/TileMapGeneratorModule.h"

#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "MapGenerator/Painting/TilePainter.h"
#include "MapGenerator/Pipeline/MapModulesData.h"
#include "MapGenerator/Tiles/TileGrid.h"

ENGINE_TYPE(Generator::TileMapGeneratorModule);

namespace Generator
{

Engine::Task<> TileMapGeneratorModule::Generate(MapModulesData& data) const
{
    const MapModulesSetup& setup = *data.GenerationSetup;
    const TilemapSetup& tiles = Required(setup.TilemapSetup, setup, "TilemapSetup");
    TileGrid& grid = MadeBefore(data.TileGrid, *this, "tile grid");
    // PaintLocations takes an index modulo the number of colours, which must not be zero. Testing
    // here stops the run before the old map is replaced.
    if (setup.DebugPaint && Colors.empty())
        throw SetupError(*this, "DebugPaint needs Colors");

    data.TileMap = std::make_shared<MapMonoTilemap>(glm::ivec2(grid.Width(), grid.Height()));
    tiles.CreateTilemap(*data.TileMap);
    TilePainter(grid, setup, *data.TileMap).Paint();
    if (setup.DebugPaint)
        PaintLocations(data);
    co_await Engine::NextFrame();
}

void TileMapGeneratorModule::PaintLocations(const MapModulesData& data) const
{
    constexpr float faint = 0.45f;
    Engine::SceneObject& overlay = Engine::MakeObject("Locations", &data.TileMap->Root->Owner());
    for (int index = 0; const MapLocation& location : data.TileGrid->Locations)
    {
        // Colours repeat: with eight of them, the location at index 8 gets the first again.
        const Engine::Colour colour = Colors[static_cast<std::size_t>(index) % Colors.size()];
        const std::string name =
            Engine::Format(Engine::Culture::Invariant(), "Location {0} - RGBA({1:F3}, {2:F3}, {3:F3}, {4:F3})",
                           location.Region, colour.R, colour.G, colour.B, faint);
        // The first overlay layer has the path's own order and each later one is a step higher.
        Engine::TileLayer& layer = AddPaintedLayer(overlay, name, data.TileMap->PathOrder() + index++);
        const auto paint = [&](const MapTile& cell, const Engine::Tile* tile, float alpha) {
            layer.Set(cell.Coordinates.AsVector(), tile);
            layer.Owner().Get<PaintedLayer>()->Tints[{cell.Coordinates.x, cell.Coordinates.y}] =
                colour.WithAlpha(alpha);
        };
        // Cells can be painted more than once and the later tint replaces the earlier, so the
        // strong path tint wins over the faint tiles and edges.
        for (const MapTile* tile : location.Tiles)
            paint(*tile, LocationPaint, faint);
        for (const Generator::LocationEdge& edge : location.Edges)
            paint(*edge.Tile, edge.Tile->Border ? BorderEdge : LocationEdge, faint);
        for (const MapTile* tile : location.MainPath.Path)
            paint(*tile, LocationEdge, 1.0f);
        // Points is dereferenced only for locations on the main path.
        if (location.IsPartOfMainPath())
            for (const GridPathPoint& point : *location.MainPath.Points)
                paint(*point.TilePoint, LocationPaint, 1.0f);
    }
}

}
