#pragma once

#include <vector>

#include "Engine/Content/Asset.h"

namespace Generator
{

struct RegionDefinition
{
    int RegionId = 0;     // 1 or more
    int RelativeSize = 0; // on the story path its share of it, beside it the steps of its growth
    bool PartOfCriticalPath = false;
    int RegionConnection = 0; // the region on the story path that a side region grows off
};
BOOST_DESCRIBE_STRUCT(RegionDefinition, (), (RegionId, RelativeSize, PartOfCriticalPath, RegionConnection))

/// Regions that an earlier module has stored in the run's data; they replace those of the setup.
struct GeneratedRegionData
{
    std::vector<RegionDefinition> RegionDefinitions;
};

/// The regions of a map, and how locations grow from them.
class RegionsSetup : public Engine::Asset
{
public:
    bool CarvePath = false; // three tiles wide
    bool ConnectLocations = false;
    int LocationRadius = 6;
    int LocationOuterBounds = 6; // tiles around a location that count as its surroundings

    virtual std::vector<RegionDefinition> RegionDefinitions() const { return m_RegionDefinitions; }

protected:
    std::vector<RegionDefinition> m_RegionDefinitions;

    BOOST_DESCRIBE_CLASS(RegionsSetup, (Engine::Asset),
                         (CarvePath, ConnectLocations, LocationRadius, LocationOuterBounds), (m_RegionDefinitions), ())
};

}
