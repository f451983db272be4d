#pragma once

#include "Engine/Content/Asset.h"
#include "MapGenerator/Pipeline/IMapGeneratorModule.h"

namespace Generator
{

class AdventureSetup;
struct MapFlow;

/// Reads the regions of an AdventureSetup, and stores their MapFlow and the GeneratedRegionData for the locations.
class MapFlowModule : public Engine::Asset, public IMapGeneratorModule
{
public:
    Engine::Task<> Generate(MapModulesData& data) const override;

    BOOST_DESCRIBE_CLASS(MapFlowModule, (Engine::Asset), (), (), ())
};

// For the steps after it. Each is a SetupError when the run has none.
const AdventureSetup& AdventureOf(const MapModulesData& data);
MapFlow& FlowOf(MapModulesData& data);

}
