#pragma once

#include <array>
#include <unordered_map>
#include <unordered_set>

#include "MapGenerator/Graph/MapGraph.h"

namespace Generator
{

/// The steps by which a MapGraph is made from a diagram.
class MapGraphBuilder
{
public:
    MapGraphBuilder(MapGraph& graph, const Voronoi& voronoi);

    void CreateFromVoronoi();
    void SnapPoints(float snapDistance);
    void UpdateHeights(const HeightMap& heightmap);

private:
    struct PlotCorner
    {
        glm::vec3 Position;
        std::optional<std::size_t> Site; // the nearest, whose cell holds it
    };

    std::vector<Segment> GetBoundriesForSite(std::size_t site) const;
    void AddCell(std::size_t site);
    /// Follows the border of the plot from where a cell was cut to where it goes on.
    MapNodeHalfEdge* CloseGap(MapNodeHalfEdge* previous, const glm::vec3& nextStart, std::size_t site);
    /// The corner of the plot that comes next, clockwise; none for a point that is not on the border.
    std::optional<std::size_t> CornerAfter(const glm::vec3& point) const;
    MapNodeHalfEdge* AddEdge(MapNodeHalfEdge* previous, const glm::vec3& start, const glm::vec3& end, MapNode& node);
    MapPoint& PointAt(const glm::vec3& position);
    void ConnectOpposites();
    void SnapPoints(MapPoint& point, MapNodeHalfEdge& edge);
    void Unlink(MapNodeHalfEdge& edge);

    MapGraph& m_Graph;
    const Voronoi& m_Voronoi;
    std::array<PlotCorner, 4> m_Corners; // clockwise from the upper right
    std::unordered_map<glm::vec3, std::vector<MapNodeHalfEdge*>, MapGraph::PositionHash> m_EdgesByStartPosition;
    std::unordered_set<const MapNodeHalfEdge*> m_Unlinked;
};

}
