#pragma once

#include "Engine/Numbers/Colour.h"
#include "Engine/Tiles/Tile.h"
#include "MapGenerator/Pipeline/IMapGeneratorModule.h"

namespace Generator
{

/// Paints the tile grid into the layers of a new grid in the scene.
class TileMapGeneratorModule : public Engine::Asset, public IMapGeneratorModule
{
public:
    // For the overlay of `DebugPaint`, which tints each location.
    const Engine::Tile* LocationPaint = nullptr;
    const Engine::Tile* LocationEdge = nullptr;
    const Engine::Tile* BorderEdge = nullptr;
    std::vector<Engine::Colour> Colors = {{0, 0, 1}, {0.5f, 0.5f, 0.5f}, {1, 0, 1}, {1, 0.92156863f, 0.015686275f},
                                          {0, 0, 0}, {0, 1, 1},          {1, 0, 0}, {1, 1, 1}};

    Engine::Task<> Generate(MapModulesData& data) const override;

private:
    void PaintLocations(const MapModulesData& data) const;

    BOOST_DESCRIBE_CLASS(TileMapGeneratorModule, (Engine::Asset), (LocationPaint, LocationEdge, BorderEdge, Colors), (),
                         ())
};

}
