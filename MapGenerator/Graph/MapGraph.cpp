/*
 * Builds the graph through MapGraphBuilder, answers lookups on it and adds cities and path nodes
 * to the road network. The parts live in deques, whose elements stay in place while more are added
 * at the end, so the pointers in the public lists stay valid. Corners and cells are keyed by
 * positions that ToVector3 has rounded.
 */
#include "MapGenerator/Graph/MapGraph.h"

#include <glm/geometric.hpp>

#include "Engine/Numbers/Rounding.h"
#include "MapGenerator/Graph/MapGraphBuilder.h"

namespace Generator
{

namespace
{

// The result points into the vector, so it lasts only until the vector next changes. Of several
// matches the first wins.
template <class Path, class End>
const Path* PathBetween(const std::vector<Path>& paths, const End* one, const End* other)
{
    const auto found = std::ranges::find_if(paths, [&](const Path& path) {
        return (path.Start == one && path.End == other) || (path.Start == other && path.End == one);
    });
    return found == paths.end() ? nullptr : &*found;
}

}

std::size_t MapGraph::PositionHash::operator()(const glm::vec3& position) const
{
    const auto x = static_cast<std::size_t>(Engine::Truncate(position.x * 1000.0f));
    // Height plays no part: x 1.5 and z 2 give 1500 * 10'000'019 + 2000.
    const auto z = static_cast<std::size_t>(Engine::Truncate(position.z * 1000.0f));
    return x * 10'000'019 + z;
}

MapGraph::MapGraph(const Voronoi& voronoi, const HeightMap& heightMap, float snapDistance)
{
    MapGraphBuilder builder(*this, voronoi);
    builder.CreateFromVoronoi();
    if (snapDistance > 0.0f)
        builder.SnapPoints(snapDistance);
    // Heights come last, because snapping measures flat distances and finds corners by keys whose
    // y is 0.
    builder.UpdateHeights(heightMap);
}

MapNode* MapGraph::GetClosestNode(float x, float y) const
{
    MapNode* closest = nullptr;
    float least = 2147483648.0f;
    for (MapNode* node : m_Nodes)
    {
        const glm::vec3 way = node->centerPoint - glm::vec3(x, 0.0f, y);
        // A strict comparison of squared distances leaves a tie to the earlier site. An empty
        // graph gives null.
        if (glm::dot(way, way) < least)
        {
            least = glm::dot(way, way);
            closest = node;
        }
    }
    return closest;
}

const LocationPath* MapGraph::FindExistingPath(const NeighbourLocation* location1,
                                               const NeighbourLocation* location2) const
{
    return PathBetween(LocationPaths, location1, location2);
}

const MapPath* MapGraph::FindExistingPath(const MapPathNode* location1, const MapPathNode* location2) const
{
    return PathBetween(MapPaths, location1, location2);
}

NeighbourLocation& MapGraph::AddCity(MapNode& node)
{
    return *NeighbourLocations.emplace_back(&m_CityStore.emplace_back(node));
}

MapPathNode& MapGraph::AddPathNode(MapNode& node)
{
    return *MapPathNodes.emplace_back(&m_PathNodeStore.emplace_back(node));
}

glm::vec3 MapGraph::ToVector3(const glm::vec2& vector)
{
    // The second coordinate becomes z. 12.3456 turns into 12346 / 1000 = 12.346.
    return {Engine::RoundEven(vector.x * 1000.0f) / 1000.0f, 0.0f, Engine::RoundEven(vector.y * 1000.0f) / 1000.0f};
}

}
