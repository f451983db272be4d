#pragma once

#include "Engine/Content/Asset.h"
#include "MapGenerator/Pipeline/IMapGeneratorModule.h"

namespace Generator
{

class MapGraph;

/// Makes the map graph and gives every cell its terrain: grass, ocean, beaches, rivers, lakes, mountains and snow.
class MapGeneratorModule : public Engine::Asset, public IMapGeneratorModule
{
public:
    float snapDistance = 0.0f;

    Engine::Task<> Generate(MapModulesData& data) const override;
    static void GenerateMap(MapGraph& graph);

    BOOST_DESCRIBE_CLASS(MapGeneratorModule, (Engine::Asset), (snapDistance), (), ())
};

}
