#pragma once

#include "Engine/Content/Asset.h"
#include "MapGenerator/Pipeline/IMapGeneratorModule.h"

namespace Generator
{

/// Makes the height map, a sample for every world unit, from the setup's noise and seed.
class TerrainGeneratorModule : public Engine::Asset, public IMapGeneratorModule
{
public:
    Engine::Task<> Generate(MapModulesData& data) const override;

    BOOST_DESCRIBE_CLASS(TerrainGeneratorModule, (Engine::Asset), (), (), ())
};

}
