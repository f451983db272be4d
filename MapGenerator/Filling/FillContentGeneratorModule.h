#pragma once

#include "Engine/Content/Asset.h"
#include "MapGenerator/Pipeline/IMapGeneratorModule.h"

namespace Generator
{

/// Has the setup's content placed on the painted map, just above its path.
class FillContentGeneratorModule : public Engine::Asset, public IMapGeneratorModule
{
public:
    Engine::Task<> Generate(MapModulesData& data) const override;

    BOOST_DESCRIBE_CLASS(FillContentGeneratorModule, (Engine::Asset), (), (), ())
};

}
