/*
 * Builds the map graph from the Voronoi diagram and the height map, then gives its nodes their
 * types in a fixed series of passes. Each pass works on the types, heights or river edges left by
 * those before it, and later ones may overwrite earlier results. Water is settled first, then
 * beaches, rivers and lakes, and finally mountains and snow.
 */
#include "MapGenerator/Graph/MapGeneratorModule.h"

#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"
#include "MapGenerator/Graph/MapGraph.h"
#include "MapGenerator/Graph/River.h"
#include "MapGenerator/Pipeline/MapModulesData.h"

ENGINE_TYPE(Generator::MapGeneratorModule);

namespace Generator
{

namespace
{

constexpr float WaterLevel = 0.2f;
constexpr float SpringLevel = 12.0f;
constexpr float MountainLevel = 15.0f;
constexpr float SnowLevel = 17.0f;
// This and the next limit apply to the height difference within one node, not to its elevation.
constexpr float SteepestBeach = 0.8f;
constexpr float SteepestGrass = 7.0f;

void SetNodesToGrass(const MapGraph& graph)
{
    for (MapNode* node : graph.Nodes())
        if (node->nodeType != MapNodeType::Error)
            node->nodeType = MapNodeType::Grass;
}

void SetLowNodesToWater(const MapGraph& graph, float cutoff)
{
    // One corner above the cutoff keeps a node dry, even if its own elevation is low.
    const auto isLow = [&](const MapPoint* corner) { return corner->position.y <= cutoff; };
    for (MapNode* node : graph.Nodes())
        if (node->nodeType != MapNodeType::Error && node->GetElevation() <= cutoff &&
            std::ranges::all_of(node->GetCorners(), isLow))
            node->nodeType = MapNodeType::FreshWater;
}

void SetEdgesToWater(const MapGraph& graph)
{
    // Applies whatever the height or type, so that the ocean has water at the border to start
    // from.
    for (MapNode* node : graph.Nodes())
        if (node->IsEdge())
            node->nodeType = MapNodeType::FreshWater;
}

void FillOcean(const MapGraph& graph)
{
    // Floods from a single edge node, so salt water reaches just what is linked to it through
    // fresh water. Enclosed water stays fresh.
    const auto first = std::ranges::find_if(graph.Nodes(), &MapNode::IsEdge);
    if (first == graph.Nodes().end())
        return;
    std::vector<MapNode*> open{*first};
    while (!open.empty())
    {
        MapNode* node = open.back();
        open.pop_back();
        // Also serves as the mark for visited nodes: one that has turned to salt water fails this
        // test, so it may lie in the list several times without an endless loop.
        if (node->nodeType != MapNodeType::FreshWater)
            continue;
        node->nodeType = MapNodeType::SaltWater;
        std::ranges::copy(node->GetNeighborNodes(), std::back_inserter(open));
    }
}

void SetBeaches(const MapGraph& graph)
{
    const auto isSea = [](const MapNode* node) { return node->nodeType == MapNodeType::SaltWater; };
    // Only grass can become a beach, and only beside salt water; the shore of a lake stays as it
    // is.
    for (MapNode* node : graph.Nodes())
        if (node->nodeType == MapNodeType::Grass && std::ranges::any_of(node->GetNeighborNodes(), isSea) &&
            node->GetHeightDifference() < SteepestBeach)
            node->nodeType = MapNodeType::Beach;
}

void FindRivers(const MapGraph& graph, float minElevation)
{
    for (const MapNode* node : graph.Nodes())
        if (node->GetElevation() > minElevation)
            if (MapNodeHalfEdge* spring = node->GetLowestCorner().GetDownSlopeEdge())
                River::CreateRiver(*spring, graph.GetCenter());
}

void SetNodeHeightToCornerHeight(MapNode& node, float height)
{
    for (MapPoint* corner : node.GetCorners())
        corner->position.y = height;
    node.centerPoint.y = height;
}

void CreateLakes(const MapGraph& graph)
{
    // A node with water along all its edges becomes a lake. It is levelled to its lowest corner,
    // so the surface is flat.
    for (MapNode* node : graph.Nodes())
        if (std::ranges::all_of(node->GetEdges(), [](const MapNodeHalfEdge* edge) { return edge->water != 0; }))
        {
            node->nodeType = MapNodeType::FreshWater;
            SetNodeHeightToCornerHeight(*node, node->GetLowestCorner().position.y);
        }
}

void AddMountains(const MapGraph& graph)
{
    for (MapNode* node : graph.Nodes())
    {
        // Overrides any earlier type, water included. Snow is tested second and wins: elevation 16
        // gives a mountain, 18 gives snow, and elevation 5 with a height difference of 8 is a
        // mountain by steepness alone.
        if (node->GetElevation() > MountainLevel || node->GetHeightDifference() > SteepestGrass)
            node->nodeType = MapNodeType::Mountain;
        if (node->GetElevation() > SnowLevel)
            node->nodeType = MapNodeType::Snow;
    }
}

void AverageCenterPoints(const MapGraph& graph)
{
    for (MapNode* node : graph.Nodes())
    {
        // Runs last because CreateLakes still moves corners.
        const std::vector<MapPoint*> corners = node->GetCorners();
        float sum = 0.0f;
        for (const MapPoint* corner : corners)
            sum += corner->position.y;
        node->centerPoint.y = sum / static_cast<float>(corners.size());
    }
}

}

Engine::Task<> MapGeneratorModule::Generate(MapModulesData& data) const
{
    data.Graph = std::make_shared<MapGraph>(MadeBefore(data.Voronoi, *this, "Voronoi diagram"),
                                            MadeBefore(data.HeightMap, *this, "height map"), snapDistance);
    GenerateMap(*data.Graph);
    co_await Engine::NextFrame();
}

void MapGeneratorModule::GenerateMap(MapGraph& graph)
{
    // The order matters: FillOcean converts the fresh water that the two steps before it set,
    // SetBeaches looks for the resulting salt water, and CreateLakes reads the water on the edges,
    // so it has to follow FindRivers.
    SetNodesToGrass(graph);
    SetLowNodesToWater(graph, WaterLevel);
    SetEdgesToWater(graph);
    FillOcean(graph);
    SetBeaches(graph);
    FindRivers(graph, SpringLevel);
    CreateLakes(graph);
    AddMountains(graph);
    AverageCenterPoints(graph);
}

}
