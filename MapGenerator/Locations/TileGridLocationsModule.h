#pragma once

#include "Engine/Content/Asset.h"
#include "MapGenerator/Pipeline/IMapGeneratorModule.h"

namespace Generator
{

/// Lays the story path on the tile grid, grows a location for every region along and beside it, and connects them.
class TileGridLocationsModule : public Engine::Asset, public IMapGeneratorModule
{
public:
    Engine::Task<> Generate(MapModulesData& data) const override;

    BOOST_DESCRIBE_CLASS(TileGridLocationsModule, (Engine::Asset), (), (), ())
};

}
