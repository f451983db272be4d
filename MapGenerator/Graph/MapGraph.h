#pragma once

#include <deque>

#include "Engine/Numbers/OrderedMap.h"
#include "MapGenerator/Graph/RoadNetwork.h"

namespace Generator
{

struct HeightMap;

/// The cells of a Voronoi diagram with their sides and corners, lifted to their heights, and the roads over them. It
/// owns all its parts, which point to each other freely.
class MapGraph
{
public:
    /// Positions lie on a lattice of thousandths, so that a corner is the same key from each of its cells.
    struct PositionHash
    {
        std::size_t operator()(const glm::vec3& position) const;
    };

    /// Inner borders shorter than `snapDistance` collapse. A site that gives no cell is left out, with a warning.
    MapGraph(const Voronoi& voronoi, const HeightMap& heightMap, float snapDistance);
    MapGraph(const MapGraph&) = delete;
    MapGraph& operator=(const MapGraph&) = delete;

    Rect plotBounds;
    // The keys have no height.
    Engine::OrderedMap<glm::vec3, MapPoint*, PositionHash> points;
    Engine::OrderedMap<glm::vec3, MapNode*, PositionHash> nodesByCenterPosition;
    std::vector<MapNodeHalfEdge*> edges;

    std::vector<NeighbourLocation*> NeighbourLocations;
    std::vector<LocationPath> LocationPaths;
    std::vector<MapPath> MapPaths;
    std::vector<MapPathNode*> MapPathNodes;
    /// From the first city to the last; each city between them stands twice.
    std::vector<MapPathNode*> StoryPath;

    /// In the order of the sites, which every "first" of the generator follows.
    const std::vector<MapNode*>& Nodes() const { return m_Nodes; }
    MapNode* GetClosestNode(float x, float y) const;
    /// In either direction; none when there is no such road.
    const LocationPath* FindExistingPath(const NeighbourLocation* location1, const NeighbourLocation* location2) const;
    const MapPath* FindExistingPath(const MapPathNode* location1, const MapPathNode* location2) const;
    glm::vec3 GetCenter() const { return ToVector3(plotBounds.Low + plotBounds.Size / 2.0f); }

    /// Each makes one and puts it at the end of its list.
    NeighbourLocation& AddCity(MapNode& node);
    MapPathNode& AddPathNode(MapNode& node);

    static glm::vec3 ToVector3(const glm::vec2& vector);

private:
    friend class MapGraphBuilder;

    std::vector<MapNode*> m_Nodes;
    std::deque<MapNode> m_NodeStore;
    std::deque<MapNodeHalfEdge> m_EdgeStore;
    std::deque<MapPoint> m_PointStore;
    std::deque<NeighbourLocation> m_CityStore;
    std::deque<MapPathNode> m_PathNodeStore;
};

}
