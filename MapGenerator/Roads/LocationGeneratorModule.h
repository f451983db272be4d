#pragma once

#include <map>

#include "Engine/Content/Asset.h"
#include "MapGenerator/Graph/MapNode.h"
#include "MapGenerator/Pipeline/IMapGeneratorModule.h"

namespace Generator
{

class AStarSearch;
class MapGraph;

/// What it costs to lay a road over one kind of terrain.
struct NodeTypePriority
{
    MapNodeType Type = MapNodeType::FreshWater;
    int Priority = 0;
};
BOOST_DESCRIBE_STRUCT(NodeTypePriority, (), (Type, Priority))

/// Founds cities on level grass, joins the near ones by roads, and cuts the roads into a grid of cities and junctions.
/// It expects a fresh graph: a second run adds to the first.
class LocationGeneratorModule : public Engine::Asset, public IMapGeneratorModule
{
public:
    static constexpr int MAP_POINTS_LIMIT = 10'000'000;

    int MaxCities = 2;
    int CitiesMinDistance = 2;        // in cells
    int ConnectCitiesMaxDistance = 2; // in world units
    float ConnectCitiesMaxPathCost = 2.0f;
    int CitiesSpaceAround = 10; // cells of grass
    float ExistingPathMultiplier = 0.3f;
    std::vector<NodeTypePriority> TypePriority; // every terrain of the map, once

    Engine::Task<> Generate(MapModulesData& data) const override;

    static void FindCities(MapGraph& graph, int maxCities, int generationsDistance, int needSpaceAround);
    static void ConnectNearestCities(MapGraph& graph, AStarSearch& astar, float maxDistance, float pathCost);
    static void CreatePathGrid(MapGraph& graph);
    static void ConnectCitiesOnRoads(MapGraph& graph);

private:
    std::map<MapNodeType, int> CheckedPriorities(const MapGraph& graph) const;

    BOOST_DESCRIBE_CLASS(LocationGeneratorModule, (Engine::Asset),
                         (MaxCities, CitiesMinDistance, ConnectCitiesMaxDistance, ConnectCitiesMaxPathCost,
                          CitiesSpaceAround, ExistingPathMultiplier, TypePriority),
                         (), ())
};

}
