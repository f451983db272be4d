#pragma once

#include "MapGenerator/Pipeline/IMapGeneratorModule.h"
#include "MapGenerator/Tiles/TileType.h"

namespace Generator
{

class MapModulesSetup;

/// Lays the tile grid over the height map; each tile's height gives it its kind.
class TileGridApproximationModule : public Engine::Asset, public IMapGeneratorModule
{
public:
    const TileType* DefaultTile = nullptr; // where no band says otherwise

    /// Of the grid over so many samples of the height map. Throws a SetupError when there can be none.
    static int TilesASide(const MapModulesSetup& setup, int samples);

    Engine::Task<> Generate(MapModulesData& data) const override;

    BOOST_DESCRIBE_CLASS(TileGridApproximationModule, (Engine::Asset), (DefaultTile), (), ())
};

}
