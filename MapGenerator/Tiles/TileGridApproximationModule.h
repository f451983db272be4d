#pragma once

#include "MapGenerator/Pipeline/IMapGeneratorModule.h"
#include "MapGenerator/Tiles/TileType.h"

namespace Generator
{

/// Lays the tile grid over the height map; each tile's height gives it its kind.
class TileGridApproximationModule : public Engine::Asset, public IMapGeneratorModule
{
public:
    const TileType* DefaultTile = nullptr; // where no band says otherwise

    Engine::Task<> Generate(MapModulesData& data) const override;

    BOOST_DESCRIBE_CLASS(TileGridApproximationModule, (Engine::Asset), (DefaultTile), (), ())
};

}
