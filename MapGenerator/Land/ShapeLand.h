#pragma once

#include "Engine/Content/Asset.h"
#include "MapGenerator/Pipeline/IMapGeneratorModule.h"

namespace Generator
{

/// Makes playable land of the locations, before it is painted. Afterwards every walkable tile belongs to a region and
/// can be reached; each region is entered through its neck alone; and roads lead from the origin to every end.
class ShapeLand : public Engine::Asset, public IMapGeneratorModule
{
public:
    Engine::Task<> Generate(MapModulesData& data) const override;

    BOOST_DESCRIBE_CLASS(ShapeLand, (Engine::Asset), (), (), ())
};

}
